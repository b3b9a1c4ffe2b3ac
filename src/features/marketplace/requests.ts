import { rowsOf } from '@/core/api/answer'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'

export const fetchProducts = post(productApi.PRODUCT_LIST)
export const fetchSearchProducts = post(productApi.SEARCH_PRODUCT)
export const getProductConditions = post(productApi.PRODUCT_CONDITION, { read: rowsOf })
export const getStartPage = get(settingsApi.GET_START_PAGE, { background: true })
