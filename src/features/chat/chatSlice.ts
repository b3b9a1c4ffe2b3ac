import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

const initialState = {
  /** The key of the open conversation, or "" if there is none. */
  currentStr: '',
  /** The number of unread messages in all conversations. */
  newMessagesNumber: 0,
}

const chat = createSlice({
  name: 'chat',
  initialState,
  reducers: {
    setCurrentChatStr: (state, { payload }: PayloadAction<string>) => void (state.currentStr = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    chat: typeof initialState
  }
}

export const chatReducer = chat.reducer
export const { setCurrentChatStr } = chat.actions
