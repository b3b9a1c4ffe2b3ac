import type { ScreenProps } from '@/navigation/routes'
import { TabHub } from '@/toolkit/screens/TabHub'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PaymentList } from './PaymentList'
import { PayoutList } from './PayoutList'

/** The money between the user and Vicinora: what they are paid as a seller, and what they have paid. */
export default function Payout(_: ScreenProps<'Payout'>) {
  return (
    <TabHub
      header={() => <HeaderBar title="Payout" />}
      tabs={[
        { label: 'Pay Out', page: () => <PayoutList /> },
        { label: 'You paid', page: () => <PaymentList /> },
      ]}
    />
  )
}
