import { expect, test } from 'vitest'
import { beginningOf, counted, formatNumber, returnString18 } from './shortForms'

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

test('a title is cut between characters', () => {
  expect(returnString18('x'.repeat(17))).toBe('x'.repeat(17))
  expect(returnString18('🎈'.repeat(18))).toBe(`${'🎈'.repeat(17)}...`)
})

test.each([
  ['A pan', 5, 'A pan'],
  ['A pan to lend', 6, 'A pan…'],
  ['🎈🎈🎈', 2, '🎈…'],
])('%j in %i characters is %j', (text, most, expected) => expect(beginningOf(text, most)).toBe(expected))
