/*
 * Answers who is coming, not coming, interested or has looked at an event, and what guests wrote.
 * Every request first finds the event through visibleEvent. From there it takes one of two ways:
 * openGuests for lists that others may read unless the host closes them, or ownEvent for what is
 * the owner's alone. Views follow their own rule: everyone gets the entries, but the host alone
 * learns who they are.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import type { EventGuestRow, QuestionnaireRow } from '@/features/events/guests/types'
import { isHostOf, seesGuestList } from '@/features/events/rules/guestList'
import { readEventSettings } from '@/features/events/rules/eventSettings'
import type { PublicUser } from '@/features/people/types'
import { requireOwner, signedIn, type SignedInContext } from '../../../api/endpoints'
import { choice, id } from '../../../api/fields'
import type { Database } from '../../../storage/database'
import { publicColumns, toPublicUser } from '../../people/publicUser'
import { visibleEvent } from './visibleEvent'

const ofEvent = { event_id: id }

/**
 * Leaves the other fields open, so that the endpoint with an extra `type` can use the same helpers
 * as those that send just the event's id.
 */
type Asking = Omit<SignedInContext<typeof ofEvent>, 'fields'> & { fields: { event_id: string } }

/**
 * The guest columns are optional, because interested people and viewers come from tables that are
 * read without them.
 */
type Row = PublicUser &
  Partial<Pick<EventGuestRow, 'guest_approval_status' | 'user_questionnaire'>> & { id: string } & {
    guest_user?: number
  }

/**
 * Fills in what a query didn't select: an interested person gets '0' guests, an empty status and
 * an empty questionnaire. The number of guests becomes text here.
 */
const toRow = (row: Row): EventGuestRow => {
  const { user_id, first_name, profile, is_subscription } = toPublicUser(row)
  return {
    id: row.id,
    user_id,
    first_name,
    profile,
    is_subscription,
    guest_user: String(row.guest_user ?? 0),
    guest_approval_status: row.guest_approval_status ?? '',
    user_questionnaire: row.user_questionnaire ?? '',
  }
}

/**
 * Ends inside its WHERE clause, so that guestsOf can add a further condition with AND. That
 * condition becomes part of the SQL itself, and callers pass fixed text for it.
 */
const selectGuests = `
  SELECT id, guest_user, guest_approval_status, user_questionnaire, ${publicColumns}
  FROM event_guest JOIN user USING (user_id) WHERE event_id = ?`

/** In the order in which they have answered. */
const guestsOf = (db: Database, event_id: string, which: string) =>
  db.all<Row>(`${selectGuests} AND ${which} ORDER BY event_guest.created_at, event_guest.rowid`, event_id).map(toRow)

/** A list that its host can close to others: to them it is then empty. What was answered is the host's alone. */
function openGuests(context: Asking, list: (event_id: string) => EventGuestRow[]) {
  const event = visibleEvent(context, context.fields.event_id)
  const viewer = context.user.user_id
  // Checked before the list is read, so a closed list costs no query.
  if (!seesGuestList({ ...event, ...readEventSettings(event) }, viewer)) return []
  const rows = list(event.event_id)
  // Answers are emptied and not left out, so the rows keep the same shape for everyone.
  return isHostOf(event, viewer) ? rows : rows.map((row) => ({ ...row, user_questionnaire: '' }))
}

/** An event of the caller's own. */
function ownEvent(context: Asking) {
  const event = visibleEvent(context, context.fields.event_id)
  // The owner is the account in event.user_id; the event_host table plays no part in this check.
  requireOwner(context.user, event.user_id)
  return event
}

export const guestListEndpoints = [
  signedIn(EVENT_APIS.EVENT_GOING_USERS_LIST, { ...ofEvent, type: choice('1').optional }, (context) => {
    const { db, fields } = context
    // Without a type this is the open list, which includes guests who still wait or were turned
    // away, with their status. With '1' it is the owner's list of those waiting.
    if (!fields.type) return openGuests(context, (event_id) => guestsOf(db, event_id, "is_going = '1'"))
    return guestsOf(db, ownEvent(context).event_id, "is_going = '1' AND guest_approval_status = '0'")
  }),

  signedIn(EVENT_APIS.EVENT_NOT_GOING_USERS_LIST, ofEvent, (context) =>
    openGuests(context, (event_id) => guestsOf(context.db, event_id, "is_going = '0'")),
  ),

  signedIn(EVENT_APIS.EVENT_INTERESTED_USERS_LIST, ofEvent, (context) =>
    openGuests(context, (event_id) =>
      context.db
        .all<Row>(
          `SELECT user_id AS id, ${publicColumns} FROM event_interest JOIN user USING (user_id)
           WHERE event_id = ? ORDER BY first_name`,
          event_id,
        )
        .map(toRow),
    ),
  ),

  signedIn(EVENT_APIS.EVENT_VIEWED_USERS_LIST, ofEvent, (context) => {
    const event = visibleEvent(context, context.fields.event_id)
    const rows = context.db.all<Row>(
      `SELECT id, ${publicColumns} FROM event_view JOIN user USING (user_id) WHERE event_id = ? ORDER BY event_view.rowid`,
      event.event_id,
    )
    // Others get one bare id for each view, which is enough to count them.
    return isHostOf(event, context.user.user_id) ? rows.map(toRow) : rows.map((row) => ({ id: row.id }))
  }),

  signedIn(EVENT_APIS.QUESTION_LIST, ofEvent, (context): QuestionnaireRow[] =>
    guestsOf(context.db, ownEvent(context).event_id, "is_going = '1' AND user_questionnaire <> ''").map(
      ({ id, first_name, profile, is_subscription, user_questionnaire }) => ({
        id,
        first_name,
        profile,
        is_subscription,
        user_questionnaire,
      }),
    ),
  ),
]
