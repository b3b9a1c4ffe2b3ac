import { createSlice } from '@reduxjs/toolkit'
import { isOk, rowsOf } from '@/core/answer'
import { apiCall, trackLoading } from '@/core/apiCall'
import { settingsApi } from '@/core/endpoints'
import type { HelpTopicRecord } from './types'

export const fetchHelpList = apiCall<HelpTopicRecord[]>('FETCH_HELP_LIST', settingsApi.HELP, { method: 'GET' })

interface HelpState {
  isLoadingData: boolean
  helpList: HelpTopicRecord[]
}

const help = createSlice({
  name: 'help',
  initialState: { isLoadingData: false, helpList: [] } as HelpState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchHelpList.success, (state, { payload }) => {
      // After a failure, the list from before is kept.
      if (isOk(payload.res)) state.helpList = rowsOf(payload.res)
    })
    trackLoading(builder, { isLoadingData: fetchHelpList })
  },
})

declare module '@/core/state' {
  interface AppState {
    help: HelpState
  }
}

export const helpReducer = help.reducer
