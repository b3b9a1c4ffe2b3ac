import type { OwnPostRow } from '@/features/posts/types'
import type { Database } from '../../storage/database'
import { scheduleOf } from '../content/schedule'
import { countViews } from './marks'
import { postRow } from './postRow'
import type { StoredPost } from './posts'

/** The row of a post in a list of its author's, as a list of one. Empty if its author is gone. */
export function ownPostRow(db: Database, post: StoredPost, viewerId?: string): OwnPostRow[] {
  const row = postRow(db, { kind: 'post', id: post.post_id }, 'FeedItemType', viewerId)
  const { is_schedule } = scheduleOf(post)
  const view_log = String(countViews(db, post.post_id))
  return row ? [{ ...row, story_status: post.post_status, view_log, is_schedule }] : []
}
