import { expect, test } from 'vitest'
import { toCents, twoDecimals } from './money'

test.each([
  ['12.5', '12.50'],
  [0.125, '0.13'],
  [-0.125, '-0.13'],
  [1.005, '1.00'],
  [1.065, '1.06'],
  [0.1 + 0.2, '0.30'],
  [-0.001, '0.00'],
  ['', '0.00'],
  [null, '0.00'],
])('%j is written %s', (amount, text) => expect(twoDecimals(amount)).toBe(text))

test.each([
  [4.35 * 3, 1305],
  [19.99, 1999],
  [1.065, 106],
])('%j is charged as %i cents', (amount, cents) => expect(toCents(amount)).toBe(cents))
