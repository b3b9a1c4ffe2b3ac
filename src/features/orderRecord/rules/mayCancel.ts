import type { Order, Role } from '../types'
import { ORDER_STATUS_NAME as status, REFUND_STATUS } from './orderCodes'
import { hasDriver, isDoorToDoor, type OrderKind } from './orderStatus'

export type OrderState = Pick<Order, 'order_status' | 'refund_status'>

/** The driver has not set out yet. */
const beforeTheDrive = [status.DRIVER_ASSIGNMENT_IN_PROGRESS, status.DRIVER_ASSIGNED]

const CANCEL_REFUND_STATUSES = [
  status.PENDING_IN_AIR,
  status.PENDING_DROPOFF,
  status.PENDING_SHIPPING,
  status.PENDING_PICKUP,
  status.PICKUP_COMPLETE,
  status.SHIPPING_COMPLETE,
  status.DELIVERED,
  status.REJECT_TO_HOLD_PACKAGE,
  ...beforeTheDrive,
]

/** An order can be changed in the given statuses, and only until something of it has been refunded. */
const isUntouchedIn = (statuses: readonly string[], { order_status, refund_status }: OrderState) =>
  refund_status === REFUND_STATUS.NO_REFUND && statuses.includes(order_status)

/**
 * The buyer has called off the driver, and the seller still has the items: they hand them over after all, or cancel. In
 * earlier versions the delivery was refunded before that.
 */
export const isWithoutDriver = ({ order_status, refund_status }: OrderState) =>
  order_status === status.DELIVERY_CANCELLED && refund_status !== REFUND_STATUS.FULL_REFUND

/** Cancelling with a refund. The seller gives money back at many points; the buyer takes it back only at the first. */
export const mayCancel = (order: OrderState, role: Role) =>
  role === 'seller'
    ? isUntouchedIn(CANCEL_REFUND_STATUSES, order) || isWithoutDriver(order)
    : isUntouchedIn([status.PENDING_IN_AIR], order)

/** Calling off the driver, while the order of the items stays. */
export const mayCancelDelivery = (order: OrderState, role: Role) =>
  role === 'buyer' && isUntouchedIn(beforeTheDrive, order)

/** For somebody who wants to cancel an order and can't: what holds, and what they can do instead. */
export function whyNotCancel(order: OrderState, role: Role) {
  if (role === 'buyer' && mayCancel(order, 'seller')) {
    const instead = mayCancelDelivery(order, role) ? ', or cancel the delivery alone' : ''
    return `Once an order is confirmed, only its seller can cancel it. Please write them a message${instead}.`
  }
  if (order.refund_status !== REFUND_STATUS.NO_REFUND) return 'An order is refunded only once, and this one has been.'
  return 'This order can’t be cancelled at this point. “Refund Help” on this page says what you can do.'
}

/** Whether the buyer can still change where and when a driver brings the order, which is as long as they can cancel it. */
export const mayChangeDelivery = (order: OrderKind & OrderState) => hasDriver(order) && mayCancel(order, 'buyer')

/** Whether the seller can refund some of the pieces, rather than all. */
export const mayRefundInPart = (order: OrderKind & OrderState) =>
  !isDoorToDoor(order) && order.order_status !== status.DELIVERY_CANCELLED
