import type { ContentKind } from '@/features/content/kinds'
import type { PushKind } from '@/features/notifications/types'
import type { Database } from '../../storage/database'

/** All kinds begin with these three; a kind's further states ("sold", "cancelled") count as approved. */
export const reviewStates = { pending: '0', approved: '1', rejected: '2' } as const

/** Where the records of a kind are kept: their table, and the names of its columns. */
export interface StoredKind {
  /** What people call one: "Your listing has been approved." */
  noun: string
  /** The kind of push that opens one. */
  pushType: PushKind
  table: string
  id: string
  owner: string
  title: string
  /** Holds one of the `reviewStates`. Left out where nothing is reviewed. */
  review?: string
  /** Not NULL once the record is deleted. Left out where its row goes. */
  deleted?: string
  /** The table has the columns of `schedule.ts`, and `created_at`. */
  hasSchedule?: boolean
  /**
   * JSON lists of the names of pictures and videos and of the videos' stills, and how many of the first it may hold. `missing`
   * is told where an edit would leave none.
   */
  media?: { files: string; stills: string; most: number; missing?: string }
  /** The table of who has saved which. It has an `entry` that counts up, a `user_id`, and the record's id under its own name. */
  savedIn?: string
  /** A query for the people who take part in one. They see it whoever it is for, also when they have left its communities. */
  takingPart?: string
  /** A record whose media are exchanged waits for the reviewer again. */
  reviewsMedia?: boolean
  /** A published comment is pushed to the owner, and a reply to all who have written in its thread. */
  tellsOfComments?: boolean
}

/** A kind that stands here gets media, comments, shares, boosts, bookmarks, `canSee` and the reviewer's buttons. */
export const storedKinds: { [Kind in ContentKind]?: StoredKind } = {
  post: {
    noun: 'post',
    pushType: 'FEED_DETAILS',
    table: 'post',
    id: 'post_id',
    owner: 'user_id',
    title: 'name',
    review: 'post_status',
    hasSchedule: true,
    savedIn: 'saved_post',
    media: { files: 'media', stills: 'video_thumbs', most: 5 },
    tellsOfComments: true,
  },
  product: {
    noun: 'listing',
    pushType: 'PRODUCT_DETAILS',
    table: 'product',
    id: 'product_id',
    owner: 'user_id',
    title: 'name',
    review: 'product_status',
    deleted: 'deleted_at',
    hasSchedule: true,
    savedIn: 'wishlist',
    media: { files: 'media', stills: 'video_thumbs', most: 8, missing: 'Minimum of 1 images are mandatory.' },
    reviewsMedia: true,
  },
  event: {
    noun: 'event',
    pushType: 'EVENT_DETAILS',
    table: 'event',
    id: 'event_id',
    owner: 'user_id',
    title: 'event_name',
    review: 'state',
    savedIn: 'event_wishlist',
    takingPart: `
      SELECT user_id FROM event_host WHERE event_id = event.event_id
      UNION ALL SELECT user_id FROM event_performer WHERE event_id = event.event_id
      UNION ALL SELECT user_id FROM event_guest
      WHERE event_id = event.event_id AND is_going = '1' AND guest_approval_status <> '2'`,
    media: { files: 'media', stills: 'video_thumbs', most: 5, missing: 'Please select minimum 1 image' },
  },
  deal: {
    noun: 'deal',
    pushType: 'DEALS_DETAILS',
    table: 'deal',
    id: 'deals_id',
    owner: 'user_id',
    title: 'deals_name',
    review: 'deals_status',
    savedIn: 'saved_deal',
    media: { files: 'media', stills: 'video_thumbs', most: 5, missing: 'Please select minimum 1 image' },
  },
  job: {
    noun: 'job',
    pushType: 'JOB_DETAILS',
    table: 'job',
    id: 'job_id',
    owner: 'user_id',
    title: 'title',
    review: 'admin_status',
    hasSchedule: true,
    savedIn: 'job_bookmark',
  },
  profile: {
    noun: 'profile',
    pushType: 'SELLER_FOLLOW',
    table: 'user',
    id: 'user_id',
    owner: 'user_id',
    title: 'first_name',
    deleted: 'deleted_at',
  },
}

export function storedKind(kind: ContentKind): StoredKind {
  const stored = storedKinds[kind]
  if (!stored) throw new Error(`The kind "${kind}" has no entry in storedKinds.`)
  return stored
}

export interface Item {
  kind: ContentKind
  id: string
  /** A user_id. */
  owner: string
  title: string
  review: keyof typeof reviewStates
}

/** All that it takes to name an item. */
export type ItemName = Pick<Item, 'kind' | 'id'>

/** An item, whoever may see it. Undefined if there is none, or if it is deleted. */
export function findItem(db: Database, kind: ContentKind | undefined, id: string): Item | undefined {
  const stored = kind && storedKinds[kind]
  if (!stored) return undefined
  const row = db.get<{ owner: string; title: string; state: string | null }>(
    `SELECT ${stored.owner} AS owner, ${stored.title} AS title, ${stored.review ?? 'NULL'} AS state
     FROM ${stored.table} WHERE ${stored.id} = ? AND ${stored.deleted ?? 'NULL'} IS NULL`,
    id,
  )
  if (!row) return undefined
  const { owner, title, state } = row
  const review = state === reviewStates.pending ? 'pending' : state === reviewStates.rejected ? 'rejected' : 'approved'
  return { kind, id, owner, title, review }
}

/** What the reviewer has rejected waits for them again. Every edit calls it. */
export function reviewAgain(db: Database, kind: ContentKind, itemId: string) {
  const { table, id, review } = storedKind(kind)
  db.update(table, { [id]: itemId, [review!]: reviewStates.rejected }, { [review!]: reviewStates.pending })
}
