import { expect, test } from 'vitest'
import { namesPayment, owesFee } from './rules'

test.each([
  [{ isMember: false, hasPaid: false }, true],
  [{ isMember: true, hasPaid: false }, false],
  [{ isMember: false, hasPaid: true }, false],
])('the fee of a paid category, for %o', (poster, isOwed) => {
  expect(owesFee({ paid_listing: '1', listing_price: '4.99' }, poster)).toBe(isOwed)
  expect(owesFee({ paid_listing: '1', listing_price: '0.00' }, poster)).toBe(false)
  expect(owesFee({ paid_listing: '0', listing_price: '4.99' }, poster)).toBe(false)
})

test('an edit names the means in a free category too, unless its fee has been paid', () => {
  const free = { paid_listing: '0' }
  expect(namesPayment(free, { isEdit: false, hasPaid: false })).toBe(false)
  expect(namesPayment(free, { isEdit: true, hasPaid: false })).toBe(true)
  expect(namesPayment({ paid_listing: '1' }, { isEdit: true, hasPaid: true })).toBe(false)
})
