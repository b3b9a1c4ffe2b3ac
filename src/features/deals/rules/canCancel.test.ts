import { expect, test } from 'vitest'
import { canCancel } from './canCancel'

type Purchase = Parameters<typeof canCancel>[0]

/** Placed at 20:30 on March 1, by the clock of its place. */
const purchase: Purchase = {
  state: 'active',
  exp_date: '2026-03-10 23:59:59',
  timezone: 'America/Denver',
  order_date: '2026-03-02 03:30:00',
  redeemed: 0,
}

test.each<[change: Partial<Purchase>, now: string, boolean]>([
  [{}, '2026-03-01T20:31:00-07:00', true],
  [{}, '2026-03-04T23:59:00-07:00', true],
  [{}, '2026-03-05T00:01:00-07:00', false],
  [{ exp_date: '2026-03-01 23:59:59' }, '2026-03-02T12:00:00-07:00', false],
  [{ hasEnded: true }, '2026-03-02T12:00:00-07:00', false],
  [{ redeemed: 1 }, '2026-03-02T12:00:00-07:00', false],
  [{ state: 'canceled' }, '2026-03-02T12:00:00-07:00', false],
  [{ state: 'redeemed' }, '2026-03-02T12:00:00-07:00', false],
])('a purchase with %j at %s', (change, now, expected) => {
  expect(canCancel({ ...purchase, ...change }, Date.parse(now))).toBe(expected)
})
