import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { dropsDelivery } from '@/features/purchase/buyNowSlice'
import type { BuyerDraft } from './types'

const empty: BuyerDraft = {
  D2DZipcode: '',
  D2DZipcodeVerified: null,
  D2DStateId: '',
  D2DAddress: '',
  D2DAddressPlaceId: '',
  D2DAppartment: '',
  D2Dmobile: '',
  D2DSelectedOptions: [],
  D2DDescribe: '',
  D2DHelperOption: null,
  items: [],
  times: [],
  D2DCharges: null,
}

/** It belongs to the purchase, and goes when that does or takes another way. */
const D2DBuyer = createSlice({
  name: 'D2DBuyer',
  initialState: empty,
  reducers: {
    changeD2DBuyer: (state, { payload }: PayloadAction<Partial<BuyerDraft>>) => ({ ...state, ...payload }),
  },
  extraReducers: (builder) => builder.addMatcher(dropsDelivery, () => empty),
})

declare module '@/core/store/state' {
  interface AppState {
    D2DBuyer: BuyerDraft
  }
}

export const D2DBuyerReducer = D2DBuyer.reducer
export const { changeD2DBuyer } = D2DBuyer.actions
