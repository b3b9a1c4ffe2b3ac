import { expect, test } from 'vitest'
import { codesOf } from './deliveryBlocks'
import { deliveryMoney, withTax } from './deliveryMoney'

test.each([
  ['20', '8.25', '', { taxAmount: 1.65, total: 21.65, refund: 21.65 }],
  ['2.50', '5', '', { taxAmount: 0.13, total: 2.63, refund: 2.63 }],
  ['30', '10', '5', { taxAmount: 3, total: 33, refund: 27.5 }],
  ['30', '', '5', { taxAmount: 0, total: 30, refund: 25 }],
])('a charge of %s at a tax of "%s" and a cancel fee of "%s"', (delivery_charge, tax, fee, amounts) => {
  expect(deliveryMoney({ delivery_charge, tax }, withTax(fee, { tax }))).toEqual(amounts)
})

test.each([
  ['23', ['Pickup Code: of buyer, pickup.png']],
  ['24', ['Pickup Code: of buyer, pickup.png', 'Dropoff Code: of seller, dropoff.png']],
  ['32', []],
  ['29', []],
])('the codes in status %s', (order_status, shown) => {
  const codes = codesOf({
    order_status,
    buyer_code: 'of buyer',
    pickup_qrcode: 'pickup.png',
    seller_code: 'of seller',
    dropoff_qrcode: 'dropoff.png',
  })
  expect(codes.map(({ title, code, picture }) => `${title}: ${code}, ${picture}`)).toEqual(shown)
})
