import { expect, test } from 'vitest'
import type { AppSettingsRecord } from '@/core/types'
import { offersPaidBoost, showsBoost } from './boostRules'

test.each([
  ['product', '1', '1', false, true],
  ['product', '1', '0', true, false],
  ['post', '0', '0', false, true],
  ['job', '1', '0', true, true],
  ['job', '1', '0', false, false],
  ['profile', '1', '0', true, true],
  ['profile', '0', '1', false, false],
] as const)('a %s with gate %s, membership %s, on sale %s: %s', (kind, gate, is_subscription, isOnSale, isShown) => {
  const settings = { schedule_post: gate } as AppSettingsRecord
  expect(showsBoost(kind, { settings, user: { is_subscription }, isOnSale })).toBe(isShown)
})

test.each([
  ['1', 'You can boost for free with Premium.', true],
  ['0', 'You can boost for free with Premium.', false],
  ['1', 'This belongs to another account.', false],
])('with free boosts %s, "%s" leads to the paid offer: %s', (free_boost_days, message, isOffered) => {
  expect(offersPaidBoost({ free_boost_days } as AppSettingsRecord, message)).toBe(isOffered)
})
