import { expect, test } from 'vitest'
import { buildEventQuery, noFilter } from './eventQuery'

test('a page asks for the chosen types, in the order of their chips, and for the category', () => {
  const filter = { ...noFilter, types: ['1', '2'] as const, category_id: '4' }
  expect(buildEventQuery('1', 2, filter, undefined, '07040')).toMatchObject({
    tag: '1',
    page: 2,
    filter: '2,1,5',
    category_id: '4',
    keyword: '',
    zipcode: '07040',
  })
})

test('a search names no category, and past events no types', () => {
  for (const keyword of ['jazz', '']) {
    expect(buildEventQuery('7', 1, { ...noFilter, category_id: '4' }, keyword)).not.toHaveProperty('category_id')
  }
  expect(buildEventQuery('3', 1, { ...noFilter, types: ['1'] })).not.toHaveProperty('filter')
})
