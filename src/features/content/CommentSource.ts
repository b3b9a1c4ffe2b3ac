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
  /** `box` names the one that holds its text. */
  add: (fields: CommentFields, box: string) => Promise<Outcome<Comment>>
  remove: (commentId: string) => Promise<Pick<Outcome<unknown>, 'ok' | 'sent'>>
}
