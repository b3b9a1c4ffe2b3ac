import { expect, test } from 'vitest'
import { twoDecimals } from '@/toolkit/rules/money'
import { orderMoney, partialRefundAmount, refundMoney, type PaidOrder } from './orderMoney'

const pickUp: PaidOrder = {
  order_type: '2',
  order_status: '3',
  refund_status: '0',
  refund_quantity: '',
  refund_amount: '',
  item_cost: '12.50',
  quantity: '2',
  pickup_fee: '1.99',
  tax: '7',
  pay_amount: '28.88',
  discount_amount: '',
  shipping_charge: '',
  door_to_door_detail: null,
  home_delivery: '',
  home_delivery_free: '',
  home_delivery_charge: '',
}

const driven = (fees: Partial<PaidOrder['door_to_door_detail']>, more: Partial<PaidOrder> = {}): PaidOrder => ({
  ...pickUp,
  order_type: '3',
  home_delivery: '5',
  item_cost: '25.00',
  quantity: '3',
  tax: '8.25',
  pay_amount: '101.11',
  door_to_door_detail: { d2d_delivery_charge: '18.40', delivery_change_fee: '', delivery_cancel_fee: '', ...fees },
  ...more,
})

const added = { ...pickUp, home_delivery: '1', home_delivery_free: '0', home_delivery_charge: '5' }

const shown = (amounts: Record<string, number>) =>
  Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, twoDecimals(amount)]))

test.each<[string, PaidOrder, object]>([
  ['a pick-up', pickUp, { itemTotal: '26.99', taxAmount: '1.89', originalTotal: '28.88' }],
  ['a driver, who is taxed too', driven({}), { itemTotal: '75.00', taxAmount: '7.71', originalTotal: '101.11' }],
  [
    'a change fee, paid on top',
    driven({ delivery_change_fee: '4' }, { pay_amount: '105.11' }),
    { originalTotal: '105.11' },
  ],
  [
    'a car, which has no cancel fee',
    driven({ delivery_cancel_fee: '5' }, { home_delivery: '6' }),
    { cancelFee: '0.00' },
  ],
  [
    'a promo, which takes nothing off the shipping',
    { ...pickUp, order_type: '1', item_cost: '20', shipping_charge: '8', discount_amount: '4', pay_amount: '47.08' },
    { itemsPrice: '40.00', itemTotal: '44.00', taxAmount: '3.08', originalTotal: '47.08' },
  ],
  ['an added delivery', added, { itemTotal: '26.99', originalTotal: '33.88', paidTotal: '33.88' }],
  ['one that has set out', { ...added, order_status: '10' }, { originalTotal: '28.88', paidTotal: '33.88' }],
  ['a free one', { ...added, home_delivery_free: '1' }, { paidTotal: '28.88' }],
  ['amounts that are missing', { ...pickUp, pay_amount: '', tax: '' }, { taxAmount: '0.00', paidTotal: '0.00' }],
])('what was paid for %s', (_, order, amounts) => {
  expect(shown(orderMoney(order))).toMatchObject(amounts)
})

test.each<[string, Partial<PaidOrder>, string | undefined, number]>([
  ['without a promo', {}, undefined, 13.38],
  ['with one', { discount_amount: '2.50', pay_amount: '26.20' }, '11.00', 12.3],
  [
    'whose rest loses more of the promo than a piece costs',
    { discount_amount: '15', pay_amount: '12.83' },
    undefined,
    0,
  ],
])('one of two pieces is refunded %s', (_, order, product_price, amount) => {
  expect(partialRefundAmount({ ...pickUp, ...order }, 1, { product_price })).toBe(amount)
})

const fee = { delivery_cancel_fee: '5.00' }

/** With a driver, an existing server may name the whole payment as refunded, and all pieces. */
const calledOff = (fees: Parameters<typeof driven>[0], { pay_amount = '101.11', ...more }: Partial<PaidOrder> = {}) =>
  driven(fees, { order_status: '32', refund_quantity: '3', refund_amount: pay_amount, pay_amount, ...more })

test.each<[string, PaidOrder, tip: string, refund: string, newTotal: string, tax: string]>([
  ['a cancelled delivery', calledOff(fee), '', '14.51', '86.60', '6.60'],
  [
    'one with a tip and a change fee, which bear no tax',
    calledOff({ ...fee, delivery_change_fee: '4' }, { pay_amount: '105.11' }),
    ...(['3', '14.51', '93.60', '6.60'] as const),
  ],
  [
    'one that costs half a cent with its tax',
    calledOff(
      { d2d_delivery_charge: '12' },
      { item_cost: '58', quantity: '1', refund_quantity: '', tax: '6.625', pay_amount: '74.64' },
    ),
    ...(['', '12.80', '61.84', '3.84'] as const),
  ],
  ['a whole order with a driver', calledOff(fee, { order_status: '12' }), '3', '95.70', '8.41', '0.41'],
  [
    'one whose delivery was changed for a fee',
    calledOff({ delivery_change_fee: '4' }, { order_status: '12', pay_amount: '105.11' }),
    ...(['', '101.11', '4.00', '0.00'] as const),
  ],
  [
    'some pieces that a car has brought',
    calledOff({}, { home_delivery: '6', order_status: '9', refund_quantity: '1', refund_amount: '27.06' }),
    ...(['', '27.06', '74.05', '5.64'] as const),
  ],
  ['a part', { ...added, refund_status: '1', refund_amount: '13.38' }, '', '13.38', '20.50', '1.01'],
  [
    'all, with the added delivery',
    { ...added, order_status: '12', refund_status: '2', refund_amount: '28.88', home_delivery: '2' },
    ...(['', '33.88', '0.00', '0.00'] as const),
  ],
])('the refund of %s', (_, order, tip, refundAmount, newTotal, tax) => {
  expect(shown(refundMoney(order, tip))).toEqual({ refundAmount, newTotal, tax })
})
