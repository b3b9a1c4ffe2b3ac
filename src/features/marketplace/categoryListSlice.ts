import { createSlice } from '@reduxjs/toolkit'
import { isOk } from '@/core/answer'
import { apiCall, trackLoading } from '@/core/apiCall'
import { categoriesApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { ResponseEnvelope } from '@/core/types'
import type { CategoryRecord, ChildCategoryRecord, SubCategoryRecord } from './types'

interface CategoryListState {
  isLoadingData: boolean
  list: CategoryRecord[]
  /** The sub-categories last asked for. */
  subList: SubCategoryRecord[]
  /** The child categories last asked for. */
  childList: ChildCategoryRecord[]
}

export const fetchCategories = apiCall<CategoryRecord[]>('FETCH_CATEGORY_LIST', categoriesApi.CATEGORY_LIST)
export const fetchSubCategories = apiCall<SubCategoryRecord[]>(
  'FETCH_SUB_CATEGORY_LIST',
  categoriesApi.SUB_CATEGORY_LIST,
)
export const fetchChildCategories = apiCall<ChildCategoryRecord[]>(
  'FETCH_CHILD_CATEGORY_LIST',
  categoriesApi.CHILD_CATEGORY_LIST,
)

/** Asks whether the person may list one more product in a category. */
export const fetchLimitCategories = post<unknown>(categoriesApi.LIMIT_CATEGORY_LIST)

/** What an answer brings; without a list in it, what was there before. */
const newer = <Row>(before: Row[], res: ResponseEnvelope<Row[]>) =>
  isOk(res) && Array.isArray(res.data) ? res.data : before

const slice = createSlice({
  name: 'categoryList',
  initialState: { isLoadingData: false, list: [], subList: [], childList: [] } as CategoryListState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(fetchCategories.success, (state, { payload: { res } }) => {
        state.list = newer(state.list, res)
      })
      .addCase(fetchSubCategories.success, (state, { payload: { res } }) => {
        state.subList = newer(state.subList, res)
      })
      .addCase(fetchChildCategories.success, (state, { payload: { res } }) => {
        state.childList = newer(state.childList, res)
      })
    trackLoading(builder, { isLoadingData: [fetchCategories, fetchSubCategories, fetchChildCategories] })
  },
})

declare module '@/core/state' {
  interface AppState {
    categoryList: CategoryListState
  }
}

export const categoryListReducer = slice.reducer
