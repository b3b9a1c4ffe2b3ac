import { feeOrFree } from '@/features/orderRecord/moneyLines'
import { REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { orderMoney } from '@/features/orderRecord/rules/orderMoney'
import { keepsItems } from '@/features/orderRecord/rules/orderStatus'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import type { Order, Role } from '@/features/orderRecord/types'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'
import { colors, edge } from '@/toolkit/theme/tokens'
import { Card } from '@/toolkit/ui/layout/Card'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { MoneyRows } from '@/toolkit/ui/layout/MoneyRows'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import { newOrderLines, refundLines } from './refundLines'
import { summaryLines } from './summaryLines'

const { PARTIAL_REFUND, FULL_REFUND } = REFUND_STATUS

interface Props {
  order: Order
  role: Role
  /** What the viewer has given the driver. */
  tip: string | null
}

/** The cards about an order's money: what it has cost or earned, what has gone back, and what is left. */
export function OrderTotal({ order, role, tip }: Props) {
  const { product, refund_status, refund_quantity, door_to_door_detail } = order
  const refundsNoItems = refund_status === PARTIAL_REFUND && amountOf(refund_quantity) === 0
  // A delivery is refunded to the buyer alone, and takes nothing from what the seller gets.
  const isConcerned = role === 'buyer' || !(keepsItems(order) || refundsNoItems)
  const isPartlyRefunded = isConcerned && refund_status === PARTIAL_REFUND
  const hasCancelFee = amountOf(door_to_door_detail?.delivery_cancel_fee) !== 0

  return (
    <>
      <MoneyCard title="Order Summary" rows={summaryLines(order, role, tip)} />

      {role === 'buyer' && hasCancelFee && (
        <Card padX={edge}>
          <MoneyRows rows={[feeOrFree('Delivery Cancel Fee', orderMoney(order).cancelFee)]} />
        </Card>
      )}

      {(refund_status === PARTIAL_REFUND || refund_status === FULL_REFUND) && (
        <RefundDetails order={order} role={role} tip={tip} isConcerned={isConcerned} />
      )}

      {isPartlyRefunded && role === 'buyer' && <MoneyCard title="New Order" rows={newOrderLines(order, tip)} />}
      {isPartlyRefunded && role === 'seller' && product && (
        <MoneyCard title="New Estimated Payment">
          <Text variant="header" weight="regular">
            ${twoDecimals(sellerMoney(order, product, { refunded: amountOf(refund_quantity) }).newEstimatedPayment)}
          </Text>
        </MoneyCard>
      )}
    </>
  )
}

const marks = {
  partial: <StatusBadge label="Partial Refund" color={colors.star} />,
  full: <StatusBadge label="Full Refund" color={colors.good} />,
}

/** Whom the refund doesn't concern reads only what was written for them. */
function RefundDetails({ order, role, tip, isConcerned }: Props & { isConcerned: boolean }) {
  const notes = order.refundDetail.map((note) => note[`refund_note_${role}`]).filter(Boolean)
  if (!isConcerned && !notes.length) return null
  return (
    <MoneyCard
      title="Refund Details"
      right={isConcerned && (order.refund_status === FULL_REFUND ? marks.full : marks.partial)}
      rows={isConcerned ? refundLines(order, role, tip) : undefined}
    >
      {notes.map((note, place) => (
        <Text key={place} style={{ marginTop: 4 }}>
          <Text color="secondary">Refund Note :-</Text> {note}
        </Text>
      ))}
    </MoneyCard>
  )
}
