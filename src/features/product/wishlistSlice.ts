import { createSlice } from '@reduxjs/toolkit'
import { isOk, rowsOf } from '@/core/api/answer'
import { apiCall, trackLoading } from '@/core/api/apiCall'
import { wishlistApi } from '@/core/api/endpoints'
import { readProduct } from './readProduct'
import type { Product } from './types'

interface WishlistState {
  /** The saved products of the last answer, newest first, less those removed since. */
  wishlist: Product[]
  /** Their ids, after those that were saved since. Screens ask `useSaved`, which also knows of presses under way. */
  wishlistProductIds: string[]
  isLoadingWishlist: boolean
  hasLoaded: boolean
}

const initialState: WishlistState = { wishlist: [], wishlistProductIds: [], isLoadingWishlist: false, hasLoaded: false }

export const fetchWishlist = apiCall('FETCH_WISHLIST', wishlistApi.WISHLIST, { background: true })
export const addToWishlist = apiCall('ADD_TO_WISHLIST', wishlistApi.ADD, { cumulative: true })
export const removeFromWishlist = apiCall('REMOVE_FROM_WISHLIST', wishlistApi.REMOVE, { cumulative: true })

const wishlist = createSlice({
  name: 'wishlist',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(fetchWishlist.success, (state, { payload: { res } }) => {
        if (!isOk(res)) return
        state.wishlist = rowsOf(res).flatMap((row) => readProduct(row) ?? [])
        state.wishlistProductIds = state.wishlist.map(({ product_id }) => product_id)
        state.hasLoaded = true
      })
      .addCase(addToWishlist.success, ({ wishlistProductIds: ids }, { payload: { res, param } }) => {
        if (isOk(res) && !ids.includes(param.product_id)) ids.unshift(param.product_id)
      })
      .addCase(removeFromWishlist.success, (state, { payload: { res, param } }) => {
        if (!isOk(res)) return
        state.wishlist = state.wishlist.filter(({ product_id }) => product_id !== param.product_id)
        state.wishlistProductIds = state.wishlistProductIds.filter((id) => id !== param.product_id)
      })
    trackLoading(builder, { isLoadingWishlist: fetchWishlist })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    wishlist: WishlistState
  }
}

export const wishlistReducer = wishlist.reducer
