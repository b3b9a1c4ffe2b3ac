import { expect, test } from 'vitest'
import { optionAmounts } from './optionAmounts'

test.each([
  ['100', 25, '10', '75.00', '67.50', '7.50'],
  ['9.99', 25, '50', '7.49', '3.75', '3.75'],
  ['1.01', '50', 10, '0.51', '0.45', '0.05'],
  ['50', '25', '12.5', '37.50', '32.81', '4.69'],
  ['0', 25, '10', '0.00', '0.00', '0.00'],
  ['80', 0, '10', '80.00', '72.00', '8.00'],
  ['80', 100, '10', '0.00', '0.00', '0.00'],
])('%s less %s %%, of which the platform keeps %s %%', (price, discount, percentage, buyer, seller, platform) => {
  expect(optionAmounts(price, discount, percentage)).toEqual({
    buyer_amount: buyer,
    seller_amount: seller,
    vicinora_amount: platform,
  })
})
