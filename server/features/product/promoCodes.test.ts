/*
 * Checks what promo codes take off an amount in cents, when they are refused, and that an order
 * keeps a code that has expired since.
 */
import { expect, test } from 'vitest'
import { applyPromoCode } from './promoCodes'

// Ten percent of 12,805 cents is 1280.5, which rounds to 1281 and leaves 11,524. The odd spelling
// shows that case doesn't matter.
test.each([
  ['welcome10', 12_805, '115.24', '12.81'],
  ['FiveOff', 2000, '15.00', '5.00'],
])('%s on %i cents leaves %s', (code, price, product_price, discount_amount) => {
  expect(applyPromoCode(code, price)).toEqual({ product_price, discount_amount })
})

// 1999 is one cent below the least amount for FIVEOFF. 'constructor' is a name that plain objects
// inherit, and it must not be found as a code.
test.each([
  ['FIVEOFF', 1999, 'needs items for $ 20.00'],
  ['SUMMER', 5000, 'has expired'],
  ['constructor', 5000, 'is not valid'],
])('%s on %i cents is refused', (code, price, message) => {
  expect(() => applyPromoCode(code, price)).toThrow(message)
})

test('an expired code still counts for an order that has it', () => {
  expect(applyPromoCode('SUMMER', 10_000, { evenIfExpired: true }).discount_amount).toBe('15.00')
})
