import type { ReviewState } from '@/features/content/rules/reviewState'
import { momentInZone } from '@/toolkit/rules/dates'
import { hasEnded, type EventTimes } from './eventTimes'

interface LockedEvent extends EventTimes {
  /** The host has chosen "Do not accept new RSVP". */
  isClosed: boolean
}

const twoHours = 2 * 60 * 60 * 1000

/** A host who wants no new guests gets them until two hours after the start. Then nobody joins or changes their guests. */
export const isEntryLocked = ({ isClosed, start_time, timezone }: LockedEvent, now = Date.now()): boolean =>
  isClosed && now - momentInZone(start_time, timezone) > twoHours

/** Why an event takes no answers from anybody now. Undefined if it does. */
export function entryProblem(event: LockedEvent & { review: ReviewState | undefined }, now?: number) {
  if (event.review === 'canceled') return { title: 'Event Canceled', text: 'This event has been canceled.' }
  if (hasEnded(event, now)) return { title: 'Event Ended', text: 'This event has ended.' }
  if (!isEntryLocked(event, now)) return undefined
  return { title: 'Event Locked', text: 'You cannot enter the event as it started more than 2 hours ago.' }
}
