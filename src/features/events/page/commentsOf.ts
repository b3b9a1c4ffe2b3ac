import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommentSource } from '@/features/content/CommentSource'
import { readComment } from '@/features/content/readComment'
import type { EventComment } from './types'

const toComment = (sent: EventComment) =>
  readComment(sent, (own) => ({ id: own.event_comment_id, created_at: own.event_comments_create_at }))

const getComments = post(EVENT_APIS.GET_EVENT_COOMENT, { read: (comments) => comments.map(toComment) })
const addComment = post(EVENT_APIS.ADD_EVENT_COOMENT, {
  once: true,
  repeats: true,
  read: ({ comment_data }) => toComment(comment_data),
})
const deleteComment = post(EVENT_APIS.DEL_EVENT_COOMENT, { repeats: true })

/** The comments of an event, for its page and for their own screen. Other people write them all the time. */
export const commentsOf = (event_id: string): CommentSource => ({
  key: `event ${event_id}`,
  reloading: { reloadsOnReturn: true },
  list: () => getComments({ event_id }),
  add: (fields, form) => addComment({ event_id, ...fields }, { from: { form } }),
  remove: (event_comment_id) => deleteComment({ event_id, event_comment_id }),
})
