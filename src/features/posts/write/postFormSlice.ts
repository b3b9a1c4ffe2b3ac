import { shoppingZip } from '@/core/session/shoppingPlace'
import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import type { AppState } from '@/core/store/state'
import { setPostPlace } from '@/features/accounts/postPlace'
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
  FeedTags: [],
  schedule: noSchedule,
  storyid: '',
  place: null,
}

declare module '@/core/store/state' {
  interface AppState {
    feedcategoryList: PostDraft
  }
}

/** The post that is being written, over all its screens. */
export const {
  reducer: postFormReducer,
  change: changePost,
  fill: fillPost,
} = formSlice('feedcategoryList', emptyPost, (builder) =>
  builder.addCase(setPostPlace, (draft, { payload }) => {
    if (draft.place) draft.place = payload
  }),
)
export const usePostDraft = draftHook((state) => state.feedcategoryList, changePost)

/** Where the post is from. A new one is from where its author is looking around. */
export const postZip = (state: AppState) => state.feedcategoryList.place?.zip ?? shoppingZip(state)
