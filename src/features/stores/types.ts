/** Somebody who follows, or is followed, as the lists of followers show them. */
export interface FollowRecord {
  user_id: string
  username: string
  /** Address of the picture. */
  profile: string
  /** "0" on followers whom the person who is logged in doesn't follow. */
  follow?: string
}

/** A business page, as lists show it. */
export interface ShopRecord {
  shop_id: string
  user_id: string
  shop_name: string
  /** Address of the picture. */
  profile: string
  /** "1" when the person who is logged in follows its owner. */
  follow: string
  /** "1" when that person has saved it. */
  shop_saved: string
}

export interface StoreCategoryRecord {
  category_id: string
  category_name: string
  image: string
}

/** Which business pages are searched for. */
export type ShopQuery = {
  page: string
  miles: string
  category_id?: string
  search: string
  zipcode: string
  /** 0 for all pages, 1 for those of people whom one follows. */
  type: 0 | 1
}
