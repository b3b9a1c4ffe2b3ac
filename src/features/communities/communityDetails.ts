import { detailRecords } from '@/core/store/detailRecords'
import { communities } from '@/features/sharing/communities'
import { readCommunity } from './readCommunity'
import { getCommunityDetails } from './requests'

export const communityDetails = detailRecords(communities, async (community_id) => {
  const outcome = await getCommunityDetails({ community_id, page: '1' })
  return { ...outcome, data: outcome.data && readCommunity(outcome.data) }
})
