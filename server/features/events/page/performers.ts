/*
 * Lists an event's performers and lets people become one, either by accepting an invitation or by
 * entering the performer code. Both ways end in an event_performer row with has_accepted set. An
 * invitation is found by its own id together with the event and the caller, so knowing the id is
 * not enough. Wrong codes are kept in event_code_try and limit how often a person can guess.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import { longestNote } from '@/features/events/rules/notes'
import { refuse } from '../../../api/answers'
import { signedIn, type ActingContext } from '../../../api/endpoints'
import type { Values } from '../../../api/field'
import { id, text, unread } from '../../../api/fields'
import { timestamp } from '../../../storage/database'
import { ago, day } from '../../../time'
import { performersOf } from '../eventRecord'
import { isCodeOf } from '../performerCode'
import { visibleEvent } from './visibleEvent'

/**
 * Counted for each person and event over the past day, not from midnight.
 */
const wrongCodesPerDay = 10

/**
 * The app may send an email, type and name, but the row is filled from the signed-in account.
 */
const performing = { event_id: id, code: text(20), ...unread('email', 'type', 'name') }

const invitation = { event_id: id, participate_id: id }
const acceptance = { ...invitation, accept_note: text(longestNote).or('') }

export function acceptInvitation(context: ActingContext<Values<typeof acceptance>>) {
  const { db, fields, user } = context
  const { event_id } = visibleEvent(context, fields.event_id)
  const key = { participate_id: fields.participate_id, event_id, user_id: user.user_id }
  // Accepting again matches the same row and replaces the note; without a note in the request it
  // becomes empty. No match means that the invitation is gone, or belongs to another person or
  // event.
  const { changes } = db.update('event_performer', key, { has_accepted: true, accept_note: fields.accept_note })
  if (!changes) throw refuse('You are no longer among the performers.')
}

/** One that is gone already counts as turned down. */
export const turnDownInvitation = ({ db, fields, user }: ActingContext<Values<typeof invitation>>) =>
  void db.run(
    'DELETE FROM event_performer WHERE participate_id = ? AND event_id = ? AND user_id = ? AND NOT has_accepted',
    fields.participate_id,
    fields.event_id,
    user.user_id,
  )

export const performerEndpoints = [
  signedIn(EVENT_APIS.PARTICIPANT_LIST, { event_id: id }, (context) =>
    performersOf(context.db, visibleEvent(context, context.fields.event_id).event_id, false),
  ),

  /** Whoever knows the code performs, invited or not. */
  signedIn(EVENT_APIS.ADD_PERFORMER, performing, (context) => {
    const { db, fields, user } = context
    const event = visibleEvent(context, fields.event_id)
    const key = { event_id: event.event_id, user_id: user.user_id }
    const tries = db.get<{ count: number }>(
      'SELECT count(*) AS count FROM event_code_try WHERE event_id = ? AND user_id = ? AND tried_at > ?',
      key.event_id,
      key.user_id,
      ago(day),
    )
    // Comes before the code is compared, so after ten wrong codes the right one is refused as
    // well. Otherwise guessing could go on.
    if (tries && tries.count >= wrongCodesPerDay) throw refuse('Too many wrong codes. Please try again tomorrow.')
    if (!isCodeOf(event, fields.code)) {
      // The wrong try is handed to refuse as a callback and not written here. The limit above
      // depends on that callback having been run.
      const remember = () => db.insert('event_code_try', { ...key, tried_at: timestamp() })
      throw refuse('Performer code is incorrect', { remember })
    }
    // Someone already listed under this account is simply accepted. Without this step, a row with
    // a different email would be joined by a second one for the same person.
    if (db.update('event_performer', key, { has_accepted: true }).changes) return
    // If the event already has a row with this email, that row is tied to the account and accepted
    // instead of doubled. It keeps its name and participate_id.
    db.run(
      `INSERT INTO event_performer (participate_id, event_id, user_id, name, email, has_accepted, created_at)
       VALUES (?, ?, ?, ?, ?, 1, ?)
       ON CONFLICT (event_id, email) DO UPDATE SET user_id = excluded.user_id, has_accepted = 1`,
      db.newId(),
      key.event_id,
      key.user_id,
      user.first_name,
      user.email,
      timestamp(),
    )
  }),

  signedIn(EVENT_APIS.ACCEPTINVITATION, acceptance, acceptInvitation),
  signedIn(EVENT_APIS.REMOVEINVITATION, invitation, turnDownInvitation),
]
