import type { ContentKind } from '@/features/content/kinds'
import { refuse } from '../../api/answers'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { reviewStates, storedKind, storedKinds, type StoredKind } from './kinds'

const sharesOf = ({ table, id }: StoredKind) =>
  `SELECT 1 FROM community_share AS share WHERE share.kind = ? AND share.item_id = ${table}.${id}`

/** The item is in a community of which the viewer is a member. */
export const isSharedWith = (kind: ContentKind, viewerId: string): Condition => [
  // The plus keeps SQLite from trying each joined community for each item: an item has few shares.
  `EXISTS (${sharesOf(storedKind(kind))} AND +share.community_id IN (
     SELECT community_id FROM membership WHERE membership.user_id = ? AND membership.state = 'member'))`,
  kind,
  viewerId,
]

/** The item is for everyone, or in a community of which the viewer is a member, or something that they take part in. */
function isMeantFor(kind: ContentKind, viewerId?: string): Condition {
  const stored = storedKind(kind)
  const { takingPart } = stored
  const isForEveryone: Condition = [`NOT EXISTS (${sharesOf(stored)} AND share.members_only)`, kind]
  if (!viewerId) return isForEveryone
  return anyOf(
    isForEveryone,
    isSharedWith(kind, viewerId),
    ...(takingPart ? [[`? IN (${takingPart})`, viewerId] as Condition] : []),
  )
}

/** It is approved and due. A list that hides what still waits from its owner too adds this to `visibleTo`. */
export function isPublished(kind: ContentKind): Condition {
  const { table, review, hasSchedule } = storedKind(kind)
  const conditions: Condition[] = []
  if (review) conditions.push([`${table}.${review} NOT IN (?, ?)`, reviewStates.pending, reviewStates.rejected])
  if (hasSchedule) conditions.push([`${table}.due_at <= ?`, new Date()])
  return allOf(...conditions)
}

/**
 * Who sees a posted thing: it is approved, due, and meant for the viewer. Its owner sees it until it is deleted. The
 * condition names the kind's table, so the query gives that no other name.
 */
export function visibleTo(kind: ContentKind, viewerId?: string): Condition {
  const { table, owner, deleted } = storedKind(kind)
  const isPublic = allOf(isPublished(kind), isMeantFor(kind, viewerId))
  const isSeen = viewerId ? anyOf([`${table}.${owner} = ?`, viewerId], isPublic) : isPublic
  return deleted ? allOf([`${table}.${deleted} IS NULL`], isSeen) : isSeen
}

/** `visibleTo` for one record. What is hidden is answered like what is missing. */
export function canSee(db: Database, kind: ContentKind, id: string, viewerId?: string): boolean {
  const stored = storedKinds[kind]
  if (!stored) return false
  const [sql, ...values] = visibleTo(kind, viewerId)
  return !!db.get(`SELECT 1 FROM ${stored.table} WHERE ${stored.id} = ? AND ${sql}`, id, ...values)
}

/** What is gone and what is hidden are refused in the same words, which have to be true of both. */
export const refuseHidden = (noun: string) => refuse(`This ${noun} is no longer available, or only for members.`)

/** The row of an item that the viewer may see. Refuses the request for any other. */
export function visibleRow<Row extends object>(
  db: Database,
  kind: ContentKind,
  itemId: string,
  viewerId?: string,
): Row {
  const { table, id, noun } = storedKind(kind)
  const [isSeen, ...values] = visibleTo(kind, viewerId)
  const row = db.get<Row>(`SELECT * FROM ${table} WHERE ${id} = ? AND ${isSeen}`, itemId, ...values)
  if (!row) throw refuseHidden(noun)
  return row
}
