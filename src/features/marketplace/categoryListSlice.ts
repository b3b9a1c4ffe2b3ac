import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsOf } from '@/core/api/answer'
import { categoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { keepAnswer } from '@/core/store/keepAnswer'
import type { CategoryRecord } from './types'

const getCategories = post(categoriesApi.CATEGORY_LIST, { read: rowsOf })

const slice = createSlice({
  name: 'categoryList',
  initialState: { list: [] as CategoryRecord[] },
  reducers: {
    arrived: (state, { payload }: PayloadAction<CategoryRecord[] | null>) => void (state.list = payload ?? []),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    categoryList: ReturnType<typeof slice.getInitialState>
  }
}

export const categoryListReducer = slice.reducer

export const fetchCategories = keepAnswer(() => getCategories({ without_access_token: '0' }), slice.actions.arrived)
