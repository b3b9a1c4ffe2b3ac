import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommentSource } from '@/features/content/CommentSource'
import type { Comment } from '@/features/content/types'
import type { PostCommentRecord } from '../types'

/** The thread shows a refusal itself. */
const getComments = post(feedcategoriesApi.FEED_COMMENT_LIST, { quiet: true })
const addComment = post(feedcategoriesApi.FEED_COMMENT_ADD)
const deleteComment = post(feedcategoriesApi.FEED_COMMENT_DEL)

const readComment = (record: PostCommentRecord): Comment => ({
  id: record.story_comment_id,
  author: {
    user_id: record.user_id,
    first_name: record.first_name || record.last_name || '',
    profile: record.profile_img || record.profile,
    is_subscription: record.is_subscription,
  },
  text: record.comment,
  status: record.status,
  created_at: record.story_comments_create_at,
  replies: (record.reply ?? []).map(readComment),
})

/** The comments of one post. They load again when the page comes back, and when `version` changes. */
export const postComments = (story_id: string, version: number): CommentSource => ({
  key: `post ${story_id}`,
  reloading: { reloadsOnReturn: true, version },
  async list() {
    const outcome = await getComments({ story_id })
    return { ...outcome, data: outcome.data && Object.values(outcome.data).map(readComment) }
  },
  async add(fields) {
    const outcome = await addComment({ story_id, ...fields })
    const added = outcome.data?.comment_data
    return { ...outcome, data: added ? readComment(added) : null }
  },
  remove: (story_comment_id) => deleteComment({ story_id, story_comment_id }),
})
