import type { AppThunk } from '@/core/store/state'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { askAboutZipcode, broughtBy } from './homeDelivery/askAboutZipcode'

/** Asks again which shop brings a purchase home, since its seller may have chosen others. Without one, the purchase has none. */
export const renewShop =
  (product: ProductDetails): AppThunk =>
  async (dispatch, getState) => {
    const { zipcode } = getState().homeDelivery
    const service = await askAboutZipcode(zipcode, { product })
    if (service.is === 'unknown' || getState().homeDelivery.zipcode !== zipcode) return
    dispatch(changePurchase(broughtBy(service.is === 'served' ? service.vendor : undefined)))
  }
