import dayjs from 'dayjs'
import { describe, expect, test } from 'vitest'
import {
  dateTimeNewFormat,
  formatDate,
  formatDay,
  getCommentDateString,
  getFromToBetweenDates,
  getFromToBetweenTimes30MinBreak,
  toLocalFromUtc,
  toUtcFromLocal,
  toUtcFromZone,
} from './dates'

test.each([
  ['2024-03-05 18:30:00', 'America/Chicago', '2024-03-05 12:30:00', 'Tue, Mar 05 at 12:30 PM CST'],
  ['2024-07-05 18:30:00', 'America/Chicago', '2024-07-05 13:30:00', 'Fri, Jul 05 at 1:30 PM CDT'],
  ['2024-03-05 18:30:00', 'Asia/Kolkata', '2024-03-06 00:00:00', 'Wed, Mar 06 at 12:00 AM GMT+5:30'],
  ['2024-03-10 07:59:59', 'America/Chicago', '2024-03-10 01:59:59', 'Sun, Mar 10 at 1:59 AM CST'],
  ['2024-03-10 08:00:00', 'America/Chicago', '2024-03-10 03:00:00', 'Sun, Mar 10 at 3:00 AM CDT'],
])('%s reads in %s as %s, and back', (text, zone, local, words) => {
  expect(toLocalFromUtc(text, undefined, zone)).toBe(local)
  expect(dateTimeNewFormat(text, zone)).toBe(words)
  expect(toUtcFromZone(local, zone)).toBe(text)
})

test('a day without a time is the same in every zone', () => {
  expect(toLocalFromUtc('2024-03-05', 'MMM DD', 'America/Chicago')).toBe('Mar 05')
})

test.each([undefined, null, '', 'soon'])('no time (%s) has no text', (text) => {
  expect([toLocalFromUtc(text), dateTimeNewFormat(text), formatDate(text, 0)]).toEqual(['', '', ''])
})

test('a local date goes to the server as the same moment', () => {
  const now = new Date('2024-03-05T18:30:00Z')
  expect(toUtcFromLocal(now)).toBe('2024-03-05 18:30:00')
  expect(dayjs(toLocalFromUtc(toUtcFromLocal(now))).valueOf()).toBe(now.getTime())
})

describe('ages', () => {
  const now = Date.parse('2024-03-31T12:00:00Z')
  const ago = (minutes: number) => toUtcFromLocal(now - minutes * 60_000)
  const hour = 60
  const day = 24 * hour

  test.each([
    [-5, '0 minutes ago'],
    [59, '59 minutes ago'],
    [hour, '1 hours ago'],
    [day - 1, '23 hours ago'],
    [day, '1 days ago'],
    [30 * day - 1, '29 days ago'],
  ])('a post of %i minutes', (minutes, text) => expect(formatDate(ago(minutes), now)).toBe(text))

  test('a post of a month shows its date', () => {
    expect(formatDate(ago(30 * day), now)).toMatch(/^(29 Feb|0[12] Mar), 24 \d\d:\d\d [AP]M$/)
  })

  test('what is scheduled for another day has its day', () => {
    const text = ago(-2 * day)
    expect([formatDate(text, now), getCommentDateString(text, now)]).toEqual([formatDay(text), formatDay(text)])
  })

  test.each([
    [-5, 'Today'],
    [day - 1, 'Today'],
    [day, 'Yesterday'],
    [7 * day - hour, '6 days ago'],
    [7 * day, '1w ago'],
    [14 * day - 1, '1w ago'],
    [14 * day, '2w ago'],
  ])('a comment of %i minutes', (minutes, text) => expect(getCommentDateString(ago(minutes), now)).toBe(text))
})

test('the last day of a delivery is offered only while its hour is left', () => {
  const days = (to: string) =>
    getFromToBetweenDates(dayjs('2024-03-04 14:30'), dayjs(to)).map((day) => day.format('DD HH:mm'))
  expect(days('2024-03-06 10:00')).toEqual(['04 14:30', '05 00:00'])
  expect(days('2024-03-06 15:00')).toEqual(['04 14:30', '05 00:00', '06 00:00'])
})

test('delivery times stand half an hour apart, up to the last', () => {
  const times = (from: string) =>
    getFromToBetweenTimes30MinBreak(dayjs(`2024-03-04 ${from}`), dayjs('2024-03-04 11:00')).map((time) =>
      time.format('HH:mm'),
    )
  expect(times('10:00')).toEqual(['10:00', '10:30', '11:00'])
  expect(times('10:15')).toEqual(['10:15', '10:45'])
  expect(times('11:01')).toEqual([])
})
