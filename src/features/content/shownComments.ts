import type { Comment } from './types'

/** The published comments and replies, and the viewer's own pending ones. A hidden comment takes its replies with it. */
export const shownComments = (comments: readonly Comment[], viewerId?: string): Comment[] =>
  comments
    .filter(({ state, author }) => state === 'published' || (state === 'pending' && author.user_id === viewerId))
    .map((comment) => ({ ...comment, replies: shownComments(comment.replies, viewerId) }))

/** How many comments and replies everybody sees. */
export const publishedCount = (comments: readonly Comment[]) =>
  shownComments(comments).reduce((count, { replies }) => count + 1 + replies.length, 0)
