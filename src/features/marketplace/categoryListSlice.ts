import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { categoriesApi } from '@/core/api/endpoints'
import type { CategoryRecord } from './types'

interface CategoryListState {
  list: CategoryRecord[]
}

export const fetchCategories = apiCall('FETCH_CATEGORY_LIST', categoriesApi.CATEGORY_LIST)

const initialState: CategoryListState = { list: [] }

const slice = createSlice({
  name: 'categoryList',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchCategories.success, (state, { payload: { res } }) => {
      if (isOk(res) && Array.isArray(res.data)) state.list = res.data
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    categoryList: CategoryListState
  }
}

export const categoryListReducer = slice.reducer
