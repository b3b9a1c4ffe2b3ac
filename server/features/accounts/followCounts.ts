import type { FollowCounts } from '@/features/people/types'
import type { Database } from '../../storage/database'

/** They are part of a person's own record, and of their public profile. */
export function followCounts(db: Database, user_id: string): FollowCounts {
  const count = (side: 'followed_id' | 'follower_id') =>
    String(db.get<{ count: number }>(`SELECT count(*) AS count FROM follow WHERE ${side} = ?`, user_id)?.count)
  return { followers: count('followed_id'), following: count('follower_id') }
}
