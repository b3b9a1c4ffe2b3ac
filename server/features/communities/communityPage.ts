/*
 * Serves what the page of one community shows, its details, members and rules, besides the
 * categories and the places that can be chosen. The endpoints that take a community_id go through
 * openCommunity first, which throws a refusal if there is no such community, or if it sleeps and
 * the caller is not a member.
 */
import { communityApi } from '@/core/api/endpoints'
import type { CityRecord, StateRecord } from '@/features/accounts/types'
import type { CommunityDetailRecord, ScopeRecord } from '@/features/communities/types'
import type { PublicUser } from '@/features/people/types'
import { signedIn } from '../../api/endpoints'
import { choice, id, unread } from '../../api/fields'
import { allCities, states } from '../accounts/locations'
import { followFlag } from '../people/follows'
import { publicColumns, toPublicUser } from '../people/publicUser'
import { communityCategories } from './categories'
import { openCommunity, recordOf } from './communities'

const community_id = id

export const communityPageEndpoints = [
  signedIn(communityApi.COMMUNITY_CATEGORY, {}, () => Object.values(communityCategories)),

  signedIn(communityApi.COMMUNITY_DETIALS, { community_id, ...unread('page') }, (context): CommunityDetailRecord => {
    const community = openCommunity(context, context.fields.community_id)
    const isOwn = community.create_by === context.user.user_id
    // The payment is added for the creator only. Otherwise the last spread gets false or an empty
    // string, which adds no field.
    return {
      ...recordOf(community),
      category_id: community.category_id,
      description: community.description,
      tag: JSON.parse(community.tag) as string[],
      auto_approve: community.auto_approve,
      location: JSON.parse(community.location) as ScopeRecord[],
      city_id: community.city_id,
      state_id: community.state_id,
      ...(isOwn && community.paid_id && { paidDetails: { id: community.paid_id } }),
    }
  }),

  signedIn(communityApi.COMMUNITY_MEMBER, { community_id }, (context) => {
    const { db, fields, user } = context
    // Called for its refusal alone. Without it, anybody signed in could read who belongs to a
    // sleeping community.
    openCommunity(context, fields.community_id)
    return db
      .all<PublicUser>(
        `SELECT ${publicColumns} FROM membership JOIN user USING (user_id)
         WHERE community_id = ? AND state = 'member' ORDER BY membership.created_at, user.user_id`,
        fields.community_id,
      )
      .map((row) => ({ ...toPublicUser(row), follow: followFlag(db, row.user_id, user.user_id) }))
  }),

  signedIn(communityApi.GET_COMMUNITY_RULES, { community_id }, (context) =>
    JSON.stringify([{ rules: openCommunity(context, context.fields.community_id).rules }]),
  ),

  signedIn(
    communityApi.GET_CITY_STATE_BY_ID,
    { country_id: id, type: choice('1', '2') },
    ({ fields: { country_id, type } }): StateRecord[] | CityRecord[] => {
      // Another country gets an empty list, not a refusal.
      if (country_id !== 'US') return []
      return type === '1' ? states() : allCities()
    },
  ),
]
