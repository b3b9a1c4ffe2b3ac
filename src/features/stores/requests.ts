import { BusinessApi, followApi, productApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import type { FollowRecord, ShopQuery, ShopRecord, StoreCategoryRecord } from './types'

export const addFollow = post<unknown, { follow_user_id: string }>(followApi.ADD_FOLLOW)
export const unFollow = post<unknown, { unfollow_user_id: string }>(followApi.UNFOLLOW)

/** Without a `seller_id`, the lists are those of the current user. */
export const getFollowerList = post<FollowRecord[], { seller_id?: string }>(followApi.FOLLOWER_LIST)
export const getFollowingList = post<FollowRecord[], { seller_id?: string }>(followApi.FOLLOWING_LIST)

const findShops = post<ShopRecord[], ShopQuery>(productApi.SEARCH_SHOPS)
export const searchShops = (query: ShopQuery) => findShops({ ...query, category_id: query.category_id || undefined })

/** Bookmarks a business page, or removes the bookmark if `saved` is "0". */
export const businessBookMark = post<unknown, { shop_id: string; saved: '0' | '1' }>(BusinessApi.SAVE_SHOPS)
export const getBookMarkPageList = post<ShopRecord[]>(BusinessApi.GET_SAVE_SHOPS)
export const fetchCategoriesForSellerStoreGET = get<StoreCategoryRecord[]>(productApi.SELLER_STORE_CATEGORIES_LIST)
