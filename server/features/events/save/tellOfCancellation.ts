/*
 * Tells everybody who expects to be at a cancelled event, with the reason if one was given. One
 * query gathers the recipients without repeats and drops the event's owner at its end, then each
 * is notified in turn.
 */
import type { Resources } from '../../../resources'
import { notify } from '../../notifications/notifications'
import { isGoing, type StoredEvent } from '../events'

/** Everybody who plans to be there: guests, performers and co-hosts. */
const expected = `
  SELECT user_id FROM event_guest WHERE event_id = ?1 AND ${isGoing}
  UNION SELECT user_id FROM event_performer WHERE event_id = ?1 AND user_id IS NOT NULL
  UNION SELECT user_id FROM event_host WHERE event_id = ?1
  EXCEPT SELECT user_id FROM event WHERE event_id = ?1`

export function tellOfCancellation({ db, outbox }: Pick<Resources, 'db' | 'outbox'>, event: StoredEvent, reason = '') {
  const { event_id, event_name: title } = event
  // Without a reason the empty string is filtered out, and the text ends at its full stop.
  const body = ['This event has been cancelled.', reason].filter(Boolean).join(' ')
  for (const { user_id } of db.all<{ user_id: string }>(expected, event_id)) {
    notify(db, outbox, user_id, { title, body, data: { type: 'EVENT_DETAILS', id: event_id }, email: true })
  }
}
