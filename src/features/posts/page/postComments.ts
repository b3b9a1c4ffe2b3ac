import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommentSource } from '@/features/content/CommentSource'
import { readComment } from '@/features/content/readComment'
import type { PostCommentRecord } from '../types'

const toComment = (sent: PostCommentRecord) =>
  readComment(sent, (own) => ({ id: own.story_comment_id, created_at: own.story_comments_create_at }))

/** The thread shows a refusal itself. */
const getComments = post(feedcategoriesApi.FEED_COMMENT_LIST, {
  quiet: true,
  read: (comments) => comments.map(toComment),
})
const addComment = post(feedcategoriesApi.FEED_COMMENT_ADD, {
  once: true,
  repeats: true,
  read: ({ comment_data }) => toComment(comment_data),
})
const deleteComment = post(feedcategoriesApi.FEED_COMMENT_DEL, { repeats: true })

/** The comments of one post. They load again when the page comes back, and when `version` changes. */
export const postComments = (story_id: string, version: number): CommentSource => ({
  key: `post ${story_id}`,
  reloading: { reloadsOnReturn: true, version },
  list: () => getComments({ story_id }),
  add: (fields, form) => addComment({ story_id, ...fields }, { from: { form } }),
  remove: (story_comment_id) => deleteComment({ story_id, story_comment_id }),
})
