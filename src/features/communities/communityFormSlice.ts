import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { CommunityDraft } from './types'

export const emptyCommunity: CommunityDraft = {
  otherCommunityDetail: null,
  category: '',
  groupName: '',
  group: '1',
  description: '',
  tagArray: [],
  image: null,
  auto_approve: '0',
  zipCode: [],
  questionnaire: [],
  questionnaire_enable: '0',
  attempt_id: '',
}

const communityForm = createSlice({
  name: 'communityForm',
  initialState: emptyCommunity,
  reducers: {
    changeCommunity: (draft, { payload }: PayloadAction<Partial<CommunityDraft>>) => void Object.assign(draft, payload),
    resetData: () => emptyCommunity,
  },
})

declare module '@/core/store/state' {
  interface AppState {
    communityForm: CommunityDraft
  }
}

export const communityFormReducer = communityForm.reducer
export const { changeCommunity, resetData } = communityForm.actions
