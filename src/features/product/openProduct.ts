import { detailRecords } from '@/core/store/detailRecords'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { appVersion } from '@/platform/device'
import { products } from './products'
import { readProduct } from './readProduct'
import { getProductDetails } from './requests'

export const productDetails = detailRecords(products, async (product_id) => {
  const outcome = await getProductDetails({ product_id, app_version: appVersion })
  return { ...outcome, data: outcome.data && readProduct(outcome.data) }
})

/** Loads a product and opens its screen. */
export const openProduct =
  (product_id: string, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const product = await dispatch(productDetails.load(product_id))
    const user = getState().user.userData
    if (product && user) {
      navigation.navigate('productDetail', { product_id, fromProfile: product.user_id === user.user_id })
    }
  }
