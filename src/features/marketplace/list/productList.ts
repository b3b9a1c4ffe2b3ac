import { productKind } from '@/features/product/productKind'
import { readProduct } from '@/features/product/readProduct'
import type { Product } from '@/features/product/types'
import { appVersion, getDeviceId } from '@/platform/device'
import { fetchProducts, fetchSearchProducts } from '../requests'
import { tileContent } from '../tile/tileContent'
import { buildProductQuery, type Place, type ProductFilter, type ProductKind, type ProductSource } from './productQuery'

/** What `useList` needs to load one list of products. */
export function productList(source: ProductSource, kind: ProductKind, filter: ProductFilter, place: Place) {
  const fieldsOf = (page: number) => buildProductQuery(source, kind, page, filter, place)
  return {
    key: JSON.stringify([source, fieldsOf(1)]),
    kind: productKind,
    loadPage: async (page: number) =>
      source.type === 'search'
        ? fetchSearchProducts({ ...fieldsOf(page), device_id: await getDeviceId() })
        : fetchProducts({ ...fieldsOf(page), app_version: appVersion }),
    read: readProduct,
    pictureOf: (product: Product) => tileContent(product).picture,
    mode: 'marketplace' as const,
  }
}
