import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { subscriptionApi } from '@/core/api/endpoints'
import { textFields } from '@/core/api/textFields'
import type { SubscriptionPlan } from './types'

/** Asks for the premium plan that a country offers. */
export const fetchPremiumPlan = apiCall('FETCH_PREMIUM_PLAN', subscriptionApi.GET_SUBSCRIPTION_PLAN, {
  background: true,
  read: textFields,
})

const slice = createSlice({
  name: 'premiumPlan',
  initialState: null as SubscriptionPlan | null,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchPremiumPlan.success, (before, { payload: { res } }) => (isOk(res) ? res.data : before))
  },
})

declare module '@/core/store/state' {
  interface AppState {
    /** Null until it has loaded, and where none is sold. */
    premiumPlan: SubscriptionPlan | null
  }
}

export const premiumPlanReducer = slice.reducer
