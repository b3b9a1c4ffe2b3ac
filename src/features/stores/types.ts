import type { BusinessApi, PremiumTabApi, productApi } from '@/core/api/endpoints'
import type { AppState } from '@/core/store/state'
import type { BusinessHours } from '@/features/people/businessHours'
import type { BusinessFields, ShopRecord } from '@/features/people/types'
import type { PostRow } from '@/features/posts/types'
import type { ProductRow } from '@/features/product/types'

export interface StoreCategoryRecord {
  category_id: string
  category_name: string
  image: string
}

/** A business page in a list. Made by `readShop`. */
export interface Shop {
  shop_id: string
  /** Its owner, whose store is the page's public side. */
  user_id: string
  shop_name: string
  profile: string
  /** The address on one line. */
  place: string
  hours: BusinessHours | null
  phone_no: string
  website: string
  link: string
  /** What the owner has posted: "3 Events". */
  counts: string[]
  /** Whether the user follows the owner, as it was loaded: `useFollow` knows what has changed since. */
  isFollowed: boolean
  saved: boolean
  /** Its owner is a premium member. */
  isPremium: boolean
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

/** What a store page shows of a business page that isn't saved yet. */
export interface PublicPagePreview {
  about_store: string
  contact_email: string
  phone_no: string
  whatsapp_number: string
  fb_messanger: string
  social_media: BusinessFields['social_media']
}

declare module '@/core/slots' {
  interface Slots {
    /** The user's own business page as its form stands. Null while no form is open. */
    unsavedPage: (state: AppState) => PublicPagePreview | null
  }
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.SEARCH_SHOPS]: { fields: ShopQuery; answer: ShopRecord[] }
    [productApi.SELLER_STORE_CATEGORIES_LIST]: { answer: StoreCategoryRecord[] }
    /** 30 rows a page, the first is 1. */
    [productApi.SELLER_PRODUCT_LIST]: { fields: { seller_id: string; page: string }; answer: Partial<ProductRow>[] }
    [BusinessApi.SAVE_SHOPS]: { fields: { shop_id: string; saved: '0' | '1' } }
    [BusinessApi.GET_SAVE_SHOPS]: { answer: ShopRecord[] }
    [PremiumTabApi.GTE_CUSTOME_TAB_POST_DATA]: { fields: { tab_id: string }; answer: PostRow[] }
    /** 0 to 5 stars, in halves. */
    [PremiumTabApi.ADD_USERS_RATTING]: { fields: { seller_id: string; ratting: number } }
  }
}
