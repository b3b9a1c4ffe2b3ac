import { amountText } from '../../api/amountText'
import type { Books } from '../orders/moveOrder'
import type { StoredOrder } from '../orders/orders'

/** A receipt is no news that one could switch off, so it goes whatever the buyer's settings say. */
export function mailReceipt({ db, outbox }: Books, order: StoredOrder, name: string) {
  const { order_no, quantity, item_cost, discount_amount, tax_amount, pay_amount } = order
  const buyer = db.get<{ email: string }>('SELECT email FROM user WHERE user_id = ?', order.buyer_id)!
  const items = item_cost * quantity
  const lines: [string, number][] = [
    [`${quantity} x ${name}`, items],
    [`Promo ${order.promocode}`, -discount_amount],
    ['Delivery and fees', pay_amount - tax_amount - (items - discount_amount)],
    ['Sales tax', tax_amount],
  ]
  const amounts = lines
    .filter(([, cents], place) => cents || !place)
    .map(([label, cents]) => `${label}: $ ${amountText(cents)}`)
  outbox?.mail({
    to: buyer.email,
    subject: `Your receipt for order ${order_no}`,
    text: ['Thank you for your order.', '', ...amounts, `Paid: $ ${amountText(pay_amount)}`].join('\n'),
  })
}
