import { communityApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunityDetails } from './readCommunityDetails'

const getCommunityDetails = post(communityApi.COMMUNITY_DETIALS, { read: readCommunityDetails })

export const communityDetails = detailRecords(communityKind, (community_id) =>
  getCommunityDetails({ community_id, page: '1' }),
)
