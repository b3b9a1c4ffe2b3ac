import { processHtml } from '@/toolkit/rules/processHtml'
import { filePart } from '@/toolkit/upload/filePart'
import type { CommunityDraft, SavedCommunity } from '../types'

const listText = (list: readonly unknown[]) => (list.length ? JSON.stringify(list) : '')

interface Founder {
  email?: string
  is_subscription?: string
}

/** The draft as a save sends it. A payment is added to it. */
export const communityForm = (draft: CommunityDraft, founder: Founder | null): SavedCommunity => ({
  category_id: draft.category,
  group_name: draft.groupName,
  description: processHtml(draft.description),
  location: listText(draft.zipCode),
  city_id: draft.otherCommunityDetail?.city_id ?? '',
  state_id: draft.otherCommunityDetail?.state_id ?? '',
  questionnaire: listText(draft.questionnaire),
  status: draft.group,
  is_questionnaire: draft.questionnaire_enable ? '1' : '0',
  auto_approve: draft.auto_approve ? '1' : '0',
  tag: listText(draft.tagArray),
  image: draft.image ? filePart(draft.image) : '',
  is_subscription: founder?.is_subscription ?? '',
  email: founder?.email ?? '',
})
