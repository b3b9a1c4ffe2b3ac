import type { Outcome } from '@/core/api/answer'
import type { Comment, CommentFields } from './types'

/** The requests for the comments of one item. */
export interface CommentSource {
  /** Names the item. */
  key: string
  /** The comments load again when this changes. */
  version?: number
  list: () => Promise<Outcome<Comment[]>>
  add: (fields: CommentFields) => Promise<Outcome<Comment>>
  remove: (commentId: string) => Promise<{ ok: boolean }>
}
