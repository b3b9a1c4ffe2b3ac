import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { productDetails } from './productDetails'

/** Opens the product of a notification, if it is still there. All others only navigate: the page loads its product. */
export const openNotifiedProduct =
  (product_id: string, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const product = await dispatch(productDetails.load(product_id))
    const user = getState().user.userData
    if (product && user) {
      navigation.navigate('productDetail', { product_id, fromProfile: product.user_id === user.user_id })
    }
  }
