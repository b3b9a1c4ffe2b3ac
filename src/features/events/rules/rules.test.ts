import { expect, test } from 'vitest'
import { momentInZone } from '@/toolkit/rules/dates'
import { capacityProblem } from './capacity'
import { entryProblem, isEntryLocked } from './entryLock'
import { questionsOf, readQuestions } from './eventQuestions'
import { dateTexts, hasEnded, whenTexts } from './eventTimes'

const inNewYork = { start_time: '2026-07-10 19:30:00', end_time: '2026-07-10 22:00:00', timezone: 'America/New_York' }
const at = (utc: string) => Date.parse(`2026-07-${utc}Z`)

test.each([
  ['2 hours after the start', {}, '11 01:30:00', false],
  ['a second later', {}, '11 01:30:01', true],
  ['in the zone of a coast where it starts later', { timezone: 'America/Los_Angeles' }, '11 01:30:01', false],
  ['with RSVPs open', { isClosed: false }, '12 00:00:00', false],
  ['without a start', { start_time: '' }, '12 00:00:00', false],
])('the entry lock %s', (_, change, now, isLocked) => {
  expect(isEntryLocked({ ...inNewYork, isClosed: true, ...change }, at(now))).toBe(isLocked)
})

test('an event goes on until its last second, by its own clock', () => {
  expect(hasEnded(inNewYork, at('11 01:59:59'))).toBe(false)
  expect(hasEnded(inNewYork, at('11 02:00:00'))).toBe(true)
})

test.each([
  ['cancelled', { review: 'canceled' as const }, 'Event Canceled'],
  ['over', { end_time: '2026-07-01 22:00:00' }, 'Event Ended'],
  ['locked', { end_time: '2999-07-10 22:00:00', isClosed: true }, 'Event Locked'],
  ['going on', { end_time: '2999-07-10 22:00:00' }, undefined],
])('an event that is %s says so to those who want to join', (_, change, title) => {
  const event = {
    ...inNewYork,
    isClosed: false,
    start_time: '2026-07-01 19:30:00',
    review: 'approved' as const,
    ...change,
  }
  expect(entryProblem(event)?.title).toBe(title)
})

test('an unknown zone stands for the phone’s', () => {
  expect(momentInZone('2026-07-10 19:30:00', 'Mars/Olympus')).toBe(new Date('2026-07-10T19:30:00').getTime())
})

const evening = { start_time: '2026-06-12 19:30:00', end_time: '2026-06-12 22:00:00', timezone: 'America/New_York' }

test('an event is dated by its own clock, with the short name of its zone', () => {
  expect(dateTexts({ event_id: '1', start_date: evening.start_time, ...evening })).toEqual({
    time: 'Jun 12, 07:30 PM',
    zone: 'EDT',
  })
  expect(whenTexts(evening)).toEqual({ days: 'Friday, Jun 12, 2026', times: '07:30 PM - 10:00 PM EDT' })
  expect(whenTexts({ ...evening, start_time: '2026-01-09 09:00:00', end_time: '2026-01-11 17:00:00' })).toEqual({
    days: 'Friday, Jan 09, 2026 to Sunday, Jan 11, 2026',
    times: '09:00 AM - 05:00 PM EST',
  })
})

test('what the host has not told is a dash, and an unknown zone keeps its name', () => {
  expect(dateTexts({ event_id: '1', start_date: '', start_time: '', timezone: '' })).toEqual({ time: '-', zone: '-' })
  expect(whenTexts({ ...evening, timezone: 'Maplewood' }).times).toBe('07:30 PM - 10:00 PM Maplewood')
})

const full = 'Event full and no empty spots available'
const only = (spots: number) => `Event almost full. Only ${spots} spots available`

test.each([
  // The limit, the places taken, whether and with how many somebody is going by now, and how many they want to bring.
  ['10', 10, null, 0, full],
  ['10', 9, null, 0, undefined],
  ['10', 8, null, 2, only(2)],
  ['10', 8, null, 1, undefined],
  ['10', 10, 0, 0, undefined],
  ['10', 10, 0, 1, full],
  ['10', 8, 1, 3, undefined],
  ['10', 8, 1, 4, only(2)],
  ['10', 12, 3, 3, undefined],
  ['10', 12, 3, 2, undefined],
  ['10', 12, 3, 4, full],
  ['', 500, null, 9, undefined],
  ['many', 500, null, 9, undefined],
])(
  'of %s places %i are taken, and who has brought %s brings %i',
  (max_attendance, placesTaken, before, guests, problem) => {
    const event = { max_attendance, placesTaken, hasLimit: true, going: before !== null, guests: before ?? 0 }
    expect(capacityProblem(event, guests)).toBe(problem)
    expect(capacityProblem({ ...event, hasLimit: false }, guests)).toBeUndefined()
  },
)

test('a questionnaire that is broken or switched off asks nothing', () => {
  const questionnaire = '[{"question":"Your name?","required":1},{"question":"Diet?","required":"0"},null,{"a":1}]'
  const questions = readQuestions(questionnaire)
  expect(questionsOf({ hasQuestions: true, questions })).toEqual([
    { question: 'Your name?', required: '1' },
    { question: 'Diet?', required: '0' },
  ])
  expect(questionsOf({ hasQuestions: false, questions })).toEqual([])
  expect(readQuestions('[{')).toEqual([])
})
