import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { getCityAndState } from '@/features/accounts/requests'
import { cityIn } from '@/features/checkout/rules/destination'
import { restoreOffer } from '@/features/doorToDoor/restoreOffer'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { productDetails } from '@/features/product/productDetails'
import { needsRate, type OrderType } from '@/features/product/rules/deliveryMethods'
import { refusals } from '@/features/product/rules/refusals'
import { stockLeft } from '@/features/product/rules/stock'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { setDetailsFromOffer } from '@/features/purchase/fromEarlier'
import type { Purchase } from '@/features/purchase/types'
import { placeFields } from '@/features/shipping/rules/addresses'
import type { Offer } from '../types'

/** The rest of a parcel's address, with today's tax. Where a carrier prices it, the address form has it checked first. */
async function placeOf(offer: Offer): Promise<Partial<Purchase>> {
  const { shipping_zipcode: zipcode, shipping_address, product } = offer
  if (!zipcode || needsRate(product)) return { zipcode }
  const { ok, data: place } = await getCityAndState({ zipcode })
  if (!ok || !place) return {}
  const city = cityIn(shipping_address, { state: place.state_name, zipcode }) ?? place.city_name
  return { ...placeFields(place), zipcode, city }
}

/** Fills a purchase with the items and the destination of an earlier offer. True if the offer form can open. */
export const prepareNewOffer =
  (offer: Offer): AppThunk<boolean> =>
  async (dispatch) => {
    const [product, place] = await Promise.all([dispatch(productDetails.load(offer.product_id)), placeOf(offer)])
    if (!product) return false
    if (!stockLeft(product)) {
      toast(refusals.soldOut)
      return false
    }
    if (hasDriver(offer)) return dispatch(restoreOffer(offer, offer.delivery))
    dispatch(setDetailsFromOffer({ ...offer, order_type: offer.order_type as OrderType }))
    dispatch(changePurchase(place))
    return true
  }
