import { rowsOf, type Outcome } from '@/core/api/answer'
import { BusinessApi, feedcategoriesApi, PremiumTabApi, productApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import type { ShopRecord } from '@/features/people/types'
import type { ShopQuery } from './types'

const findShops = post(productApi.SEARCH_SHOPS)
export const searchShops = (query: ShopQuery) => findShops({ ...query, category_id: query.category_id || undefined })

const searchFeed = post(feedcategoriesApi.FEED_SEARCH_DATA, { emptyUserForGuests: true })

/** The pages of one type alone. Their first page is 0. */
export const searchShopsOf = (
  type: 'business' | 'creator',
  query: { keyword: string; page: number; zipcode: string },
) => searchFeed({ type, ...query }) as Promise<Outcome<ShopRecord[]>>

/** Bookmarks a business page, or removes the bookmark if `saved` is "0". */
export const businessBookMark = post(BusinessApi.SAVE_SHOPS, { repeats: true })
export const getBookMarkPageList = post(BusinessApi.GET_SAVE_SHOPS)
export const fetchCategoriesForSellerStoreGET = get(productApi.SELLER_STORE_CATEGORIES_LIST, { read: rowsOf })

export const getSellerProducts = post(productApi.SELLER_PRODUCT_LIST)
export const getCustomTabPostData = post(PremiumTabApi.GTE_CUSTOME_TAB_POST_DATA)
export const addUserReview = post(PremiumTabApi.ADD_USERS_RATTING, { repeats: false })
