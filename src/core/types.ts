/** The body of every answer from the marketplace server. Some endpoints use `success` instead of `status`. */
export interface ResponseEnvelope<Data = unknown> {
  status?: boolean | null
  success?: boolean
  data: Data | null
  message?: string
  /** Advertisements and suggestions to mix into a list. Some endpoints put them inside `data`. */
  advData?: unknown[]
  suggestionData?: unknown[]
}

/** The access token is unknown or has expired. */
export const isInvalidToken = (answer: ResponseEnvelope) => answer.message?.toLowerCase() === 'invalid token'

/** The user who is logged in. Codes, flags and ids are strings. */
export interface UserRecord {
  user_id: string
  access_token: string
  first_name: string
  email: string
  zipcode: string
  state_id?: string
  city_id?: string
  country_id?: string
  /** "1" for premium members. */
  is_subscription?: string
  subscription_id?: string
  stripe_customer_id?: string
  payment_method_id?: string
  /** URL of the profile picture. */
  profile?: string
  about_store?: string
  store?: string
  store_link?: string
  remember_shipping?: string
  remember_card?: string
  user_comment?: string
  verified?: string
  verified_provela?: string
  followers?: string
  following?: string
  seller_status?: string
  /** The user's pages on other sites, as JSON. */
  social_link?: string
  email_setting?: string
  notification?: string
}

/** The place around which a user shops. */
export interface LocationRecord {
  zip: string
  /** City and state, as "Austin, TX". */
  address: string
  lat: number | null
  long: number | null
}

type Switch =
  | 'dropoff_pickup'
  | 'shipping'
  | 'local'
  | 'locally_made'
  | 'slider_setting'
  | 'get_my_location'
  | 'app_review_popup'
  | 'custom_tab'
  | 'on_demand_delivery'
  | 'on_demand_delivery_two_helper_option'
  | 'd2d_delivery'
  | 'disabled_order'
  | 'free_boost_days'
  | 'pickup_free'
  | 'dropoff_free'

/** Who can use a feature: "1" for premium members, "0" for everyone, any other value for nobody. */
export type PremiumGate = 'schedule_post' | 'special_editor' | 'contact_us' | 'call_now'

type Amount =
  | 'pickup_fee'
  | 'dropoff_fee'
  | 'delivery_day'
  | 'd2d_minimum_delivery_amount'
  | 'seller_not_available'
  | 'buyer_not_available'
  | 'car_seller_not_available'
  | 'car_buyer_not_available'
  | 'd2d_pickup_time_hours'
  | 'd2d_pickup_schedule_start_time'
  | 'd2d_pickup_schedule_end_time'
  | 'd2d_pickup_maximum_days'

/** Feature switches, fees and delivery times set by the server. A switch is on if it is "1". */
export type AppSettingsRecord = Partial<Record<Switch | PremiumGate | Amount, string>>
