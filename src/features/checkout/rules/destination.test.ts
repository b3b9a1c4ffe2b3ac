import { expect, test } from 'vitest'
import { cityIn, shippingAddressOf } from './destination'

const to = { addressLine1: '1 Main St, Rear', addressLine2: '', city: 'Maplewood', state: 'NJ', zipcode: '07040' }

test.each<[string, Partial<typeof to>, string | undefined]>([
  ['a city', {}, 'Maplewood'],
  ['one with a point, a dash and an apostrophe', { city: 'St. Mary’s-by-Sea' }, 'St. Mary’s-by-Sea'],
  ['what is no name', { city: '07040' }, undefined],
  ['none', { city: '' }, undefined],
  ['another zip code', { zipcode: '07079' }, undefined],
  ['another state', { state: 'NY' }, undefined],
])('the field of an address that names %s', (_, changes, city) =>
  expect(cityIn(shippingAddressOf({ ...to, ...changes }), to)).toBe(city),
)
