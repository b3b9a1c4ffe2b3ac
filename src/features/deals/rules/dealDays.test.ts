import { expect, test } from 'vitest'
import { daysLeft, isRunning, timesOf } from './dealDays'

const days = { start_date: '2026-03-01 00:00:00', exp_date: '2026-03-10 23:59:59' }
const inNewYork = { ...days, timezone: 'America/New_York' }
const inHonolulu = { ...days, timezone: 'Pacific/Honolulu' }

test.each([
  [inNewYork, '2026-03-01T04:59:59Z', 11, false],
  [inNewYork, '2026-03-01T05:00:00Z', 10, true],
  // The clocks have changed meanwhile.
  [inNewYork, '2026-03-11T03:59:59Z', 1, true],
  [inNewYork, '2026-03-11T04:00:00Z', 0, false],
  [inNewYork, '2026-04-01T12:00:00Z', 0, false],
  [inHonolulu, '2026-03-11T09:59:59Z', 1, true],
  [inHonolulu, '2026-03-11T10:00:00Z', 0, false],
  // Without a time zone, it is the clock of the phone, which is at UTC-7 here.
  [days, '2026-03-11T06:59:59Z', 1, true],
  [days, '2026-03-11T07:00:00Z', 0, false],
])('%j at %s', (deal, time, left, running) => {
  const now = Date.parse(time)
  expect([daysLeft(deal, now), isRunning(deal, now)]).toEqual([left, running])
  const { starts_at, ends_at } = timesOf(deal)
  expect(Date.parse(`${starts_at}Z`) <= now && now <= Date.parse(`${ends_at}Z`)).toBe(running)
})

test('a deal without an end does not run', () => {
  expect(daysLeft({ exp_date: '' })).toBe(0)
})
