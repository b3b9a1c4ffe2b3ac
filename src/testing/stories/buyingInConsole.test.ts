import { expect, onTestFinished, test } from 'vitest'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { HOME_DELIVERY_STATUS, ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { arrivedStatuses } from '@/features/orderRecord/rules/orderStatus'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { overviewOf, pressInConsole, pressWaiting } from '../../../server/console/testing'
import { findOffer } from '../../../server/features/offers/offers'
import { demoBookingIds } from '../../../server/features/onDemandDelivery/demoBookings'
import { addsHomeDelivery } from '../../../server/features/orders/demo/demoOrders'
import { findOrder, type StoredOrder } from '../../../server/features/orders/orders'
import { demoCard } from '../../../server/features/payments/demoCards'
import { idOfThing, type Thing } from '../../../server/features/product/demo/demoProducts'
import { findProduct } from '../../../server/features/product/products'
import { startTestBackend, type TestBackend } from '../../../server/testing'
import { purchaseForm, type Purchase } from './purchases'

/** Things of neighbours without a login, in each way in which they can reach Amara. */
const ways: Record<string, [thing: Thing, purchase: Omit<Purchase, 'product_id'>]> = {
  'with a carrier’s label': ['beeswax-candles', { way: 'shipping' }],
  'with free shipping': ['wool-scarf', { way: 'shipping' }],
  'with flat shipping': ['novel-stack', { way: 'shipping' }],
  'picked up': ['beeswax-candles', { way: 'pickUp', vendor_id: '202' }],
  'brought home after all': ['beeswax-candles', { way: 'pickUp', vendor_id: '201' }],
  'brought home by a shop': ['beeswax-candles', { way: 'home', vendor_id: '201' }],
  'by truck': ['single-bed', { way: 'home', vendor_id: '203' }],
  'by van': ['sofa-and-lamp', { way: 'driver' }],
  'by car': ['tool-box', { way: 'driver' }],
}

/** Buys as the app does. With an amount it is an offer, which the seller accepts in the console. */
async function buy(backend: TestBackend, [thing, way]: (typeof ways)[string], offerAmount?: string) {
  const { db } = backend
  const card = { payment_card_type: 'new', strip_token: demoCard(db), attempt_id: db.newId() }
  const pays = (pay_amount: string) => ({ ...card, pay_amount })
  const purchase = { ...way, product_id: idOfThing(thing), offerAmount }
  const form = Object.entries(purchaseForm({ db, pays }, purchase, 'amara')).filter(([, value]) => value !== null)
  const fields = { ...Object.fromEntries(form), ...backend.signIn('amara') }
  if (!offerAmount) return (await backend.post(productApi.ORDER, fields)).data!.order_id

  const { offer_id } = (await backend.post(productApi.MAKE_OFFER, { ...fields, offer_amount: offerAmount })).data!
  expect(await pressWaiting(backend, ({ id }) => id === offer_id)).toContain('accepts the offer')
  return findOffer(db, offer_id)!.order_id!
}

test('whatever is bought of a neighbour without a login arrives by what waits in the console', async () => {
  const backend = await startTestBackend()
  onTestFinished(() => backend.close())
  const { db } = backend
  db.run("UPDATE product SET quantity = '2' WHERE quantity = '1'")
  const arrived: StoredOrder[] = []

  async function follow(name: string, order_id: string) {
    const steps: string[] = []
    for (let step; (step = await pressWaiting(backend, ({ id }) => id === order_id)); steps.push(step)) {
      if (name === 'brought home after all' && !steps.length) addsHomeDelivery(backend, findOrder(db, order_id)!)
    }
    const order = findOrder(db, order_id)!
    expect(arrivedStatuses, `${name}: ${steps.join(', ')}`).toContain(order.order_status)
    arrived.push(order)
  }

  for (const [name, way] of Object.entries(ways)) {
    const { price } = findProduct(db, idOfThing(way[0]))!
    // A driver comes only at a time on which both sides have agreed.
    if (way[1].way !== 'driver') await follow(name, await buy(backend, way))
    await follow(name, await buy(backend, way, price))
  }
  await follow('fetched on demand', demoBookingIds.fresh)

  // Another way to buy belongs above.
  const { AFTER_ORDER_REFUND: _, ...deliveries } = HOME_DELIVERY_STATUS
  const seen = (name: keyof StoredOrder) => [...new Set(arrived.map((order) => order[name]))].sort()
  expect(seen('order_type')).toEqual(Object.values(ORDER_TYPE).sort())
  expect(seen('home_delivery')).toEqual(['', ...Object.values(deliveries)].sort())
  expect(seen('order_status')).toEqual([...arrivedStatuses].sort())
})

test.each(['by van', 'by car'])(
  'what should have come %s has two ways on once the driver is called off',
  async (name) => {
    const backend = await startTestBackend()
    onTestFinished(() => backend.close())
    const { db } = backend
    db.run("UPDATE product SET quantity = '2' WHERE quantity = '1'")
    const ends = { 'hands it over without a driver': 'ORDER_COMPLETE', 'cancels the order': 'REFUND' } as const

    for (const [way, end] of Object.entries(ends)) {
      const order_id = await buy(backend, ways[name]!, findProduct(db, idOfThing(ways[name]![0]))!.price)
      const next = (words: string) => pressWaiting(backend, ({ id, step }) => id === order_id && step.endsWith(words))
      expect(await next('Vicinora confirms it')).toBeDefined()
      const onlyDelivery = { order_id, quantity: 1, d2d_cancel: '1', delivery_cancel_fee: '5.00' }
      await backend.post(OrdersApi.CANCEL_ORDER, { ...backend.signIn('amara'), ...onlyDelivery })

      const waiting = (await overviewOf(backend)).waiting.filter(({ id }) => id === order_id)
      expect(waiting.map(({ step }) => step.replace(/^\S+ /, ''))).toEqual(Object.keys(ends))
      await next(way)
      expect(findOrder(db, order_id)!.order_status).toBe(ORDER_STATUS_NAME[end])
    }
  },
)

test('a neighbour without a login cancels a confirmed order whose buyer has asked for it', async () => {
  const backend = await startTestBackend()
  onTestFinished(() => backend.close())
  const order_id = await buy(backend, ways['with a carrier’s label']!)
  expect(await pressWaiting(backend, ({ id }) => id === order_id)).toBe('Vicinora confirms it')

  await pressInConsole(backend, 'Cancel an order for its buyer', order_id)
  const { order_status, cancelled_by } = findOrder(backend.db, order_id)!
  expect({ order_status, cancelled_by }).toEqual({ order_status: ORDER_STATUS_NAME.REFUND, cancelled_by: 'seller' })
})
