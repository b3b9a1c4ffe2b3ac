import { expect, test } from 'vitest'
import { readProduct } from '@/features/product/readProduct'
import { buildProductQuery, noFilter } from './productQuery'
import { tileContent } from './tileContent'

const home = { type: 'home' } as const
const place = { location: { zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }, miles: 25 }

test.each([
  ['half a price range, which is left out', { priceMin: '5' }, {}],
  ['a price range', { priceMin: '5', priceMax: '9' }, { min_price: '5', max_price: '9' }],
  ['a condition', { productCondition: '2' }, { product_condition: '2' }],
])('a request with %s', (_, chosen, fields) => {
  const query = buildProductQuery(home, 'local', 3, { ...noFilter, ...chosen }, { location: null, miles: 25 })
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

const row = {
  prodict_id: '7',
  price: '12.99',
  quantity: '1',
  product_status: '1',
  variants: '',
  variants_type: '',
  new_variants: '',
  image: 'a.webp',
}
const variants = (...stock: [price: string, quantity: string][]) => ({
  price: '0',
  quantity: '0',
  variants: '[]',
  variants_type: 'new',
  new_variants: JSON.stringify(stock.map(([price, quantity]) => ({ price, quantity }))),
})

test.each([
  ['whole dollars', {}, { price: '12', isSoldOut: false }],
  ['cents if the price is below a dollar', { price: '0.5' }, { price: '0.50' }],
  ['a price of zero', { price: '0.00' }, { price: '0' }],
  ['a product without stock', { quantity: '0' }, { isSoldOut: true }],
  ['a product marked as sold', { product_status: '6' }, { isSoldOut: true }],
  ['the price of the cheapest variant', variants(['15.50', '0'], ['9.99', '2']), { price: '9', isSoldOut: false }],
  ['variants without stock', { ...variants(['15.50', '0'], ['9', '0']), quantity: '4' }, { isSoldOut: true }],
  ['a video', { image: 'b.MOV', video_thumb: '[{"video_thumb":"thumb-b.webp"}]' }, { isVideo: true }],
])('a tile shows %s', (_, fields, shown) =>
  expect(tileContent(readProduct({ ...row, ...fields })!)).toMatchObject(shown),
)
