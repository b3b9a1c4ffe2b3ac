import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import type { Reviewable } from '@/features/orderRecord/types'
import { constTypes } from '@/toolkit/rules/vocabulary'
import type { DeliveryOrderRecord } from './types'

/** A delivery as `ReviewPopUp` and `useDriverTip` take it. */
export const reviewableDelivery = (delivery: DeliveryOrderRecord): Reviewable => ({
  ...delivery,
  ...readMarkers(delivery),
  order_id: delivery.delivery_order_id,
  order_type: constTypes.ORDER_TYPE.ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW,
  home_delivery: '',
  seller_id: '',
  driver: delivery.driverDetail || null,
})
