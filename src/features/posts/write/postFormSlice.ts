import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import { noSchedule } from '@/toolkit/rules/schedule'
import type { PostDraft } from './types'

export const emptyPost: PostDraft = {
  feedTitle: '',
  feedCaption: '',
  uploadImage: [],
  mediaBefore: [],
  taggedItem: null,
  addUrl: '',
  selectCategory: null,
  button: null,
  FeedTags: '',
  schedule: noSchedule,
  storyid: '',
}

declare module '@/core/store/state' {
  interface AppState {
    feedcategoryList: PostDraft
  }
}

/** The post that is being written, over all its screens. */
export const { reducer: postFormReducer, change: changePost, fill: fillPost } = formSlice('feedcategoryList', emptyPost)
export const usePostDraft = draftHook((state) => state.feedcategoryList, changePost)
