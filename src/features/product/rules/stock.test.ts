import { expect, test } from 'vitest'
import { aProduct, combinations } from '../testing'
import { canBeBought, stockLeft } from './stock'

test.each([
  ['its quantity', { quantity: '3' }, 3],
  ['none', { quantity: '0' }, 0],
  ['one, if nobody has counted', { quantity: '' }, 1],
  [
    'its combinations',
    { quantity: '0', variants: combinations(['S', '5', '0'], ['M', '5', '2'], ['L', '5', '-1']) },
    3,
  ],
  ['none of any combination', { quantity: '-1', variants: combinations(['S', '5', '0']) }, 0],
])('the stock of a product is %s', (_, details, left) => expect(stockLeft(aProduct(details))).toBe(left))

test('buying takes both a status that allows it and stock', () => {
  const buyable = (quantity: string) =>
    ['0', '1', '2', '3', '4', '5', '6'].filter((product_status) => canBeBought({ product_status, quantity }))
  expect(buyable('1')).toEqual(['1', '5'])
  expect(buyable('0')).toEqual([])
})
