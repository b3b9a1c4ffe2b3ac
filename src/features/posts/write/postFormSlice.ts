import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isOk } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { noSchedule } from '@/toolkit/rules/schedule'
import type { PostDraft, PostType } from './types'

export const fetchfeedCategories = apiCall('FETCH_FEED_CATEGORY_LIST', feedcategoriesApi.FEED_CATEGORY_LIST)

export const emptyPost: PostDraft = {
  feedTitle: '',
  feedCaption: '',
  uploadImage: [],
  taggedItem: null,
  addUrl: '',
  selectCategory: null,
  button: null,
  FeedTags: '',
  schedule: noSchedule,
  storyid: '',
  attempt_id: '',
}

interface PostFormState extends PostDraft {
  /** The post types. */
  list: PostType[]
}

const initialState: PostFormState = { ...emptyPost, list: [] }

const feedcategoryList = createSlice({
  name: 'feedcategoryList',
  initialState,
  reducers: {
    changePost: (state, { payload }: PayloadAction<Partial<PostDraft>>) => void Object.assign(state, payload),
    discardFeed: (state) => void Object.assign(state, emptyPost),
  },
  extraReducers: (builder) =>
    builder.addCase(fetchfeedCategories.success, (state, { payload: { res } }) => {
      if (isOk(res) && res.data) state.list = res.data
    }),
})

declare module '@/core/store/state' {
  interface AppState {
    feedcategoryList: PostFormState
  }
}

export const postFormReducer = feedcategoryList.reducer
export const { changePost, discardFeed } = feedcategoryList.actions
