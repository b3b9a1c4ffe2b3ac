import { expect, test } from 'vitest'
import { isGateOpen } from './premiumGate'

test.each([
  ['0', undefined, true],
  ['1', '1', true],
  ['1', '0', false],
  ['1', undefined, false],
  ['2', '1', false],
  [undefined, '1', false],
])('gate %j, member %j: open %s', (schedule_post, is_subscription, open) => {
  expect(isGateOpen({ schedule_post }, 'schedule_post', { is_subscription })).toBe(open)
})

test('every gate is closed until the settings are known', () => {
  expect(isGateOpen(null, 'call_now', { is_subscription: '1' })).toBe(false)
})
