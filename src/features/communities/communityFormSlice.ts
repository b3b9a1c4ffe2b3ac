import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import type { CommunityDraft } from './types'

export const emptyCommunity: CommunityDraft = {
  otherCommunityDetail: null,
  category: '',
  groupName: '',
  group: '1',
  description: '',
  tagArray: [],
  image: null,
  auto_approve: false,
  zipCode: [],
  questionnaire: [],
  questionnaire_enable: false,
}

declare module '@/core/store/state' {
  interface AppState {
    communityForm: CommunityDraft
  }
}

export const {
  reducer: communityFormReducer,
  change: changeCommunity,
  fill: fillCommunity,
} = formSlice('communityForm', emptyCommunity)
export const useCommunityDraft = draftHook((state) => state.communityForm, changeCommunity)
