import { expect, test } from 'vitest'
import { isGateOpen, readSettings } from './rules'

test.each([
  ['0', false, true],
  ['1', true, true],
  ['1', false, false],
  ['2', true, false],
  [undefined, true, false],
])('gate %j, member %j: open %s', (schedule_post, isMember, open) => {
  expect(isGateOpen(readSettings({ schedule_post }), 'schedule_post', isMember)).toBe(open)
})

test('every gate is closed until the settings are known', () => {
  expect(isGateOpen(null, 'call_now', true)).toBe(false)
})
