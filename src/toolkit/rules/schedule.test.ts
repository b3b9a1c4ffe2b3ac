/*
 * Turns whole schedules into request fields and compares all four, so a half-filled schedule can't
 * send a leftover part.
 */
import { expect, test } from 'vitest'
import { noSchedule, scheduleFields, scheduleFromRecord } from './schedule'

const none = { is_schedule: '0', schedule_date: '', schedule_time: '00:00', timezone: '' }
const july = { is_schedule: '1', schedule_date: '2031-07-05', schedule_time: '14:30', timezone: 'America/Chicago' }

// A missing date drops time and zone too, while a missing time only becomes 00:00. The stored
// 14:30:00 loses its seconds on reading.
test.each([
  ['nothing', noSchedule, none],
  ['a time without a day', { date: '', time: '14:30', timeZone: july.timezone }, none],
  [
    'a day without a time',
    { date: '2031-07-05', time: '', timeZone: july.timezone },
    { ...july, schedule_time: '00:00' },
  ],
  ['a stored schedule', scheduleFromRecord({ ...july, schedule_time: '14:30:00' }), july],
  ['what a record that isn’t scheduled still holds', scheduleFromRecord({ ...july, is_schedule: '0' }), none],
])('what is sent for %s', (_, schedule, fields) => expect(scheduleFields(schedule)).toEqual(fields))
