import type { Database } from '../../storage/database'
import { refund } from '../payments/refund'
import { chargeLater, type Payment } from '../payments/takePayment'
import type { Till } from '../payments/till'
import { nameOfOrder } from './nameOfOrder'
import type { StoredOrder } from './orders'

/** "order" is what adds up to `pay_amount`: the checkout's charge, and what a changed delivery has cost more. */
type Purpose = 'order' | 'homeDelivery' | 'tip' | 'extra' | 'sellersExtra'

/** Notes that a charge belongs to an order. What was free has none. */
export function keepPayment(db: Database, { order_id }: StoredOrder, purpose: Purpose, payment: Payment | undefined) {
  if (payment) db.insert('order_payment', { order_id, purpose, payment_id: payment.payment_id })
}

/** What the list of payments calls each. */
const paymentTypes: Record<Purpose, string> = {
  order: 'order',
  homeDelivery: 'home delivery',
  tip: 'tip',
  extra: 'extra charge',
  sellersExtra: 'extra charge',
}

/** Charges so many cents for an order that exists: to its buyer, unless it is a seller's extra. `card` is `chargeLater`'s. */
export function chargeFor(till: Till, order: StoredOrder, purpose: Purpose, amount: number, card?: string) {
  const user_id = purpose === 'sellersExtra' ? order.seller_id! : order.buyer_id
  const bill = { amount, name: nameOfOrder(till.db, order), type: paymentTypes[purpose], paid_for: order.order_id }
  keepPayment(till.db, order, purpose, chargeLater(till, { ...bill, user_id, card }))
}

/** The charges for one purpose, oldest first, each with its card and the cents that have not been given back. */
export const paymentsFor = (db: Database, { order_id }: StoredOrder, purpose: Purpose) =>
  db.all<Payment & { kept: number }>(
    `SELECT payment_id, card, amount - (SELECT total(amount) FROM payment WHERE refund_of = paid.payment_id) AS kept
     FROM order_payment JOIN payment AS paid USING (payment_id)
     WHERE order_id = ? AND purpose = ? ORDER BY order_payment.rowid`,
    order_id,
    purpose,
  )

/** Gives back so many cents of what was paid for a purpose, or all that is left of it. Tells how much that was. */
export function giveBack(till: Till, order: StoredOrder, purpose: Purpose, amount = Infinity) {
  let given = 0
  for (const { payment_id, kept } of paymentsFor(till.db, order, purpose)) {
    const part = Math.min(kept, amount - given)
    refund(till, payment_id, part)
    given += part
  }
  return given
}
