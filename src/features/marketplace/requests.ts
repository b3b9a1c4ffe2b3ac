import { apiCall } from '@/core/api/apiCall'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import type { ProductRow } from '@/features/product/types'
import type { ProductConditionRecord, StartPageRecord } from './types'

/** These requests are aborted when the user leaves their list. */
export const fetchProducts = apiCall<ProductRow[]>('FETCH_PRODUCT_LIST', productApi.PRODUCT_LIST, { cancelable: true })
export const fetchSearchProducts = apiCall<ProductRow[]>('FETCH_SEARCH_PRODUCT_LIST', productApi.SEARCH_PRODUCT, {
  cancelable: true,
})

export const getProductConditions = post<ProductConditionRecord[]>(productApi.PRODUCT_CONDITION)
export const getStartPage = get<StartPageRecord>(settingsApi.GET_START_PAGE)
