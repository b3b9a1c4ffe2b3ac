import { guestDecision } from '@/features/events/rules/eventCodes'
import { momentInZone } from '@/toolkit/rules/dates'
import { parseJSONList, parseJSONSafely } from '@/toolkit/rules/json'
import { plainText } from '@/toolkit/rules/richText'
import type { Values } from '../../api/field'
import { timestamp, type Database } from '../../storage/database'
import { searchText } from '../../storage/searchWords'
import type { costShape, listedShape, settingShape } from './save/eventShape'

export interface Venue {
  /** "1" if the place is still to be decided. */
  TBD?: string
  venue_name: string
  address: string
  zipcode: string
  city: string
  state: string
}

/** An event as its table holds it, but for the columns that only the lists read. */
export interface StoredEvent extends Values<typeof listedShape>, Values<typeof settingShape>, Values<typeof costShape> {
  event_id: string
  user_id: string
  link: string
  /** JSON text of a `Venue`, or empty. */
  venue: string
  max_attendance: string
  /** JSON text: a list of questions. */
  questionnaire: string
  chip_in: string
  ticket_availability: string
  ticket_link: string
  /** JSON list. */
  tags: string
  /** JSON lists, see `mediaFields`. */
  media: string
  video_thumbs: string
  /** One of the `eventStates`. */
  state: string
  cancel_reason: string
  paid_id: string
  code_hash: string
  zipcode: string
  created_at: string
}

export const eventStates = { pending: '0', approved: '1', rejected: '2', cancelled: '3' } as const

/** The `event_status` that the app is told, which is the same for the last two. */
export const statusOf = ({ state }: Pick<StoredEvent, 'state'>) =>
  state === eventStates.cancelled ? eventStates.rejected : state

type NewEvent = Partial<StoredEvent> &
  Pick<StoredEvent, 'event_id' | 'user_id' | 'event_name' | 'type' | 'timezone' | 'created_at'> &
  Pick<StoredEvent, 'start_date' | 'start_time' | 'end_date' | 'end_time'>

/** What the lists sort and search by. */
function columnsOf(event: NewEvent) {
  const { event_name, description = '', tags = '', venue = '', zipcode = '', start_time, end_time, timezone } = event
  const place = parseJSONSafely<Venue>(venue)
  return {
    ...event,
    search_text: searchText(event_name, plainText(description), ...parseJSONList<string>(tags)),
    near_zipcode: place?.zipcode || zipcode,
    starts_at: timestamp(momentInZone(start_time, timezone)),
    ends_at: timestamp(momentInZone(end_time, timezone)),
  }
}

/** Its times must be dates that the calendar has. */
export const insertEvent = (db: Database, event: NewEvent) => db.insert('event', columnsOf(event))

export function updateEvent(db: Database, event: StoredEvent, changes: Partial<StoredEvent>) {
  const { event_id, ...columns } = columnsOf({ ...event, ...changes })
  db.update('event', { event_id }, columns)
}

/** Who means to come, as SQL: all guests but those whom the host has turned away. */
export const isGoing = `is_going = '1' AND guest_approval_status <> '${guestDecision.rejected}'`

/** An event, whoever may see it. */
export const findEvent = (db: Database, event_id: string) =>
  db.get<StoredEvent>('SELECT * FROM event WHERE event_id = ?', event_id)
