import type { Outcome } from '@/core/api/answer'
import type { CommentSource } from '@/features/content/CommentSource'
import type { Comment } from '@/features/content/types'
import { addEventComment, deleteEventComment, getEventComment } from './requests'
import type { EventComment } from './types'

const toComment = (sent: EventComment): Comment => ({
  id: sent.event_comment_id,
  author: {
    user_id: String(sent.user_id),
    first_name: sent.first_name,
    profile: sent.profile_img || sent.profile,
    is_subscription: sent.is_subscription,
  },
  text: sent.comment,
  status: sent.status,
  created_at: sent.event_comments_create_at,
  replies: (sent.reply ?? []).map(toComment),
})

const reading = <Sent, Read>(outcome: Outcome<Sent>, read: (data: Sent) => Read): Outcome<Read> => ({
  ...outcome,
  data: outcome.ok && outcome.data ? read(outcome.data) : null,
})

/** The comments of an event, for its page and for their own screen. Other people write them all the time. */
export const commentsOf = (event_id: string): CommentSource => ({
  key: `event ${event_id}`,
  reloading: { reloadsOnReturn: true },
  list: async () => reading(await getEventComment({ event_id }), (comments) => comments.map(toComment)),
  add: async (fields) =>
    reading(await addEventComment({ event_id, ...fields }), (data) => toComment(data.comment_data)),
  remove: (event_comment_id) => deleteEventComment({ event_id, event_comment_id }),
})
