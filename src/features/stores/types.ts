import type { BusinessApi, followApi, productApi } from '@/core/api/endpoints'

/** An entry in a list of followers or followed users. */
export interface FollowRecord {
  user_id: string
  username: string
  /** Address of the picture. */
  profile: string
  /** "0" if the current user doesn't follow this follower. */
  follow?: string
}

/** An entry in a list of business pages. */
export interface ShopRecord {
  shop_id: string
  user_id: string
  shop_name: string
  /** Address of the picture. */
  profile: string
  /** "1" if the current user follows the owner. */
  follow: string
  /** "1" if the current user has bookmarked the page. */
  shop_saved: string
}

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
    [followApi.ADD_FOLLOW]: { fields: { follow_user_id: string } }
    [followApi.UNFOLLOW]: { fields: { unfollow_user_id: string } }
    [followApi.FOLLOWER_LIST]: { fields: { seller_id?: string }; answer: FollowRecord[] }
    [followApi.FOLLOWING_LIST]: { fields: { seller_id?: string }; answer: FollowRecord[] }
    [productApi.SEARCH_SHOPS]: { fields: ShopQuery; answer: ShopRecord[] }
    [productApi.SELLER_STORE_CATEGORIES_LIST]: { answer: StoreCategoryRecord[] }
    [BusinessApi.SAVE_SHOPS]: { fields: { shop_id: string; saved: '0' | '1' } }
    [BusinessApi.GET_SAVE_SHOPS]: { answer: ShopRecord[] }
  }
}
