import { communityApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { communities } from '@/features/sharing/communities'
import { readCommunityDetails } from './readCommunityDetails'

const getCommunityDetails = post(communityApi.COMMUNITY_DETIALS, { read: readCommunityDetails })

export const communityDetails = detailRecords(communities, (community_id) =>
  getCommunityDetails({ community_id, page: '1' }),
)
