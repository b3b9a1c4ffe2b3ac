import { useUser } from '@/core/store/hooks'
import { userPaymentList } from '@/features/payments/requests'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub } from '@/toolkit/screens/TabHub'
import { useRequest } from '@/toolkit/screens/useRequest'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { useBankAccount } from '../useBankAccount'
import { usePayoutList } from '../usePayoutList'
import { PaymentList } from './PaymentList'
import { PayoutList } from './PayoutList'

/** The money between the user and Vicinora: what they are paid as a seller, and what they have paid. */
export default function Payout(_: ScreenProps<'Payout'>) {
  const user = useUser()
  const payments = useRequest(() => userPaymentList(), user && 'payments')
  const payouts = usePayoutList()
  const bank = useBankAccount({ fresh: true })

  return (
    <TabHub
      header={() => <HeaderBar title="Payout" />}
      tabs={[
        { label: 'Pay Out', page: () => <PayoutList payouts={payouts} bank={bank} /> },
        { label: 'You paid', page: () => <PaymentList payments={payments} /> },
      ]}
    />
  )
}
