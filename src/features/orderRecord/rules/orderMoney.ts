/** The buyer's side of an order, in dollars. `sellerMoney` has the other. The server pays out by these same rules. */
import type { DoorToDoor } from '@/features/delivery/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { PromoRecord } from '@/features/purchase/types'
import { amountOf, plusTax, rounded } from '@/toolkit/rules/money'
import type { Order } from '../types'
import { ORDER_STATUS_NAME as status, HOME_DELIVERY_STATUS as delivery, REFUND_STATUS } from './orderCodes'
import { hasDriver, isDoorToDoor, keepsItems } from './orderStatus'

export type PaidOrder = Pick<
  Order,
  | 'order_type'
  | 'order_status'
  | 'quantity'
  | 'item_cost'
  | 'discount_amount'
  | 'pickup_fee'
  | 'shipping_charge'
  | 'tax'
  | 'pay_amount'
  | 'refund_status'
  | 'refund_quantity'
  | 'refund_amount'
  | 'home_delivery'
  | 'home_delivery_free'
  | 'home_delivery_charge'
> & { door_to_door_detail: Pick<DoorToDoor, 'd2d_delivery_charge' | `delivery_${'change' | 'cancel'}_fee`> | null }

const chosenAtCheckout: string[] = [delivery.ORDER_DELIVERY_HOME, delivery.ORDER_DELIVERY_TRUCK, delivery.CAR_DELIVERY]

/** A delivery that was chosen with the order, and so is part of its item total. */
export const isDeliveredFromCheckout = ({ home_delivery }: Pick<PaidOrder, 'home_delivery'>) =>
  chosenAtCheckout.includes(home_delivery)

/** Whether a home delivery that was added later is part of the order's money: it goes with a full refund, or stays. */
export const countsAfterOrderDelivery = (order: Pick<PaidOrder, 'refund_status' | 'home_delivery'>) =>
  order.home_delivery ===
  (order.refund_status === REFUND_STATUS.FULL_REFUND ? delivery.AFTER_ORDER_REFUND : delivery.AFTER_ORDER)

export const isDeliveryFree = ({ home_delivery_free }: Pick<PaidOrder, 'home_delivery_free'>) =>
  home_delivery_free === '1'

/** What the buyer has paid, and for what. `tip` is theirs. */
export function orderMoney(order: PaidOrder, { tip }: { tip?: string | null } = {}) {
  const driver = hasDriver(order) ? order.door_to_door_detail : null
  const homeDeliveryCharge = isDeliveryFree(order) ? 0 : amountOf(order.home_delivery_charge)

  const itemsPrice = amountOf(order.item_cost) * amountOf(order.quantity)
  const itemsAmount = itemsPrice - amountOf(order.discount_amount)
  const pickUpFee = order.order_type === ORDER_TYPE.PICKUP ? amountOf(order.pickup_fee) : 0
  const shippingAmount = order.order_type === ORDER_TYPE.SHIPPING ? amountOf(order.shipping_charge) : 0
  const homeDeliveryFee = isDeliveredFromCheckout(order) ? homeDeliveryCharge : 0
  const deliveryCharge = amountOf(driver?.d2d_delivery_charge)
  const afterOrderFee = countsAfterOrderDelivery(order) ? homeDeliveryCharge : 0

  const itemTotal = itemsAmount + pickUpFee + shippingAmount + homeDeliveryFee
  const hasSetOut = order.order_status === status.IN_DELIVERY || order.order_status === status.DELIVERED

  return {
    /** Before the promo. */
    itemsPrice,
    itemsAmount,
    pickUpFee,
    shippingAmount,
    homeDeliveryFee,
    /** For Vicinora's driver. */
    deliveryCharge,
    afterOrderFee,
    changeFee: amountOf(driver?.delivery_change_fee),
    cancelFee: isDoorToDoor(order) ? amountOf(driver?.delivery_cancel_fee) : 0,
    /** Before tax, and without the driver. */
    itemTotal,
    taxAmount: ((itemTotal + deliveryCharge) * amountOf(order.tax)) / 100,
    /** What a cancellation is about: neither the tip, nor an added delivery that has set out. */
    originalTotal: amountOf(order.pay_amount) + (hasSetOut ? 0 : afterOrderFee),
    paidTotal: amountOf(order.pay_amount) + afterOrderFee + amountOf(tip),
  }
}

/** The price of the pieces that stay in an order, before a promo. */
export const priceOfRest = ({ item_cost, quantity }: PaidOrder, refunded: number) =>
  amountOf(item_cost) * (amountOf(quantity) - refunded)

/**
 * What goes back of the checkout's payment if only so much of the order stays, before tax: that is priced anew, so that the
 * two add up to what was paid. The fee for a changed delivery was paid without tax, and stays too.
 */
function refundLeaving(order: PaidOrder, rest: number) {
  const kept = orderMoney(order).changeFee + rounded(plusTax(rest, order))
  // A rest that is too small for the promo can cost more than the whole did.
  return Math.max(0, rounded(amountOf(order.pay_amount) - kept))
}

/** When some of the pieces are refunded. `restPromo` prices `priceOfRest`. */
export function partialRefundAmount(order: PaidOrder, refunded: number, restPromo?: PromoRecord | null) {
  const { itemTotal, itemsAmount, deliveryCharge } = orderMoney(order)
  const rest = restPromo?.product_price ? amountOf(restPromo.product_price) : priceOfRest(order, refunded)
  return refundLeaving(order, rest + itemTotal - itemsAmount + deliveryCharge)
}

/** When only the delivery is cancelled. Until that has happened, pass the fee that the server names. */
export const deliveryRefundAmount = (order: PaidOrder, cancelFee = orderMoney(order).cancelFee) =>
  refundLeaving(order, orderMoney(order).itemTotal + cancelFee)

/** When the whole order is cancelled: all but the driver's fees. */
export const fullRefundAmount = (order: PaidOrder) => refundLeaving(order, orderMoney(order).cancelFee)

/**
 * What has gone back of the checkout's payment. Where there was a driver, an existing server may name all of it, though the
 * items or the driver's fees stay paid.
 */
function refundedOfPayment(order: PaidOrder) {
  if (keepsItems(order)) return deliveryRefundAmount(order)
  return hasDriver(order) && order.order_status === status.REFUND
    ? fullRefundAmount(order)
    : amountOf(order.refund_amount)
}

/** What the buyer has got back, what the order has cost in the end, and the tax within that. */
export function refundMoney(order: PaidOrder, tip?: string | null) {
  const { paidTotal, afterOrderFee, changeFee } = orderMoney(order, { tip })
  const rate = amountOf(order.tax)
  const ofPayment = refundedOfPayment(order)
  const refundAmount = ofPayment + (order.refund_status === REFUND_STATUS.FULL_REFUND ? afterOrderFee : 0)
  const taxed = Math.max(0, amountOf(order.pay_amount) - ofPayment - changeFee)
  return { refundAmount, newTotal: rounded(paidTotal - refundAmount), tax: (taxed * rate) / (rate + 100) }
}
