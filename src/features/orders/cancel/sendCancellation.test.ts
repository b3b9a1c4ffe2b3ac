import { expect, test } from 'vitest'
import { OrdersApi } from '@/core/api/endpoints'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { startApp } from '@/testing/startApp'
import { pressInConsole } from '../../../../server/console/testing'
import { idOfOrder } from '../../../../server/features/orders/demo/demoOrders'
import { findOrder } from '../../../../server/features/orders/orders'
import { sendCancellation } from './sendCancellation'

const order_id = idOfOrder('freshDoorToDoor')

/** Amara has the summary before her, after these steps of her door-to-door order. */
async function readSummary(...steps: string[]) {
  const app = await startApp()
  await app.logIn('amara')
  for (const step of steps) await pressInConsole(app.backend, step, order_id)
  const order = (await app.dispatch(orderDetails.load(order_id)))!
  const choices = { quantity: 1, reason: '', isOnlyDelivery: order.order_status !== '1', cancelFee: 0, promo: null }
  const send = () => app.dispatch(sendCancellation({ order, role: 'buyer', ...choices }))
  return { app, send, status: () => findOrder(app.backend.db, order_id)?.order_status }
}

test('a buyer who was shown a full refund doesn’t end up with only the delivery cancelled', async () => {
  const { app, send, status } = await readSummary()
  await pressInConsole(app.backend, 'Release an order', order_id)
  expect([await send(), status()]).toEqual([true, '22'])
  expect(app.toasts).toEqual(['Order status changed. Please try again.'])
})

test('a buyer who was shown no fee stays on the summary when a driver has been found since', async () => {
  const { app, send, status } = await readSummary('Release an order')
  await pressInConsole(app.backend, 'Take the next step', order_id)
  expect([await send(), status()]).toEqual([false, '23'])
  expect(app.toasts).toEqual(['The cancel fee has changed. Please check it and try again.'])
})

test('a refusal is told up to its first exclamation mark, and leaves the form open', async () => {
  const { app, send, status } = await readSummary()
  app.intercept(OrdersApi.CANCEL_ORDER, () => Response.json({ status: false, message: 'The bank said no! Code 17' }))
  expect([await send(), status()]).toEqual([false, '1'])
  expect(app.toasts).toEqual(['The bank said no'])
})
