/*
 * Tests the event lists through requests to a test backend that holds the demo events. All tests
 * share one backend, and what `change` or a boost alters stays altered for the tests after it, so
 * their order matters. `ask` sends a request as a neighbour, `names` reduces the answer to event
 * names, and `change` moves or reprices an event directly in the database. Times are set relative
 * to now, so the expectations don't depend on the day of the run.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { boostIsEnable, EVENT_APIS } from '@/core/api/endpoints'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { timestamp } from '../../storage/database'
import { startTestBackend, type TestBackend } from '../../testing'
import { day, fromNow } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { idOfEvent } from './demo/demoEvents'
import { findEvent, updateEvent, type StoredEvent } from './events'

let backend: TestBackend
// `void` keeps the assigned backend from becoming the hook's return value, since Vitest takes a
// returned function for a teardown.
beforeAll(async () => void (backend = await startTestBackend()))
afterAll(() => backend.close())

const dayFrom = (days: number, pattern = 'YYYY-MM-DD') =>
  toLocalFromUtc(fromNow(days * day), pattern, 'America/New_York')

/**
 * Asks for the first tab around the neighbour's own home unless `fields`, spread last, says
 * otherwise.
 */
const ask = (who: Neighbour, fields: object) =>
  backend.post(EVENT_APIS.ALL_EVENTS_LIST, {
    ...backend.signIn(who),
    tag: '1',
    zipcode: people[who].zipcode,
    today_date: dayFrom(0),
    ...fields,
  })

const names = async (who: Neighbour, fields: object) =>
  ((await ask(who, fields)).data ?? []).map(({ event_name }) => event_name)

/** Changes a demo event, and gives back its id. */
function change(name: string, changes: Partial<StoredEvent>) {
  const event_id = idOfEvent(name)
  updateEvent(backend.db, findEvent(backend.db, event_id)!, changes)
  return event_id
}

test('all that is to come nearby, in pages of 30 by their start, with ads on the first', async () => {
  const [first, second] = [await ask('amara', {}), await ask('amara', { page: '2' })]
  const rows = [...(first.data ?? []), ...(second.data ?? [])]
  expect(first.data).toHaveLength(30)
  // More than 31 rows means at least two on the second page, and the set of ids then shows that no
  // event stands on both pages.
  expect(rows.length).toBeGreaterThan(31)
  expect(new Set(rows.map(({ event_id }) => event_id)).size).toBe(rows.length)
  expect([first.advData?.length, second.advData?.length ?? 0]).toEqual([1, 0])
  // `start_time` is the local clock of the event, so comparing it as text only proves the order
  // among events of one zone.
  const inNewYork = rows.filter(({ timezone }) => timezone === 'America/New_York').map(({ start_time }) => start_time)
  expect(inNewYork).toEqual(inNewYork.toSorted())

  const listed = new Set(rows.map(({ event_name }) => event_name))
  // In this order: private, cancelled, waiting for approval, and too far from this neighbour.
  const hidden = [
    'Surprise party for Walter',
    'Night ride round the reservoir',
    'Glaze test evening',
    'Rowing for beginners',
  ]
  expect(hidden.filter((name) => listed.has(name))).toEqual([])
})

test.each<[string, Neighbour, object, string[]]>([
  [
    'online',
    'amara',
    { filter: '2,5' },
    ['Sourdough, your questions live', 'A glassblower’s morning, live from Oakland'],
  ],
  ['by a word of the description', 'amara', { keyword: 'haydn' }, ['String quartet by candlelight']],
  ['by all words', 'amara', { keyword: 'pizza quartet' }, []],
  ['by category', 'amara', { category_id: '9' }, ['Traders’ breakfast']],
  ['far away', 'marcus', {}, ['Rowing for beginners']],
  ['saved, at any distance', 'amara', { tag: '7' }, ['String quartet by candlelight', 'Rowing for beginners']],
  ['a private one, for a guest', 'theo', { keyword: 'surprise party' }, ['Surprise party for Walter']],
  ['a private one, for a stranger', 'amara', { keyword: 'surprise party' }, []],
  ['a cancelled one, for a guest', 'devon', { tag: '2', keyword: 'ride' }, ['Night ride round the reservoir']],
  ['one that a guest was turned away from', 'eli', { tag: '2', keyword: 'first bowl' }, []],
  ['one’s own that waits', 'theo', { keyword: 'glaze test' }, []],
])('the list of events: %s', async (_, who, fields, expected) => {
  expect(await names(who, fields)).toEqual(expected)
})

test('a date option takes what touches one of its days', async () => {
  const name = 'Poems on the porch'
  const found = async (date_filter: string, select_date: string) =>
    (await names('amara', { keyword: 'poems', date_filter, select_date })).includes(name)
  // The event runs past midnight, from day 40 to day 41, so both days must find it and day 39 must
  // not.
  change(name, { start_time: `${dayFrom(40)} 22:00:00`, end_time: `${dayFrom(41)} 01:00:00` })
  expect(await found('6', dayFrom(39))).toBe(false)
  expect(await found('6', dayFrom(40))).toBe(true)
  expect(await found('6', dayFrom(41))).toBe(true)
  expect(await found('5', dayFrom(40, 'YYYY-MM'))).toBe(true)
  // Day 100 is 59 days after the end of the event, more than any month has, so it always falls in
  // another month.
  expect(await found('5', dayFrom(100, 'YYYY-MM'))).toBe(false)
  expect(await found('2', dayFrom(0))).toBe(false)
  // Weekly demo events are never planted on today, so only those that are on right now or tonight
  // remain, whichever weekday it is.
  expect(await names('amara', { date_filter: '2', select_date: dayFrom(0) })).toEqual([
    'Barn raising weekend',
    'Star watching on the hill',
  ])
})

test('"Online" and "In Person" together mean either, and "Free" leaves out what costs something', async () => {
  // A page holds 30 at most, so two are added up; this compares whole lists of up to 60 events.
  const count = async (filter: string) =>
    (await names('amara', { filter })).length + (await names('amara', { filter, page: '2' })).length
  expect(await count('2,3,5')).toBe(await count('5'))
  // The jazz night keeps its price and serves as the counterexample below.
  change('Pizza from the yard oven', { cost_per_person: '0' })
  const free = await names('amara', { filter: '1,5' })
  expect(free).toEqual(expect.arrayContaining(['Sunday repair café', 'Pizza from the yard oven']))
  expect(free).not.toContain('Courtyard jazz night')
})

test('an event is over when its own clocks say so', async () => {
  const end = (length: number, zone: string) => toLocalFromUtc(timestamp(Date.now() + length), undefined, zone)
  const name = 'True your own wheel'
  const zone = 'America/Los_Angeles'
  // The end is one minute ahead on the clocks of Los Angeles. Read as New York time it would be
  // almost three hours past, so the event is listed only if its own zone is used.
  change(name, { start_time: end(-day, zone), end_time: end(60_000, zone), timezone: zone })
  expect(await names('amara', { keyword: 'wheel wobbles' })).toEqual([name])
  // Now the end is one minute past, and the event must move from the first tab to the tab of past
  // events.
  change(name, { start_time: end(-day, zone), end_time: end(-60_000, zone), timezone: zone })
  expect(await names('amara', { keyword: 'wheel wobbles' })).toEqual([])
  expect(await names('amara', { keyword: 'wheel wobbles', tag: '3' })).toEqual([name])
})

test('a boost brings an event to the first page, and belongs to the owner of an approved one', async () => {
  const boost = async (who: Neighbour, name: string) =>
    (await backend.post(boostIsEnable.EVENT_BOOST, { ...backend.signIn(who), event_id: idOfEvent(name) })).message
  const last = 'We open the kiln'
  change(last, { start_time: `${dayFrom(70)} 16:00:00`, end_time: `${dayFrom(70)} 18:00:00` })
  // Being last on the second page first makes sure that only the boost can explain the first place
  // at the end.
  expect((await names('amara', { page: '2' })).at(-1)).toBe(last)
  expect(await boost('amara', last)).toBe('This belongs to another account.')
  expect(await boost('theo', 'Glaze test evening')).toBe('Only an approved event can be boosted.')
  expect(await boost('theo', last)).toBe('Your event has been boosted.')
  expect((await names('amara', {}))[0]).toBe(last)
})
