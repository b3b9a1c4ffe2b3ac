import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { emptyDraft } from '../addProductSlice'
import type { ListingDraft } from '../types'
import { deliveryRules } from './deliveryRules'
import { priceRules } from './priceRules'
import { shipFromRules } from './shipFromRules'

type Case = [changes: Partial<ListingDraft>, message: string | undefined]

const mayBeZero = 'Please check your variants quantity or price it may be 0.'
const priced = { ...emptyDraft, productPrice: '20' }
const variants = (...quantities: string[]) =>
  quantities.map((quantity, place) => ({ fields: [{ title: 'Size', value: 'ML'[place]! }], price: '5', quantity }))
const offering = (minimum: string) => ({ productMinimumAmountOfferSwitch: true, productMinimumAmountOffer: minimum })

test.each<Case>([
  [{ productQuantity: '10' }, undefined],
  [{ productPrice: '.' }, 'Price cannot be empty.'],
  [{ productPrice: '0.' }, 'Price cannot be 0.'],
  [{ productQuantity: 'x' }, 'Quantity cannot be empty.'],
  [{ productQuantity: '00' }, 'Quantity cannot be 0.'],
  [{ productQuantity: '11' }, 'Quantity cannot be more than 10.'],
  [{ productPrice: '', productQuantity: '', variants: variants('1') }, undefined],
  [{ variants: variants('00') }, mayBeZero],
])('the price step with %j says %s', (changes, message) => {
  expect(firstFailing(priceRules({ ...priced, ...changes }, { hasPlace: true, listed: [] }))).toBe(message)
})

test.each([
  [['0', '2'], undefined],
  [['', '2'], mayBeZero],
  [['2', '0'], mayBeZero],
  // Sold pieces may stay sold, but a listing offers something.
  [['0'], mayBeZero],
])('with M sold out and one L left, an edit to %j says %s', (quantities, message) => {
  const draft = { ...priced, variants: variants(...quantities) }
  expect(firstFailing(priceRules(draft, { hasPlace: true, listed: variants('0', '1') }))).toBe(message)
})

test.each<Case>([
  [{ productShippingSwitch: true }, 'Please select Package Size.'],
  [{ productShippingSwitch: true, shipping_free: true }, undefined],
  [{ productDropoffSwitch: true }, 'Please Select one or more preferred drop off location.'],
  [offering('0.0'), 'Minimum offer amount cannot be 0.'],
  [offering('.'), 'Minimum offer amount cannot be empty.'],
  [offering('20'), undefined],
  [offering('20.01'), 'Minimum offer amount cannot be more than price.'],
  [{ ...offering('30'), variants: variants('1') }, undefined],
  [{ ...offering('250'), variants: variants('1') }, 'Minimum offer amount cannot be more than price.'],
])('the delivery step with %j says %s', (changes, message) => {
  expect(firstFailing(deliveryRules({ ...priced, ...changes }))).toBe(message)
})

const address = { name: 'Ben', addressLine1: '1 Oak St', city: 'Maplewood', zipcode: '07040', isZipcodeVerified: true }

test.each<Case>([
  [{ shipping_weight: '12.75' }, undefined],
  [{ shipping_weight: '1.255' }, 'Please enter valid weight.'],
  [{ shipping_weight: '0.00' }, 'Please enter valid weight.'],
  [{ isZipcodeVerified: false }, 'Zipcode not verified.'],
  [{ parcel_id: '' }, 'Please select a parcel size.'],
])('the ship-from form with %j says %s', (changes, message) => {
  const draft = { ...emptyDraft, ...address, shipping_weight: '2', parcel_id: '1', ...changes }
  expect(firstFailing(shipFromRules(draft, { hasSizes: true }))).toBe(message)
})
