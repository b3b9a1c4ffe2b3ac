import type { MediaItem } from '@/toolkit/upload/types'
import type { EventCategory, EventDetails } from '../types'
import { performsHere } from './settings/performerList'
import type { EventDraft, PerformerRow } from './types'

/** What is known of a category that can't be chosen any more. */
const categoryIn = ({ category_id, category_name }: EventDetails): EventCategory | null =>
  category_id ? { category_id, category_name, category_image: '', paid_listing: '0', listing_price: '' } : null

interface Loaded {
  media: MediaItem[]
  categories: readonly EventCategory[]
  performers: readonly PerformerRow[]
}

/** An event as the draft of its edit. Saved as it stands, it changes nothing. */
export const draftOf = (event: EventDetails, { media, categories, performers }: Loaded): EventDraft => ({
  eventData: event,
  name: event.event_name,
  start_date: event.start_date,
  start_time: event.start_time,
  end_date: event.end_date,
  end_time: event.end_time,
  timezone: event.timezone,
  category: categories.find(({ category_id }) => category_id === event.category_id) ?? categoryIn(event),
  categories,
  description: event.description,
  type: event.type,
  link: event.link,
  ...event.venue,
  event_privacy: event.event_privacy,
  images: media,
  mediaBefore: media,
  tags: event.tags,
  participant: performers.filter(performsHere),
  participantBefore: performers.filter(performsHere),

  coHost: event.hosts.slice(1).map(({ user_id: id, email, first_name }) => ({ id, email: email ?? first_name })),
  isClosed: event.isClosed,
  approvesGuests: event.approvesGuests,
  hasLimit: event.hasLimit,
  maximum_attendees: event.max_attendance,
  hasWaitlist: event.hasWaitlist,
  showsGuests: event.showsGuests,
  showsGuestCount: event.showsGuestCount,
  hasQuestions: event.hasQuestions,
  questions: event.questions,
  hasCost: event.hasCost,
  cost_per_person: event.cost_per_person,
  venmo_cost: event.venmo_username,
  cash_app: event.cash_app_tag,
  paypal: event.paypal_username,
  hasTickets: event.hasTickets,
  ticket_link: event.hasTickets ? event.ticket_link : '',

  means: null,
})
