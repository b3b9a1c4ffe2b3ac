import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { apiCall, type ApiResultPayload } from '@/core/api/apiCall'
import { locationApi } from '@/core/api/endpoints'
import { sessionEnded } from '@/core/session/session'
import type { CityRecord, CountryRecord, StateRecord, ZipcodeRecord } from './types'

/** A list is null if it couldn't be loaded. */
interface Lists {
  countryList: CountryRecord[] | null
  stateList: StateRecord[] | null
  cityList: CityRecord[] | null
  zipcodeList: ZipcodeRecord[] | null
}

interface LocationListState extends Lists {
  /** The user has already been asked for a place since the app was started. */
  skipLocation: boolean
  /** The radius within which the user shops, in miles. */
  milesRange: number
}

const initialState: LocationListState = {
  countryList: [],
  stateList: [],
  cityList: [],
  zipcodeList: [],
  skipLocation: false,
  milesRange: 100,
}

export const fetchCountry = apiCall('FETCH_COUNTRY_LIST', locationApi.COUNTRY_LIST, { method: 'GET' })
const fetchState = apiCall('FETCH_STATE_LIST', locationApi.US_STATE_LIST, { method: 'GET' })
const fetchCity = apiCall('FETCH_CITY_LIST', locationApi.CITY_LIST)
const fetchZipcode = apiCall('FETCH_ZIPCODE_LIST', locationApi.ZIPCODE_LIST)

const keepAs =
  <Name extends keyof Lists>(name: Name) =>
  (state: LocationListState, { payload: { res } }: PayloadAction<ApiResultPayload<NonNullable<Lists[Name]>>>) =>
    void Object.assign(state, { [name]: res.data })

const locationList = createSlice({
  name: 'locationList',
  initialState,
  reducers: {
    setSkipLocation: (state, { payload }: PayloadAction<boolean>) => void (state.skipLocation = payload),
    setMilesRange: (state, { payload }: PayloadAction<number>) => void (state.milesRange = payload),
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchCountry.success, keepAs('countryList'))
      .addCase(fetchState.success, keepAs('stateList'))
      .addCase(fetchCity.success, keepAs('cityList'))
      .addCase(fetchZipcode.success, keepAs('zipcodeList'))
      .addCase(sessionEnded, (state) => void (state.milesRange = initialState.milesRange))
  },
})

declare module '@/core/store/state' {
  interface AppState {
    locationList: LocationListState
  }
}

export const locationReducer = locationList.reducer
export const { setSkipLocation, setMilesRange } = locationList.actions
