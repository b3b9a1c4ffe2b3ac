import type { CommunityDetails, CommunityDraft } from '../types'

const flag = (value: string) => (String(value) === '1' ? '1' : '0')

/** A stored community as the form edits it. Saved unchanged, it stays as it is. */
export const draftOf = (community: CommunityDetails): CommunityDraft => ({
  otherCommunityDetail: community,
  category: community.category_id,
  groupName: community.group_name,
  group: flag(community.status),
  description: community.description ?? '',
  tagArray: community.tag,
  image: community.image ? { uri: community.image, video: false } : null,
  auto_approve: flag(community.auto_approve),
  zipCode: community.location,
  questionnaire: community.questionnaire,
  questionnaire_enable: flag(community.is_questionnaire),
  attempt_id: '',
})
