import { followApi } from '@/core/api/endpoints'
import type { FollowRecord, PublicUser } from '@/features/people/types'
import { done, refuse } from '../../api/answers'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { id } from '../../api/fields'
import { timestamp, type Database } from '../../storage/database'
import { followCounts } from '../accounts/followCounts'
import { notify } from '../notifications/notifications'
import { publicColumns, requireAccount, toPublicUser } from './publicUser'

/** The `follow` of a record: "1" if the viewer follows this person, "0" if not, and for a guest. */
export const followFlag = (db: Database, user_id: string, viewerId: string | undefined) =>
  db.get('SELECT 1 FROM follow WHERE follower_id = ? AND followed_id = ?', viewerId, user_id) ? '1' : '0'

/** Without a `seller_id`, the caller is meant. */
const whose = { seller_id: id.optional }

type Side = 'follower_id' | 'followed_id'

/** The people on one side of a person's follows, the latest first. */
const listOf =
  (listed: Side, own: Side) =>
  ({ db, fields, user }: SignedInContext<typeof whose>): FollowRecord[] =>
    db
      .all<PublicUser>(
        `SELECT ${publicColumns} FROM follow JOIN user ON user.user_id = follow.${listed}
         WHERE follow.${own} = ? ORDER BY follow.created_at DESC, follow.rowid DESC`,
        fields.seller_id ?? user.user_id,
      )
      .map((row) => ({
        ...toPublicUser(row),
        username: row.first_name,
        follow: followFlag(db, row.user_id, user.user_id),
      }))

export const followEndpoints = [
  signedIn(followApi.ADD_FOLLOW, { follow_user_id: id }, ({ db, fields: { follow_user_id }, outbox, user }) => {
    if (follow_user_id === user.user_id) throw refuse('You can not follow yourself.')
    requireAccount(db, follow_user_id)
    const { changes } = db.run(
      'INSERT INTO follow (follower_id, followed_id, created_at) VALUES (?, ?, ?) ON CONFLICT DO NOTHING',
      user.user_id,
      follow_user_id,
      timestamp(),
    )
    if (changes > 0) {
      notify(db, outbox, follow_user_id, {
        title: 'New follower',
        body: `${user.first_name} started following you.`,
        data: { type: 'SELLER_FOLLOW', id: user.user_id },
      })
    }
    return done('Followed successfully.')
  }),

  signedIn(followApi.UNFOLLOW, { unfollow_user_id: id }, ({ db, fields, user }) => {
    db.run('DELETE FROM follow WHERE follower_id = ? AND followed_id = ?', user.user_id, fields.unfollow_user_id)
    return done('Unfollowed successfully.')
  }),

  signedIn(followApi.FOLLOWER_LIST, whose, listOf('follower_id', 'followed_id')),

  signedIn(followApi.FOLLOWING_LIST, whose, listOf('followed_id', 'follower_id')),

  signedIn(followApi.COUNT_FOLLOW, whose, ({ db, fields, user }) => followCounts(db, fields.seller_id ?? user.user_id)),
]
