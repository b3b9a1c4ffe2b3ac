import type { authApi, locationApi } from '@/core/api/endpoints'
import type { UserRecord } from '@/core/types'

/** The town of a zip code. */
export interface ZipcodePlace {
  city_id: string
  state_id: string
  city_name: string
  state_name: string
  /** In percent. */
  sales_tax: string
}

export interface CountryRecord {
  country_id: string
  country_name: string
}

export interface StateRecord {
  state_id: string
  state_name: string
}

export interface CityRecord {
  city_id: string
  city_name: string
}

interface ZipcodeRecord {
  zipcode: string
}

/** The answer to a request for a recovery code. */
export interface RecoveryRecord {
  user_id: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [authApi.OTP]: { fields: { email: string } }
    [authApi.VERIFY_EMAIL]: { fields: { email: string } }
    [authApi.ZIPCODE_VERIFY]: { fields: { zipcode: string } }
    [authApi.FORGOT_PASSWORD]: { fields: { email: string }; answer: RecoveryRecord }
    [authApi.RESET_PASSWORD]: { fields: { user_id: string; new_password: string; otp: string } }
    [authApi.CHANGE_PASSWORD]: { fields: { old_password: string; new_password: string; confirm_new_password: string } }
    [authApi.SEND_NEW_EMAIL_OTP]: { fields: { email: string } }
    /** A new address needs the `otp` that was sent to it. */
    [authApi.EDIT_PROFILE]: {
      fields: { email?: string; first_name?: string; about_store?: string; otp?: string }
      answer: UserRecord
    }
    /** Guests are known by their device. */
    [authApi.UPDATE_USERLOCATION]: { fields: { zipcode: string; device_id?: string; unregistered?: '1' } }
    [locationApi.COUNTRY_LIST]: { fields: { access_token?: string }; answer: CountryRecord[] }
    [locationApi.STATE_LIST]: { answer: StateRecord[] }
    [locationApi.US_STATE_LIST]: { answer: StateRecord[] }
    [locationApi.CITY_LIST]: { fields: { state_id: string }; answer: CityRecord[] }
    [locationApi.ZIPCODE_LIST]: { fields: { city_id: string }; answer: ZipcodeRecord[] }
    [locationApi.VERIFY_ZIPCODE]: {
      fields: { zipcode: string }
      answer: Partial<Record<'sales_tax' | 'state_tax', string>> & Omit<ZipcodePlace, 'sales_tax'>
    }
  }
}
