import { expect, test } from 'vitest'
import { readVenue } from '../readEventDetails'
import { goingStatus, placeTexts, priceText } from './eventTexts'

const place = { venue_name: 'Courtyard', address: '31 Baker Street', city: 'Maplewood', state: 'NJ', zipcode: '07040' }

const inPerson = { type: '2', link: '', approvesGuests: false }
const hidden = { title: 'Maplewood, NJ - 07040', text: 'The host shows the address to approved guests' }

test.each<[object, object | null, object?]>([
  [{}, { title: 'Courtyard', text: '31 Baker Street, Maplewood, NJ - 07040' }],
  [{ venue_name: ' ' }, { title: '31 Baker Street, Maplewood, NJ - 07040' }],
  [{ TBD: 1 }, null],
  [{ address: ' ' }, null, hidden],
  [{ address: '', TBD: 1 }, null],
])('a venue with %o', (change, texts, ifNotTold) => {
  const event = { ...inPerson, venue: readVenue(JSON.stringify({ ...place, ...change })) }
  expect(placeTexts(event)).toEqual(texts)
  expect(placeTexts({ ...event, approvesGuests: true })).toEqual(ifNotTold ?? texts)
})

test.each(['', 'null', '{'])('no venue can be read from "%s"', (json) =>
  expect(placeTexts({ ...inPerson, venue: readVenue(json) })).toBeNull(),
)

test('without a cost an event is free', () => {
  expect(priceText({ cost_per_person: '15' }, '$ ')).toBe('$ 15')
  expect(priceText({ cost_per_person: '' }, '$ ')).toBe('Free')
})

test.each([
  [false, 'waiting', "You're going! + 2"],
  [true, 'waiting', 'Waiting approval + 2'],
  [true, 'approved', 'Approved + 2'],
  [true, 'rejected', 'Not approved + 2'],
  [false, 'rejected', 'Not approved + 2'],
] as const)('with approval %s, a guest who is %s reads "%s"', (approvesGuests, decision, text) =>
  expect(goingStatus({ guests: 2, decision, approvesGuests }).text).toBe(text),
)
