import { communityApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunityDetails } from './readCommunityDetails'

/** The page shows a refusal itself. */
const getCommunityDetails = post(communityApi.COMMUNITY_DETIALS, { quiet: true, read: readCommunityDetails })

export const communityDetails = detailRecords(communityKind, (community_id) =>
  getCommunityDetails({ community_id, page: '1' }),
)
