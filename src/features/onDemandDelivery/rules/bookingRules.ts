import type { Settings } from '@/core/session/rules'
import { helperChoices } from '@/features/delivery/rules/helpers'
import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'

export const deliveryName = 'Vicinora Delivery'
export const mostItems = '5'
export const bookingIsOff = 'Cannot create delivery currently. Please contact vicinora for more info.'

/** There is no seller who could help. */
export const onDemandHelpers = (settings: Settings | null) =>
  helperChoices(!!settings?.hasTwoHelpers).filter(({ id }) => id !== '3')

const waiting: string[] = [status.PENDING_IN_AIR, status.DRIVER_ASSIGNMENT_IN_PROGRESS, status.DRIVER_ASSIGNED]

/** No driver has set out yet: the delivery can be cancelled, and its drop-off code is not told. */
export const isWaiting = (order_status: string) => waiting.includes(order_status)

/** Its booker has cancelled it, which may have cost a fee. */
export const isCancelled = (order_status: string) =>
  order_status === status.DELIVERY_CANCELLED || order_status === status.REFUND

const refundedInFull: string[] = [
  status.DISPUTE_STATUS_REFUND_TO_BUYER,
  status.CANCELLED_BY_VICINORA_ADMIN,
  status.DRIVER_PICKUP_FAILED,
  status.DRIVER_DROPOFF_FAILED,
  status.DRIVER_CANCELLED,
]

/** It is over, and its money has gone back. */
export const isRefunded = (order_status: string) => isCancelled(order_status) || refundedInFull.includes(order_status)
