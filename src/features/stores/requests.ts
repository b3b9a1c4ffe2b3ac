import { BusinessApi, productApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import type { ShopQuery } from './types'

const findShops = post(productApi.SEARCH_SHOPS)
export const searchShops = (query: ShopQuery) => findShops({ ...query, category_id: query.category_id || undefined })

/** Bookmarks a business page, or removes the bookmark if `saved` is "0". */
export const businessBookMark = post(BusinessApi.SAVE_SHOPS)
export const getBookMarkPageList = post(BusinessApi.GET_SAVE_SHOPS)
export const fetchCategoriesForSellerStoreGET = get(productApi.SELLER_STORE_CATEGORIES_LIST)
