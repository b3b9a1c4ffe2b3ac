import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { sessionBegan, sessionEnded } from '@/core/session/session'
import type { ChatFilter, ChatLists } from './types'

const initialState = {
  /** The conversations under each filter. Null until they have been loaded. */
  everyMessage: null as ChatLists | null,
  /** The unread messages of all conversations that are neither archived nor blocked. */
  newMessagesNumber: 0,
  messageFilter: 'all' as ChatFilter,
  /** The key of the open conversation, or "" if there is none. */
  currentStr: '',
}

const unreadIn = (lists: ChatLists | null) => (lists?.all ?? []).reduce((sum, { newNumber }) => sum + newNumber, 0)

const chat = createSlice({
  name: 'chat',
  initialState,
  reducers: {
    setEveryMessage: (state, { payload }: PayloadAction<ChatLists>) => {
      state.everyMessage = payload
      state.newMessagesNumber = unreadIn(payload)
    },
    conversationRead: (state, { payload: key }: PayloadAction<string>) => {
      if (!state.everyMessage) return
      for (const row of Object.values(state.everyMessage).flat()) if (row.str === key) row.newNumber = 0
      state.newMessagesNumber = unreadIn(state.everyMessage)
    },
    setMessageFilter: (state, { payload }: PayloadAction<ChatFilter>) => void (state.messageFilter = payload),
    setCurrentChatStr: (state, { payload }: PayloadAction<string>) => void (state.currentStr = payload),
    /** The next conversation may have been opened already. */
    conversationLeft: (state, { payload: key }: PayloadAction<string>) => {
      if (state.currentStr === key) state.currentStr = ''
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(sessionEnded, (state) => void (state.newMessagesNumber = 0))
      .addCase(sessionBegan, (state) => void (state.newMessagesNumber = unreadIn(state.everyMessage))),
})

declare module '@/core/store/state' {
  interface AppState {
    chat: typeof initialState
  }
}

export const chatReducer = chat.reducer
export const { setEveryMessage, conversationRead, setMessageFilter, setCurrentChatStr, conversationLeft } = chat.actions
