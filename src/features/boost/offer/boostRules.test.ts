import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import { offersPaidBoost, showsBoost } from './boostRules'

test.each([
  ['product', '1', true, false, true],
  ['product', '1', false, true, false],
  ['post', '0', false, false, true],
  ['job', '1', false, true, true],
  ['job', '1', false, false, false],
  ['profile', '1', false, true, true],
  ['profile', '0', true, false, false],
] as const)('a %s with gate %s, member %s, on sale %s: %s', (kind, schedule_post, isMember, isOnSale, isShown) => {
  expect(showsBoost(kind, { settings: readSettings({ schedule_post }), isMember, isOnSale })).toBe(isShown)
})

test('nobody can boost before the settings say whether a refusal leads to the paid offer', () => {
  expect(showsBoost('job', { settings: null, isMember: true, isOnSale: true })).toBe(false)
})

test.each([
  ['1', 'You can boost for free with Premium.', true],
  ['0', 'You can boost for free with Premium.', false],
  ['1', 'This belongs to another account.', false],
])('with free boosts %s, "%s" leads to the paid offer: %s', (free_boost_days, message, isOffered) => {
  expect(offersPaidBoost(readSettings({ free_boost_days }), message)).toBe(isOffered)
})
