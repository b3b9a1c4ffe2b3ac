import type { CommunityDetails, CommunityDraft } from '../types'

/** A stored community as the form edits it. Saved unchanged, it stays as it is. */
export const draftOf = (community: CommunityDetails): CommunityDraft => ({
  otherCommunityDetail: community,
  category: community.category_id,
  groupName: community.name,
  group: community.isActive ? '1' : '0',
  description: community.description,
  tagArray: community.tags,
  image: community.image ? { uri: community.image, video: false } : null,
  auto_approve: community.isOpen,
  zipCode: community.scopes,
  questionnaire: community.questions,
  questionnaire_enable: community.asksQuestions,
})
