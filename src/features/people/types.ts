import type { followApi, sellerApi } from '@/core/api/endpoints'

/** What anybody may know of a person. */
export interface PublicUser {
  user_id: string
  first_name: string
  /** Address of the picture. Empty if there is none. */
  profile: string
  verified: string
  /** "1" once the identity check has been passed. */
  verified_provela: string
  /** "1" for premium members. */
  is_subscription: string
}

export interface FollowCounts {
  followers: string
  following: string
}

/** An entry in a list of followers or followed people. */
export interface FollowRecord extends PublicUser {
  username: string
  /** "1" if the current user follows this person. */
  follow: string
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

/** What a profile tells of the person's business page. All of it is empty for those who have none. */
export interface BusinessFields {
  store: ShopRecord[]
  /** "1" if the page is active. */
  business_status: string
  business_phone_no: string
  address: string
  city_name: string
  state_name: string
  phone_no: string
  website_link: string
  /** For "1" and "4" the store's contact button opens `contact_url`, for other codes it dials `contact_phone`. */
  contact_type: string
  contact_url: string
  contact_phone: string
  social_media: Partial<
    Record<`${'facebook' | 'insta' | 'ticktok' | 'linkedin' | 'twiter' | 'yelp' | 'google'}_link`, string>
  >
  google_link: string
  /** JSON text: the opening hours, see `readHours`. */
  time: string
}

/** A person's public profile as the server sends it, alone or inside the record of what they offer. */
export interface SellerProfileRecord extends PublicUser, FollowCounts, BusinessFields {
  about_store: string
  zipcode: string
  /** The average of their ratings. */
  rating: string
  total_review: string
  /** "1" if the current user follows them. */
  follow: string
  /** A premium member's own tab. Empty if there is none. */
  tab_id: string
  tab_name: string
  store_link: string
  /** JSON text: their pages on other sites. */
  social_link: string
}

/** What following changes, in every record that shows a person. */
export interface Followable {
  user_id: string
  /** By the current user. Undefined where the record doesn't tell. */
  isFollowed?: boolean
  followers?: number
  following?: number
}

/** A person's public profile. Made by `readSeller`. */
export interface Seller
  extends Followable, Omit<SellerProfileRecord, keyof FollowCounts | 'follow' | 'rating' | 'total_review'> {
  followers: number
  following: number
  rating: number
  total_review: number
}

/** What the inquiry form is opened with. */
export type Inquiry = {
  isFrom: 'ProductDetail' | 'Profile' | 'Post' | 'EventDetail' | 'DealDetail'
  /** Who receives it. */
  seller_id: string
  /** The id of the thing that it is about. */
  type_id: string
}

/** Without a `seller_id`, these are about the current user. */
type Whose = { seller_id?: string }

declare module '@/core/api/types' {
  interface Contracts {
    [sellerApi.GET_PROFILE]: { fields: { seller_id: string }; answer: SellerProfileRecord }
    [followApi.ADD_FOLLOW]: { fields: { follow_user_id: string } }
    [followApi.UNFOLLOW]: { fields: { unfollow_user_id: string } }
    [followApi.FOLLOWER_LIST]: { fields: Whose; answer: FollowRecord[] }
    [followApi.FOLLOWING_LIST]: { fields: Whose; answer: FollowRecord[] }
    [followApi.COUNT_FOLLOW]: { fields: Whose; answer: FollowCounts }
  }
}
