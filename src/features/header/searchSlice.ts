import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

const search = createSlice({
  name: 'search',
  /** The text that all product search boxes share. */
  initialState: { searchText: '' },
  reducers: {
    setSearchText: (state, { payload }: PayloadAction<string>) => void (state.searchText = payload),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    search: { searchText: string }
  }
}

export const searchReducer = search.reducer
export const { setSearchText } = search.actions
