import { addressText } from '@/toolkit/rules/addressText'
import { eventPlace, eventPrivacy } from '../rules/eventCodes'
import type { EventDetails } from '../types'

/** Where an event takes place. Null while that is to be decided. Some hosts tell it only to guests whom they have approved. */
export function placeTexts(event: Pick<EventDetails, 'type' | 'link' | 'venue' | 'approvesGuests'>) {
  const { isUndecided, venue_name, address, city, state, zipcode } = event.venue
  if (isUndecided) return null
  if (event.type === eventPlace.online) {
    const isHidden = event.approvesGuests && !event.link
    const text = isHidden ? 'The host shows the link to approved guests' : 'Connect with others going to this event'
    return { title: 'Join online event', text }
  }
  const place = addressText([address, city, state], zipcode)
  if (address.trim()) return venue_name.trim() ? { title: venue_name.trim(), text: place } : { title: place }
  return event.approvesGuests ? { title: place, text: 'The host shows the address to approved guests' } : null
}

export const typeText = ({ type, event_privacy }: Pick<EventDetails, 'type' | 'event_privacy'>) =>
  `Type: ${type === eventPlace.online ? 'Online' : 'In Person'}, ${event_privacy === eventPrivacy.private ? 'private' : 'public'}`

/** What the host asks of each person, or "Free". */
export const priceText = ({ cost_per_person }: Pick<EventDetails, 'cost_per_person'>, sign = '') =>
  cost_per_person ? sign + cost_per_person : 'Free'

/** How it stands with somebody who has said that they are going. `badge` is for a decision that is the host's. */
export function goingStatus({
  guests,
  decision,
  approvesGuests,
}: Pick<EventDetails, 'guests' | 'decision' | 'approvesGuests'>) {
  const more = guests > 0 ? ` + ${guests}` : ''
  // Whoever was turned away stays so, even if the host asks for no approval any more.
  if (!approvesGuests && decision !== 'rejected') return { text: `You're going!${more}` }
  if (decision === 'waiting') return { text: `Waiting approval${more}`, badge: 'action' as const }
  if (decision === 'approved') return { text: `Approved${more}`, badge: 'good' as const }
  return { text: `Not approved${more}`, badge: 'error' as const }
}
