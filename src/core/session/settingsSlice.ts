import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isOk, type Outcome } from '../api/answer'
import { apiCall } from '../api/apiCall'
import { settingsApi } from '../api/endpoints'
import { whenConnected } from '../api/whenConnected'
import type { AppDispatch, AppThunk } from '../store/state'
import type { AppSettingsRecord } from '../types'

interface SettingsState {
  /** Null until first loaded. Features that depend on a setting are unavailable until then. */
  settings: AppSettingsRecord | null
  /** URL of the picture on the start page. */
  bannerImage: string | null
}

const readSettings = apiCall('FETCH_SETTINGS', settingsApi.SETTINGS, { method: 'GET', background: true })

const slice = createSlice({
  name: 'settings',
  initialState: { settings: null, bannerImage: null } as SettingsState,
  reducers: {
    setBannerImage: (state, { payload }: PayloadAction<string | null>) => void (state.bannerImage = payload),
  },
  extraReducers: (builder) => {
    builder.addCase(readSettings.success, (state, { payload: { res } }) => {
      if (isOk(res) && res.data) state.settings = res.data
    })
  },
})

declare module '../store/state' {
  interface AppState {
    settings: SettingsState
  }
}

export const settingsReducer = slice.reducer
export const { setBannerImage } = slice.actions

let pending: Promise<Outcome<AppSettingsRecord>> | null = null

/** Reloads the settings. Concurrent calls share one request. */
export const fetchSettings = () => (dispatch: AppDispatch) => {
  pending ??= dispatch(readSettings()).finally(() => (pending = null))
  return pending
}

/** Loads the settings at the start, and again when the connection returns if they never arrived. */
export const fetchFirstSettings =
  (retries = 0): AppThunk =>
  async (dispatch, getState) => {
    if (!getState().settings.settings) await dispatch(fetchSettings())
    if (!getState().settings.settings) whenConnected(() => void dispatch(fetchFirstSettings(retries + 1)), retries)
  }
