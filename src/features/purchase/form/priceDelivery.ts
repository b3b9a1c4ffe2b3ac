import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { getDeliveryCharge } from '@/features/product/requests'
import { homeDeliveryPrice, shipsByCarrier } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails } from '@/features/product/types'
import { twoDecimals } from '@/toolkit/rules/money'
import { changePurchase, homeDeliveryPriced } from '../buyNowSlice'
import { getShippoShippingRate } from '../getShippoShippingRate'
import { chosenPrice } from '../rules/choice'
import type { NextStep } from '../rules/nextStep'

/** A rate holds for one quantity. Without a new one, the checkout asks for the address again. */
const renewRate =
  (product: ProductDetails): AppThunk =>
  async (dispatch, getState) => {
    const { quantity, isZipcodeVerified, shippoAddressObjectId: buyer_object_id } = getState().buyNow
    dispatch(changePurchase({ shippoShippingDetails: null }))
    if (!shipsByCarrier(product) || !isZipcodeVerified || !buyer_object_id) return
    const { product_id } = product
    const { ok, data } = await underLoader(getShippoShippingRate({ quantity, product_id, buyer_object_id }))
    if (ok && getState().buyNow.shippoAddressObjectId === buyer_object_id) {
      dispatch(changePurchase({ shippoShippingDetails: data }))
    }
  }

const priceHomeDelivery =
  (product: ProductDetails): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const purchase = getState().buyNow
    const price = twoDecimals(Number(chosenPrice(product, purchase)) * purchase.quantity)
    const { ok, data } = await underLoader(getDeliveryCharge(price))
    if (!ok || !data) return false
    dispatch(homeDeliveryPriced(homeDeliveryPrice(product, data)))
    return true
  }

/** Asks what the chosen way of delivery costs, where the next step needs that. False if the form can't lead on. */
export const priceDelivery =
  (product: ProductDetails, step: NextStep): AppThunk<boolean> =>
  async (dispatch) => {
    if (step === 'homeDeliveryAddress') return dispatch(priceHomeDelivery(product))
    if (step === 'checkout') await dispatch(renewRate(product))
    return true
  }
