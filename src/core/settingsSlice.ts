import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isOk, type Outcome } from './answer'
import { apiCall, trackLoading } from './apiCall'
import { settingsApi } from './endpoints'
import type { AppDispatch } from './state'
import type { AppSettingsRecord } from './types'

interface SettingsState {
  isLoading: boolean
  /** The last record that the server sent; features that depend on it stay closed until then. */
  settings: AppSettingsRecord | null
  /** Address of the start page's picture. */
  bannerImage: string | null
}

const readSettings = apiCall<AppSettingsRecord>('FETCH_SETTINGS', settingsApi.SETTINGS, { method: 'GET' })

const slice = createSlice({
  name: 'settings',
  initialState: { isLoading: false, settings: null, bannerImage: null } as SettingsState,
  reducers: {
    setBannerImage: (state, { payload }: PayloadAction<string | null>) => void (state.bannerImage = payload),
  },
  extraReducers: (builder) => {
    builder.addCase(readSettings.success, (state, { payload: { res } }) => {
      if (isOk(res) && res.data) state.settings = res.data
    })
    trackLoading(builder, { isLoading: readSettings })
  },
})

declare module './state' {
  interface AppState {
    settings: SettingsState
  }
}

export const settingsReducer = slice.reducer
export const { setBannerImage } = slice.actions

let underWay: Promise<Outcome<AppSettingsRecord>> | null = null

/** Reads the settings anew. Screens that ask at the same time share one request. */
export const fetchSettings = () => (dispatch: AppDispatch) => {
  underWay ??= dispatch(readSettings()).finally(() => (underWay = null))
  return underWay
}
