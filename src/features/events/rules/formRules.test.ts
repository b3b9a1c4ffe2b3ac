import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { emptyEvent } from '../form/eventFormSlice'
import type { EventDraft } from '../form/types'
import { eventRules } from './formRules'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-06-12T20:00:00Z') }))
afterEach(() => void vi.useRealTimers())

const start = '2026-06-12 19:30:00'
const complete: EventDraft = {
  ...emptyEvent,
  type: '2',
  address: '31 Baker Street',
  zipcode: '07040',
  city: 'Maplewood',
  state: 'NJ',
  event_privacy: '1',
  name: 'Lantern walk',
  category: { category_id: '7', category_name: 'Music', category_image: '', paid_listing: '0', listing_price: '0' },
  start_date: start,
  start_time: start,
  end_date: start,
  end_time: start,
  timezone: 'America/New_York',
  images: [{ uri: 'a.jpg', video: false }],
}
const question = { question: ' ', required: '1' } as const

test.each<[string | undefined, Partial<EventDraft>]>([
  [undefined, {}],
  [undefined, { type: '2', isUndecided: true, address: '', zipcode: '' }],
  [undefined, { type: '1', link: 'Join at https://meet.example.com/x', address: '' }],
  ['Please add meeting link of your event.', { type: '1', link: ' ' }],
  ['Please enter valid meeting link of your event.', { type: '1', link: 'at home' }],
  ['Please enter venue address.', { address: ' ' }],
  ['Please enter valid zipcode.', { zipcode: '0704' }],
  ['Please enter venue city.', { city: '' }],
  ['All question fields must be filled.', { hasQuestions: true, questions: [question], name: '' }],
  ['Please select visibility.', { event_privacy: '', name: '' }],
  ['Please enter event name', { name: '', category: null }],
  ['Please select category.', { category: null, start_date: '' }],
  ['Please select start date of your event', { start_date: '' }],
  ['Please select end date of your event', { end_date: '', timezone: '' }],
  ['Your event can’t end before it starts.', { end_time: '2026-06-12 19:00:00' }],
  ['Your event would be over already.', { timezone: 'Europe/London', end_time: '2026-06-12 20:59:00' }],
  [undefined, { end_time: '2026-06-12 20:59:00' }],
  ['Please select timezone', { timezone: '' }],
  ['Please enter ticket link.', { hasTickets: true }],
  ['Please enter valid ticket link.', { ticket_link: 'at the door' }],
  ['Please select minimum 1 image', { images: [], maximum_attendees: '' }],
  ['Please enter Max Capacity.', { maximum_attendees: '' }],
  [undefined, { maximum_attendees: '', hasLimit: false }],
  ['Please enter Questions.', { hasQuestions: true }],
  [undefined, { hasQuestions: false, questions: [question] }],
  ['Please Enter Cost Per Person.', { hasCost: true }],
  ['Please select where type.', { type: '' }],
])('%s', (message, change) => expect(firstFailing(eventRules({ ...complete, ...change }))).toBe(message))
