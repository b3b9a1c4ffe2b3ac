import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Product } from './types'

export const productKind = recordKind<Product>('product', {
  idOf: (product) => product.product_id,
  picture: AppImages.noProducts,
})
