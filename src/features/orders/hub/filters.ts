import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

/** The filters of the user's purchases and own listings. They outlast the screens that show these lists. */
const productList = createSlice({
  name: 'productList',
  initialState: { buyFilter: '', sellFilter: '' },
  reducers: {
    setBuyOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.buyFilter = payload),
    setSellOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.sellFilter = payload),
  },
})

/** The same for what they have sold. */
const sellerOrder = createSlice({
  name: 'sellerOrder',
  initialState: { filter: '' },
  reducers: {
    setSellerOrderListFilter: (state, { payload }: PayloadAction<string>) => void (state.filter = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    productList: ReturnType<typeof productList.getInitialState>
    sellerOrder: ReturnType<typeof sellerOrder.getInitialState>
  }
}

export const productListReducer = productList.reducer
export const sellerOrderReducer = sellerOrder.reducer
export const { setBuyOrdersListFilter, setSellOrdersListFilter } = productList.actions
export const { setSellerOrderListFilter } = sellerOrder.actions
