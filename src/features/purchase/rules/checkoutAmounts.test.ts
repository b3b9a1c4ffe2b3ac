import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import { paymentFields } from '@/features/payments/paymentFields'
import { aProduct, combinations, vendorsAllowing } from '@/features/product/testing'
import type { ProductDetails } from '@/features/product/types'
import { toCents, twoDecimals } from '@/toolkit/rules/money'
import { noPurchase } from '../buyNowSlice'
import { checkoutAmounts, type Priced } from './checkoutAmounts'

const settings = readSettings({ pickup_fee: '2.5', pickup_free: '0' })
type Extras = Parameters<typeof checkoutAmounts>[3]

const shown = (product: Partial<ProductDetails>, purchase: Partial<Priced>, extras?: Extras) => {
  const amounts = checkoutAmounts(aProduct(product), { ...noPurchase, ...purchase }, settings, extras)
  return Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, twoDecimals(amount)]))
}

const sizes = { price: '0', variants: combinations(['S', '10', '5'], ['M', '12.5', '5']) }
const flat = { ships: 'nationwide' as const, phase: '1.5', shipping: '4.50' }
const pickUp = { vendors: vendorsAllowing('0') }
const rate = { shippoShippingDetails: { rate: '6.90' } }
const doorToDoor = { driver: 'van' as const, d2d_place_id: 'here' }
const fees = { deliveryAmount: '4.99', charges_per_mile: '19.004' }
const changed = { orderType: '3' as const, tax: '10', d2dCancelCharge: '5' }

// prettier-ignore
test.each<[string, Partial<ProductDetails>, Partial<Priced>, Extras, Record<string, string>]>([
  ['the sum is rounded, not its parts', { price: '2.75' }, { tax: '10' }, {}, { taxAmount: '0.28', payAmount: '3.02' }],
  ['a combination has its own price', sizes, { multipleVariant: ['M'], quantity: 2 }, {}, { payAmount: '25.00' }],
  ['an offer replaces it', sizes, { multipleVariant: ['M'], quantity: 3, offerAmount: '9' }, { fromOffer: true }, { payAmount: '27.00' }],
  ['a piece is offered for whole cents', {}, { quantity: 2, offerAmount: '45.554' }, { fromOffer: true }, { payAmount: '91.10' }],
  ['an amount that was typed, but is not offered', {}, { offerAmount: '9' }, {}, { payAmount: '50.00' }],
  ['the pick-up fee is taxed, and no part of the promo’s base', pickUp, { orderType: '2', tax: '10' }, {}, { promoBasePrice: '50.00', orderTotal: '52.50', payAmount: '57.75' }],
  ['a promo is taken off once', {}, { quantity: 25, promocodeDetails: { product_price: '1 200.50', discount_amount: '49.50' } }, {}, { promoBasePrice: '1250.00', discountAmount: '49.50', payAmount: '1200.50' }],
  ['a promo without a price is none', {}, { promocodeDetails: { discount_amount: '5' } }, {}, { payAmount: '50.00' }],
  ['flat shipping', flat, { orderType: '1' }, {}, { shippingAmount: '4.50', orderTotal: '54.50' }],
  ['a rate goes before it', flat, { orderType: '1', ...rate }, {}, { shippingAmount: '6.90' }],
  ['a listing with a carrier has no flat price', { ...flat, phase: '3.0' }, { orderType: '1' }, {}, { shippingAmount: '0.00' }],
  ['a held rate counts for shipping only', flat, { orderType: '2', ...rate }, {}, { payAmount: '50.00' }],
  ['home delivery', {}, { orderType: '3' }, fees, { homeDeliveryFee: '4.99', orderTotal: '54.99', payAmount: '54.99' }],
  ['door to door stays out of the total', doorToDoor, { orderType: '3', tax: '10' }, fees, { orderTotal: '50.00', payAmount: '75.90' }],
  ['a car has its own price', { ...doorToDoor, driver: 'car', car_delivery_price: '12' }, { orderType: '3' }, fees, { homeDeliveryFee: '0.00', payAmount: '62.00' }],
  ['no driver without an address', { ...doorToDoor, d2d_place_id: '' }, { orderType: '3' }, fees, { payAmount: '54.99' }],
  ['no fee of another way', doorToDoor, { orderType: '1' }, fees, { payAmount: '50.00' }],
  ['an order that keeps its times', doorToDoor, changed, { keepsTimes: true }, { payAmount: '55.00' }],
  ['moving one costs a fee, untaxed', doorToDoor, changed, {}, { orderTotal: '50.00', payAmount: '60.00' }],
])('%s', (_, product, purchase, extras, amounts) => expect(shown(product, purchase, extras)).toMatchObject(amounts))

test('paying sends and charges the amount that is shown', () => {
  const { payAmount } = checkoutAmounts(aProduct({ price: '2.75' }), { ...noPurchase, tax: '10' }, settings)
  expect(paymentFields({ kind: 'applePay', token: '', amount: '' }, payAmount, null).pay_amount).toBe('3.02')
  expect(toCents(payAmount)).toBe(302)
})

test('picking up is free while the settings say so', () => {
  const purchase = { ...noPurchase, orderType: '2' as const }
  expect(checkoutAmounts(aProduct(pickUp), purchase, { ...settings, isPickUpFree: true }).payAmount).toBe(50)
})
