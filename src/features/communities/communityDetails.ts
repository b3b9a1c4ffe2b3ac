import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { communities } from '@/features/sharing/communities'
import { readCommunity } from './readCommunity'
import { getCommunityDetails } from './requests'

export const communityDetails = detailRecords(communities, async (community_id) =>
  readOutcome(await getCommunityDetails({ community_id, page: '1' }), readCommunity),
)
