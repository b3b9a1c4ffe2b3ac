import { detailRecords } from '@/core/store/detailRecords'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getOnDemandDeliveryOrderDetails } from './requests'

export const deliveryDetails = detailRecords('delivery_order_id', getOnDemandDeliveryOrderDetails)

/** Loads a delivery and opens its screen. */
export const openDelivery =
  (delivery_order_id: string, navigation: Opener): AppThunk =>
  async (dispatch) => {
    const delivery = await dispatch(deliveryDetails.load(delivery_order_id))
    if (delivery) navigation.navigate('OnDemandDeliveryOrderDetails', { delivery_order_id })
  }
