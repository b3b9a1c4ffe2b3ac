import type { Comment } from '../types'

/** What the user has done in a thread. It is laid over each list that arrives, so that a late one undoes nothing. */
export interface Edits {
  /**
   * In the order in which they were written. `parentId` is empty for all but replies. A list that was asked for later than `at`
   * has them, unless they have been deleted since.
   */
  added: { comment: Comment; parentId: string; at: number }[]
  removed: string[]
}

export interface LoadedComments {
  comments: readonly Comment[]
  askedAt: number
}

export function withEdits(loaded: LoadedComments | null, { added, removed }: Edits): Comment[] {
  const { comments, askedAt } = loaded ?? { comments: [], askedAt: 0 }
  const isKept = ({ id }: Comment) => !removed.includes(id)
  const missingFrom = (listed: readonly Comment[], parentId: string) =>
    added
      .filter((edit) => edit.parentId === parentId && edit.at > askedAt)
      .map(({ comment }) => comment)
      .filter((comment) => !listed.some(({ id }) => id === comment.id))

  return [...missingFrom(comments, '').reverse(), ...comments].filter(isKept).map((comment) => ({
    ...comment,
    replies: [...comment.replies, ...missingFrom(comment.replies, comment.id)].filter(isKept),
  }))
}
