import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { productDetails } from './productDetails'

/** Opens a product's page. The product is on its way while the page is drawn. */
export const openProduct = (product_id: string, navigation: Opener) => (dispatch: AppDispatch) => {
  void dispatch(preloadDetail(productDetails, product_id))
  // Drawing a screen holds the thread. Begun in this turn, it would keep the request from leaving.
  setTimeout(() => navigation.navigate('productDetail', { product_id }))
}
