import { eventPlace } from '@/features/events/rules/eventCodes'
import { hasEnded, whenTexts } from '@/features/events/rules/eventTimes'
import { momentInZone } from '@/toolkit/rules/dates'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { webAddress } from '@/toolkit/rules/links'
import { shortStreet } from '../../../maps/shortStreet'
import type { Resources } from '../../../resources'
import { searchText } from '../../../storage/searchWords'
import { notify } from '../../notifications/notifications'
import { eventStates, isGoing, type StoredEvent, type Venue } from '../events'

type Sender = Pick<Resources, 'db' | 'outbox'>

/** Everybody who plans to be there: guests, performers and co-hosts. */
const expected = `
  SELECT user_id FROM event_guest WHERE event_id = ?1 AND ${isGoing}
  UNION SELECT user_id FROM event_performer WHERE event_id = ?1 AND user_id IS NOT NULL
  UNION SELECT user_id FROM event_host WHERE event_id = ?1
  EXCEPT SELECT user_id FROM event WHERE event_id = ?1`

function tellExpected({ db, outbox }: Sender, { event_id, event_name: title }: StoredEvent, sentences: string[]) {
  const body = sentences.filter(Boolean).join(' ')
  for (const { user_id } of db.all<{ user_id: string }>(expected, event_id)) {
    notify(db, outbox, user_id, { title, body, data: { type: 'EVENT_DETAILS', id: event_id }, email: true })
  }
}

export const tellOfCancellation = (sender: Sender, event: StoredEvent, reason = '') =>
  tellExpected(sender, event, ['This event has been cancelled.', reason])

/** From when to when it is, to the minute, whatever zone that is written in. */
const timesOf = ({ start_time, end_time, timezone }: StoredEvent) =>
  [start_time, end_time].map((time) => Math.floor(momentInZone(time, timezone) / 60_000)).join()

/** Where people go, however it is written. The name of a venue is only a help to find its address. */
function placeOf({ type, link, venue }: StoredEvent) {
  if (type === eventPlace.online) return webAddress(link)
  const { TBD, address = '', city = '', state = '', zipcode = '' } = parseJSONSafely<Partial<Venue>>(venue) ?? {}
  // Some write the town into the address, too.
  const words = searchText(shortStreet(address), city, state, zipcode).split(' ')
  return TBD === '1' ? '' : [...new Set(words)].join(' ')
}

/** Tells them when an edit has given the event another day, time or place, unless it is over or cancelled anyway. */
export function tellOfMove(sender: Sender, before: StoredEvent, event: StoredEvent) {
  const isOff = event.state === eventStates.cancelled || event.state === eventStates.rejected
  if (isOff || (hasEnded(before) && hasEnded(event))) return
  const hasNewTimes = timesOf(before) !== timesOf(event)
  const hasNewPlace = placeOf(before) !== placeOf(event)
  const { days, times } = whenTexts(event)
  const sentences = [
    hasNewTimes ? `This event has moved to ${days}, ${times}.` : '',
    // Some hosts show the place itself only to guests whom they have approved.
    hasNewPlace ? 'Where this event takes place has changed.' : '',
  ]
  if (hasNewTimes || hasNewPlace) tellExpected(sender, event, sentences)
}
