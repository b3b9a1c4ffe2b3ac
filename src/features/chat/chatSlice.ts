import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

const initialState = {
  /** The key of the conversation that is open, "" when none is. */
  currentStr: '',
  /** Unread messages of all conversations. */
  newMessagesNumber: 0,
}

const chat = createSlice({
  name: 'chat',
  initialState,
  reducers: {
    setCurrentChatStr: (state, { payload }: PayloadAction<string>) => void (state.currentStr = payload),
  },
})

declare module '@/core/state' {
  interface AppState {
    chat: typeof initialState
  }
}

export const chatReducer = chat.reducer
export const { setCurrentChatStr } = chat.actions
