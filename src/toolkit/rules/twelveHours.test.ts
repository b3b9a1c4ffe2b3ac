/*
 * Converts each pair both ways; hours 0 and 12 both show as 12, so AM or PM decides.
 */
import { expect, test } from 'vitest'
import { fromTwelveHours, toTwelveHours } from './twelveHours'

test.each([
  ['00:00', '12:00 AM'],
  ['09:05', '09:05 AM'],
  ['12:00', '12:00 PM'],
  ['21:05', '09:05 PM'],
  ['', ''],
])('%s is %s', (time, clock) => {
  expect(toTwelveHours(time)).toBe(clock)
  expect(fromTwelveHours(clock)).toBe(time)
})
