import { readPostReview, type ReviewState } from '@/features/content/rules/reviewState'
import { readStory } from './readPost'
import type { OwnPostRow, Post } from './types'

/** A post as a list of its author shows it. */
export interface OwnPost extends Post {
  review: ReviewState | undefined
  views: string
  /** It waits to go live. */
  isScheduled: boolean
}

export function readOwnPost(row: OwnPostRow): OwnPost | null {
  const post = readStory(row)
  return (
    post && {
      ...post,
      review: readPostReview(row.story_status),
      views: row.view_log,
      isScheduled: row.is_schedule === '1',
    }
  )
}
