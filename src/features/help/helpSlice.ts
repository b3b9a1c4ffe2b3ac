import { createSlice } from '@reduxjs/toolkit'
import { rowsAfter } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { settingsApi } from '@/core/api/endpoints'
import type { HelpTopicRecord } from './types'

export const fetchHelpList = apiCall('FETCH_HELP_LIST', settingsApi.HELP, { method: 'GET' })
/** Loads the list before anybody has asked for it. */
export const preloadHelpList = apiCall(fetchHelpList.label, settingsApi.HELP, { method: 'GET', background: true })

const initialState = { helpList: [] as HelpTopicRecord[] }

const help = createSlice({
  name: 'help',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchHelpList.success, (state, { payload }) => {
      state.helpList = rowsAfter(payload.res, state.helpList)
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    help: typeof initialState
  }
}

export const helpReducer = help.reducer
