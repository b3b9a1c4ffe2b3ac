import { expect, test } from 'vitest'
import type { VendorRecord } from '@/features/product/types'
import { shownLocations } from './shownLocations'

const point = (vendor_id: string, first_name: string, address_one: string, city_name: string): VendorRecord => ({
  vendor_id,
  first_name,
  address_one,
  address_two: ' ',
  city_name,
  state_name: 'TN',
  zipcode: '37064',
  time: [],
  closed: '',
  location: '',
  sales_tax: '',
})
const points = [
  point('1', 'Corner Books', '4 Elm Street', 'Springfield'),
  point('2', 'Hardware', '', 'Franklin'),
  point('3', 'Print Shop', '9 Books Lane', 'Franklin'),
]

test.each([
  ['', [], '123'],
  ['BOOKS', [], '13'],
  [' springfield', [], '1'],
  ['springfield ', [], '1'],
  ['lane, franklin, tn - 37064', [], '3'],
  ['', ['3', '2'], '231'],
  ['books', ['3', '2'], '31'],
])('the search "%s" with %j ahead shows %s', (search, first, ids) => {
  const shown = shownLocations(points, search, first)
  expect(shown.map(({ vendor_id }) => vendor_id).join('')).toBe(ids)
})
