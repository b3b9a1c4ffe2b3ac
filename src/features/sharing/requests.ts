import { client } from '@/core/api/client'
import { communityApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommunityQuery, PlaceIds } from './types'

/** Lists of communities and of their posts say where the user lives. */
export function ownPlaceIds(): PlaceIds {
  const { city_id = '', country_id = '', state_id = '' } = client.currentUser() ?? {}
  return { city_id, country_id, state_id }
}

const listCommunities = post(communityApi.MY_COMMUNITY)

export const getMyCommunities = (query: CommunityQuery) => listCommunities({ ...query, ...ownPlaceIds() })

export const getCommunityIds = post(communityApi.GET_COMMMUNITY_IDS)

export const sharePostCommunity = post(communityApi.SHARE_POST_COMMUNITY, { once: true, uncertain: true })

export const sharePostCustomTab = post(communityApi.SHARE_POST_CUSTOM_TAB, { repeats: true })
