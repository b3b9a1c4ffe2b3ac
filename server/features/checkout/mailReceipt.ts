import { orderMoney } from '@/features/orderRecord/rules/orderMoney'
import { dollars } from '@/toolkit/rules/money'
import type { Books } from '../orders/moveOrder'
import type { StoredOrder } from '../orders/orders'
import { paidOrder } from '../orders/paidOrder'

/** A receipt is no news that one could switch off, so it goes whatever the buyer's settings say. */
export function mailReceipt({ db, outbox }: Books, order: StoredOrder, name: string) {
  const { order_no, quantity, discount_amount, tax_amount, pay_amount } = order
  const buyer = db.get<{ email: string }>('SELECT email FROM user WHERE user_id = ?', order.buyer_id)!
  const money = orderMoney(paidOrder(db, order))
  // Each from its own record: the amount paid is not the sum of the rounded lines.
  const fees = money.pickUpFee + money.shippingAmount + money.homeDeliveryFee + money.deliveryCharge + money.changeFee
  const lines: [string, number][] = [
    [`${quantity} x ${name}`, money.itemsPrice],
    [`Promo ${order.promocode}`, -discount_amount / 100],
    ['Delivery and fees', fees],
    ['Sales tax', tax_amount / 100],
  ]
  const amounts = lines
    .filter(([, amount], place) => amount || !place)
    .map(([label, amount]) => `${label}: ${dollars(amount)}`)
  outbox?.mail({
    to: buyer.email,
    subject: `Your receipt for order ${order_no}`,
    text: ['Thank you for your order.', '', ...amounts, `Paid: ${dollars(pay_amount / 100)}`].join('\n'),
  })
}
