import { parseJSONList, parseJSONSafely } from '@/toolkit/rules/json'
import type { Question } from '@/toolkit/rules/questions'
import type { MediaItem } from '@/toolkit/upload/types'
import type { EventDetails } from '../eventDetails'
import type { EventCategory, EventSetting } from '../types'
import { noVenue } from './eventFormSlice'
import { withNewcomers } from './performers'
import type { EventDraft, PerformerRow, SettingsDraft, Venue } from './types'

/** Another app may have left out or misspelt any part of it. */
function venueOf(json: string): Venue {
  const stored = parseJSONSafely<Record<string, unknown>>(json) ?? {}
  const text = (name: keyof Venue) => (typeof stored[name] === 'string' ? stored[name] : '')
  return {
    TBD: String(stored.TBD) === '1' ? '1' : noVenue.TBD,
    venue_name: text('venue_name'),
    address: text('address'),
    zipcode: text('zipcode'),
    city: text('city'),
    state: text('state'),
  }
}

/** The questions stay while the questionnaire is switched off, and keep whatever else they hold. */
const questionsIn = (json: string | undefined) =>
  parseJSONList<Question | null>(json).filter((entry) => typeof entry?.question === 'string') as Question[]

function settingsOf(record: EventDetails): Omit<SettingsDraft, 'oldParticipant' | 'participant'> {
  const setting: Partial<EventSetting> = record.event_user_setting ?? {}
  const chipIn = record.event_chip_in
  return {
    coHost: record.co_email.map(({ id, email, first_name }) => ({ id, email: email ?? first_name })),
    rsvps_accept: setting.required_approval ?? '0',
    rsvps_require_guest_approval: setting.rsvps_require_guest_approval ?? '0',
    rsvps_max_capacity: setting.rsvps_max_capacity ?? '',
    maximum_attendees: record.max_attendance,
    rsvps_enable_waitlist: setting.rsvps_enable_waitlist ?? '0',
    questionnaire_enable: setting.questionnaire_enable ?? '0',
    questionnaire: questionsIn(setting.questionnaire),
    require_guest_approval: setting.require_guest_approval ?? '0',
    show_guest_count: setting.show_guest_count ?? '0',
    require_chip_in: chipIn.chip_in,
    cost_per_person: chipIn.cost_per_person || '',
    venmo_cost: chipIn.venmo_username,
    cash_app: chipIn.cash_app_tag,
    paypal: chipIn.paypal_username,
    ticket_availability: record.ticket_availability,
    ticket_link: record.ticket_availability === '1' ? record.ticket_link : '',
  }
}

/** What is known of a category that can't be chosen any more. */
const categoryIn = ({ category_id, category_name }: EventDetails): EventCategory | null =>
  category_id ? { category_id, category_name, category_image: '', paid_listing: '0', listing_price: '' } : null

interface Loaded {
  media: MediaItem[]
  categories: readonly EventCategory[]
  performers: readonly PerformerRow[]
}

/** An event as the draft of its edit. Saved as it stands, it changes nothing. */
export const draftOf = (record: EventDetails, { media, categories, performers }: Loaded): EventDraft => ({
  eventData: record,
  name: record.event_name,
  start_date: record.start_date,
  start_time: record.start_time,
  end_date: record.end_date,
  end_time: record.end_time,
  timezone: record.timezone,
  category: categories.find(({ category_id }) => category_id === record.category_id) ?? categoryIn(record),
  categories,
  description: record.description,
  type: record.type,
  link: record.link,
  ...venueOf(record.venue),
  event_privacy: record.event_privacy,
  images: media,
  mediaBefore: media,
  ...settingsOf(record),
  ...withNewcomers({ oldParticipant: [], seenPerformers: [] }, performers),
  participant: [],
  tags: [],
  means: null,
  attempt_id: '',
})
