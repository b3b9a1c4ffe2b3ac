import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall, trackLoading } from '@/core/api/apiCall'
import { categoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { ResponseEnvelope } from '@/core/types'
import type { CategoryRecord, ChildCategoryRecord, SubCategoryRecord } from './types'

interface CategoryListState {
  isLoadingData: boolean
  list: CategoryRecord[]
  /** The sub-categories of the category that was opened last. */
  subList: SubCategoryRecord[]
  /** The child categories of the sub-category that was opened last. */
  childList: ChildCategoryRecord[]
}

export const fetchCategories = apiCall('FETCH_CATEGORY_LIST', categoriesApi.CATEGORY_LIST)
export const fetchSubCategories = apiCall('FETCH_SUB_CATEGORY_LIST', categoriesApi.SUB_CATEGORY_LIST)
export const fetchChildCategories = apiCall('FETCH_CHILD_CATEGORY_LIST', categoriesApi.CHILD_CATEGORY_LIST)

/** Checks whether the user may list another product in a category. */
export const fetchLimitCategories = post(categoriesApi.LIMIT_CATEGORY_LIST)

/** The list of a successful answer, otherwise the previous one. */
const latestList = <Row>(previous: Row[], res: ResponseEnvelope<Row[]>) =>
  isOk(res) && Array.isArray(res.data) ? res.data : previous

const initialState: CategoryListState = { isLoadingData: false, list: [], subList: [], childList: [] }

const slice = createSlice({
  name: 'categoryList',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(fetchCategories.success, (state, { payload: { res } }) => {
        state.list = latestList(state.list, res)
      })
      .addCase(fetchSubCategories.success, (state, { payload: { res } }) => {
        state.subList = latestList(state.subList, res)
      })
      .addCase(fetchChildCategories.success, (state, { payload: { res } }) => {
        state.childList = latestList(state.childList, res)
      })
    trackLoading(builder, { isLoadingData: [fetchCategories, fetchSubCategories, fetchChildCategories] })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    categoryList: CategoryListState
  }
}

export const categoryListReducer = slice.reducer
