import { RootNavigation } from '@/navigation/RootNavigation'
import { List } from '@/toolkit/lists/List'
import { mayRetry } from '@/toolkit/screens/loader'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { maskedAccount } from '../rules/maskedAccount'
import type { BankAccount } from '../types'
import { useBankAccount } from '../useBankAccount'
import { usePayoutList, type Payout } from '../usePayoutList'
import { Entry, Fact } from './Entry'

const skeleton = <SkeletonRows pictureSize={0} />

export function PayoutList() {
  const payouts = usePayoutList()
  const { account, request } = useBankAccount({ fresh: true })
  // Totals of "$0" would be news to a seller who only has to wait, and the account would push the payouts down.
  if (payouts.state === 'loading' || (account === undefined && request.state === 'loading')) return skeleton

  const header = (
    <Column padX={edge} padY={8} gap={24}>
      <Column gap={4}>
        <Heading>Payout</Heading>
        <LabelValue label="Remaining Payout" value={payouts.pending} />
        <LabelValue label="Paid Amount" value={payouts.paid} />
      </Column>
      <Column gap={8}>
        <Heading>Bank Details</Heading>
        {account && <Account account={account} />}
        {account === null && <AppButton label="Add Bank Account" onPress={editAccount} />}
        {account === undefined && mayRetry(request) && (
          <AppButton kind="secondary" label="Retry" onPress={request.retry} />
        )}
      </Column>
      <Heading>Payout Details</Heading>
    </Column>
  )
  return (
    <List list={payouts} header={header} empty={{ icon: 'cash', text: 'No Payouts Yet.' }}>
      {(row) => <PayoutEntry row={row} />}
    </List>
  )
}

const editAccount = () => RootNavigation.navigate('AddBankDetail')

const Account = ({ account }: { account: BankAccount }) => (
  <Row gap={12} pad={12} radius="card" ground="page">
    <Icon name="building-bank" size={24} />
    <Column fill>
      <Text weight="bold" lines={1}>
        {account.bank_acc_name}
      </Text>
      <Text weight="bold">{maskedAccount(account.account_no)}</Text>
    </Column>
    <AppButton kind="small" label="EDIT" onPress={editAccount} />
  </Row>
)

function PayoutEntry({ row }: { row: Payout }) {
  const { isRefund } = row
  return (
    <Entry
      number={<Fact label={isRefund ? 'Refund #' : 'Pay #'} value={row.number} />}
      createdAt={row.create_at}
      amount={`${isRefund ? '-' : '+'} $ ${row.total_payout}`}
      color={isRefund ? 'error' : 'good'}
    >
      {row.isToBuyer && <Text weight="bold">Refund To Buyer</Text>}
      <Row justify="between" align="start" gap={12} wrap>
        <Column>
          <Text weight="semiBold">Acc. No.</Text>
          <Text color="secondary">{row.account_no}</Text>
        </Column>
        <Column align="end">
          <Text weight="semiBold">Payout Balance</Text>
          <Text color="secondary">{`$ ${row.remaining_balance}`}</Text>
        </Column>
      </Row>
    </Entry>
  )
}
