import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall, trackLoading } from '@/core/api/apiCall'
import { categoriesApi } from '@/core/api/endpoints'
import type { CategoryRecord } from './types'

interface CategoryListState {
  isLoadingData: boolean
  list: CategoryRecord[]
}

export const fetchCategories = apiCall('FETCH_CATEGORY_LIST', categoriesApi.CATEGORY_LIST)

const initialState: CategoryListState = { isLoadingData: false, list: [] }

const slice = createSlice({
  name: 'categoryList',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchCategories.success, (state, { payload: { res } }) => {
      if (isOk(res) && Array.isArray(res.data)) state.list = res.data
    })
    trackLoading(builder, { isLoadingData: [fetchCategories] })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    categoryList: CategoryListState
  }
}

export const categoryListReducer = slice.reducer
