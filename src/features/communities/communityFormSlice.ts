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
  attempt_id: '',
}

const form = formSlice('communityForm', emptyCommunity)

declare module '@/core/store/state' {
  interface AppState {
    communityForm: CommunityDraft
  }
}

export const communityFormReducer = form.reducer
export const { change: changeCommunity, fill: fillCommunity } = form
export const useCommunityDraft = draftHook((state) => state.communityForm, changeCommunity)
