import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { Opener } from '@/navigation/routes'
import { openLoaded } from '@/toolkit/screens/openLoaded'
import { AppImages } from '@/toolkit/theme/images'
import { getOnDemandDeliveryOrderDetails } from './requests'
import type { DeliveryOrderRecord } from './types'

const deliveries = recordKind<DeliveryOrderRecord>('delivery', {
  idOf: (delivery) => delivery.delivery_order_id,
  picture: AppImages.noOrders,
})

export const deliveryDetails = detailRecords(deliveries, (delivery_order_id, options) =>
  getOnDemandDeliveryOrderDetails({ delivery_order_id }, options),
)

/** Loads a delivery and opens its page, or returns to it. */
export const openDelivery = (delivery_order_id: string, navigation: Opener) =>
  openLoaded(deliveryDetails.load(delivery_order_id), () =>
    navigation.navigate('OnDemandDeliveryOrderDetails', { delivery_order_id }),
  )
