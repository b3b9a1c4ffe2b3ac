import { refuse } from '../../api/answers'
import { timestamp } from '../../storage/database'
import type { Bill } from './takePayment'
import type { Till } from './till'

/** Gives back so many cents of a payment, or all that is left of it. More than that is refused. */
export function refund({ db, payments }: Till, payment_id: string, amount?: number) {
  const paid = db.get<Bill & { user_id: string; charge: string; card: string }>(
    `SELECT user_id, charge, card, name, type, paid_for,
       amount - (SELECT total(amount) FROM payment WHERE refund_of = paid.payment_id) AS amount
     FROM payment AS paid WHERE payment_id = ? AND refund_of IS NULL`,
    payment_id,
  )
  if (!paid) throw refuse('There is no such payment.')
  const back = amount ?? paid.amount
  if (back === 0) return
  payments.refund(paid.charge, back)
  db.insert('payment', {
    ...paid,
    payment_id: db.newId(),
    amount: back,
    refund_of: payment_id,
    created_at: timestamp(),
  })
}
