import type { BusinessApi, productApi } from '@/core/api/endpoints'
import type { ShopRecord } from '@/features/people/types'

export interface StoreCategoryRecord {
  category_id: string
  category_name: string
  image: string
}

/** The fields of a search for business pages. */
export type ShopQuery = {
  page: string
  miles: string
  category_id?: string
  search: string
  zipcode: string
  /** 0 for all pages, 1 for those of followed users. */
  type: 0 | 1
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.SEARCH_SHOPS]: { fields: ShopQuery; answer: ShopRecord[] }
    [productApi.SELLER_STORE_CATEGORIES_LIST]: { answer: StoreCategoryRecord[] }
    [BusinessApi.SAVE_SHOPS]: { fields: { shop_id: string; saved: '0' | '1' } }
    [BusinessApi.GET_SAVE_SHOPS]: { answer: ShopRecord[] }
  }
}
