import { BusinessApi, followApi, productApi } from '@/core/endpoints'
import { get, post } from '@/core/post'
import type { FollowRecord, ShopQuery, ShopRecord, StoreCategoryRecord } from './types'

export const addFollow = post<unknown, { follow_user_id: string }>(followApi.ADD_FOLLOW)
export const unFollow = post<unknown, { unfollow_user_id: string }>(followApi.UNFOLLOW)

/** Of the person named, or of whoever is logged in. */
export const getFollowerList = post<FollowRecord[], { seller_id?: string }>(followApi.FOLLOWER_LIST)
export const getFollowingList = post<FollowRecord[], { seller_id?: string }>(followApi.FOLLOWING_LIST)

const findShops = post<ShopRecord[], ShopQuery>(productApi.SEARCH_SHOPS)
export const searchShops = (query: ShopQuery) => findShops({ ...query, category_id: query.category_id || undefined })

/** Saves a business page, or with `saved` "0" forgets it. */
export const businessBookMark = post<unknown, { shop_id: string; saved: '0' | '1' }>(BusinessApi.SAVE_SHOPS)
export const getBookMarkPageList = post<ShopRecord[]>(BusinessApi.GET_SAVE_SHOPS)
export const fetchCategoriesForSellerStoreGET = get<StoreCategoryRecord[]>(productApi.SELLER_STORE_CATEGORIES_LIST)
