import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { sessionEnded } from '@/core/session/session'
import { keepAnswer } from '@/core/store/keepAnswer'

/** The user's pending purchases and sales, and the offers they have received and made. */
const none = { purchaseOrders: 0, sellerOrders: 0, sellingOffer: 0, buyingOffer: 0 }

const getCounts = post(OrdersApi.PENDING_BADGE_COUNTS, {
  background: true,
  read: (counts) => ({
    purchaseOrders: Number(counts.purchaseOrder ?? 0),
    sellerOrders: Number(counts.sellerOrder ?? 0),
    sellingOffer: Number(counts.sellingOffer ?? 0),
    buyingOffer: Number(counts.buyingOffer ?? 0),
  }),
})

const slice = createSlice({
  name: 'badgeCounts',
  initialState: none,
  reducers: { arrived: (_, { payload }: PayloadAction<typeof none | null>) => payload ?? none },
  extraReducers: (builder) => builder.addCase(sessionEnded, () => none),
})

declare module '@/core/store/state' {
  interface AppState {
    badgeCounts: typeof none
  }
}

export const badgeCountsReducer = slice.reducer

export const getOrderBadgeCounts = keepAnswer(getCounts, slice.actions.arrived)
