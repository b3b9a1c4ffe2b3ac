import type { Opener } from '@/navigation/routes'
import { openPreloaded } from '@/toolkit/screens/openPreloaded'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { productDetails } from './productDetails'

/** Opens a product's page. The product is on its way while the page is drawn. */
export const openProduct = (product_id: string, navigation: Opener) =>
  openPreloaded(preloadDetail(productDetails, product_id), () => navigation.navigate('productDetail', { product_id }))
