import { communityApi } from '@/core/api/endpoints'
import type { CommunityRecord } from '@/features/sharing/types'
import { amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'
import { choice, id, page, text } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { shareLink } from '../../http/shareLink'
import { findZip } from '../../maps/zipcodes'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { placeIds } from '../accounts/locations'
import { communityCategoryName } from './categories'

export type Membership = 'pending' | 'member' | 'rejected'

/** A row of the table, with what it is to the one who asks. */
interface Found extends Pick<CommunityRecord, 'create_by' | 'group_name' | 'image' | 'is_questionnaire' | 'status'> {
  community_id: string
  category_id: string
  share_cents: number
  questionnaire: string
  members: number
  membership: Membership | null
}

const recordOf = (found: Found): CommunityRecord => ({
  id: found.community_id,
  group_name: found.group_name,
  image: uploadAddress(found.image),
  category_name: communityCategoryName(found.category_id),
  tot_member_count: String(found.members),
  create_by: found.create_by,
  community_join: found.membership === 'pending' ? '0' : found.membership === 'member' ? '1' : '2',
  is_paid: found.share_cents ? '1' : '0',
  amount: amountText(found.share_cents),
  is_questionnaire: found.is_questionnaire,
  questionnaire: JSON.parse(found.questionnaire) as CommunityRecord['questionnaire'],
  status: found.status,
  sharable_link: shareLink('community', found.community_id),
})

const pageSize = 20

/** One page of communities by name. The condition may name the asker's membership as `own`. */
function listCommunities(db: Database, askerId: string, [where, ...values]: Condition, page: number) {
  const found = db.all<Found>(
    `SELECT community.*, own.state AS membership,
       (SELECT count(*) FROM membership WHERE community_id = community.community_id AND state = 'member') AS members
     FROM community LEFT JOIN membership AS own ON own.community_id = community.community_id AND own.user_id = ?
     WHERE ${where} ORDER BY group_name COLLATE NOCASE, community.community_id LIMIT ${pageSize} OFFSET ?`,
    askerId,
    ...values,
    (page - 1) * pageSize,
  )
  return found.map(recordOf)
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
    { type: choice('0', '1'), page, keyword: text(200).or(''), category_id: id.or('0') },
    ({ db, fields: { type, page, keyword, category_id }, user }) => {
      const asked: Condition[] = [type === '0' ? [`own.state = 'member'`] : coversPlaceOf(db, user.user_id)]
      if (keyword) asked.push(['instr(lower(group_name), lower(?)) > 0', keyword])
      if (category_id !== '0') asked.push(['category_id = ?', category_id])
      return listCommunities(db, user.user_id, allOf([`status = '1'`], ...asked), page)
    },
  ),
]
