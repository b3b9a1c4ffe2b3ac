/** What can have happened to a demo order. Each step is the real one, so that logs, charges and refunds agree. */
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { timestamp, type Database } from '../../../storage/database'
import { hour, timeOf } from '../../../time'
import { advanceOrder } from '../advanceOrder'
import { addExtraCharge } from '../extraCharges'
import { moveOrder, type Books } from '../moveOrder'
import { updateOrder, type StoredOrder } from '../orders'
import { refundOrder } from '../refundOrder'

export type Step = (books: Books, order: StoredOrder) => StoredOrder

/** Along its road, as far as this status. */
export const goesTo =
  (status: string): Step =>
  (books, order) =>
    order.order_status === status ? order : goesTo(status)(books, advanceOrder(books, order))

export const becomes =
  (to: string): Step =>
  (books, order) =>
    moveOrder(books, order, { to })

export const failsAs =
  (to: string): Step =>
  (books, order) =>
    refundOrder(books, order, { to })

/** With the seller's own carrier. */
export const isShipped: Step = (books, order) =>
  moveOrder(books, goesTo(ORDER_STATUS_NAME.PENDING_SHIPPING)(books, order), {
    to: ORDER_STATUS_NAME.SHIPPED,
    changes: { shipping_carrier: 'USPS', tracking_no: `940011189922300${order.order_id}` },
  })

export const hasWaited: Step = (books, order) =>
  addExtraCharge(books, order, 'buyer', { amount: 650, reject_reason: 'Waiting time' })

/** Neither party is asked for a review any more. */
export const isReviewed: Step = ({ db }, order) => updateOrder(db, order, { buyer_review: '1', seller_review: '1' })

/** Spreads an order's log over the time since it was placed, and dates its charges and refunds to match. */
function backdate(db: Database, { order_id, create_at }: StoredOrder) {
  const lines = db.all<{ line: number }>('SELECT rowid AS line FROM order_log WHERE order_id = ? ORDER BY 1', order_id)
  const start = timeOf(create_at)
  const pace = Math.min(14 * hour, (Date.now() - start) / lines.length)
  const timeOfLine = (place: number) => timestamp(start + place * pace)
  lines.forEach(({ line }, place) => db.update('order_log', { rowid: line }, { update_at: timeOfLine(place) }))
  const ofOrder = 'SELECT payment_id FROM order_payment WHERE order_id = ?'
  db.run(`UPDATE payment SET created_at = ? WHERE payment_id IN (${ofOrder})`, create_at, order_id)
  db.run(`UPDATE payment SET created_at = ? WHERE refund_of IN (${ofOrder})`, timeOfLine(lines.length - 1), order_id)
}

/** Lets these things have happened to an order that was placed some time ago. Nobody is told. */
export function live(books: Books, order: StoredOrder, steps: readonly Step[]) {
  backdate(
    books.db,
    steps.reduce((now, step) => step(books, now), order),
  )
}
