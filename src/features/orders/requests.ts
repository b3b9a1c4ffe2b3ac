import { OrdersApi } from '@/core/endpoints'
import { post } from '@/core/post'
import { constTypes } from '@/toolkit/vocabulary'
import type { OrderRecord } from './types'

/** Both take the API version of the order's product, where it has one. */
export const getOrderDetails = post<OrderRecord>(OrdersApi.ORDER_DETAILS)
/** The order that an accepted offer became. */
export const getOrderDetailsFromOfferID = post<OrderRecord, { product_id: string; offer_id: string }>(
  OrdersApi.OFFER_ORDER_DETAILS,
)

const updatePickup = post<unknown, { order_id: string; order_status: string }>(OrdersApi.READY_FOR_PICKUP)

/** Tells the buyer that a parcel waits at the seller's own place. */
export const readyForPickUpPrivateVendorOrder = (order_id: string) =>
  updatePickup({ order_id, order_status: constTypes.ORDER_STATUS_NAME.PENDING_DROPOFF })
