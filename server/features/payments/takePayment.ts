import { refuse } from '../../api/answers'
import { timestamp } from '../../storage/database'
import { rememberCard, savedCardOf, shownCardOf } from './cards'
import type { PayingContext } from './paying'
import type { Till } from './till'

/** What is paid for, from the server's own records. */
export interface Bill {
  /** In cents. */
  amount: number
  /** As the payment list shows it: the title of the listing, say. */
  name: string
  /** A plain word: "boost", "order". */
  type: string
  /** The id of the order, the item or whatever else it is. */
  paid_for: string
}

export interface Payment {
  /** For `refund`. */
  payment_id: string
  /** For `chargeLater`: the means that has paid. */
  card: string
}

export const noCard = () => refuse('Please add a card for checkout.')

export const priceHasChanged = () => refuse('The price has changed. Please check it and try again.')

/** The means that a request names, made the caller's but not charged: the `card` for `chargeLater`. */
export function keepMeans(context: PayingContext): string {
  const { fields, payments, user } = context
  const isApplePay = fields.payment_method === '2'
  const isNewCard = !isApplePay && fields.payment_card_type === 'new'
  const source = isApplePay || isNewCard ? fields.strip_token : shownCardOf(context)
  if (!source) throw noCard()
  if (isNewCard && fields.remember_card) return rememberCard(context, user.user_id, source)
  return payments.keepCard(source, user.user_id)
}

/**
 * Charges the caller of a `paying` endpoint, inside its transaction: if the handler refuses afterwards, nothing was
 * taken. A bill of 0 needs no means and leaves no payment.
 */
export function takePayment(context: PayingContext, bill: Bill): Payment | undefined {
  const { fields, user } = context
  if (bill.amount === 0) return undefined
  if (fields.pay_amount !== bill.amount) throw priceHasChanged()
  if (!fields.attempt_id) throw refuse('The payment names no attempt.')
  return chargeLater(context, { ...bill, user_id: user.user_id, card: keepMeans(context) })
}

/**
 * Charges somebody who isn't asking right now: an accepted offer, a tip, a renewal. `card` is a means that was kept or
 * has paid before; without it the saved card pays. The caller's change of state has to see that it happens once.
 */
export function chargeLater(
  { db, payments }: Till,
  { user_id, card = savedCardOf(db, user_id), ...bill }: Bill & { user_id: string; card?: string },
): Payment | undefined {
  if (bill.amount === 0) return undefined
  if (!card) throw noCard()
  const charge = payments.charge({ payer: user_id, source: card, amount: bill.amount })
  const payment = { payment_id: db.newId(), card: charge.card }
  db.insert('payment', { ...bill, ...payment, user_id, charge: charge.id, created_at: timestamp() })
  return payment
}
