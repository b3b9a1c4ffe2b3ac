import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getOnDemandDeliveryOrderDetails } from './requests'
import type { DeliveryOrderRecord } from './types'

export const deliveries = recordKind<DeliveryOrderRecord>('delivery', {
  idOf: (delivery) => delivery.delivery_order_id,
})

export const deliveryDetails = detailRecords(deliveries, (delivery_order_id, options) =>
  getOnDemandDeliveryOrderDetails({ delivery_order_id }, options),
)

/** Loads a delivery and opens its screen. */
export const openDelivery =
  (delivery_order_id: string, navigation: Opener): AppThunk =>
  async (dispatch) => {
    const delivery = await dispatch(deliveryDetails.load(delivery_order_id))
    if (delivery) navigation.navigate('OnDemandDeliveryOrderDetails', { delivery_order_id })
  }
