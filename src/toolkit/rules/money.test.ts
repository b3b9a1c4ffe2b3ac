import { expect, test } from 'vitest'
import { roundToCents, twoDecimals } from './money'

test.each([
  ['12.5', '12.50'],
  [1.005, '1.01'],
  [0.615 * 3, '1.85'],
  [0.1 + 0.2, '0.30'],
  [-1.005, '-1.01'],
  [-0.001, '0.00'],
  [1_234_567.895, '1234567.90'],
  ['', '0.00'],
  [null, '0.00'],
])('%j is written %s', (amount, text) => expect(twoDecimals(amount)).toBe(text))

test('what is shown adds up', () => expect(roundToCents(4.35 * 3)).toBe(13.05))
