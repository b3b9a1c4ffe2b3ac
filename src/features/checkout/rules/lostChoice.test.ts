import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import type { BuyerDraft } from '@/features/doorToDoor/types'
import { noLongerOffered, orderHasMovedOn } from '@/features/doorToDoor/rules/isStillOffered'
import type { Order } from '@/features/orderRecord/types'
import { refusals } from '@/features/product/rules/refusals'
import { aProduct, combinations, vendorsAllowing } from '@/features/product/testing'
import type { ProductDetails } from '@/features/product/types'
import { noPurchase } from '@/features/purchase/buyNowSlice'
import type { ChangedOrder, Purchase } from '@/features/purchase/types'
import type { Checkout } from './checkout'
import { lostChoice } from './lostChoice'

const settings = readSettings({ shipping: '1', dropoff_pickup: '1', d2d_delivery: '1' })
const shop = { vendors: vendorsAllowing('1') }
const van = { driver: 'van', d2d_place_id: 'p' } as const
const car = { driver: 'car', d2d_place_id: 'p' } as const
const brought = { orderType: '3', pickUpLocation: ['1'] } satisfies Partial<Purchase>
const driven = { orderType: '3' } satisfies Partial<Purchase>
const variants = combinations(['S', '10', '0'], ['M', '12', '5'])
const editDeliverOrderData = { home_delivery: '5' } as ChangedOrder
const changed = { ...driven, editDeliverOrderData }
const { soldOut, notForSale, variantIsGone, deliveryIsGone } = refusals

test.each<[string, Partial<Purchase>, Partial<ProductDetails>, string | undefined]>([
  ['a parcel goes on', { orderType: '1' }, { ships: 'nationwide' }, undefined],
  ['so does what a shop brings', brought, shop, undefined],
  ['and what our van brings', driven, van, undefined],
  ['it has sold out', brought, { ...shop, quantity: '0' }, soldOut.text],
  ['its seller has closed it', brought, { ...shop, product_status: '4' }, notForSale.text],
  ['its variant has sold out', { ...brought, multipleVariant: ['S'] }, { ...shop, variants }, variantIsGone.text],
  ['its way was taken out by fitting', { orderType: '0' }, shop, deliveryIsGone.text],
  ['a driver brings what a shop did', brought, { ...shop, ...van }, deliveryIsGone.text],
  ['a shop brings what a driver did', driven, shop, deliveryIsGone.text],
  ['the driver lacks the seller’s address', driven, { ...van, d2d_place_id: '' }, deliveryIsGone.text],
  ['an order that has taken the last piece can be changed', changed, { ...van, quantity: '0' }, undefined],
  ['but not by car instead', changed, car, noLongerOffered],
  ['nor without its variant', { ...changed, multipleVariant: ['L'] }, { ...van, variants }, noLongerOffered],
])('%s', (_, purchase, product, text) => {
  // Only a shop's delivery has no times.
  const isDriven = purchase.orderType === '3' && !purchase.pickUpLocation
  const doorToDoor = { times: isDriven ? [{}] : [], items: isDriven ? [{}] : [] } as unknown as BuyerDraft
  const checkout = { product: aProduct(product), settings, purchase: { ...noPurchase, ...purchase }, doorToDoor }
  expect(lostChoice(checkout as Checkout)).toBe(text)
})

test('an order that has its driver can’t be changed any more', () => {
  const checkout = { product: aProduct(van), settings, purchase: { ...noPurchase, ...changed } } as Checkout
  const order = { order_type: '3', home_delivery: '5', order_status: '1', refund_status: '0' } as Order
  expect([lostChoice(checkout, order), lostChoice(checkout, { ...order, order_status: '23' })]).toEqual([
    undefined,
    orderHasMovedOn,
  ])
})
