/*
 * Turns a stored event into what the app reads: the short row of the lists and the full record of
 * the event's page. `eventRecord` starts from `eventRow` and adds people, settings, costs and
 * other dates, overriding some fields on the way. Both depend on the viewer, who may be nobody:
 * the owner sees more than others, and the exact place can be kept from those who aren't approved
 * yet. Nothing is written here.
 */
import { guestDecision } from '@/features/events/rules/eventCodes'
import { readEventSettings } from '@/features/events/rules/eventSettings'
import type { EventDateRecord, EventHost, EventRecord, EventRow, PerformerRecord } from '@/features/events/types'
import type { PublicUser } from '@/features/people/types'
import { pick } from '@/toolkit/rules/pick'
import { flagOf } from '@/toolkit/rules/presence'
import { pickShape } from '../../api/field'
import { shareLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { mediaFields } from '../content/media'
import { publicColumns, publicUser, toPublicUser } from '../people/publicUser'
import { listedEvents } from '../sharing/listedItems'
import { findEventCategory } from './categories'
import { eventStates, isGoing, statusOf, type StoredEvent, type Venue } from './events'
import { costShape, listedShape, settingShape } from './save/eventShape'

/**
 * The query in `marksOf` starts from a single made-up row, so it gives an answer even for somebody
 * who isn't a guest. The last two fields are then null, while the first two are 0 or 1.
 */
interface Marks {
  is_wishlist: number
  is_interested: number
  is_going: string | null
  guest_approval_status: string | null
}

const noMarks: Marks = { is_wishlist: 0, is_interested: 0, is_going: null, guest_approval_status: null }

/** What an event is to somebody. */
const marksOf = (db: Database, event_id: string, viewerId?: string) =>
  (viewerId &&
    db.get<Marks>(
      `SELECT EXISTS (SELECT 1 FROM event_wishlist WHERE user_id = ?1 AND event_id = ?2) AS is_wishlist,
         EXISTS (SELECT 1 FROM event_interest WHERE user_id = ?1 AND event_id = ?2) AS is_interested,
         is_going, guest_approval_status
       FROM (SELECT 1) LEFT JOIN event_guest ON user_id = ?1 AND event_id = ?2`,
      viewerId,
      event_id,
    )) ||
  noMarks

/** An event as lists have it. */
export function eventRow(db: Database, event: StoredEvent, viewerId?: string): EventRow {
  // Each row takes several queries of its own, for the owner, the marks and the co-hosts, so the
  // cost of a list grows with its length.
  const { event_id, user_id } = event
  const { path_images, video_thumb } = mediaFields(event.media, event.video_thumbs)
  const owner = publicUser(db, user_id)
  const marks = marksOf(db, event_id, viewerId)
  const hosts = db.all<{ user_id: string }>(
    'SELECT user_id FROM event_host WHERE event_id = ? ORDER BY entry',
    event_id,
  )
  const sharable_link = shareLink('event', event_id)
  // A viewer without a guest row gets "0" for `is_going`, the same as a guest who declined;
  // `guest_approval_status` is empty only without such a row. An owner whose account isn't found
  // leaves the seller's fields empty.
  return {
    event_id,
    user_id,
    ...pickShape(listedShape, event),
    event_status: statusOf(event),
    image: path_images,
    path_images,
    video_thumb,
    sellerDetails: { seller_name: owner?.first_name ?? '', profile: owner?.profile ?? '' },
    co_organiger_email: hosts.map((host) => host.user_id).join(','),
    qrcode: sharable_link,
    sharable_link,
    is_wishlist: flagOf(marks.is_wishlist),
    is_interested: flagOf(marks.is_interested),
    is_going: marks.is_going ?? '0',
    guest_approval_status: marks.guest_approval_status ?? '',
  }
}

/**
 * The same id stands under both `id` and `user_id`; `eventRecord` compares `id` to recognise a
 * co-host.
 */
const toHost = (user: PublicUser): EventHost => ({ id: user.user_id, ...user })

function coHostsOf(db: Database, event_id: string, isOwner: boolean): EventHost[] {
  const rows = db.all<PublicUser & { email: string }>(
    `SELECT ${publicColumns}, user.email FROM event_host JOIN user USING (user_id) WHERE event_id = ? ORDER BY entry`,
    event_id,
  )
  // For all but the owner the key `email` is left out entirely, since spreading false adds
  // nothing.
  return rows.map((row) => ({ ...toHost(toPublicUser(row)), ...(isOwner && { email: row.email }) }))
}

interface StoredPerformer {
  participate_id: string
  /**
   * Null for a performer without an account, who is then known by `name` alone.
   */
  user_id: string | null
  name: string
  has_accepted: number
  accept_note: string
}

/** Those who perform. The owner also sees who has only been invited. */
export function performersOf(db: Database, event_id: string, isOwner: boolean): PerformerRecord[] {
  // For the owner the bound value is true and lets every row through; for others only
  // `has_accepted` counts. `rowid` keeps performers that were added at the same moment in the
  // order of their adding.
  const rows = db.all<StoredPerformer>(
    'SELECT * FROM event_performer WHERE event_id = ? AND (has_accepted OR ?) ORDER BY created_at, rowid',
    event_id,
    isOwner,
  )
  return rows.map((row) => {
    // With an account, the current name and picture win over the name stored in the row. Without
    // one, the lookup by an empty id is expected to find nobody, and `row.name` is used.
    const user = publicUser(db, row.user_id ?? '')
    return {
      id: row.participate_id,
      user_id: user?.user_id ?? '',
      participate_name: user?.first_name ?? row.name,
      profile: user?.profile ?? '',
      verified: user?.verified,
      is_subscription: user?.is_subscription ?? '0',
      accept_note: row.accept_note,
      ...(isOwner && { is_accepted: flagOf(row.has_accepted) }),
    }
  })
}

/** All who are coming, each with a place: those who wait or are approved, and whomever they bring. */
export const countGoing = (db: Database, event_id: string) =>
  db.get<{ people: number }>(
    `SELECT coalesce(sum(1 + guest_user), 0) AS people FROM event_guest
     WHERE event_id = ? AND ${isGoing}`,
    event_id,
  )!.people

/** The coming dates of the same host's events of the same name. */
function otherDates(db: Database, { event_id, user_id, event_name }: StoredEvent, viewerId?: string) {
  // `isListed` is SQL text, not a boolean. Its placeholders come last in the query, so `values`
  // must be bound last.
  const [isListed, ...values] = listedEvents(viewerId)
  // Nothing but the host and the exact name ties the dates of a series together, so a date that
  // gets another name drops out of the others' lists. A date already under way still counts, since
  // its end is compared.
  return db.all<EventDateRecord>(
    `SELECT event_id, start_date, start_time, timezone FROM event
     WHERE user_id = ? AND event_name = ? AND event_id <> ? AND ends_at > ? AND state = ? AND ${isListed}
     ORDER BY starts_at, event_id LIMIT 50`,
    user_id,
    event_name,
    event_id,
    new Date(),
    eventStates.approved,
    ...values,
  )
}

/** Where an event takes place. Those who aren't told that hear of its town, as the lists go by it. */
function placeOf({ link, venue }: StoredEvent, isTold: boolean) {
  // Somebody who is told gets link and venue unchanged. Otherwise the link is emptied and the
  // venue loses its name and address.
  if (isTold) return { link, venue }
  // An empty venue skips the parsing, which would throw on it, and is passed on as it is.
  const town = venue && pick(JSON.parse(venue) as Venue, 'TBD', 'zipcode', 'city', 'state')
  return { link: '', venue: town && JSON.stringify(town) }
}

/** An event as its page has it. Addresses and who was only invited are for its owner. */
export function eventRecord(db: Database, event: StoredEvent, viewerId?: string): EventRecord {
  const { event_id, user_id, media, video_thumbs } = event
  // Without a viewer this is false, as the event has a `user_id`.
  const isOwner = viewerId === user_id
  const co_email = coHostsOf(db, event_id, isOwner)
  const performers = performersOf(db, event_id, isOwner)
  const total_going = String(countGoing(db, event_id))
  const guest = db.get<{ is_going: string; guest_user: number; guest_approval_status: string }>(
    'SELECT is_going, guest_user, guest_approval_status FROM event_guest WHERE event_id = ? AND user_id = ?',
    event_id,
    viewerId,
  )
  // One row stands for both stages: an invitation while `has_accepted` is 0, and a performance
  // after that.
  const own = db.get<Pick<StoredPerformer, 'participate_id' | 'accept_note' | 'has_accepted'>>(
    'SELECT participate_id, accept_note, has_accepted FROM event_performer WHERE event_id = ? AND user_id = ?',
    event_id,
    viewerId,
  )
  // Undefined both for those who were never asked and for those who have accepted, so an
  // invitation is shown only while it is open.
  const invitation = own?.has_accepted ? undefined : own
  // A guest who waits counts in `total_going` but isn't approved here, nor is one who was approved
  // and then declined.
  const isApproved = guest?.is_going === '1' && guest.guest_approval_status === guestDecision.approved
  const isHost = isOwner || co_email.some(({ id }) => id === viewerId)
  // If the host approves guests, the place is told only to hosts, to performers, even those merely
  // invited, and to approved guests. A guest with `is_going` "1" who still waits hears of the town
  // alone.
  const isTold = !readEventSettings(event).approvesGuests || isHost || !!own || isApproved
  // Later spreads win, so `placeOf` must stay after `eventRow` for its link and venue to hold.
  // `participate_count` leaves out open invitations: with two accepted and one invited, the owner
  // gets a list of three and a count of two. Others get a list of two without `is_accepted`, and a
  // missing mark counts as accepted, so their count is two as well.
  return {
    ...eventRow(db, event, viewerId),
    ...mediaFields(media, video_thumbs),
    ...placeOf(event, isTold),
    ...pick(event, 'cancel_reason', 'type', 'event_privacy', 'category_id'),
    ...pick(event, 'max_attendance', 'ticket_availability', 'ticket_link', 'tags'),
    category_name: findEventCategory(event.category_id)?.category_name ?? '',
    event_user_setting: {
      event_user_setting_id: event_id,
      ...pickShape(settingShape, event),
      questionnaire: event.questionnaire,
    },
    event_chip_in: {
      id: event_id,
      chip_in: event.chip_in,
      ...pickShape(costShape, event),
    },
    host: toHost(publicUser(db, user_id)!),
    co_email,
    host_count: String(1 + co_email.length),
    total_going,
    total_going_user: total_going,
    guest_user: String(guest?.guest_user ?? 0),
    participate: {
      participate_id: invitation?.participate_id ?? '',
      accept_note: invitation?.accept_note ?? '',
    },
    is_invitation: flagOf(invitation),
    is_participate: flagOf(own?.has_accepted),
    participate_count: String(performers.filter(({ is_accepted }) => is_accepted !== '0').length),
    participate_list: performers,
    upcomming_event: otherDates(db, event, viewerId),
    ...(isOwner && event.paid_id !== '' && { paidDetails: { id: event.paid_id } }),
  }
}
