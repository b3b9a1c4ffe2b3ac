import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { OrdersApi } from '@/core/api/endpoints'

/** The user's pending purchases and sales, and the offers they have received and made. */
const none = { purchaseOrders: 0, sellerOrders: 0, sellingOffer: 0, buyingOffer: 0 }

export const getOrderBadgeCounts = apiCall('FETCH_ORDER_BADGE_COUNTS', OrdersApi.PENDING_BADGE_COUNTS, {
  background: true,
})

const slice = createSlice({
  name: 'badgeCounts',
  initialState: none,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(getOrderBadgeCounts.success, (before, { payload: { res } }) => {
      if (!isOk(res)) return before
      const counts = res.data ?? {}
      return {
        purchaseOrders: Number(counts.purchaseOrder ?? 0),
        sellerOrders: Number(counts.sellerOrder ?? 0),
        sellingOffer: Number(counts.sellingOffer ?? 0),
        buyingOffer: Number(counts.buyingOffer ?? 0),
      }
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    badgeCounts: typeof none
  }
}

export const badgeCountsReducer = slice.reducer
