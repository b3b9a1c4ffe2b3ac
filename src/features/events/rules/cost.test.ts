import { expect, test } from 'vitest'
import { costText, keepCost } from './cost'

test.each([
  ['12.50', '12.50'],
  ['12.345', '12.34'],
  ['.5', '0.5'],
  ['123456789', '1234567'],
  ['12,5', '12'],
  ['$1,250.00', '1250.00'],
  ['free', ''],
])('of "%s" the field keeps "%s", which can be saved', (typed, kept) => {
  expect(keepCost(typed)).toBe(kept)
  expect(kept === '' || costText.test(kept)).toBe(true)
})
