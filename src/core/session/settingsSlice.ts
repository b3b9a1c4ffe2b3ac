import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Outcome } from '../api/answer'
import { settingsApi } from '../api/endpoints'
import { get } from '../api/post'
import { whenConnected } from '../api/whenConnected'
import { keepAnswer } from '../store/keepAnswer'
import type { AppDispatch, AppThunk } from '../store/state'
import type { AppSettingsRecord } from '../types'

interface SettingsState {
  /** Null until first loaded. Features that depend on a setting are unavailable until then. */
  settings: AppSettingsRecord | null
  /** URL of the picture on the start page. */
  bannerImage: string | null
}

const slice = createSlice({
  name: 'settings',
  initialState: { settings: null, bannerImage: null } as SettingsState,
  reducers: {
    arrived: (state, { payload }: PayloadAction<AppSettingsRecord | null>) =>
      void (state.settings = payload ?? state.settings),
    setBannerImage: (state, { payload }: PayloadAction<string | null>) => void (state.bannerImage = payload),
  },
})

declare module '../store/state' {
  interface AppState {
    settings: SettingsState
  }
}

export const settingsReducer = slice.reducer
export const { setBannerImage } = slice.actions

const load = keepAnswer(get(settingsApi.SETTINGS, { background: true }), slice.actions.arrived)
let pending: Promise<Outcome<AppSettingsRecord>> | null = null

/** Reloads the settings. Concurrent calls share one request. */
export const fetchSettings = () => (dispatch: AppDispatch) =>
  (pending ??= dispatch(load()).finally(() => (pending = null)))

/** Loads the settings at the start, and again when the connection returns if they never arrived. */
export const fetchFirstSettings =
  (retries = 0): AppThunk =>
  async (dispatch, getState) => {
    if (!getState().settings.settings) await dispatch(fetchSettings())
    if (!getState().settings.settings) whenConnected(() => void dispatch(fetchFirstSettings(retries + 1)), retries)
  }
