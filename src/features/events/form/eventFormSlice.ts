import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import type { Venue } from '../types'
import type { EventDraft } from './types'

const noVenue: Venue = { isUndecided: false, venue_name: '', address: '', zipcode: '', city: '', state: '' }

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

  coHost: [],
  isClosed: false,
  approvesGuests: false,
  hasLimit: true,
  maximum_attendees: '20',
  hasWaitlist: false,
  showsGuests: true,
  showsGuestCount: true,
  hasQuestions: false,
  questions: [],
  hasCost: false,
  cost_per_person: '',
  venmo_cost: '',
  cash_app: '',
  paypal: '',
  hasTickets: false,
  ticket_link: '',
  participant: [],
  participantBefore: [],

  means: null,
}

declare module '@/core/store/state' {
  interface AppState {
    eventForm: EventDraft
  }
}

export const { reducer: eventFormReducer, change: changeEvent, fill: fillEvent } = formSlice('eventForm', emptyEvent)
export const useEventDraft = draftHook((state) => state.eventForm, changeEvent)
