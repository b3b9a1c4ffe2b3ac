import { expect, test } from 'vitest'
import { buildProductQuery, noFilter } from './productQuery'

const home = { type: 'home' } as const
const place = { zipcode: '07040', miles: 25 }

test.each([
  ['half a price range, which is left out', { priceMin: '5' }, {}],
  ['a price range', { priceMin: '5', priceMax: '9' }, { min_price: '5', max_price: '9' }],
  ['a condition', { productCondition: '2' }, { product_condition: '2' }],
])('a request with %s', (_, chosen, fields) => {
  const query = buildProductQuery(home, 'local', 3, { ...noFilter, ...chosen }, { zipcode: '', miles: 25 })
  expect(query).toEqual({ filter: '1', page: 3, local: '1', ...fields })
})

test('a request contains the category or search, and the chosen place', () => {
  const near = { zipcode: '07040', unit: 'miles', radius: 25 }
  expect(buildProductQuery({ type: 'category', category_id: '4' }, 'all', 1, noFilter, place)).toMatchObject({
    category_id: '4',
    ...near,
  })
  expect(
    buildProductQuery({ type: 'search', keyword: ' red bike ', round: 0 }, 'all', 1, noFilter, place),
  ).toMatchObject({
    keyword: 'red bike',
    ...near,
  })
})
