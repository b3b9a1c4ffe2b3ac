/*
 * Checks the cheapest price and the count of variants still for sale.
 */
import { expect, test } from 'vitest'
import { checkVariantSoldOut, getMinimumVariantPrice } from './variants'

test('the cheapest price is compared as a number and given as it is held', () => {
  // Frozen, so sorting the list itself would throw. The empty price is no number and is left out.
  const variants = Object.freeze([{ price: '100' }, { price: '9.50' }, { price: '' }, { price: 20 }])
  expect(getMinimumVariantPrice(variants)).toBe('9.50')
  expect(getMinimumVariantPrice([])).toBe('')
})

test('a variant without a readable quantity can be bought', () => {
  expect(checkVariantSoldOut([{ quantity: '0' }, { quantity: 0 }, { quantity: '2' }, { quantity: '' }])).toBe(2)
})
