import { feeOrFree, unlessZero, type Lines } from '@/features/orderRecord/moneyLines'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { orderMoney, refundMoney } from '@/features/orderRecord/rules/orderMoney'
import { hasDriver, keepsItems } from '@/features/orderRecord/rules/orderStatus'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import type { Order, Role } from '@/features/orderRecord/types'
import { amountOf, dollars, rounded } from '@/toolkit/rules/money'

/** From what was paid, past the driver's fees that stay, to what has gone back. */
function deliveryLines(order: Order, tip: string | null): Lines {
  const { paidTotal, deliveryCharge, cancelFee, changeFee } = orderMoney(order, { tip })
  const { tax, newTotal, refundAmount } = refundMoney(order, tip)
  // Before tax, and with the fee for a changed delivery.
  const staysBought = newTotal - rounded(tax) - cancelFee
  const withoutDriver: Lines = [
    { label: 'Delivery Fee', value: `- ${dollars(deliveryCharge)}` },
    !!order.tax && { label: 'Tax', value: `- ${dollars(paidTotal - deliveryCharge - staysBought)}` },
    { label: 'Sub Total', amount: staysBought, total: true },
  ]

  return [
    { label: 'Order Total', amount: paidTotal },
    ...(keepsItems(order) ? withoutDriver : [unlessZero('Delivery change fee', changeFee)]),
    amountOf(order.door_to_door_detail?.delivery_cancel_fee) !== 0 && feeOrFree('Delivery cancel fee', cancelFee),
    !!order.tax && { label: 'Tax', amount: tax },
    { label: 'New Order Total', amount: newTotal, total: true },
    { label: 'Refund Amount', amount: refundAmount, total: true },
  ]
}

/** What has been refunded of an order. */
export function refundLines(order: Order, role: Role, tip: string | null): Lines {
  const refunded = amountOf(order.refund_quantity)
  const count = { label: 'Refund QTY', value: refunded }

  if (role === 'seller') {
    const { product } = order
    return [
      count,
      !!product && { label: 'Refund Amount', amount: sellerMoney(order, product, { refunded }).refundAmount },
    ]
  }
  if (keepsItems(order) || (hasDriver(order) && order.order_status === ORDER_STATUS_NAME.REFUND))
    return [count, ...deliveryLines(order, tip)]
  return [count, { label: 'Refund Amount', amount: refundMoney(order, tip).refundAmount }]
}

/** What the buyer is left with after a partial refund. */
export const newOrderLines = (order: Order, tip: string | null): Lines => [
  { label: 'Quantity', value: amountOf(order.quantity) - amountOf(order.refund_quantity) },
  { label: 'Order Total', amount: refundMoney(order, tip).newTotal },
]
