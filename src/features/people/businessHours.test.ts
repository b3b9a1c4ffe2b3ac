import { expect, test } from 'vitest'
import { getTodaySchedule, readHours, weekRows } from './businessHours'

const monday = new Date(2026, 2, 2, 12)
const morning = { openTime: '09:00 AM', closeTime: '12:30 PM' }
const afternoon = { openTime: '01:30 PM', closeTime: '06:00 PM' }
const hoursOf = (...entries: unknown[]) => readHours(JSON.stringify(entries))!

test.each([undefined, '', '[]', '{"day":"Monday"}', 'nine to five', '[null, 3]'])('%j holds no hours', (time) => {
  expect(readHours(time)).toBeNull()
})

test.each([
  [
    { isOpen: true, time: [morning, afternoon] },
    { before: 'Today :', lines: ['09:00 AM-12:30 PM', '01:30 PM-06:00 PM'] },
    ['09:00 AM - 12:30 PM', '01:30 PM - 06:00 PM'],
  ],
  [{ isOpen: true, is24Hour: true, time: [] }, { lines: ['Open 24 hours'] }, ['Open 24 hours']],
  [
    { isOpen: true, is24Hour: true, time: [morning] },
    { before: 'Today :', lines: ['09:00 AM-12:30 PM'] },
    ['Open 24 hours'],
  ],
  [{ isOpen: true }, { lines: ['No times set for today'] }, []],
  [{ isOpen: false, time: [morning] }, { lines: ['Closed'] }, ['Closed']],
])('a day of %j', (entry, today, lines) => {
  const hours = hoursOf({ day: 'Sunday', isOpen: false }, { day: 'monday', ...entry })
  expect(getTodaySchedule(hours, monday)).toEqual(today)
  expect(weekRows(hours, monday)).toEqual([
    { day: 'Sunday', lines: ['Closed'], isToday: false },
    { day: 'Monday', lines, isToday: true },
  ])
})

test('a day that the week lacks is closed', () => {
  expect(getTodaySchedule(hoursOf({ day: 'Friday', isOpen: true, is24Hour: true }), monday)).toEqual({
    lines: ['Closed'],
  })
})

test('an older page shows its first text for today, and all of them for the week', () => {
  const hours = hoursOf({ time: 'Weekdays 9 to 5' }, { time: 'Saturdays by appointment' })
  expect(getTodaySchedule(hours, monday)).toEqual({ lines: ['Weekdays 9 to 5'] })
  expect(weekRows(hours, monday).map(({ lines }) => lines)).toEqual([['Weekdays 9 to 5'], ['Saturdays by appointment']])
})
