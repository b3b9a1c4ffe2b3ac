import { expect, test } from 'vitest'
import { daysLeft, isRunning } from './dealDays'

const deal = { start_date: '2026-03-01 00:00:00', exp_date: '2026-03-10 23:59:59' }

test.each([
  ['2026-02-28 23:59:59', 11, false],
  ['2026-03-01 00:00:00', 10, true],
  ['2026-03-10 00:00:00', 1, true],
  ['2026-03-10 23:59:59', 1, true],
  ['2026-03-11 00:00:00', 0, false],
  ['2026-04-01 12:00:00', 0, false],
])('at %s, a deal has %i days left', (now, days, running) => {
  expect([daysLeft(deal.exp_date, now), isRunning(deal, now)]).toEqual([days, running])
})

test('a deal without an end does not run', () => {
  expect(daysLeft('')).toBe(0)
})
