/** The town of a zip code. */
export interface ZipcodePlace {
  city_id: string
  state_id: string
  city_name: string
  state_name: string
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

export interface ZipcodeRecord {
  zipcode: string
}

/** The answer to a request for a recovery code. */
export interface RecoveryRecord {
  user_id: string
}
