import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

interface LocationListState {
  /** The user has already been asked for a place since the app was started. */
  skipLocation: boolean
  /** The radius within which the user shops, in miles. */
  milesRange: number
}

const initialState: LocationListState = {
  skipLocation: false,
  milesRange: 100,
}

const locationList = createSlice({
  name: 'locationList',
  initialState,
  reducers: {
    setSkipLocation: (state, { payload }: PayloadAction<boolean>) => void (state.skipLocation = payload),
    setMilesRange: (state, { payload }: PayloadAction<number>) => void (state.milesRange = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    locationList: LocationListState
  }
}

export const locationReducer = locationList.reducer
export const { setSkipLocation, setMilesRange } = locationList.actions
