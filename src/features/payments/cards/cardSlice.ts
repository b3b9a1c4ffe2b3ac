import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

interface CardState {
  /** The last choice at "Remember card". Until there is one, the user's profile decides. */
  rememberCard: boolean | null
}

const initialState: CardState = { rememberCard: null }

const card = createSlice({
  name: 'card',
  initialState,
  reducers: {
    setRememberCard: (state, { payload }: PayloadAction<boolean>) => void (state.rememberCard = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    card: CardState
  }
}

export const cardReducer = card.reducer
export const { setRememberCard } = card.actions
