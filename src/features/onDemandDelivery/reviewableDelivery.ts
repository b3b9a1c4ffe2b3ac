import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import type { Reviewable } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { DeliveryOrderRecord } from './types'

/** A delivery as `ReviewPopUp` and `useDriverTip` take it. */
export const reviewableDelivery = (delivery: DeliveryOrderRecord): Reviewable => ({
  ...delivery,
  ...readMarkers(delivery),
  order_id: delivery.delivery_order_id,
  order_type: ORDER_TYPE.ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW,
  home_delivery: '',
  seller_id: '',
  driver: delivery.driverDetail || null,
})
