/** A zip code's town, as the server answers it. */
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

/** What the request for a recovery code answers. */
export interface RecoveryRecord {
  user_id: string
}
