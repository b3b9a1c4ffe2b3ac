import { free, hasCommission, unlessZero, type Lines } from '@/features/orderRecord/moneyLines'
import {
  countsAfterOrderDelivery,
  deliveryRefundAmount,
  fullRefundAmount,
  isDeliveredFromCheckout,
  isDeliveryFree,
  orderMoney,
} from '@/features/orderRecord/rules/orderMoney'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { amountOf, dollars } from '@/toolkit/rules/money'
import type { RefundPlan } from './cancellation'

export interface Section {
  title: string
  rows: Lines
}

/** A buyer can cancel only before anything has set out, so every fee of the order is named. */
function priceLines({ order }: RefundPlan): Lines {
  const { product, quantity, order_type, promocode, tax } = order
  const money = orderMoney(order)
  const discount = money.itemsPrice - money.itemsAmount

  return [
    { label: `Price x ${quantity}`, amount: money.itemsPrice },
    { label: 'QTY', value: quantity },
    unlessZero('Delivery Fee', money.homeDeliveryFee),
    isDeliveryFree(order) && isDeliveredFromCheckout(order) && free('Delivery'),
    unlessZero('Shipping Cost', money.shippingAmount),
    order_type === ORDER_TYPE.SHIPPING && !!product?.shipsFree && free('Shipping Cost'),
    unlessZero('PickUp Fee', money.pickUpFee),
    !!promocode && discount > 0 && { label: 'Promo', value: `- ${dollars(discount)}` },
    { label: 'Item Total', amount: money.itemTotal },
    unlessZero('Delivery Fee', money.deliveryCharge),
    !!tax && { label: 'Tax', amount: money.taxAmount },
    unlessZero('Delivery Fee', money.afterOrderFee),
    isDeliveryFree(order) && countsAfterOrderDelivery(order) && free('Delivery'),
  ]
}

function buyerSections(plan: RefundPlan): Section[] {
  const { order, isOnlyDelivery, cancelFee } = plan
  const { changeFee, deliveryCharge, originalTotal } = orderMoney(order)
  const change = unlessZero('Delivery change fee', changeFee)
  const pay = { label: 'Pay', amount: originalTotal, total: true }
  const refundOf = (amount: number) => ({ label: 'Refund Amount', amount, look: 'bold' }) as const
  if (!isOnlyDelivery) {
    const refund = changeFee !== 0 && refundOf(fullRefundAmount(order))
    return [{ title: 'Order Details', rows: [change, ...priceLines(plan), pay, refund] }]
  }

  const refund = refundOf(deliveryRefundAmount(order, cancelFee))
  const charges = { title: 'Charge(s) Amount', rows: [{ label: 'Delivery cancel fee', amount: cancelFee }] }
  return [
    { title: 'Refund Delivery', rows: [change, { label: 'Delivery Charge', amount: deliveryCharge }, refund] },
    ...(cancelFee ? [charges] : []),
    { title: 'Order Details', rows: [pay] },
  ]
}

function sellerSections({ order, quantity: refunded }: RefundPlan): Section[] {
  if (!order.product) return []
  const money = sellerMoney(order, order.product, { refunded })
  const { unitCommission, shippingAmount, dropOffFee, remaining } = money
  const bought = amountOf(order.quantity)

  const pieces = (count: number) => [
    { label: 'QTY', value: count },
    { label: `Price x ${count}`, amount: amountOf(order.item_cost) * count },
  ]
  const commission = (count: number) =>
    hasCommission(order) && { label: `Commission x ${count}`, amount: unitCommission * count }

  return [
    {
      title: 'New Order Details',
      rows: [
        ...pieces(remaining),
        commission(remaining),
        shippingAmount !== 0 && { label: 'Shipping Cost', amount: remaining ? shippingAmount : 0 },
        dropOffFee !== 0 && { label: 'Dropoff fee', amount: remaining ? dropOffFee : 0 },
        { label: 'Your Estimated Payment', amount: money.newEstimatedPayment, total: true },
      ],
    },
    {
      title: 'Refund Details',
      rows: [
        { label: 'Refund Qty', value: refunded, look: 'bold' },
        { label: 'Refund Amount', amount: money.refundAmount },
      ],
    },
    {
      title: 'Original Order Details',
      rows: [
        ...pieces(bought),
        unlessZero('Shipping Cost', shippingAmount),
        commission(bought),
        unlessZero('Dropoff fee', dropOffFee),
        { label: 'Prev Estimated Payment', amount: money.estimatedPayment, total: true },
      ],
    },
  ]
}

/** What a cancellation comes to, for the party who is about to send it. */
export const breakDown = (plan: RefundPlan) => (plan.role === 'buyer' ? buyerSections(plan) : sellerSections(plan))
