import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { shipsByCarrier } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase } from '../buyNowSlice'
import { getShippoShippingRate } from '../getShippoShippingRate'
import { priceHomeDelivery } from '../priceHomeDelivery'
import type { NextStep } from '../rules/nextStep'

/** A rate holds for one quantity. Without a new one, the checkout asks for the address again. False if nobody waits for it. */
const renewRate =
  (product: ProductDetails): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const { quantity, isZipcodeVerified, shippoAddressObjectId: buyer_object_id } = getState().buyNow
    dispatch(changePurchase({ shippoShippingDetails: null }))
    if (!shipsByCarrier(product) || !isZipcodeVerified || !buyer_object_id) return true
    const { product_id } = product
    const rate = await readUnderLoader(getShippoShippingRate({ quantity, product_id, buyer_object_id }))
    if (rate?.ok && getState().buyNow.shippoAddressObjectId === buyer_object_id) {
      dispatch(changePurchase({ shippoShippingDetails: rate.data }))
    }
    return rate !== null
  }

/** Asks what the chosen way of delivery costs, where the next step needs that. False if the form can't lead on. */
export const priceDelivery =
  (product: ProductDetails, step: NextStep): AppThunk<boolean> =>
  async (dispatch) => {
    if (step === 'homeDeliveryAddress') return dispatch(priceHomeDelivery(product))
    return step !== 'checkout' || dispatch(renewRate(product))
  }
