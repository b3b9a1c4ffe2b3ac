import { fullRefundAmount, type PaidOrder } from '@/features/orderRecord/rules/orderMoney'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import type { Database } from '../../storage/database'
import { doorToDoorDetail } from '../delivery/doorToDoorDetail'
import { amountsOf } from './orderRecord'
import type { StoredOrder } from './orders'

/** An order as the app's money rules take it, so that the server pays what the screens show. */
export const paidOrder = (db: Database, order: StoredOrder): PaidOrder => ({
  ...order,
  ...amountsOf(order),
  home_delivery_free: order.home_delivery_free ?? '',
  door_to_door_detail: doorToDoorDetail(db, order.delivery_id, order.buyer_id) || null,
})

/** What its buyer still gets back for cancelling all of it, or by another rule, in cents. */
export const centsToReturn = (db: Database, order: StoredOrder, refundAmount = fullRefundAmount) =>
  Math.max(0, toCents(refundAmount(paidOrder(db, order))) - order.refund_amount)

/** What an order brings its seller, in cents: after their tip, and without the refunded pieces. */
export function sellersShare(order: StoredOrder) {
  const terms = { phase: order.phase, dropoff_fee: amountText(order.dropoff_fee) }
  const tip = amountText(order.seller_tip)
  return toCents(
    sellerMoney({ ...order, ...amountsOf(order) }, terms, { refunded: order.refund_quantity, tip }).payment,
  )
}
