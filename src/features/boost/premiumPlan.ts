import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { subscriptionApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'
import { keepAnswer } from '@/core/store/keepAnswer'
import type { SubscriptionPlan } from './types'

const getPlan = post(subscriptionApi.GET_SUBSCRIPTION_PLAN, { background: true, read: textFields })

const slice = createSlice({
  name: 'premiumPlan',
  initialState: null as SubscriptionPlan | null,
  reducers: { arrived: (_, { payload }: PayloadAction<SubscriptionPlan | null>) => payload },
})

declare module '@/core/store/state' {
  interface AppState {
    /** Null until it has loaded, and where none is sold. */
    premiumPlan: SubscriptionPlan | null
  }
}

export const premiumPlanReducer = slice.reducer

export const fetchPremiumPlan = keepAnswer(() => getPlan({ country_id: '1' }), slice.actions.arrived)
