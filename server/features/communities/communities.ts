import { communityApi } from '@/core/api/endpoints'
import type { CommunityRecord } from '@/features/sharing/types'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { signedIn, type Caller } from '../../api/endpoints'
import { choice, id, page, text, unread } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { shareLink } from '../../http/shareLink'
import { findZip } from '../../maps/zipcodes'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { hasWords } from '../../storage/searchWords'
import { placeIds } from '../accounts/locations'
import { attemptOf } from '../payments/paying'
import { communityCategoryName } from './categories'

export type Membership = 'pending' | 'member' | 'rejected'

/** A row of the table, with what it is to the one who asks. */
export interface Community extends Pick<
  CommunityRecord,
  'create_by' | 'group_name' | 'image' | 'is_questionnaire' | 'status'
> {
  community_id: string
  category_id: string
  description: string
  share_cents: number
  auto_approve: string
  city_id: string
  state_id: string
  /** JSON lists. */
  tag: string
  location: string
  questionnaire: string
  rules: string
  /** Empty unless its category has been paid for. */
  paid_id: string
  members: number
  membership: Membership | null
}

export const recordOf = (community: Community): CommunityRecord => ({
  id: community.community_id,
  group_name: community.group_name,
  image: uploadAddress(community.image),
  category_name: communityCategoryName(community.category_id),
  tot_member_count: String(community.members),
  create_by: community.create_by,
  community_join: community.membership === 'pending' ? '0' : community.membership === 'member' ? '1' : '2',
  is_paid: community.share_cents ? '1' : '0',
  amount: amountText(community.share_cents),
  is_questionnaire: community.is_questionnaire,
  questionnaire: JSON.parse(community.questionnaire) as CommunityRecord['questionnaire'],
  status: community.status,
  sharable_link: shareLink('community', community.community_id),
})

export const pageSize = 20

/** Communities in this order, as one person finds them. The condition may name that person's membership as `own`. */
function findCommunities(db: Database, askerId: string, [where, ...values]: Condition, order: string) {
  return db.all<Community>(
    `SELECT community.*, own.state AS membership,
       (SELECT count(*) FROM membership WHERE community_id = community.community_id AND state = 'member') AS members
     FROM community LEFT JOIN membership AS own ON own.community_id = community.community_id AND own.user_id = ?
     WHERE ${where} ORDER BY ${order}`,
    askerId,
    ...values,
  )
}

export const findCommunity = (db: Database, communityId: string, askerId: string): Community | undefined =>
  findCommunities(db, askerId, ['community.community_id = ?', communityId], 'community.community_id')[0]

/** For endpoints that only the one who has created a community may call. */
export const creatorOf = ({ db, fields }: { db: Database; fields: { community_id: string } }) =>
  db.get<{ create_by: string }>('SELECT create_by FROM community WHERE community_id = ?', fields.community_id)
    ?.create_by

/** A community as the caller may open it. One that sleeps is open to its members only. */
export function openCommunity({ db, user }: { db: Database; user: Caller }, communityId: string): Community {
  const community = findCommunity(db, communityId, user.user_id)
  if (!community || (community.status !== '1' && community.membership !== 'member')) {
    throw refuse('This community is no longer available.')
  }
  return community
}

/** The community applies to the person's whole country, or names their state or their city. */
function coversPlaceOf(db: Database, userId: string): Condition {
  const user = db.get<{ zipcode: string; country_id: string }>(
    'SELECT zipcode, country_id FROM user WHERE user_id = ?',
    userId,
  )
  const { state_id, city_id } = placeIds(findZip(user?.zipcode ?? ''))
  return [
    `EXISTS (
       SELECT 1 FROM json_each(community.location) AS scope
       WHERE scope.value ->> 'country_id' = ? AND CASE scope.value ->> 'selectedOption'
         WHEN 'state' THEN ? IN (SELECT one.value ->> 'state_id' FROM json_each(scope.value, '$.states') AS one)
         WHEN 'city' THEN ? IN (SELECT one.value ->> 'city_id' FROM json_each(scope.value, '$.cities') AS one)
         ELSE 1 END)`,
    user?.country_id,
    state_id,
    city_id,
  ]
}

/**
 * The communities of which somebody is a member ("0"), sleeping ones too, or the active ones for the place where they
 * live ("1"). A `category_id` of "0" stands for all.
 */
export const communitiesFor = (db: Database, userId: string, type: '0' | '1', category_id: string): Condition =>
  allOf(
    type === '0' ? [`own.state = 'member'`] : allOf([`community.status = '1'`], coversPlaceOf(db, userId)),
    category_id === '0' ? ['TRUE'] : ['community.category_id = ?', category_id],
  )

/** Those whose name a search finds, as it finds the names of all other things. */
function named(db: Database, keyword: string): Condition {
  if (!keyword) return ['TRUE']
  const all = db.all<Pick<Community, 'community_id' | 'group_name'>>('SELECT community_id, group_name FROM community')
  const found = all.filter(({ group_name }) => hasWords(keyword, group_name)).map(({ community_id }) => community_id)
  return ['community.community_id IN (SELECT value FROM json_each(?))', JSON.stringify(found)]
}

/** What it costs somebody to share into a community. Undefined unless it is active and they are a member. */
export const sharingTerms = (db: Database, communityId: string, userId: string) =>
  db.get<{ name: string; cents: number }>(
    `SELECT group_name AS name, share_cents AS cents FROM community JOIN membership USING (community_id)
     WHERE community_id = ? AND status = '1' AND user_id = ? AND state = 'member'`,
    communityId,
    userId,
  )

export const communityEndpoints = [
  signedIn(
    communityApi.MY_COMMUNITY,
    {
      type: choice('0', '1'),
      page,
      keyword: text(200).or(''),
      category_id: id.or('0'),
      ...unread('state_id', 'city_id', 'country_id'),
    },
    ({ db, fields: { type, page, keyword, category_id }, user }) => {
      const asked = allOf(communitiesFor(db, user.user_id, type, category_id), named(db, keyword))
      const order = `group_name COLLATE NOCASE, community.community_id LIMIT ${pageSize} OFFSET ${(page - 1) * pageSize}`
      return findCommunities(db, user.user_id, asked, order).map(recordOf)
    },
  ),

  signedIn(communityApi.MY_COMMUNITY_LIST, {}, ({ db, user }) =>
    findCommunities(
      db,
      user.user_id,
      ['create_by = ?', user.user_id],
      'community.created_at DESC, community.community_id',
    ).map((community) => ({
      ...recordOf(community),
      attempt_id: attemptOf(db, user.user_id, community.community_id, communityApi.COMMUNITY_ADD),
    })),
  ),
]
