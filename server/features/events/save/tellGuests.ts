/*
 * Tells the people who expect to be at an event that it is cancelled, or that its time or place
 * has changed. The two exported functions choose the words, and for a change also whether to speak
 * at all; one shared loop then reads the recipients and notifies each of them. A change is found
 * by comparing two records, so the caller has to hand over the event as it was before the save and
 * as it is after.
 */
import { isDeepStrictEqual } from 'node:util'
import { hasEnded } from '@/features/events/rules/eventTimes'
import { parseJSONSafely } from '@/toolkit/rules/json'
import type { Resources } from '../../../resources'
import { notify } from '../../notifications/notifications'
import { eventStates, type StoredEvent, type Venue } from '../events'

/** Everybody who plans to be there: guests, performers and co-hosts. Those whom the host has turned away don't. */
const expected = `
  SELECT user_id FROM event_guest WHERE event_id = ?1 AND is_going = '1' AND guest_approval_status <> '2'
  UNION SELECT user_id FROM event_performer WHERE event_id = ?1 AND user_id IS NOT NULL
  UNION SELECT user_id FROM event_host WHERE event_id = ?1
  EXCEPT SELECT user_id FROM event WHERE event_id = ?1`

type Telling = Pick<Resources, 'db' | 'outbox'>

function tellAll({ db, outbox }: Telling, { event_id, event_name: title }: StoredEvent, body: string) {
  // SQLite works through UNION and EXCEPT from left to right, so the closing EXCEPT takes the
  // owner out of the whole list, and somebody who is both guest and co-host is told once.
  for (const { user_id } of db.all<{ user_id: string }>(expected, event_id)) {
    notify(db, outbox, user_id, { title, body, data: { type: 'EVENT_DETAILS', id: event_id }, email: true })
  }
}

/**
 * An empty reason is filtered out before the join, so no space is left at the end.
 */
export const tellOfCancellation = (resources: Telling, event: StoredEvent, reason = '') =>
  tellAll(resources, event, ['This event has been cancelled.', reason].filter(Boolean).join(' '))

const timeOf = ({ start_time, end_time, timezone }: StoredEvent) => [start_time, end_time, timezone]

function placeOf({ type, link, venue }: StoredEvent) {
  const place = parseJSONSafely<Venue>(venue)
  // Only these parts count as the place, so another change inside the venue's record tells nobody.
  return [type, link, place?.address, place?.zipcode]
}

/** They would come at the old time, or to the old place. */
export function tellOfMove(resources: Telling, before: StoredEvent, now: StoredEvent) {
  // The old times decide whether it has ended: moving an event that is already over stays silent.
  if (now.state !== eventStates.approved || hasEnded(before)) return
  const changed = [
    !isDeepStrictEqual(timeOf(before), timeOf(now)) && 'time',
    !isDeepStrictEqual(placeOf(before), placeOf(now)) && 'place',
  ].filter(Boolean)
  // With both changed it says "the time and the place"; with neither, nothing is sent.
  if (changed.length) tellAll(resources, now, `The host has changed the ${changed.join(' and the ')} of this event.`)
}
