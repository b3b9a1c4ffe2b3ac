import { readOutcome } from '@/core/api/answer'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommentSource } from '@/features/content/CommentSource'
import { readComment } from '@/features/content/readComment'
import type { PostCommentRecord } from '../types'

/** The thread shows a refusal itself. */
const getComments = post(feedcategoriesApi.FEED_COMMENT_LIST, { quiet: true })
const addComment = post(feedcategoriesApi.FEED_COMMENT_ADD, { once: true })
const deleteComment = post(feedcategoriesApi.FEED_COMMENT_DEL)

const toComment = (sent: PostCommentRecord) =>
  readComment(sent, (own) => ({ id: own.story_comment_id, created_at: own.story_comments_create_at }))

/** The comments of one post. They load again when the page comes back, and when `version` changes. */
export const postComments = (story_id: string, version: number): CommentSource => ({
  key: `post ${story_id}`,
  reloading: { reloadsOnReturn: true, version },
  list: async () => readOutcome(await getComments({ story_id }), (comments) => Object.values(comments).map(toComment)),
  add: async (fields) => readOutcome(await addComment({ story_id, ...fields }), (data) => toComment(data.comment_data)),
  remove: (story_comment_id) => deleteComment({ story_id, story_comment_id }),
})
