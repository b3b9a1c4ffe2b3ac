import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsOf } from '@/core/api/answer'
import { settingsApi } from '@/core/api/endpoints'
import { get } from '@/core/api/post'
import { keepAnswer } from '@/core/store/keepAnswer'
import type { HelpTopicRecord } from './types'

const help = createSlice({
  name: 'help',
  initialState: { helpList: [] as HelpTopicRecord[] },
  reducers: {
    arrived: (state, { payload }: PayloadAction<HelpTopicRecord[] | null>) => void (state.helpList = payload ?? []),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    help: ReturnType<typeof help.getInitialState>
  }
}

export const helpReducer = help.reducer

const getHelpList = get(settingsApi.HELP, { read: rowsOf })
const getUnasked = get(settingsApi.HELP, { read: rowsOf, background: true })

export const fetchHelpList = keepAnswer(
  ({ background }: { background?: boolean } = {}) => (background ? getUnasked() : getHelpList()),
  help.actions.arrived,
)
/** Loads the list before anybody has asked for it. */
export const preloadHelpList = () => fetchHelpList({ background: true })
