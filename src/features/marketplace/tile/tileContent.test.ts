import { expect, test } from 'vitest'
import { readProduct } from '@/features/product/readProduct'
import { tileContent } from './tileContent'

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
