import type { Comment } from '../types'

/** What the user has done in a thread. It is laid over each list that arrives, so that a late one undoes nothing. */
export interface Edits {
  /** In the order in which they were written. `parentId` is empty for all but replies. */
  added: { comment: Comment; parentId: string }[]
  removed: string[]
}

export function withEdits(loaded: readonly Comment[], { added, removed }: Edits): Comment[] {
  const isKept = ({ id }: Comment) => !removed.includes(id)
  const missingFrom = (listed: readonly Comment[], parentId: string) =>
    added
      .filter((edit) => edit.parentId === parentId && !listed.some(({ id }) => id === edit.comment.id))
      .map(({ comment }) => comment)

  return [...missingFrom(loaded, '').reverse(), ...loaded].filter(isKept).map((comment) => ({
    ...comment,
    replies: [...comment.replies, ...missingFrom(comment.replies, comment.id)].filter(isKept),
  }))
}
