import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { dropsDelivery, homeDeliveryPriced } from '@/features/purchase/buyNowSlice'
import type { HomeDeliveryDraft } from './types'

const empty: HomeDeliveryDraft = {
  name: '',
  addressLine1: '',
  addressLine2: '',
  zipcode: '',
  city: '',
  state: '',
  tax: '',
  deliveryAmount: '',
}

const homeDelivery = createSlice({
  name: 'homeDelivery',
  initialState: empty,
  reducers: {
    changeHomeDelivery: (state, { payload }: PayloadAction<Partial<HomeDeliveryDraft>>) => ({ ...state, ...payload }),
    /** The amount stays: it belongs to the purchase or order, and goes when that does. */
    resetHomeDelivery: ({ deliveryAmount }) => ({ ...empty, deliveryAmount }),
  },
  extraReducers: (builder) =>
    builder
      .addCase(homeDeliveryPriced, (state, { payload }) => ({ ...state, deliveryAmount: payload }))
      .addMatcher(dropsDelivery, () => empty),
})

declare module '@/core/store/state' {
  interface AppState {
    homeDelivery: HomeDeliveryDraft
  }
}

export const homeDeliveryReducer = homeDelivery.reducer
export const { changeHomeDelivery, resetHomeDelivery } = homeDelivery.actions
