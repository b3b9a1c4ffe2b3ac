import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import { aProduct, combinations, vendorsAllowing } from '@/features/product/testing'
import type { ProductDetails } from '@/features/product/types'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { noPurchase } from '../buyNowSlice'
import type { Choices } from '../types'
import { choiceIn, chosenPrice, chosenStock, varientOf } from './choice'
import { choiceRules, obviousChoices } from './choiceRules'
import { nextStep } from './nextStep'

const settings = readSettings({ shipping: '1', dropoff_pickup: '1', d2d_delivery: '1' })
const shipped = (details: Partial<ProductDetails> = {}) => aProduct({ ships: 'nationwide', ...details })
const plain = shipped()
const oneField = shipped({ variants: combinations(['S', '8', '0'], ['M', '12.5', '3']) })
const twoFields = shipped({ variants: combinations(['S red', '10', '1'], ['S blue', '12', '2'], ['M red', '9', '4']) })
const older = shipped({ oldVariants: { title: 'Length', values: ['short', 'long'] } })
const choosing = (choices: Partial<Choices>): Choices => ({ ...noPurchase, orderType: '1', ...choices })

test.each([
  [[], '9.00', null],
  [['M'], '10.00', null],
  [['S', 'blue'], '12.00', 2],
])('after %j the price is %s and the stock %s', (multipleVariant, price, stock) => {
  expect(chosenPrice(twoFields, choosing({ multipleVariant }))).toBe(price)
  expect(chosenStock(twoFields, choosing({ multipleVariant }))).toBe(stock)
})

test.each<[ProductDetails, Partial<Choices>, string | undefined]>([
  [plain, {}, undefined],
  [plain, { orderType: '0' }, 'Please select a delivery method'],
  [plain, { orderType: '2' }, 'Please select a delivery method'],
  [oneField, {}, 'Please select Size'],
  [oneField, { multipleVariant: ['S'] }, 'Out of Stock.'],
  [oneField, { multipleVariant: ['M'] }, undefined],
  [twoFields, {}, 'Please select Size'],
  [twoFields, { multipleVariant: ['M'] }, 'Please select Colour'],
  [twoFields, { multipleVariant: ['M', 'blue'] }, 'Please select Colour'],
  [twoFields, { multipleVariant: ['M', 'red'] }, undefined],
  [older, {}, 'Please select Length'],
  [older, { variant: 'long' }, undefined],
])('what is missing %#', (product, choices, message) =>
  expect(firstFailing(choiceRules(product, settings, choosing(choices)))).toBe(message),
)

const pickUp = { vendors: vendorsAllowing('0') }

test.each<[string, ProductDetails, Partial<Choices>, Partial<Choices>]>([
  ['the only method', plain, { orderType: '0' }, { orderType: '1' }],
  ['neither of two', shipped(pickUp), { orderType: '0' }, {}],
  ['no method without a button', aProduct(), { orderType: '0' }, {}],
  [
    'the only combination',
    shipped({ variants: combinations(['S red', '5', '1']) }),
    {},
    { multipleVariant: ['S', 'red'] },
  ],
])('chosen unasked: %s', (_, product, choices, obvious) =>
  expect(obviousChoices(product, settings, choosing(choices))).toEqual(obvious),
)

test.each([
  [plain, {}],
  [older, { variant: 'long' }],
  [twoFields, { multipleVariant: ['S', 'blue'] }],
])('a choice survives its way through an order %#', (product, choice) => {
  const varient = varientOf(product, choosing(choice))
  expect(varient).not.toBeNull()
  expect(choiceIn(varient)).toEqual({ variant: null, multipleVariant: [], ...choice })
})

test('an order carries the whole combination, and nothing for half of one', () => {
  const varient = (...multipleVariant: string[]) => varientOf(twoFields, choosing({ multipleVariant }))
  expect(JSON.parse(varient('S', 'blue') ?? '')).toEqual(twoFields.variants[1])
  expect(varient('S')).toBeNull()
  expect(varientOf(older, choosing({ variant: 'long' }))).toBe('[{"title":"Length","value":"long"}]')
})

test.each<[Partial<ProductDetails>, string, string]>([
  [{ goesByTruck: true }, '1', 'homeDeliveryAddress'],
  [{ goesByTruck: true, driver: 'van', d2d_place_id: 'here' }, '1', 'doorToDoorAddress'],
  [{ goesByTruck: true, driver: 'van', d2d_place_id: 'here' }, '0', 'homeDeliveryAddress'],
  [{ goesByTruck: true, driver: 'car', d2d_place_id: 'here' }, '0', 'askSeller'],
  [{ driver: 'van' }, '1', 'askSeller'],
])('delivery of %j, with the drivers at "%s", leads to %s', (details, d2d_delivery, step) =>
  expect(nextStep(aProduct(details), readSettings({ d2d_delivery }), '3')).toBe(step),
)
