import { createSlice } from '@reduxjs/toolkit'

const initialState = { start_page_opened: false }

/** Settings of this device. They don't depend on who is logged in. */
const offlineSettings = createSlice({
  name: 'offlineSettings',
  initialState,
  reducers: {
    setStartPageOpened: (state) => void (state.start_page_opened = true),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    offlineSettings: typeof initialState
  }
}

export const offlineSettingsReducer = offlineSettings.reducer
export const { setStartPageOpened } = offlineSettings.actions
