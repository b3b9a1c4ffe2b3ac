import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'

/**
 * What the log says when an order reaches a status. Both parties read it. Where it says "the buyer" or "the seller", that
 * party's notice says "you".
 */
export const statusNotes: Record<string, string> = {
  [status.PENDING_DROPOFF]: 'The order is confirmed. Now it is up to the seller to hand it over.',
  [status.PENDING_PICKUP]: 'The order is ready to be picked up.',
  [status.PICKUP_FAILED]: 'The order was not picked up in time.',
  [status.PICKUP_COMPLETE]: 'The order was picked up.',
  [status.PENDING_SHIPPING]: 'The order is confirmed. Now it is up to the seller to ship it.',
  [status.SHIPPED]: 'The parcel is on its way.',
  [status.IN_DELIVERY]: 'The order is on its way to the buyer.',
  [status.DELIVERED]: 'The order was delivered.',
  [status.REFUND]: 'The order was cancelled and refunded.',
  [status.DISPUTE_IN_PROGRESS]: 'The buyer opened a dispute.',
  [status.DISPUTE_STATUS_REFUND_TO_BUYER]: 'The dispute was decided for the buyer. The order is refunded.',
  [status.DISPUTE_RESOLVED_PAID_TO_SELLER]: 'The dispute was closed without a refund.',
  [status.CANCELLED_BY_VICINORA_ADMIN]: 'Vicinora cancelled the order. It is refunded in full.',
  [status.CANCELLED_DROPOFF_FAILED]: 'The order was not dropped off in time. It is refunded in full.',
  [status.SHIPPING_COMPLETE]: 'The parcel was delivered.',
  [status.SHIPPING_FAILED]: 'Shipping has failed. The order is refunded in full.',
  [status.DRIVER_ASSIGNMENT_IN_PROGRESS]: 'We are looking for a driver.',
  [status.DRIVER_ASSIGNED]: 'A driver has taken the delivery.',
  [status.DRIVER_ON_THE_WAY_TO_PICKUP]: 'The driver is on the way to the pick-up.',
  [status.DRIVER_PICKUP_IN_PROGRESS]: 'The driver is at the pick-up address.',
  [status.DRIVER_ON_THE_WAY_TO_DROPOFF]: 'The driver is on the way to the drop-off.',
  [status.DRIVER_DROPOFF_IN_PROGRESS]: 'The driver is at the drop-off address.',
  [status.DRIVER_DELIVERY_COMPLETE]: 'The delivery is complete.',
  [status.DRIVER_PICKUP_FAILED]: 'Nobody was there at the pick-up. The order is refunded in full.',
  [status.DRIVER_DROPOFF_FAILED]: 'Nobody was there at the drop-off. The order is refunded in full.',
  [status.DRIVER_CANCELLED]: 'The driver cancelled the delivery. The order is refunded in full.',
  [status.DELIVERY_CANCELLED]: 'The delivery was cancelled.',
}
