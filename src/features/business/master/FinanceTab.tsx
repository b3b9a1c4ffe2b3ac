import { toast } from '@/core/signals/overlays'
import { BankForm } from '@/features/shipping/BankForm'
import type { BankAccount } from '@/features/shipping/types'
import { useBankAccount } from '@/features/shipping/useBankAccount'
import { useBankForm } from '@/features/shipping/useBankForm'
import { usePayoutList } from '@/features/shipping/usePayoutList'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { PayoutTable } from './PayoutTable'

/** What the user has earned, and the account that it goes to. */
export function FinanceTab() {
  const payouts = usePayoutList()
  const { account, request } = useBankAccount({ fresh: true })
  return (
    <KeyboardPage gap={24}>
      <Column gap={12}>
        <Heading>Finance</Heading>
        <Row gap={12}>
          <Total label="Remaining Payout" amount={payouts.pending} />
          <Total label="Paid Payout" amount={payouts.paid} />
        </Row>
      </Column>
      {account === undefined ? (
        <Placeholder request={request} skeleton={<SkeletonRows rows={4} pictureSize={0} />} />
      ) : (
        <Account account={account} />
      )}
      <Column gap={12}>
        <Heading>Payout Details</Heading>
        <PayoutTable payouts={payouts} />
      </Column>
    </KeyboardPage>
  )
}

const Total = ({ label, amount }: { label: string; amount: string }) => (
  <Column fill gap={4} pad={12} radius="card" ground="page">
    <Text variant="note" color="secondary">
      {label}
    </Text>
    <Text variant="header">{amount}</Text>
  </Column>
)

function Account({ account }: { account: BankAccount | null }) {
  const form = useBankForm(account, () => toast('Bank details updated!', { type: 'success' }))
  return (
    <Column gap={12}>
      <BankForm form={form} />
      <AppButton label="Save" busy={form.isBusy} onPress={form.submit} />
    </Column>
  )
}
