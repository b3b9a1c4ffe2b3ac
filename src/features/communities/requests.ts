/** The list of communities and the requests that share into them stand in `sharing`, which all that is posted uses. */
import { rowsOf } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { communityApi, locationApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import { ownPlaceIds } from '@/features/sharing/requests'
import type { CommunityQuery } from '@/features/sharing/types'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { readJoinRequest, readMember } from './readPeople'
import type { CommunityPostRecord } from './types'

export const getAllCategory = post(communityApi.COMMUNITY_CATEGORY, { read: rowsOf })

// A community's page asks for these beside its own record, whose refusal says it all.
export const getCommunityMember = post(communityApi.COMMUNITY_MEMBER, {
  quiet: true,
  read: (rows) => rows.map(readMember),
})
export const getTypeWisePostData = post(communityApi.COMMUNITY_TYPE_WISE_POST, {
  quiet: true,
  read: (sent): CommunityPostRecord[] => ('post_data' in sent ? sent.post_data : sent),
})

export const getCommunityRules = post(communityApi.GET_COMMUNITY_RULES)

export const joinCommunity = post(communityApi.JOIN_COMMUNITY, { repeats: true })

const listPosts = post(communityApi.ALL_POST_LIST)

export const getAllPostList = (query: CommunityQuery & { zipcode?: string }) =>
  listPosts({ ...query, ...ownPlaceIds() })

/** The communities that the user has created. */
export const getMyCommunityList = post(communityApi.MY_COMMUNITY_LIST)

export const getCommunitySetting = post(communityApi.GET_COMMUNITY_SETTING)

export const inactiveCommunity = post(communityApi.INACTIVE_COMMUNITY, { repeats: true })

export const getRequestedUserData = post(communityApi.REQ_USER_DATA, {
  read: ({ pending_list, approved_list, rejected_list }) => ({
    pending_list: parseObjectToArray(pending_list).map(readJoinRequest),
    approved_list: parseObjectToArray(approved_list).map(readJoinRequest),
    rejected_list: parseObjectToArray(rejected_list).map(readJoinRequest),
  }),
})

export const updateUserStatus = post(communityApi.UPDATE_USER_STATUS, { repeats: true })

const askForCountries = get(locationApi.COUNTRY_LIST, { read: rowsOf, quiet: true })
const askAsMember = get(locationApi.COUNTRY_LIST, { read: rowsOf })

/** Some servers want to know who asks. As addresses end up in logs, no other gets the access token. */
export async function getCountries() {
  const answer = await askForCountries()
  if (answer.ok || answer.failure) return answer
  return askAsMember({ access_token: client.currentUser()?.access_token })
}

export const getCityStateById = post(communityApi.GET_CITY_STATE_BY_ID)

const defaultMessage = 'Some error occurred. Please try again'

export const addCommunity = post(communityApi.COMMUNITY_ADD, { once: true, defaultMessage, uncertain: true })

export const editCommunity = post(communityApi.COMMUNITY_EDIT, { once: true, defaultMessage, uncertain: true })
