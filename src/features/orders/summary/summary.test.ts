import { expect, test } from 'vitest'
import { doorToDoorOrder, driver, pickUpOrder, read, shippedOrder } from '../testing'
import { newOrderLines, refundLines } from './refundLines'
import { summaryLines } from './summaryLines'

const addedDelivery = { home_delivery: '1', home_delivery_free: '0', home_delivery_charge: '5' }
const pickUp = 'Item Price $ 25.00 | Qty 2 | Pickup Fee $ 1.99 | Item Total $ 26.99'

test.each([
  ['a pick-up', pickUpOrder(), `${pickUp} | Tax $ 1.89 | Pay $ 28.88`],
  ['an added delivery', pickUpOrder(addedDelivery), `${pickUp} | Delivery Fee $ 5.00 | Tax $ 1.89 | Pay $ 33.88`],
  [
    'a free one',
    pickUpOrder({ ...addedDelivery, home_delivery_free: '1' }),
    `${pickUp} | Tax $ 1.89 | Delivery Free | Pay $ 28.88`,
  ],
  [
    'a promo code',
    shippedOrder(),
    'Item Price $ 40.00 | Qty 2 | Shipping Cost $ 8.00 | PROMO - $ 4.00 | Item Total $ 44.00 | Tax $ 3.08 | Pay $ 47.08',
  ],
  ['missing amounts', pickUpOrder({ tax_amount: null, pay_amount: 'x' }), `${pickUp} | Tax $ 0.00 | Pay $ 0.00`],
])('the buyer’s summary of %s', (_, order, lines) => {
  expect(read(summaryLines(order, 'buyer', null)).join(' | ')).toBe(lines)
})

test('a tip adds to what the buyer has paid, and comes off what the seller gets', () => {
  expect(read(summaryLines(doorToDoorOrder(), 'buyer', '3')).slice(2)).toEqual([
    'Miles 3.20 mi',
    'Item Total $ 75.00',
    'Delivery Fee $ 18.40',
    'Tax $ 7.71',
    'Tip $ 3.00',
    'Pay $ 104.11',
  ])
  expect(read(summaryLines(doorToDoorOrder(), 'seller', '3')).slice(2)).toEqual([
    'Commission x 3 $ 7.50',
    'Sub Estimated Payment $ 67.50',
    'Tip $ 3.00',
    'Your Estimated Payment $ 64.50',
  ])
})

test('the seller pays the drop-off point, and is paid for shipping only with a carrier of their own', () => {
  const ownCarrier = shippedOrder({ productDetail: { product_id: '1', phase: '1.5' } })
  expect(
    [pickUpOrder(), shippedOrder(), ownCarrier].map((order) => read(summaryLines(order, 'seller', null)).slice(3)),
  ).toEqual([
    ['DropOff Fee $ 2.50', 'Your Estimated Payment $ 20.00'],
    ['Your Estimated Payment $ 36.00'],
    ['Shipping Cost $ 8.00', 'Your Estimated Payment $ 44.00'],
  ])
})

test('the seller of a fully refunded order gets nothing', () => {
  const order = pickUpOrder({ refund_status: '2', refund_quantity: '2', refund_amount: '28.88' })
  expect(read(summaryLines(order, 'seller', null)).at(-1)).toBe('Your Estimated Payment $ 0.00')
})

test('a partial refund shows each party its own amount, and leaves an added delivery paid', () => {
  const order = pickUpOrder({ ...addedDelivery, refund_status: '1', refund_quantity: '1', refund_amount: '13.38' })
  expect(read(refundLines(order, 'seller', null))).toEqual(['Refund QTY 1', 'Refund Amount $ 12.50'])
  expect(read(refundLines(order, 'buyer', null))).toEqual(['Refund QTY 1', 'Refund Amount $ 13.38'])
  expect(read(newOrderLines(order, null))).toEqual(['Quantity 1', 'Order Total $ 20.50'])
})

test('the seller of an order whose driver was called off is paid, whatever its buyer got back', () => {
  const order = doorToDoorOrder({
    order_status: '32',
    refund_status: '2',
    refund_quantity: '3',
    refund_amount: '101.11',
  })
  expect(read(summaryLines(order, 'seller', null)).at(-1)).toBe('Your Estimated Payment $ 67.50')
})

test.each([
  [
    '9',
    'Delivery Fee - $ 18.40 | Tax - $ 7.71 | Sub Total $ 75.00 | Delivery cancel fee $ 5.00 | Tax $ 6.60 | New Order Total $ 86.60 | Refund Amount $ 14.51',
  ],
  ['12', 'Delivery cancel fee $ 5.00 | Tax $ 0.41 | New Order Total $ 5.41 | Refund Amount $ 95.70'],
])('the refund of a door-to-door order in status %s', (order_status, lines) => {
  const door_to_door_detail = { ...driver, delivery_cancel_fee: '5.00' }
  const order = doorToDoorOrder({ order_status, refund_status: '1', door_to_door_detail })
  expect(
    read(refundLines(order, 'buyer', null))
      .slice(1)
      .join(' | '),
  ).toBe(`Order Total $ 101.11 | ${lines}`)
})

test('a door-to-door order that has failed names its refund too', () => {
  const order = doorToDoorOrder({
    order_status: '31',
    refund_status: '2',
    refund_quantity: '3',
    refund_amount: '101.11',
  })
  expect(read(refundLines(order, 'buyer', null))).toEqual(['Refund QTY 3', 'Refund Amount $ 101.11'])
})
