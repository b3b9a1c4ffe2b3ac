/*
 * Runs the endpoints of on-demand deliveries against a test backend that holds the demo bookings:
 * who may read or cancel one, what cancelling costs, and what a driver's progress changes. A new
 * backend starts before each test, so one that cancels or moves `assigned` leaves it untouched for
 * the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { OnDemandDeliveryAPI, OrdersApi } from '@/core/api/endpoints'
import { amountText } from '../../api/amountText'
import { pressInConsole } from '../../console/testing'
import { startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { idOfOrder } from '../orders/demo/demoOrders'
import { paymentsFor } from '../orders/orderPayments'
import { findOrder } from '../orders/orders'
import { demoBookingIds } from './demoBookings'

const { ODD_ORDER_DETAILS, ODD_CANCEL_ORDER } = OnDemandDeliveryAPI
const { fresh, assigned, arrived } = demoBookingIds

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const ask = <Path extends string>(path: Path, delivery_order_id: string, fields = {}, name: Neighbour = 'amara') =>
  backend.post(path, { ...backend.signIn(name), delivery_order_id, ...fields })

/**
 * What is still kept of the order's first payment, in cents, or undefined if it has none.
 */
const keptOf = (order_id: string) => paymentsFor(backend.db, findOrder(backend.db, order_id)!, 'order')[0]?.kept

test('only its booker reads and cancels a delivery, and only through its own endpoints', async () => {
  // Ben hasn't booked this delivery. The third call gives an ordinary order to the delivery
  // endpoint, and the fourth gives a delivery to the endpoint of ordinary orders.
  const answers = await Promise.all([
    ask(ODD_ORDER_DETAILS, fresh, {}, 'ben'),
    ask(ODD_CANCEL_ORDER, fresh, {}, 'ben'),
    ask(ODD_CANCEL_ORDER, idOfOrder('driverAssigned'), { delivery_cancel_fee: '9' }),
    ask(OrdersApi.CANCEL_ORDER, '', { order_id: assigned, quantity: 1 }),
  ])
  // A set of one message means that the refusals read alike, so none tells that the order exists.
  expect(new Set(answers.map(({ message }) => message))).toEqual(new Set(['This order could not be found.']))
})

test.each([
  ['a fresh one is free', fresh, '0.00', true, 0],
  ['one with a driver keeps the fee and its tax', assigned, '5.33', true, 533],
  ['a fee that has risen is refused', assigned, '0.00', false, undefined],
  ['one that has arrived stays', arrived, '5.33', false, undefined],
])('cancelling, also twice: %s', async (_, order_id, delivery_cancel_fee, status, kept) => {
  // Read before cancelling, because a refused cancellation must leave the payment as it was. Those
  // rows give no `kept`; a 0 still counts as an expected amount, since `??` passes over undefined
  // only.
  const paid = keptOf(order_id)
  const cancel = () => ask(ODD_CANCEL_ORDER, order_id, { delivery_cancel_fee })
  // The second success must not refund again, and a refusal must stay one.
  expect([await cancel(), await cancel()]).toMatchObject([{ status }, { status }])
  expect(keptOf(order_id)).toBe(kept ?? paid)
})

test('the drop-off code is told once the driver has set out, and a missed driver is paid for by the booker', async () => {
  expect((await ask(ODD_ORDER_DETAILS, assigned)).data).toMatchObject({ seller_code: '', dropoff_qrcode: '' })
  await pressInConsole(backend, 'Take the next step', assigned)
  expect((await ask(ODD_ORDER_DETAILS, assigned)).data?.seller_code).toMatch(/^\d{6}$/)
  expect(backend.outbox.list()[0]?.push?.payload.data).toEqual({ type: 'ON_DEMAND_DELIVERY', id: assigned })

  await pressInConsole(backend, 'Add a refund', assigned)
  // Read after the refund, as the missed pick-up gives back just this rest and then charges 1000
  // cents separately. Read any earlier, it would include what the console had already refunded.
  const left = keptOf(assigned)!
  await pressInConsole(backend, 'Find nobody at the pick-up', assigned)
  expect([keptOf(assigned), backend.chargesOf('amara')]).toMatchObject([0, [{ amount: 1000 }]])
  // The page names what was given back before by itself.
  expect((await ask(ODD_ORDER_DETAILS, assigned)).data?.refund_amount).toBe(amountText(left))
})
