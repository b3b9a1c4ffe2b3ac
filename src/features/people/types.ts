import type { BusinessApi, followApi, sellerApi } from '@/core/api/endpoints'

/** A person, wherever they are shown. Made by `readPerson`. */
export interface Person {
  user_id: string
  first_name: string
  /** Address of the picture. Empty if there is none. */
  profile: string
  isVerified: boolean
  isPremium: boolean
}

/** What anybody may know of a person, as the server sends it. */
export interface PublicUser {
  user_id: string
  first_name: string
  /** Address of the picture. Empty if there is none. */
  profile: string
  /** Not every record tells this or the next two. */
  verified?: string
  /** "1" once the identity check has been passed. Null for those who never applied. */
  verified_provela?: string | null
  /** "1" for premium members. */
  is_subscription?: string
}

export interface FollowCounts {
  followers: string
  following: string
}

/** An entry in a list of followers or followed people. */
export interface FollowRecord extends Omit<PublicUser, 'first_name'> {
  username: string
  /** "1" if the current user follows this person. Those whom somebody follows may come without it. */
  follow?: string
}

/** An entry in a list of business pages. What a page lacks is empty. */
export interface ShopRecord {
  shop_id: string
  user_id: string
  shop_name: string
  /** Address of the picture. */
  profile: string
  address: string
  city_name: string
  state_name: string
  zipcode: string
  /** JSON text: the opening hours, see `readHours`. */
  time: string
  phone_no: string
  website: string
  contact_email: string
  whatsapp_number: string
  fb_messanger: string
  /** The owner's store page. */
  sharable_link: string
  /** "1" if the current user follows the owner. */
  follow: string
  /** "1" if the current user has bookmarked the page. */
  shop_saved: string
  /** "1" if the owner is a premium member. */
  is_subscription: string
  /** What the owner has posted, as far as the current user may see it. */
  count_event: string
  count_deals: string
  count_feed: string
  /** Other names of these counts, which some lists use. */
  event_count?: string | number
  deals_count?: string | number
  feed_count?: string | number
  /** The owner. Their membership holds over that of the page. */
  sellerDetails?: { is_subscription?: string }
  category: { category_id: string; category_name: string }[]
}

/** A user's own business page, as its form loads it. Without a page there is no `shop_id`, nor anything else. */
export interface BusinessPageRecord {
  shop_id: string
  /** "1" approved, "2" under review, "0" rejected. */
  status: string
  shop_name: string
  /** Address of the picture. */
  profile: string
  /** "1" online, "2" a place to visit, "3" at the customer's. */
  local_business: string
  address: string
  zipcode: string
  city_id: string
  state_id: string
  city_name: string
  state_name: string
  /** Joined by commas. */
  category_id: string
  store_category: { category_id: string; category_name: string }[]
  about_store: string
  phone_no: string
  contact_email: string
  website: string
  whatsapp_number: string
  fb_messanger: string
  contact_type: string
  contact_phone: string
  contact_url: string
  facebook_link: string
  insta_link: string
  ticktok_link: string
  twiter_link: string
  linked_in_link: string
  yelp_link: string
  google_link: string
  /** JSON text: the opening hours, see `readHours`. */
  time: string
  /** "1" business, "2" creator. */
  profile_type: string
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
  /** "1" for somebody who has deleted their account. Only the local back-end says so. */
  has_left?: string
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
  extends
    Followable,
    Person,
    Omit<SellerProfileRecord, keyof PublicUser | keyof FollowCounts | 'follow' | 'rating' | 'total_review'> {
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

/** These are about the current user, or about the one `seller_id`, and then without a `user_id`. */
type Whose = { seller_id?: string; user_id?: undefined }

declare module '@/core/api/types' {
  interface Contracts {
    [sellerApi.GET_PROFILE]: { fields: { seller_id: string }; answer: SellerProfileRecord }
    [BusinessApi.USER_BUSINESS]: { answer: Partial<BusinessPageRecord> }
    [followApi.ADD_FOLLOW]: { fields: { follow_user_id: string } }
    [followApi.UNFOLLOW]: { fields: { unfollow_user_id: string } }
    [followApi.FOLLOWER_LIST]: { fields: Whose; answer: FollowRecord[] }
    [followApi.FOLLOWING_LIST]: { fields: Whose; answer: FollowRecord[] }
    [followApi.COUNT_FOLLOW]: { fields: Whose; answer: FollowCounts }
  }
}
