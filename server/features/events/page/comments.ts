/*
 * Offers the shared comment store for events: listing, adding and removing. The store knows an
 * item by kind and id, so these endpoints pass 'event' with the event's id and turn what comes
 * back into the field names that the app expects.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import type { EventComment } from '@/features/events/page/types'
import { signedIn } from '../../../api/endpoints'
import { id, text, unread } from '../../../api/fields'
import {
  addComment,
  addedComment,
  listComments,
  removeComment,
  sentComment,
  type StoredComment,
} from '../../content/comments'
import { creating } from '../../payments/paying'

/**
 * Calls itself for the replies, so they carry the event's id at every depth. A comment without
 * replies gets an empty list.
 */
const toEventComment = (event_id: string, comment: StoredComment): EventComment => ({
  ...sentComment(comment),
  event_comment_id: comment.id,
  event_id,
  event_comments_create_at: comment.created_at,
  reply: comment.replies.map((reply) => toEventComment(event_id, reply)),
})

/**
 * Removal goes by the comment's id and the caller's id; the event's id may be sent, but is not
 * used.
 */
export const commentEndpoints = [
  signedIn(EVENT_APIS.GET_EVENT_COOMENT, { event_id: id }, ({ db, fields: { event_id }, user }) =>
    listComments(db, 'event', event_id, user.user_id).map((comment) => toEventComment(event_id, comment)),
  ),

  creating(
    EVENT_APIS.ADD_EVENT_COOMENT,
    { event_id: id, comment: text(5000), replay_id: id.optional, ...unread('status') },
    ({ db, fields: { event_id, ...written }, user }) => ({
      comment_data: toEventComment(event_id, addComment(db, 'event', event_id, user.user_id, written)),
    }),
    ({ db }, { data }) => addedComment(db, data.comment_data.event_comment_id),
  ),

  signedIn(EVENT_APIS.DEL_EVENT_COOMENT, { event_comment_id: id, ...unread('event_id') }, ({ db, fields, user }) =>
    removeComment(db, fields.event_comment_id, user.user_id),
  ),
]
