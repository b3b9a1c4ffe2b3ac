import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { apiCall } from '@/core/api/apiCall'
import { locationApi } from '@/core/api/endpoints'
import { sessionEnded } from '@/core/session/session'
import type { CountryRecord } from './types'

interface LocationListState {
  /** Null if it couldn't be loaded. */
  countryList: CountryRecord[] | null
  /** The user has already been asked for a place since the app was started. */
  skipLocation: boolean
  /** The radius within which the user shops, in miles. */
  milesRange: number
}

const initialState: LocationListState = {
  countryList: [],
  skipLocation: false,
  milesRange: 100,
}

export const fetchCountry = apiCall('FETCH_COUNTRY_LIST', locationApi.COUNTRY_LIST, { method: 'GET' })

const locationList = createSlice({
  name: 'locationList',
  initialState,
  reducers: {
    setSkipLocation: (state, { payload }: PayloadAction<boolean>) => void (state.skipLocation = payload),
    setMilesRange: (state, { payload }: PayloadAction<number>) => void (state.milesRange = payload),
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchCountry.success, (state, { payload: { res } }) => void (state.countryList = res.data ?? null))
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
