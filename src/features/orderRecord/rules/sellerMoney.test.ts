import { expect, test } from 'vitest'
import { sellerMoney, type Sale, type SellerTerms } from './sellerMoney'

const sale: Sale = {
  order_type: '2',
  item_cost: '40',
  quantity: '2',
  shipping_charge: '8.40',
  comm_type: 'percentage',
  comm_per: '10',
  commission: '4.00',
}
const terms: SellerTerms = {
  phase: '3.0',
  dropoff_fee: '2.50',
  commission_type: 'percentage',
  commission_percentage: '12',
}
const shipped = { order_type: '1', item_cost: '19.99', quantity: '3', comm_per: '7.5' }

test.each<[string, Partial<Sale>, Partial<SellerTerms>, Parameters<typeof sellerMoney>[2], number]>([
  ['a share and the drop-off fee come off', {}, {}, {}, 69.5],
  ['a flat rate', { comm_type: 'flate_rate', commission: '5' }, {}, {}, 67.5],
  ['an order without a commission takes the listing’s', { comm_per: '' }, {}, {}, 67.9],
  ['one of "0" doesn’t', { comm_per: '0' }, {}, {}, 77.5],
  ['who earns nothing pays no drop-off fee', { comm_per: '100' }, {}, {}, 0],
  ['a refunded piece', {}, {}, { refunded: 1 }, 33.5],
  ['all refunded, and so no tip', {}, {}, { refunded: 2, tip: '3' }, 0],
  ['a piece’s commission is rounded first', shipped, {}, {}, 55.47],
  ['an own carrier is paid for, and a tip comes off', shipped, { phase: '1.5' }, { tip: '2' }, 61.87],
])('the seller’s payment: %s', (_, ofSale, ofTerms, options, payment) => {
  expect(sellerMoney({ ...sale, ...ofSale }, { ...terms, ...ofTerms }, options).payment).toBeCloseTo(payment, 5)
})
