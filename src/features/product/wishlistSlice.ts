import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

interface WishlistState {
  /** The saved products as the server last listed them. Screens ask `useSaved`, which knows of later presses. */
  wishlistProductIds: string[]
  /** The list has been asked for, and is asked for again until it comes. */
  isAsked: boolean
}

const wishlist = createSlice({
  name: 'wishlist',
  initialState: { wishlistProductIds: [], isAsked: false } as WishlistState,
  reducers: {
    wishlistAsked: (state) => void (state.isAsked = true),
    wishlistArrived: (state, { payload }: PayloadAction<string[]>) => void (state.wishlistProductIds = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    wishlist: WishlistState
  }
}

export const wishlistReducer = wishlist.reducer
export const { wishlistAsked, wishlistArrived } = wishlist.actions
