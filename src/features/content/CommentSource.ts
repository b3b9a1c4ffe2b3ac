import type { Outcome } from '@/core/api/answer'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import type { Comment, CommentFields } from './types'

/** The requests for the comments of one item. */
export interface CommentSource {
  /** Names the item. */
  key: string
  /** When the comments load again. */
  reloading?: Pick<LoaderOptions, 'version' | 'reloadsOnReturn'>
  list: () => Promise<Outcome<Comment[]>>
  add: (fields: CommentFields) => Promise<Outcome<Comment>>
  remove: (commentId: string) => Promise<Pick<Outcome<unknown>, 'ok' | 'sent'>>
}
