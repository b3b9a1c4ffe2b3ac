import { underLoader } from '@/core/signals/underLoader'
import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getOnDemandDeliveryOrderDetails } from './requests'
import type { DeliveryOrderRecord } from './types'

const deliveries = recordKind<DeliveryOrderRecord>('delivery', {
  idOf: (delivery) => delivery.delivery_order_id,
})

export const deliveryDetails = detailRecords(deliveries, (delivery_order_id, options) =>
  getOnDemandDeliveryOrderDetails({ delivery_order_id }, options),
)

/** Loads a delivery under the loader and opens its page, or returns to it. If it can't be loaded, nothing opens. */
export const openDelivery =
  (delivery_order_id: string, navigation: Opener): AppThunk =>
  async (dispatch) => {
    const delivery = await underLoader(dispatch(deliveryDetails.load(delivery_order_id)))
    if (delivery) navigation.navigate('OnDemandDeliveryOrderDetails', { delivery_order_id })
  }
