import { recordKind } from '@/core/store/recordKind'
import type { Product } from './types'

export const products = recordKind<Product>('product', { idOf: (product) => product.product_id })
