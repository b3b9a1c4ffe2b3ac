/** The body of every answer of the marketplace server. Some endpoints say `success` instead of `status`. */
export interface ResponseEnvelope<Data = unknown> {
  status?: boolean | null
  success?: boolean
  data: Data | null
  message?: string
  /** Advertisements and suggestions to mix into a list; they may also stand inside `data`. */
  advData?: unknown[]
  suggestionData?: unknown[]
}

/** The server no longer knows the caller's access token. */
export const isInvalidToken = (answer: ResponseEnvelope) => answer.message?.toLowerCase() === 'invalid token'

/** The person who is logged in, as the server answers it. Codes, flags and ids are texts. */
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
  /** Address of the picture. */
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
  /** JSON text of the person's pages elsewhere. */
  social_link?: string
  email_setting?: string
  notification?: string
}

/** Where a person shops. */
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

/** Who may use a feature: "1" premium members, "0" everyone, anything else nobody. */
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

/** The server's switches, fees and delivery times that the app obeys. A switch is on when it is "1". */
export type AppSettingsRecord = Partial<Record<Switch | PremiumGate | Amount, string>>
