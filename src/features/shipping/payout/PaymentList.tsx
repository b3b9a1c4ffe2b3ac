import { useUser } from '@/core/store/hooks'
import { userPaymentList } from '@/features/payments/requests'
import type { UserPayment } from '@/features/payments/types'
import { List } from '@/toolkit/lists/List'
import { dollars } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { Entry, Fact } from './Entry'

export function PaymentList() {
  const user = useUser()
  const payments = useRequest(() => userPaymentList(), user && 'payments')
  const header = (
    <Column padX={edge} padY={8} gap={24}>
      <Column gap={4}>
        <Heading>Pay</Heading>
        <LabelValue label="Total Pay" value={dollars(payments.data?.total ?? 0)} />
      </Column>
      <Heading>Details</Heading>
    </Column>
  )
  return (
    <List
      list={{ ...payments, rows: payments.data?.list ?? [] }}
      header={header}
      takesFocus
      skeleton={<SkeletonRows pictureSize={0} />}
      empty={{ icon: 'receipt', text: "You haven't made any payments yet." }}
    >
      {(row) => <PaymentEntry row={row} />}
    </List>
  )
}

const capitalized = (text: string) => text.replace(/(^|\s)\S/g, (start) => start.toUpperCase())

function PaymentEntry({ row }: { row: UserPayment }) {
  const { isRefund } = row
  return (
    <Entry
      createdAt={row.create_at}
      amount={`${isRefund ? '- ' : ''}$ ${row.paid_amount}`}
      color={row.isPaid ? 'good' : 'error'}
    >
      <Fact label="Type of listing" value={row.product_name} />
      <Row justify="between" gap={12}>
        <Fact label="Type of payment" value={capitalized(row.payment_type)} />
        {isRefund && <Text weight="bold">Refund</Text>}
      </Row>
    </Entry>
  )
}
