import { expect, test } from 'vitest'
import type { Order } from '@/features/orderRecord/types'
import { doorToDoorOrder, driver, pickUpOrder, read, shippedOrder } from '../testing'
import { breakDown } from './breakDown'
import { cancellation, type RefundPlan } from './cancellation'

const planFor = (order: Order, plan?: Partial<RefundPlan>): RefundPlan => ({
  order,
  role: 'buyer',
  quantity: Number(order.quantity),
  reason: '',
  isOnlyDelivery: false,
  cancelFee: 0,
  promo: null,
  ...plan,
})

const bySeller = { role: 'seller', reason: 'Item is Damaged.' } as const
const onlyDelivery = planFor(doorToDoorOrder({ order_status: '23' }), { isOnlyDelivery: true, cancelFee: 5 })

const changedOrder = doorToDoorOrder({
  pay_amount: '105.11',
  door_to_door_detail: { ...driver, delivery_change_fee: '4.00' },
})

const sectionsOf = (plan: RefundPlan) =>
  Object.fromEntries(breakDown(plan).map(({ title, rows }) => [title, read(rows).join(' | ')]))

test('a buyer cancels all of an order', () => {
  expect(cancellation(planFor(pickUpOrder()))).toEqual({
    refund_by: 'buyer',
    order_id: '9',
    order_type: '2',
    phase: '2.0',
    order_status: '12',
    refund_status: '2',
    quantity: '2',
    refund_amount: '28.88',
    cancel_reason: 'buyer cancelled',
  })
})

test.each<[string, RefundPlan, object]>([
  [
    'some pieces, by the seller',
    planFor(pickUpOrder({ order_status: '3' }), { ...bySeller, quantity: 1 }),
    { order_status: '3', refund_status: '1', quantity: '1', refund_amount: '13.38', cancel_reason: 'Item is Damaged.' },
  ],
  [
    'some pieces with a promo code',
    planFor(shippedOrder(), { ...bySeller, quantity: 1, promo: { product_price: '18.00' } }),
    { refund_amount: '19.26' },
  ],
  ['only the delivery', onlyDelivery, { d2d_offer_id: '4', d2d_cancel: '1', delivery_cancel_fee: '5.00' }],
  ['the delivery for free', { ...onlyDelivery, cancelFee: 0 }, { d2d_cancel: '1', delivery_cancel_fee: '' }],
  ['a fresh door-to-door order', planFor(doorToDoorOrder()), { d2d_cancel: undefined, refund_status: '2' }],
  [
    'the items after their delivery',
    planFor(doorToDoorOrder({ order_status: '32' }), bySeller),
    { d2d_cancel: '1', delivery_cancel_fee: undefined, order_status: '12' },
  ],
  ['an order with a change fee', planFor(changedOrder), { refund_amount: '105.11' }],
  ['a product without a phase', planFor(pickUpOrder({ productDetail: { product_id: '1' } })), { phase: '3.0' }],
])('the request that cancels %s', (_, plan, fields) => {
  const sent: Record<string, unknown> = cancellation(plan)
  expect(Object.fromEntries(Object.keys(fields).map((name) => [name, sent[name]]))).toEqual(fields)
})

test('the buyer’s break-down ends in what was paid, or in what of it goes back after a change fee', () => {
  expect(sectionsOf(planFor(shippedOrder()))).toEqual({
    'Order Details':
      'Price x 2 $ 40.00 | QTY 2 | Shipping Cost $ 8.00 | Promo - $ 4.00 | Item Total $ 44.00 | Tax $ 3.08 | Pay $ 47.08',
  })
  expect(sectionsOf(planFor(changedOrder))).toEqual({
    'Order Details':
      'Delivery change fee $ 4.00 | Price x 3 $ 75.00 | QTY 3 | Item Total $ 75.00 | Delivery Fee $ 18.40 | Tax $ 7.71 | Pay $ 105.11 | Refund Amount $ 101.11',
  })
})

test('cancelling the delivery promises its charge less the fee, with their tax', () => {
  expect(sectionsOf(onlyDelivery)).toEqual({
    'Refund Delivery': 'Delivery Charge $ 18.40 | Refund Amount $ 14.51',
    'Charge(s) Amount': 'Delivery cancel fee $ 5.00',
    'Order Details': 'Pay $ 101.11',
  })
})

test.each([
  [
    1,
    'QTY 1 | Price x 1 $ 12.50 | Commission x 1 $ 1.25 | Dropoff fee $ 2.50 | Your Estimated Payment $ 8.75',
    '12.50',
  ],
  [2, 'QTY 0 | Price x 0 $ 0.00 | Commission x 0 $ 0.00 | Dropoff fee $ 0.00 | Your Estimated Payment $ 0.00', '25.00'],
])('the seller’s break-down for %i of two pieces', (quantity, after, refund) => {
  expect(sectionsOf(planFor(pickUpOrder(), { ...bySeller, quantity }))).toEqual({
    'New Order Details': after,
    'Refund Details': `Refund Qty ${quantity} | Refund Amount $ ${refund}`,
    'Original Order Details':
      'QTY 2 | Price x 2 $ 25.00 | Commission x 2 $ 2.50 | Dropoff fee $ 2.50 | Prev Estimated Payment $ 20.00',
  })
})
