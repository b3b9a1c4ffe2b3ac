/** The comments of every kind of item. A kind's own endpoints call these, and give the fields their names. */
import type { ContentKind } from '@/features/content/kinds'
import type { Comment, SentComment } from '@/features/content/types'
import type { PublicUser } from '@/features/people/types'
import { beginningOf } from '@/toolkit/rules/shortForms'
import { refuse } from '../../api/answers'
import { anotherAccount, noLongerExists } from '../../api/endpoints'
import type { ConsoleAction } from '../../console/consoleAction'
import type { Resources } from '../../resources'
import { timestamp, type Database } from '../../storage/database'
import { notify } from '../notifications/notifications'
import type { Made } from '../payments/paying'
import { publicColumns, toPublicUser } from '../people/publicUser'
import { canSee } from './canSee'
import { findItem, storedKind } from './kinds'

export interface StoredComment extends Omit<Comment, 'author' | 'state' | 'replies'>, Pick<SentComment, 'status'> {
  author: PublicUser
  replies: StoredComment[]
}

type Row = PublicUser & Omit<StoredComment, 'author' | 'replies'> & { parent_id: string | null }

const selectRows = `
  SELECT comment_id AS id, parent_id, text, status, comment.created_at, ${publicColumns}
  FROM comment JOIN user USING (user_id)`

const toComment = (row: Row): StoredComment => ({
  id: row.id,
  author: toPublicUser(row),
  text: row.text,
  status: row.status,
  created_at: row.created_at,
  replies: [],
})

/** The fields that the comments of every kind are sent with. */
export const sentComment = ({ author, text, status }: StoredComment): SentComment => ({
  user_id: author.user_id,
  first_name: author.first_name,
  profile_img: author.profile,
  profile: author.profile,
  is_subscription: author.is_subscription,
  comment: text,
  status,
})

/** What an attempt to comment has made, unless it was deleted since. */
export const addedComment = (db: Database, id: string): Made | undefined =>
  db.get('SELECT 1 FROM comment WHERE comment_id = ?', id) ? { words: 'Your comment has been added.' } : undefined

/** The published comments and the viewer's own pending ones: the newest first, and their replies the oldest first. */
export function listComments(db: Database, kind: ContentKind, itemId: string, viewerId?: string): StoredComment[] {
  if (!canSee(db, kind, itemId, viewerId)) throw noLongerExists()
  const rows = db.all<Row>(
    `${selectRows} WHERE kind = ? AND item_id = ? AND (status = '1' OR user_id = ?)
     ORDER BY comment.created_at, comment.rowid`,
    kind,
    itemId,
    viewerId,
  )
  const comments = new Map<string, StoredComment>()
  for (const row of rows) {
    if (row.parent_id === null) comments.set(row.id, toComment(row))
    else comments.get(row.parent_id)?.replies.push(toComment(row))
  }
  return [...comments.values()].reverse()
}

/** How many comments and replies of an item everybody sees. */
export const countComments = (db: Database, kind: ContentKind, itemId: string) =>
  db.get<{ count: number }>(
    `SELECT count(*) AS count FROM comment LEFT JOIN comment AS parent ON parent.comment_id = comment.parent_id
     WHERE comment.kind = ? AND comment.item_id = ? AND comment.status = '1' AND coalesce(parent.status, '1') = '1'`,
    kind,
    itemId,
  )!.count

/** The comment that a reply goes to. Threads have two levels, so an answer to a reply joins that reply. */
function parentFor(thread: StoredComment[], replay_id: string) {
  const parent = thread.find((comment) => [comment, ...comment.replies].some(({ id }) => id === replay_id))
  if (!parent) throw refuse('That comment no longer exists.')
  return parent.id
}

/** The author's standing decides whether it is published, held for the reviewer, or refused. */
export function addComment(
  db: Database,
  kind: ContentKind,
  itemId: string,
  authorId: string,
  { comment, replay_id }: { comment: string; replay_id?: string },
): StoredComment {
  if (!canSee(db, kind, itemId, authorId)) throw noLongerExists()
  const standing = db.get<{ user_comment: string }>('SELECT user_comment FROM user WHERE user_id = ?', authorId)
  if (standing?.user_comment === '2') throw refuse('You are not allowed to comment.')
  if (comment === '') throw refuse('Please write a comment.')

  const comment_id = db.newId()
  db.insert('comment', {
    comment_id,
    kind,
    item_id: itemId,
    parent_id: replay_id ? parentFor(listComments(db, kind, itemId, authorId), replay_id) : null,
    user_id: authorId,
    text: comment,
    status: standing?.user_comment === '0' ? '1' : '0',
    created_at: timestamp(),
  })
  return toComment(db.get<Row>(`${selectRows} WHERE comment_id = ?`, comment_id)!)
}

/** Only its author deletes a comment, and its replies go with it. One that is gone already counts as deleted. */
export function removeComment(db: Database, commentId: string, userId: string) {
  const comment = db.get<{ user_id: string }>('SELECT user_id FROM comment WHERE comment_id = ?', commentId)
  if (comment && comment.user_id !== userId) throw anotherAccount()
  db.run('DELETE FROM comment WHERE comment_id = ?', commentId)
}

/** Tells those whom it concerns of a comment that has been published, for the kinds that do so. */
export function tellOfComment({ db, outbox }: Pick<Resources, 'db' | 'outbox'>, commentId: string) {
  const comment = db.get<Record<'kind' | 'item_id' | 'user_id' | 'first_name' | 'text' | 'answered', string>>(
    `SELECT comment.kind, comment.item_id, comment.user_id, first_name, comment.text, parent.user_id AS answered
     FROM comment JOIN user USING (user_id) LEFT JOIN comment AS parent ON parent.comment_id = comment.parent_id
     WHERE comment.comment_id = ? AND comment.status = '1'`,
    commentId,
  )
  const item = comment && findItem(db, comment.kind as ContentKind, comment.item_id)
  if (!item || !storedKind(item.kind).tellsOfComments) return
  const { noun, pushType } = storedKind(item.kind)
  const { user_id, first_name, text, answered } = comment
  // An answer to a reply is sent as one to the comment above both.
  const others = db.all<{ user_id: string }>(
    `SELECT other.user_id FROM comment JOIN comment AS other USING (parent_id)
     WHERE comment.comment_id = ? AND other.status = '1'`,
    commentId,
  )
  for (const personId of new Set([item.owner, answered, ...others.map((other) => other.user_id)])) {
    // Who was answered may have left the community since.
    if (!personId || personId === user_id || !canSee(db, item.kind, item.id, personId)) continue
    const words = personId === item.owner ? `commented on your ${noun}` : 'answered in your conversation'
    const title = `${first_name} ${personId === answered ? 'answered your comment' : words}`
    notify(db, outbox, personId, { title, body: text, data: { type: pushType, id: item.id } })
  }
}

export const publishComment: ConsoleAction = {
  person: 'Reviewer',
  label: 'Publish a comment',
  choices: ({ db }) =>
    db
      .all<Row>(`${selectRows} WHERE status = '0' ORDER BY comment.created_at`)
      .map(({ id, first_name, text }) => ({ id, label: `${first_name}: ${beginningOf(text, 80)}` })),
  run(resources, commentId) {
    resources.db.run("UPDATE comment SET status = '1' WHERE comment_id = ?", commentId)
    tellOfComment(resources, commentId)
  },
}
