/*
 * Turns a stored purchase into two messages: a short notification for the owner of the deal and an
 * itemized mail for the buyer. Names, quantities and prices come from the stored lines, so the
 * purchase must have been written before. The same path serves buying and canceling, with only the
 * words from texts differing.
 */
import { counted } from '@/toolkit/rules/shortForms'
import { amountText } from '../../../api/amountText'
import type { Context } from '../../../api/endpoints'
import { notify } from '../../notifications/notifications'
import { sumOf } from './priceVouchers'
import { orderNumber } from './purchaseRecord'
import { dealOf, linesOf, type StoredPurchase } from './purchases'

/** Tells the business of a purchase that was made or given back, and mails its buyer what that comes to. */
export function tellOfPurchase({ db, outbox }: Pick<Context, 'db' | 'outbox'>, purchase: StoredPurchase, what: What) {
  const deal = dealOf(db, purchase)
  const lines = linesOf(db, purchase)
  const buyer = db.get<{ email: string; first_name: string }>(
    'SELECT email, first_name FROM user WHERE user_id = ?',
    purchase.user_id,
  )!
  // Counts vouchers, not lines: two of one option and one of another make 3.
  const count = lines.reduce((sum, { quantity }) => sum + quantity, 0)
  const { news, subject, total } = texts[what]
  notify(db, outbox, deal.user_id, {
    title: deal.deals_name,
    body: `${buyer.first_name} has ${news} ${counted(count, 'voucher')}.`,
    data: { type: 'DEALS_DETAILS', id: deal.deals_id },
  })
  // A receipt is no news that one could switch off.
  outbox.mail({
    to: buyer.email,
    subject: `${subject} ${orderNumber(purchase)}`,
    text: [
      deal.deals_name,
      '',
      ...lines.map(
        ({ quantity, option_name, buyer_cents }) =>
          `${quantity} x ${option_name}: $ ${amountText(buyer_cents * quantity)}`,
      ),
      `${total}: $ ${amountText(sumOf(lines, ({ buyer_cents }) => buyer_cents))}`,
    ].join('\n'),
  })
}

/**
 * Follows the keys of texts, so an entry added there is at once a kind that callers may pass.
 */
type What = keyof typeof texts

const texts = {
  bought: { news: 'bought', subject: 'Your receipt for order', total: 'Paid' },
  canceled: { news: 'given back', subject: 'Your refund for order', total: 'Refunded' },
}
