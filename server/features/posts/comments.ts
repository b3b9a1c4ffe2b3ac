import { feedcategoriesApi } from '@/core/api/endpoints'
import type { PostCommentRecord } from '@/features/posts/types'
import { signedIn } from '../../api/endpoints'
import { id, text, unread } from '../../api/fields'
import {
  addComment,
  addedComment,
  listComments,
  removeComment,
  sentComment,
  tellOfComment,
  type StoredComment,
} from '../content/comments'
import { creating } from '../payments/paying'
import { requireVisible } from './visiblePost'

const toPostComment = (story_id: string, comment: StoredComment): PostCommentRecord => ({
  ...sentComment(comment),
  story_comment_id: comment.id,
  story_id,
  last_name: '',
  story_comments_create_at: comment.created_at,
  reply: comment.replies.map((reply) => toPostComment(story_id, reply)),
})

export const commentEndpoints = [
  signedIn(feedcategoriesApi.FEED_COMMENT_LIST, { story_id: id }, ({ db, fields: { story_id }, user }) => {
    requireVisible(db, { kind: 'post', id: story_id }, user.user_id)
    return listComments(db, 'post', story_id, user.user_id).map((comment) => toPostComment(story_id, comment))
  }),

  creating(
    feedcategoriesApi.FEED_COMMENT_ADD,
    { story_id: id, comment: text(5000), replay_id: id.optional, ...unread('status') },
    (context) => {
      const { db, fields, user } = context
      const { story_id, ...written } = fields
      requireVisible(db, { kind: 'post', id: story_id }, user.user_id)
      const comment = addComment(db, 'post', story_id, user.user_id, written)
      tellOfComment(context, comment.id)
      return { comment_data: toPostComment(story_id, comment) }
    },
    ({ db }, { data }) => addedComment(db, data.comment_data.story_comment_id),
  ),

  signedIn(
    feedcategoriesApi.FEED_COMMENT_DEL,
    { story_comment_id: id, ...unread('story_id') },
    ({ db, fields, user }) => removeComment(db, fields.story_comment_id, user.user_id),
  ),
]
