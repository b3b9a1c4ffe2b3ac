import { free, hasCommission, promoLine, unlessZero, type Lines } from '@/features/orderRecord/moneyLines'
import { REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import {
  countsAfterOrderDelivery,
  isDeliveredFromCheckout,
  isDeliveryFree,
  orderMoney,
} from '@/features/orderRecord/rules/orderMoney'
import { hasDriver, keepsItems } from '@/features/orderRecord/rules/orderStatus'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import type { Order, Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'

function buyerLines(order: Order, tip: string | null): Lines {
  const { product, order_type, total_cost, tax, tax_amount } = order
  const money = orderMoney(order, { tip })
  const driver = hasDriver(order) ? order.door_to_door_detail : null
  const isHomeDelivered =
    countsAfterOrderDelivery(order) ||
    (isDeliveredFromCheckout(order) && order.refund_status !== REFUND_STATUS.FULL_REFUND)

  return [
    !!driver && { label: 'Miles', value: `${twoDecimals(driver.d2d_miles)} mi` },
    unlessZero('Delivery Fee', money.homeDeliveryFee),
    unlessZero('Shipping Cost', money.shippingAmount),
    order_type === ORDER_TYPE.SHIPPING && !!product?.shipsFree && { label: 'Shipping Cost', value: 'Free' },
    unlessZero('Pickup Fee', money.pickUpFee),
    promoLine(order),
    !!total_cost && { label: 'Item Total', amount: total_cost },
    unlessZero('Delivery Fee', money.deliveryCharge),
    unlessZero('Delivery Fee', money.afterOrderFee),
    !!tax && { label: 'Tax', amount: tax_amount },
    tip !== null && { label: 'Tip', amount: tip },
    unlessZero('Delivery change fee', money.changeFee),
    isHomeDelivered && isDeliveryFree(order) && free('Delivery'),
    { label: 'Pay', amount: money.paidTotal, total: true },
  ]
}

function sellerLines(order: Order, tip: string | null): Lines {
  const { product, quantity } = order
  if (!product) return []
  // A partial refund has a card of its own for what is left.
  const refunded = order.refund_status === REFUND_STATUS.FULL_REFUND && !keepsItems(order) ? amountOf(quantity) : 0
  const money = sellerMoney(order, product, { tip, refunded })
  const { unitCommission, dropOffFee, shippingAmount, estimatedPayment, payment } = money
  const total = (label: string, amount: number) => ({ label, amount, total: true })

  return [
    hasCommission(order) && { label: `Commission x ${quantity}`, amount: unitCommission * amountOf(quantity) },
    unlessZero('DropOff Fee', dropOffFee),
    unlessZero('Shipping Cost', shippingAmount),
    ...(tip === null ? [] : [total('Sub Estimated Payment', estimatedPayment), { label: 'Tip', amount: tip }]),
    total('Your Estimated Payment', payment),
  ]
}

/** What the buyer has paid, or the seller can expect. `tip` is what the viewer gave the driver, "0" if they declined. */
export const summaryLines = (order: Order, role: Role, tip: string | null): Lines => [
  { label: 'Item Price', amount: orderMoney(order).itemsPrice },
  { label: 'Qty', value: order.quantity },
  ...(role === 'buyer' ? buyerLines(order, tip) : sellerLines(order, tip)),
]
