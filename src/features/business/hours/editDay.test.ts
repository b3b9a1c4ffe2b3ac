import { expect, test } from 'vitest'
import type { BusinessDay } from '@/features/people/businessHours'
import { clockTime, fieldTime, toggle24Hours, toggleOpen } from './editDay'

const closed: BusinessDay = { day: 'Monday', isOpen: false, is24Hour: false, time: [] }
const allDay = { ...closed, isOpen: true, is24Hour: true }
const toFill = { ...closed, isOpen: true, time: [{ openTime: '', closeTime: '' }] }

test('a day is closed, open around the clock, or has a period to fill in', () => {
  expect([closed, allDay, toFill].map(toggleOpen)).toEqual([toFill, closed, closed])
  expect([closed, allDay, toFill].map(toggle24Hours)).toEqual([allDay, toFill, allDay])
})

test.each([
  ['00:00', '12:00 AM'],
  ['09:05', '09:05 AM'],
  ['12:00', '12:00 PM'],
  ['21:05', '09:05 PM'],
  ['', ''],
])('%s is %s', (time, clock) => {
  expect(clockTime(time)).toBe(clock)
  expect(fieldTime(clock)).toBe(time)
})
