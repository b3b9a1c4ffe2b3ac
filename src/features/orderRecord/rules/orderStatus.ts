import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { amountOf } from '@/toolkit/rules/money'
import type { Order } from '../types'
import { ORDER_STATUS_NAME as status, HOME_DELIVERY_STATUS as delivery, ORDER_FILTER_STATUS } from './orderCodes'

/** What says how an order travels. An on-demand delivery counts as the type "4". */
export type OrderKind = Pick<Order, 'order_type' | 'home_delivery'>

export const isOnDemand = ({ order_type }: Pick<Order, 'order_type'>) =>
  order_type === ORDER_TYPE.ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW

/** Door to door in the narrow sense: not by car. Only that has fees for changing and cancelling. */
export const isDoorToDoor = ({ order_type, home_delivery }: OrderKind) =>
  order_type === ORDER_TYPE.DELIVERY && home_delivery === delivery.ORDER_DELIVERY_DOOR_TO_DOOR

/** Whether one of Vicinora's drivers brings it: door to door, by car or on demand. */
export const hasDriver = (order: OrderKind) =>
  isOnDemand(order) ||
  isDoorToDoor(order) ||
  (order.order_type === ORDER_TYPE.DELIVERY && order.home_delivery === delivery.CAR_DELIVERY)

/**
 * Only the driver was called off: the items stay bought, and may have been handed over since. By then an existing server may
 * count all of them as refunded, but never some.
 */
export const keepsItems = (order: OrderKind & Pick<Order, 'order_status' | 'quantity' | 'refund_quantity'>) =>
  hasDriver(order) &&
  (order.order_status === status.DELIVERY_CANCELLED || order.order_status === status.ORDER_COMPLETE) &&
  [0, amountOf(order.quantity)].includes(amountOf(order.refund_quantity))

const roads = {
  pickUp: [status.PENDING_DROPOFF, status.PENDING_PICKUP, status.PICKUP_COMPLETE],
  shipping: [status.PENDING_SHIPPING, status.SHIPPED, status.SHIPPING_COMPLETE],
  homeDelivery: [status.PENDING_DROPOFF, status.IN_DELIVERY, status.DELIVERED],
  driver: [
    status.DRIVER_ASSIGNMENT_IN_PROGRESS,
    status.DRIVER_ASSIGNED,
    status.DRIVER_ON_THE_WAY_TO_PICKUP,
    status.DRIVER_PICKUP_IN_PROGRESS,
    status.DRIVER_ON_THE_WAY_TO_DROPOFF,
    status.DRIVER_DROPOFF_IN_PROGRESS,
    status.DRIVER_DELIVERY_COMPLETE,
  ],
}

function roadOf(order: OrderKind) {
  if (hasDriver(order)) return roads.driver
  if (order.order_type === ORDER_TYPE.SHIPPING) return roads.shipping
  return order.home_delivery ? roads.homeDelivery : roads.pickUp
}

/** Where an order goes next if all is well. Nowhere from the end of its road, or once it has left it. */
export function nextStatus(order: OrderKind & Pick<Order, 'order_status'>): string | undefined {
  // A home delivery can still be added when the parcel waits at the shop.
  if (order.order_status === status.PENDING_PICKUP && order.home_delivery) return status.IN_DELIVERY
  const road: string[] = [status.PENDING_IN_AIR, ...roadOf(order)]
  const place = road.indexOf(order.order_status)
  return place < 0 ? undefined : road[place + 1]
}

/** The ends of the four roads. From there on the parties can review. */
export const arrivedStatuses: readonly string[] = Object.values(roads).flatMap((road) => road.slice(-1))

/**
 * The statuses under each filter of the lists. All others are pending. That goes for DELIVERY_CANCELLED only until it is
 * refunded: then the server counts it as cancelled.
 */
export const statusesOfFilter: Record<string, readonly string[]> = {
  [ORDER_FILTER_STATUS.Failed]: [
    status.PICKUP_FAILED,
    status.CANCELLED_DROPOFF_FAILED,
    status.SHIPPING_FAILED,
    status.DRIVER_PICKUP_FAILED,
    status.DRIVER_DROPOFF_FAILED,
  ],
  [ORDER_FILTER_STATUS.Disputed]: [
    status.DISPUTE_IN_PROGRESS,
    status.DISPUTE_STATUS_REFUND_TO_BUYER,
    status.DISPUTE_RESOLVED_PAID_TO_SELLER,
  ],
  [ORDER_FILTER_STATUS.Cancelled]: [
    status.CANCEL,
    status.REFUND,
    status.CANCELLED_BY_VICINORA_ADMIN,
    status.DRIVER_CANCELLED,
  ],
  [ORDER_FILTER_STATUS.Complete]: [...arrivedStatuses, status.ORDER_COMPLETE, status.PARTIAL_REFUND],
}

/** The statuses that are not pending. */
export const endedStatuses: readonly string[] = Object.values(statusesOfFilter).flat()
