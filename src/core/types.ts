import type { authApi, BusinessApi, EVENT_APIS, settingsApi } from './api/endpoints'

/** The body of every answer from the marketplace server. Some endpoints use `success` instead of `status`. */
export interface ResponseEnvelope<Data = unknown> {
  status?: boolean | null
  success?: boolean
  /** In place of the two, in the answer to a free boost. */
  sucess?: boolean
  data: Data | null
  message?: string
  /** Advertisements and suggestions to mix into a list. Some endpoints put them inside `data`. */
  advData?: unknown[]
  suggestionData?: unknown[]
  /** Whom an item is for, in words. Only the local back-end says so. */
  audience?: string
  /**
   * In a refusal of what was sent `once`: an earlier request has paid for something else. This also has the data of a push
   * that opens what exists.
   */
  earlier?: { attempt_id: string; type: string; id?: string }
}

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
  /** Empty once they have cancelled it, though they stay members until their month is over. */
  subscription_id?: string
  stripe_customer_id?: string
  payment_method_id?: string
  /** URL of the profile picture. */
  profile?: string
  about_store?: string
  store?: string
  store_link?: string
  remember_shipping?: string
  /** "1" if the address below is to be filled in at the next purchase. */
  remember_shipping_details?: string
  shipping_name?: string
  shipping_address1?: string
  shipping_address2?: string
  shipping_zipcode?: string
  remember_card?: string
  user_comment?: string
  verified?: string
  /** The identity check: "0" waits for its result, "1" passed, "2" failed. Null for those who never applied. */
  verified_provela?: string | null
  /** "1" for those who have a business page. */
  is_shop?: string
  followers?: string
  following?: string
  seller_status?: string
  /** When the user was last asked to review the app. Its year is "0000" if never. */
  review_last_open_date?: string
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
  /** Sent by the local back-end alone: see `client.remembersAttempts`. */
  | 'remembers_attempts'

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

export type SettingTexts = Partial<Record<PremiumGate | Amount, string>>

/** Feature switches, fees and delivery times set by the server. `readSettings` makes the plain record. */
export type AppSettingsRecord = SettingTexts & Partial<Record<Switch, string>>

/** The device that logs in, so that it receives the user's push messages. `device_type` is "1" for iOS, otherwise "0". */
type DeviceFields = { device_token?: string | null; device_type?: string; device_id?: string }

export type LoginFields = DeviceFields & {
  /** The e-mail address. */
  identity: string
  password: string
  /** "0" with a password, "1" with the `social_token` of the provider that `social_id` names. */
  login_type: '0' | '1'
  social_id: string
  social_token?: string
  timezone?: string
  /** For the account that a first login through a provider creates. */
  first_name?: string
  zipcode?: string
}

declare module './api/types' {
  interface Contracts {
    [authApi.LOGIN]: { fields: LoginFields; answer: UserRecord }
    [authApi.REGISTER]: {
      fields: DeviceFields & {
        first_name: string
        email: string
        password: string
        login_type: '0'
        zipcode: string
        otp?: string
      }
      answer: UserRecord
    }
    [authApi.GET_PROFILE]: { answer: UserRecord }
    /** An empty token stops the pushes to this device. */
    [authApi.UPDATE_FCM_TOKEN]: { fields: { device_token: string } }
    [settingsApi.CHECK_ACCESS_TOKEN]: { answer: unknown }
    [settingsApi.SETTINGS]: { answer: AppSettingsRecord }
    [BusinessApi.ADD_ANALYTICS]: {
      fields: { view: 1; type: string; button_click: string; zipcode: string; device_id: string }
    }
    [EVENT_APIS.TimeZone]: { answer: { timezone: string }[] }
  }
}
