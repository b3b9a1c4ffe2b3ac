import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { events } from './events'
import { readEvent } from './readEvent'
import type { EventRecord, EventSummary } from './types'

type Marks = 'is_wishlist' | 'is_interested' | 'is_going'

/** An event as its page has it: what its lists know, and the rest of its record. */
export interface EventDetails extends EventSummary, Omit<EventRecord, keyof EventSummary | Marks> {}

export const getEventDetails = post(EVENT_APIS.GET_EVENT_DETAILS)

function readEventDetails({ is_wishlist, is_interested, is_going, ...record }: EventRecord): EventDetails | null {
  const summary = readEvent({ ...record, is_wishlist, is_interested, is_going })
  return summary && { ...record, ...summary }
}

const getDetails = post(EVENT_APIS.GET_EVENT_DETAILS, { read: readEventDetails })

export const eventDetails = detailRecords(events, (event_id, options) => getDetails({ event_id }, options))
