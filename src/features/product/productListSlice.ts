import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isOk, rowsOf } from '@/core/api/answer'
import { apiCall, apiStart, trackLoading } from '@/core/api/apiCall'
import { productApi } from '@/core/api/endpoints'
import type { ReviewRecord } from './types'

interface ProductListState {
  /** Reviews of the open product. Null while they are loading and after a failure. */
  productReviewList: ReviewRecord[] | null
  isLoadingProductReviewList: boolean
  isLoadingAddReview: boolean
  buyProductList: unknown[]
  isLoadingBuyList: boolean
  buyFilter: string
  sellProductList: unknown[]
  isLoadingSellList: boolean
  sellFilter: string
}

const initialState: ProductListState = {
  productReviewList: null,
  isLoadingProductReviewList: false,
  isLoadingAddReview: false,
  buyProductList: [],
  isLoadingBuyList: false,
  buyFilter: '',
  sellProductList: [],
  isLoadingSellList: false,
  sellFilter: '',
}

export const fetchProductReviewList = apiCall('FETCH_PRODUCT_REVIEW_LIST', productApi.PRODUCT_REVIEW_LIST)
export const addProductReview = apiCall('ADD_PRODUCT_REVIEW', productApi.PRODUCT_ADD_REVIEW, { cumulative: true })
export const fetchBuyProducts = apiCall('FETCH_BUY_PRODUCT_LIST', productApi.USER_BUY_PRODUCTS)
export const fetchSellProducts = apiCall('FETCH_SELL_PRODUCT_LIST', productApi.USER_SELL_PRODUCTS)

/** Replaces the earlier version of a review, or adds it to the end. */
function withReview(reviews: ReviewRecord[], review: ReviewRecord): ReviewRecord[] {
  const isKnown = reviews.some(({ id }) => id === review.id)
  return isKnown ? reviews.map((one) => (one.id === review.id ? review : one)) : [...reviews, review]
}

const productList = createSlice({
  name: 'productList',
  initialState,
  reducers: {
    setBuyOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.buyFilter = payload),
    setSellOrdersListFilter: (state, { payload }: PayloadAction<string>) => void (state.sellFilter = payload),
  },
  extraReducers: (builder) => {
    builder
      .addCase(apiStart, (state, { payload: label }) => {
        if (label === fetchProductReviewList.label) state.productReviewList = null
      })
      .addCase(fetchProductReviewList.success, (state, { payload: { res } }) => {
        state.productReviewList = isOk(res) ? rowsOf(res) : null
      })
      .addCase(addProductReview.success, (state, { payload: { res } }) => {
        if (isOk(res) && res.data) state.productReviewList = withReview(state.productReviewList ?? [], res.data)
      })
      .addCase(fetchBuyProducts.success, (state, { payload: { res } }) => void (state.buyProductList = rowsOf(res)))
      .addCase(fetchSellProducts.success, (state, { payload: { res } }) => void (state.sellProductList = rowsOf(res)))
    trackLoading(builder, {
      isLoadingProductReviewList: fetchProductReviewList,
      isLoadingAddReview: addProductReview,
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
