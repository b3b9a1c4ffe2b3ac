import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { BankAccount } from './types'

interface PayoutState {
  /** The account on file. Null if the server has said that there is none; left out until it has said anything. */
  account?: BankAccount | null
}

const payout = createSlice({
  name: 'payout',
  initialState: {} as PayoutState,
  reducers: {
    setBankAccount: (_, { payload: account }: PayloadAction<BankAccount | null>) => ({ account }),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    payout: PayoutState
  }
}

export const payoutReducer = payout.reducer
export const { setBankAccount } = payout.actions
