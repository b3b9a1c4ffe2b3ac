import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'

/** The screen shows a refusal in its own words. */
export const cancelAndRefund = post(OrdersApi.CANCEL_ORDER, { once: true, quiet: true, uncertain: true })

const updatePickup = post(OrdersApi.READY_FOR_PICKUP, { repeats: false })

/** Marks an order as ready for pickup at the seller's own place. */
export const readyForPickUpPrivateVendorOrder = (order_id: string) =>
  updatePickup({ order_id, order_status: ORDER_STATUS_NAME.PENDING_DROPOFF })

/** Completes an order whose driver was called off: its buyer has the items all the same. */
export const handOverWithoutDriver = (order_id: string) =>
  updatePickup({ order_id, order_status: ORDER_STATUS_NAME.DELIVERY_CANCELLED })
