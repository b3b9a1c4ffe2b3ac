import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsAfter } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { productApi } from '@/core/api/endpoints'
import type { ListedOrder, OwnListing } from './types'

export const fetchBuyProducts = apiCall('FETCH_BUY_PRODUCT_LIST', productApi.USER_BUY_PRODUCTS)
export const fetchSellProducts = apiCall('FETCH_SELL_PRODUCT_LIST', productApi.USER_SELL_PRODUCTS)

/** The user's purchases and their own listings. The rows are always those of the chosen filter. */
const initialState = {
  buyProductList: [] as ListedOrder[],
  buyFilter: '',
  sellProductList: [] as OwnListing[],
  sellFilter: '',
}

const productList = createSlice({
  name: 'productList',
  initialState,
  reducers: {
    setBuyOrdersListFilter(state, { payload }: PayloadAction<string>) {
      if (payload !== state.buyFilter) Object.assign(state, { buyFilter: payload, buyProductList: [] })
    },
    setSellOrdersListFilter(state, { payload }: PayloadAction<string>) {
      if (payload !== state.sellFilter) Object.assign(state, { sellFilter: payload, sellProductList: [] })
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchBuyProducts.success, (state, { payload: { res, param } }) => {
        if (param.filter === state.buyFilter) state.buyProductList = rowsAfter(res, state.buyProductList)
      })
      .addCase(fetchSellProducts.success, (state, { payload: { res, param } }) => {
        if (param.status === state.sellFilter) state.sellProductList = rowsAfter(res, state.sellProductList)
      })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    productList: typeof initialState
  }
}

export const productListReducer = productList.reducer
export const { setBuyOrdersListFilter, setSellOrdersListFilter } = productList.actions
