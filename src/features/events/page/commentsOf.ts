import { readOutcome } from '@/core/api/answer'
import type { CommentSource } from '@/features/content/CommentSource'
import { readComment } from '@/features/content/readComment'
import { addEventComment, deleteEventComment, getEventComment } from './requests'
import type { EventComment } from './types'

const toComment = (sent: EventComment) =>
  readComment(sent, (own) => ({ id: own.event_comment_id, created_at: own.event_comments_create_at }))

/** The comments of an event, for its page and for their own screen. Other people write them all the time. */
export const commentsOf = (event_id: string): CommentSource => ({
  key: `event ${event_id}`,
  reloading: { reloadsOnReturn: true },
  list: async () => readOutcome(await getEventComment({ event_id }), (comments) => comments.map(toComment)),
  add: async (fields) =>
    readOutcome(await addEventComment({ event_id, ...fields }), (data) => toComment(data.comment_data)),
  remove: (event_comment_id) => deleteEventComment({ event_id, event_comment_id }),
})
