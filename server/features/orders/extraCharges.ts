import { OrdersApi } from '@/core/api/endpoints'
import type { ExtraChargeRecord } from '@/features/delivery/types'
import { EXTRA_CHARGE_TYPE } from '@/features/orderRecord/rules/orderCodes'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import type { Role } from '@/features/orderRecord/types'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { unread } from '../../api/fields'
import { moveOrder, type Books } from './moveOrder'
import { namedOrder, orderNameShape } from './namedOrder'
import { chargeFor, giveBack, paymentsFor } from './orderPayments'
import type { StoredOrder } from './orders'

const { EXTRA_CHARGE, REFUND } = EXTRA_CHARGE_TYPE

interface Extra {
  /** In cents. */
  amount: number
  reject_reason: string
  note_for_customer?: string
}

/** Both parties read the order's activity, so it says whose money has moved. A delivery on demand has only one. */
const noteOf = (order: StoredOrder, { reject_reason, amount }: Extra, moved: 'charged' | 'refunded', whose: Role) =>
  `${reject_reason}: $ ${amountText(amount)} was ${moved}${isOnDemand(order) ? '' : ` to the ${whose}`}.`

/** Charges a party on top of an order: a buyer with the means that has paid it, a seller with the one kept for this. */
export function addExtraCharge(books: Books, order: StoredOrder, payer: Role, extra: Extra) {
  const { db } = books
  // At both doors of a delivery on demand stands its booker.
  const user_id = order[`${payer}_id`] ?? order.buyer_id
  if (user_id === order.buyer_id)
    chargeFor(books, order, 'extra', extra.amount, paymentsFor(db, order, 'order')[0]?.card)
  else chargeFor(books, order, 'sellersExtra', extra.amount, order.seller_card ?? undefined)
  db.insert('order_extra_charge', { ...extra, order_id: order.order_id, user_id, type: EXTRA_CHARGE })
  return moveOrder(books, order, { note: noteOf(order, extra, 'charged', payer) })
}

/** Gives the buyer something back: of earlier extra charges, and then of the order's own payment. */
export function addExtraRefund(books: Books, order: StoredOrder, extra: Extra) {
  const ofExtras = giveBack(books, order, 'extra', extra.amount)
  const amount = ofExtras + giveBack(books, order, 'order', extra.amount - ofExtras)
  if (!amount) throw refuse('Nothing is left to refund.')
  books.db.insert('order_extra_charge', {
    ...extra,
    amount,
    order_id: order.order_id,
    user_id: order.buyer_id,
    type: REFUND,
  })
  return moveOrder(books, order, { note: noteOf(order, { ...extra, amount }, 'refunded', 'buyer') })
}

const shape = { ...orderNameShape, ...unread('type') }

/** Each party is told its own. */
export const extraChargesEndpoint = signedIn(OrdersApi.EXTRA_CHARGES_D2D, shape, (context) => {
  const { db, user } = context
  const { order } = namedOrder(context)
  const rows = db.all<Omit<ExtraChargeRecord, 'extra_charge'> & { amount: number }>(
    `SELECT type, amount, reject_reason, note_for_customer FROM order_extra_charge
       WHERE order_id = ? AND user_id = ? ORDER BY rowid`,
    order.order_id,
    user.user_id,
  )
  return { extra_charge: rows.map(({ amount, ...row }) => ({ ...row, extra_charge: amountText(amount) })) }
})
