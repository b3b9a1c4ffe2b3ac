import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import type { AppSettingsRecord } from '@/core/types'
import { offeredDates, offeredTimes, pickUpWindow, withTime } from './pickUpWindow'

const nineToSix = { d2d_pickup_schedule_start_time: '09:00 AM', d2d_pickup_schedule_end_time: '06:00 PM' }
const windowOf = (settings: AppSettingsRecord = {}) => pickUpWindow(readSettings({ ...nineToSix, ...settings }))!

/** June 3 is a Monday. */
const june = (dayAndTime: string) => `2024-06-${dayAndTime}:00`
const datesAt = (now: string, settings?: AppSettingsRecord, skipsLateDay = true) =>
  offeredDates(windowOf(settings), dayjs(june(now)), { skipsLateDay })
const clocks = (times: string[]) => times.map((time) => time.slice(11, 16))

test.each([
  ['the first time is cut down to its hour', '03 16:10', {}, '03 17:00', '17:00', 3],
  ['the last hour is left out', '03 17:10', {}, '04 09:00', '09:00', 19],
  ['only hours are compared', '03 17:10', { d2d_pickup_schedule_end_time: '06:30 PM' }, '04 09:00', '09:00', 20],
  ['past midnight, the window opens later', '03 23:30', {}, '04 00:00', '09:00', 19],
  ['a long lead is never cut short', '03 19:00', { d2d_pickup_time_hours: '24' }, '05 09:00', '09:00', 19],
  ['a half hour opens it', '03 20:00', { d2d_pickup_schedule_start_time: '09:30 AM' }, '04 09:00', '09:30', 18],
])('%s', (_, now, settings, firstDate, firstTime, count) => {
  const [first = ''] = datesAt(now, settings)
  const times = clocks(offeredTimes(windowOf(settings), first))
  expect([first, times[0], times.length]).toEqual([june(firstDate), firstTime, count])
})

test('later days begin at midnight, and end with the last one that lies within reach', () =>
  expect(datesAt('03 10:20')).toEqual(['03 11:00', '04 00:00', '05 00:00', '06 00:00', '07 00:00'].map(june)))

test.each([
  ['03 17:10', ['18:00']],
  ['03 18:10', []],
])('a late day that is kept at %s offers %j', (now, times) =>
  expect(clocks(offeredTimes(windowOf(), datesAt(now, {}, false)[0]!))).toEqual(times),
)

test('noon and midnight are read as the clock means them', () =>
  expect(
    windowOf({ d2d_pickup_schedule_start_time: '12:00 AM', d2d_pickup_schedule_end_time: '12:30 PM' }),
  ).toMatchObject({ start: 0, end: 750 }))

test.each([
  null,
  { ...nineToSix, d2d_pickup_schedule_end_time: 'six' },
  { ...nineToSix, d2d_pickup_schedule_end_time: '08:00 AM' },
])('%j names no window', (settings) => expect(pickUpWindow(settings && readSettings(settings))).toBeNull())

test.each([
  ['03 13:00', ['11:00', '13:00', '15:00']],
  ['03 09:00', ['09:00', '11:00', '15:00']],
  ['04 09:00', ['11:00', '15:00', '09:00']],
  ['03 14:00', undefined],
  ['03 15:00', undefined],
])('%s beside 11:00 and 15:00 gives %j', (added, expected) => {
  const at = (time: string) => ({ date: june(time), time: june(time) })
  const times = withTime([at('03 11:00'), at('03 15:00')], at(added))
  expect(times ? clocks(times.map(({ time }) => time)) : undefined).toEqual(expected)
})
