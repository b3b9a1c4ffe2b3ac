import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import type { EventDraft, Venue } from './types'

export const noVenue: Venue = { TBD: '', venue_name: '', address: '', zipcode: '', city: '', state: '' }

export const emptyEvent: EventDraft = {
  eventData: null,
  name: '',
  start_date: '',
  start_time: '',
  end_date: '',
  end_time: '',
  timezone: '',
  category: null,
  categories: [],
  description: '',
  type: '',
  link: '',
  ...noVenue,
  event_privacy: '',
  images: [],
  mediaBefore: [],
  tags: [],
  seenPerformers: [],

  coHost: [],
  rsvps_accept: '0',
  rsvps_require_guest_approval: '0',
  rsvps_max_capacity: '1',
  maximum_attendees: '20',
  rsvps_enable_waitlist: '0',
  questionnaire_enable: '0',
  questionnaire: [],
  require_guest_approval: '1',
  show_guest_count: '1',
  require_chip_in: '0',
  cost_per_person: '',
  venmo_cost: '',
  cash_app: '',
  paypal: '',
  ticket_availability: '0',
  ticket_link: '',
  oldParticipant: [],
  participant: [],

  means: null,
  attempt_id: '',
}

const form = formSlice('eventForm', emptyEvent)

declare module '@/core/store/state' {
  interface AppState {
    eventForm: EventDraft
  }
}

export const eventFormReducer = form.reducer
export const { change: changeEvent, fill: fillEvent } = form
export const useEventDraft = draftHook((state) => state.eventForm, changeEvent)
