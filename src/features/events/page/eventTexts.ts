import { addressText } from '@/toolkit/rules/addressText'
import { isKnownZone, momentInZone, shortZoneName, wallClockText } from '@/toolkit/rules/dates'
import { parseJSONSafely } from '@/toolkit/rules/json'
import type { EventDetails } from '../eventDetails'
import { eventPlace, eventPrivacy } from '../rules/eventCodes'
import type { EventTimes } from '../rules/eventTimes'
import type { EventDateRecord } from '../types'

/** What people call an event's zone on its day ("EDT"), or what the host has called it. */
function zoneText(time: string, timezone: string) {
  const moment = momentInZone(time, timezone)
  return isKnownZone(timezone) && moment ? shortZoneName(new Date(moment), timezone) : timezone
}

/** One of an event's dates, for the strip of them: "Jun 12, 07:30 PM" and "EDT". */
export const dateTexts = ({ start_time, start_date, timezone }: EventDateRecord) => ({
  time: wallClockText(start_time, 'MMM DD, hh:mm A') || '-',
  zone: (start_date && zoneText(start_time, timezone)) || '-',
})

/** "Friday, Jun 12, 2026" and "07:30 PM - 10:00 PM EDT". An event of several days names the first and the last. */
export function whenTexts({ start_time, end_time, timezone }: EventTimes) {
  const days = [start_time, end_time].map((time) => wallClockText(time, 'dddd, MMM DD, YYYY')).filter(Boolean)
  const times = [start_time, end_time].map((time) => wallClockText(time, 'hh:mm A')).filter(Boolean)
  return {
    days: [...new Set(days)].join(' to '),
    times: `${times.join(' - ')} ${zoneText(start_time, timezone)}`.trim(),
  }
}

type Venue = Partial<Record<'TBD' | 'venue_name' | 'address' | 'city' | 'state' | 'zipcode', string>>

/** The place of an event and its address. Null while the place is to be decided, and for an online event. */
export function venueTexts(json: string) {
  const venue = parseJSONSafely<Venue>(json) as Venue | null
  if (!venue?.address?.trim() || String(venue.TBD) === '1') return null
  const { venue_name = '', address, city, state, zipcode } = venue
  return { name: venue_name.trim(), address: addressText([address, city, state], zipcode) }
}

export const typeText = ({ type, event_privacy }: Pick<EventDetails, 'type' | 'event_privacy'>) =>
  `Type: ${type === eventPlace.online ? 'Online' : 'In Person'}, ${event_privacy === eventPrivacy.private ? 'private' : 'public'}`

/** What the host asks of each person, or "Free". */
export const priceText = (event: Pick<EventDetails, 'event_chip_in'>, sign = '') => {
  const cost = event.event_chip_in?.cost_per_person
  return cost ? sign + cost : 'Free'
}

type Answered = Pick<EventDetails, 'guest_user' | 'guest_approval_status'> & {
  event_user_setting: Pick<EventDetails['event_user_setting'], 'rsvps_require_guest_approval'> | null
}

/** How it stands with somebody who has said that they are going. `badge` is for a decision that is the host's. */
export function goingStatus({ guest_user, guest_approval_status, event_user_setting }: Answered) {
  const guests = Number(guest_user) > 0 ? ` + ${guest_user}` : ''
  if (event_user_setting?.rsvps_require_guest_approval !== '1') return { text: `You're going!${guests}` }
  if (guest_approval_status === '0') return { text: `Waiting approval${guests}`, badge: 'action' as const }
  if (guest_approval_status === '1') return { text: `Approved${guests}`, badge: 'good' as const }
  return { text: `Not approved${guests}`, badge: 'error' as const }
}
