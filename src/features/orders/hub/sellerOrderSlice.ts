import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsAfter } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { OrdersApi } from '@/core/api/endpoints'
import type { ListedOrder } from './types'

export const fetchSellerOrderList = apiCall('FETCH_SELLER_ORDER_LIST', OrdersApi.SELLER_ORDERS, { quiet: true })

/** What the user has sold. The rows are always those of the chosen filter. */
const initialState = { orderList: [] as ListedOrder[], filter: '' }

const sellerOrder = createSlice({
  name: 'sellerOrder',
  initialState,
  reducers: {
    setSellerOrderListFilter: (state, { payload }: PayloadAction<string>) =>
      payload === state.filter ? state : { orderList: [], filter: payload },
  },
  extraReducers: (builder) => {
    builder.addCase(fetchSellerOrderList.success, (state, { payload: { res, param } }) => {
      if (param.filter === state.filter) state.orderList = rowsAfter(res, state.orderList)
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    sellerOrder: typeof initialState
  }
}

export const sellerOrderReducer = sellerOrder.reducer
export const { setSellerOrderListFilter } = sellerOrder.actions
