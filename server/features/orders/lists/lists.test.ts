/*
 * Checks the lists of purchases, sales and own listings, and the badge counts that go with them,
 * through the real endpoints. Each test starts with a fresh backend holding the demo data, then
 * adds or changes rows directly in the database where the demo has no fitting case. Ben, user 103,
 * starts without purchases, which makes his lists exact, while Theo and Amara bring many demo
 * orders. Where two answers must agree, such as list and badge or buyer and seller, a test asks
 * for both.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { timestamp } from '../../../storage/database'
import { startTestBackend, type TestBackend } from '../../../testing'
import { day } from '../../../time'
import type { Neighbour } from '../../accounts/demoPeople'
import { demoCard } from '../../payments/demoCards'
import { chargeFor } from '../orderPayments'
import { addOrder } from '../orders'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const ask = async <Path extends string>(name: Neighbour, path: Path, fields = {}) =>
  (await backend.post(path, { ...backend.signIn(name), ...fields })).data!

const purchases = (name: Neighbour, filter = '') => ask(name, productApi.USER_BUY_PRODUCTS, { filter })
const counts = (name: Neighbour) => ask(name, OrdersApi.PENDING_BADGE_COUNTS)

test('every status stands under one filter, newest first, and the badge counts the pending ones', async () => {
  // Each order is as many days old as its status number, so newest first means rising numbers in
  // the lists below.
  for (let status = 1; status <= 33; status++) {
    const order = { buyer_id: '103', product_id: '1001', order_type: '2', pay_amount: 0 }
    addOrder(backend.db, { ...order, order_status: String(status), create_at: timestamp(Date.now() - status * day) })
  }
  const under = async (filter: string) => (await purchases('ben', filter)).map((row) => row.order_status).join(' ')
  expect(await Promise.all(['1', '2', '3', '4', '5'].map(under))).toEqual([
    '1 3 4 7 8 10 13 22 23 24 25 26 27 32 33',
    '5 18 20 29 30',
    '14 15 16',
    '2 12 17 31',
    '6 9 11 19 21 28',
  ])
  // The five filters hold 15, 5, 3, 4 and 6 orders, which makes 33: no status is missing or listed
  // twice.
  expect(await purchases('ben')).toHaveLength(33)
  expect(await counts('ben')).toMatchObject({ purchaseOrder: 15, sellerOrder: 0 })

  // A cancelled delivery waits for the seller, unless it has been refunded.
  backend.db.run("UPDATE orders SET refund_status = '1' WHERE buyer_id = '103' AND order_status = '32'")
  // The refund moves "32" from the first filter to the fourth, and the badge drops from 15 to 14
  // along with it.
  expect(await under('4')).toBe('2 12 17 31 32')
  expect(await counts('ben')).toMatchObject({ purchaseOrder: 14 })
})

test('a seller has the same rows as their buyers, also of deleted listings', async () => {
  // Marking Theo's listings as deleted must not hide the orders made from them, though his own
  // list of listings becomes empty.
  backend.db.run("UPDATE product SET deleted_at = ? WHERE user_id = '101'", new Date())
  const bought = (await purchases('amara')).filter(({ seller_id }) => seller_id === '101')
  const sold = await ask('theo', OrdersApi.SELLER_ORDERS)
  // Guards the comparison below, which two empty lists would pass as well.
  expect(bought.length).toBeGreaterThan(20)
  const ids = (rows: { order_id: string }[]) => rows.map(({ order_id }) => order_id)
  // The ids are compared as lists, so both sides must also show them in the same order.
  expect(ids(sold.filter(({ buyer_id }) => buyer_id === '102'))).toEqual(ids(bought))
  expect(await ask('ben', OrdersApi.SELLER_ORDERS)).toEqual([])
  expect(await ask('theo', productApi.USER_SELL_PRODUCTS)).toEqual([])
})

test('an on-demand delivery stands among the purchases', async () => {
  // No product is given, so the row has to do without a listing and get its name elsewhere. The
  // amount is in cents: 4330 comes back as "43.30".
  const order = addOrder(backend.db, { buyer_id: '103', order_type: '4', pay_amount: 4330 })
  chargeFor(backend, order, 'order', order.pay_amount, demoCard(backend.db))
  expect(await purchases('ben')).toMatchObject([
    {
      on_demand_delivery: '1',
      delivery_order_id: order.order_id,
      product_name: 'Vicinora Delivery',
      pay_amount: '43.30',
    },
  ])
})

test('only pending offers count, for each side', async () => {
  // Theo has also had four that have ended, and Ben has made two of that kind.
  expect(await counts('theo')).toMatchObject({ buyingOffer: 0, sellingOffer: 4 })
  expect(await counts('ben')).toMatchObject({ buyingOffer: 4, sellingOffer: 0 })
})

test('a seller’s listings are filtered by their status, and tell their views', async () => {
  // Asks again on every call, so the count before and after Ben's view can be compared.
  const teapot = async () =>
    (await ask('theo', productApi.USER_SELL_PRODUCTS, { status: '1' })).find(({ prodict_id }) => prodict_id === '1001')
  const before = Number((await teapot())?.view_log)
  await ask('ben', productApi.PRODUCT_ANALYTICS, { product_id: '1001', device_id: 'bens-phone' })
  // The count arrives as text, hence the conversion to a number and back. Ben's device is not
  // among the "visitor-" ones of the demo views.
  expect((await teapot())?.view_log).toBe(String(before + 1))
  expect(await ask('theo', productApi.USER_SELL_PRODUCTS, { status: '0' })).toMatchObject([{ product_status: '0' }])
})
