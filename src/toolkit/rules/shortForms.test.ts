/*
 * Checks short counts, plurals and cut texts at their limits.
 */
import { expect, test } from 'vitest'
import { beginningOf, counted, formatNumber } from './shortForms'

// 999_999 is still below a million, so it is divided by 1000 and rounds up to 1000.0k.
test.each([
  [999, '999'],
  ['1000', '1.0k'],
  [1150, '1.2k'],
  [1250, '1.3k'],
  [999_999, '1000.0k'],
  [1_000_000, '1.0m'],
  [undefined, '0'],
])('%j shows as %s', (count, text) => expect(formatNumber(count)).toBe(text))

test('only one thing has no plural', () => {
  expect([0, 1, 2].map((count) => counted(count, 'day'))).toEqual(['0 days', '1 day', '2 days'])
})

// Characters are code points, and the ellipsis takes one place.
test.each([
  ['A pan', 5, 'A pan'],
  ['A pan to lend', 6, 'A pan…'],
  ['🎈🎈🎈', 2, '🎈…'],
])('%j in %i characters is %j', (text, most, expected) => expect(beginningOf(text, most)).toBe(expected))
