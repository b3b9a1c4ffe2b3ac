import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsOf } from '@/core/api/answer'
import { apiCall, trackLoading } from '@/core/api/apiCall'
import { productApi } from '@/core/api/endpoints'

interface ProductListState {
  buyProductList: unknown[]
  isLoadingBuyList: boolean
  buyFilter: string
  sellProductList: unknown[]
  isLoadingSellList: boolean
  sellFilter: string
}

const initialState: ProductListState = {
  buyProductList: [],
  isLoadingBuyList: false,
  buyFilter: '',
  sellProductList: [],
  isLoadingSellList: false,
  sellFilter: '',
}

export const fetchBuyProducts = apiCall('FETCH_BUY_PRODUCT_LIST', productApi.USER_BUY_PRODUCTS)
export const fetchSellProducts = apiCall('FETCH_SELL_PRODUCT_LIST', productApi.USER_SELL_PRODUCTS)

const productList = createSlice({
  name: 'productList',
  initialState,
  reducers: {
    setBuyOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.buyFilter = payload),
    setSellOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.sellFilter = payload),
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchBuyProducts.success, (state, { payload: { res } }) => void (state.buyProductList = rowsOf(res)))
      .addCase(fetchSellProducts.success, (state, { payload: { res } }) => void (state.sellProductList = rowsOf(res)))
    trackLoading(builder, {
      isLoadingBuyList: fetchBuyProducts,
      isLoadingSellList: fetchSellProducts,
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    productList: ProductListState
  }
}

export const productReducer = productList.reducer
export const { setBuyOrdersListFilter, setSellOrdersListFilter } = productList.actions
