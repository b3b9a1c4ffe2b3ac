import { expect, test } from 'vitest'
import { vendorTexts } from './vendorTexts'

const shop = { address_one: '4 Elm St', city_name: 'Maplewood', state_name: 'NJ', zipcode: '07040' }
const week = [{ time: 'Mon-Fri 9-6' }, { time: 'Sat 9-1' }]

test.each<[Parameters<typeof vendorTexts>[0], object]>([
  [{ address_two: ' ' }, { address: '4 Elm St, Maplewood, NJ - 07040' }],
  [{ address_two: 'Rear' }, { address: '4 Elm St, Rear, Maplewood, NJ - 07040' }],
  [{ weight: '' }, { limitsTitle: 'Allowed size : ', weight: '', size: ' x  x  (L x W x H)' }],
  [{ weight: '40 lb' }, { limitsTitle: 'Allowed weight & size : ', weight: '40 lb' }],
  [{ time: week }, { hours: ['Mon-Fri 9-6', 'Sat 9-1'] }],
  [{ time: JSON.stringify(week) }, { hours: ['Mon-Fri 9-6', 'Sat 9-1'] }],
  [{ time: 'all day' }, { hours: [] }],
  [{ time: '' }, { hours: null }],
  [{ time: [] }, { hours: null }],
  [{ closed: '  ' }, { closed: '' }],
])('a location with %j', (fields, texts) => {
  expect(vendorTexts({ ...shop, ...fields })).toMatchObject(texts)
})
