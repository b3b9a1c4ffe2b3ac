import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

const search = createSlice({
  name: 'search',
  /** What the product search boxes hold: all of them show the same text. */
  initialState: { searchText: '' },
  reducers: {
    setSearchText: (state, { payload }: PayloadAction<string>) => void (state.searchText = payload),
  },
})

declare module '@/core/state' {
  interface AppState {
    search: { searchText: string }
  }
}

export const searchReducer = search.reducer
export const { setSearchText } = search.actions
