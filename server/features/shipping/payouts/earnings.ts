import { ORDER_STATUS_NAME as status, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Database } from '../../../storage/database'
import { redeemedVouchers } from '../../deals/buying/purchases'
import type { StoredOrder } from '../../orders/orders'
import { sellersShare } from '../../orders/paidOrder'

const inSellersFavour: string[] = [
  status.PICKUP_FAILED,
  status.PICKUP_COMPLETE,
  status.ORDER_COMPLETE,
  status.DELIVERED,
  status.DISPUTE_RESOLVED_PAID_TO_SELLER,
  status.SHIPPING_COMPLETE,
  status.PARTIAL_REFUND,
  status.DRIVER_DELIVERY_COMPLETE,
]

/** An order as it was when a line of its log was written. */
interface Line extends Pick<StoredOrder, 'order_status' | 'refund_status' | 'refund_quantity' | 'seller_tip'> {
  line: number
  at: string
}

/** What a line of an order's log has meant for its seller, in cents. */
export interface Earning extends Pick<Line, 'line' | 'at'> {
  /** Less than nothing for a refund or a tip, and while a dispute holds the money back. */
  change: number
  /** The seller's share of a refund, where the order had been earned before. */
  refunded: number
}

/** In earlier versions, sellers were paid as soon as a cancelled delivery was refunded. */
const isEarned = ({ order_status, refund_status }: Line) =>
  inSellersFavour.includes(order_status) ||
  (order_status === status.DELIVERY_CANCELLED && refund_status === REFUND_STATUS.PARTIAL_REFUND)

function earningsFrom(db: Database, order: StoredOrder) {
  const lines = db.all<Line>(
    `SELECT rowid AS line, update_at AS at, order_status, refund_status, refund_quantity, seller_tip
     FROM order_log WHERE order_id = ? ORDER BY rowid`,
    order.order_id,
  )
  let before = { share: 0, earned: 0, pieces: 0, wasEverEarned: false }
  return lines.map((line): Earning => {
    const pieces = order.quantity - line.refund_quantity
    const wasEverEarned = before.wasEverEarned || isEarned(line)
    const share = wasEverEarned ? sellersShare({ ...order, ...line }) : 0
    const earned = isEarned(line) ? share : 0
    const refunded = before.wasEverEarned && pieces < before.pieces ? before.share - share : 0
    const change = earned - before.earned
    before = { share, earned, pieces, wasEverEarned }
    return { line: line.line, at: line.at, change, refunded }
  })
}

/** A voucher is earned once it is redeemed, and can't be given back any more. No line of an order's log tells of it. */
const earningsFromVouchers = (db: Database, sellerId: string) =>
  redeemedVouchers(db, sellerId).map(({ at, seller_cents }): Earning => ({
    line: 0,
    at,
    change: seller_cents,
    refunded: 0,
  }))

/** All that has changed what a seller is owed. It is read from the orders' logs and the vouchers, and so can't differ. */
export const earningsOf = (db: Database, sellerId: string) => [
  ...db
    .all<StoredOrder>('SELECT * FROM orders WHERE seller_id = ?', sellerId)
    .flatMap((order) => earningsFrom(db, order))
    .filter(({ change, refunded }) => change || refunded),
  ...earningsFromVouchers(db, sellerId),
]
