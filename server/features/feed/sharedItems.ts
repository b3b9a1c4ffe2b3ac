import { communityApi } from '@/core/api/endpoints'
import { kindOf } from '@/features/content/kinds'
import type { CommunityFields, PostRow } from '@/features/posts/types'
import { answer } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { choice, id, page, text, unread } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { storedKind } from '../content/kinds'
import { placementsFor } from '../marketplace/ads'
import { isListed, sharedKinds, type SharedKind } from '../sharing/listedItems'
import { postRow } from '../posts/postRow'
import { communitiesFor, openCommunity, pageSize } from '../communities/communities'
import { hasOrIsBy } from './hasOrIsBy'
import { isOffered } from './sources'

interface Asked {
  kinds: readonly SharedKind[]
  /** The communities, by their columns and the asker's membership, `own`. */
  within: Condition
  keyword?: string
  page: number
}

const communityFields = (db: Database, community_id: string): CommunityFields => {
  const { group_name, image, share_cents } = db.get<{ group_name: string; image: string; share_cents: number }>(
    'SELECT group_name, image, share_cents FROM community WHERE community_id = ?',
    community_id,
  )!
  return {
    community_id,
    community_name: group_name,
    community_image: uploadAddress(image),
    is_paid: share_cents ? '1' : '0',
  }
}

/** What the viewer may see of the items shared into some communities: the latest share first, and each item once. */
function sharedItems(
  db: Database,
  viewerId: string,
  { kinds, within: [isWithin, ...places], keyword = '', page }: Asked,
) {
  const isSought = hasOrIsBy(db, keyword)
  const selects = kinds.map((kind): Condition => {
    const { table, id } = storedKind(kind)
    const [isAsked, ...values] = allOf(isListed(kind, viewerId), ...isOffered(kind, !!keyword), ...isSought(kind))
    return [
      // CROSS JOIN and the plus let SQLite go through the shares from the latest one, and end once the page is full.
      `SELECT kind, item_id, shared.community_id, shared.created_at AS shared_at
       FROM community_share AS shared CROSS JOIN ${table} ON ${table}.${id} = shared.item_id
       WHERE shared.kind = ? AND shared.community_id IN (SELECT community_id FROM chosen) AND ${isAsked}
         AND NOT EXISTS (
           SELECT 1 FROM community_share AS later
           WHERE later.kind = shared.kind AND later.item_id = ${table}.${id}
             AND (+later.created_at, later.community_id) > (shared.created_at, shared.community_id)
             AND +later.community_id IN (SELECT community_id FROM chosen))`,
      kind,
      ...values,
    ]
  })
  const found = db.all<{ kind: SharedKind; item_id: string; community_id: string }>(
    `WITH chosen AS MATERIALIZED (
       SELECT community.community_id FROM community
       LEFT JOIN membership AS own ON own.community_id = community.community_id AND own.user_id = ?
       WHERE ${isWithin})
     ${selects.map(([sql]) => sql).join(' UNION ALL ')}
     ORDER BY shared_at DESC, kind, item_id LIMIT ${pageSize} OFFSET ?`,
    viewerId,
    ...places,
    ...selects.flatMap(([, ...values]) => values),
    (page - 1) * pageSize,
  )
  const rows = found.flatMap(({ kind, item_id, community_id }): (PostRow & CommunityFields)[] => {
    const row = postRow(db, { kind, id: item_id }, 'SharePostType', viewerId)
    return row ? [{ ...row, ...communityFields(db, community_id) }] : []
  })
  return answer(rows, placementsFor(db, 'community', page, rows.length))
}

export const sharedItemEndpoints = [
  signedIn(
    communityApi.ALL_POST_LIST,
    {
      type: choice('0', '1'),
      page,
      keyword: text(200).or(''),
      category_id: id.or('0'),
      ...unread('zipcode', 'state_id', 'city_id', 'country_id'),
    },
    ({ db, fields: { type, category_id, ...asked }, user }) =>
      sharedItems(db, user.user_id, {
        ...asked,
        kinds: sharedKinds,
        within: allOf([`community.status = '1'`], communitiesFor(db, user.user_id, type, category_id)),
      }),
  ),

  signedIn(
    communityApi.COMMUNITY_TYPE_WISE_POST,
    { community_id: id, type: choice('1', '2', '3', '4', '5'), page, ...unread('zipcode') },
    (context) => {
      const { db, fields, user } = context
      const { community_id } = openCommunity(context, fields.community_id)
      const { data, more } = sharedItems(db, user.user_id, {
        kinds: sharedKinds.filter((kind) => kind === kindOf('SharePostType', fields.type)),
        within: ['community.community_id = ?', community_id],
        page: fields.page,
      })
      return answer(fields.page === 1 ? data : { post_data: data }, more)
    },
  ),
]
