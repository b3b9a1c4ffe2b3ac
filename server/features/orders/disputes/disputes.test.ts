import { afterEach, beforeEach, expect, test } from 'vitest'
import { OrdersApi } from '@/core/api/endpoints'
import { pressInConsole } from '../../../console/testing'
import { startTestBackend, type TestBackend } from '../../../testing'
import type { Neighbour } from '../../accounts/demoPeople'
import { idOfOrder, type DemoOrder } from '../demo/demoOrders'
import { paymentsFor } from '../orderPayments'
import { findOrder } from '../orders'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const complaint = { email: 'a@b.example', phoneno: '973-555-0142', pro_with_order: '6', description: 'It is cracked.' }

const dispute = (order: DemoOrder, fields = {}, name: Neighbour = 'amara') =>
  backend.post(OrdersApi.ADD_DISPUTE, { ...backend.signIn(name), order_id: idOfOrder(order), ...complaint, ...fields })

const decide = (order: DemoOrder, winner: string) =>
  pressInConsole(backend, `Decide a dispute for the ${winner}`, idOfOrder(order))

const stored = (order: DemoOrder) => findOrder(backend.db, idOfOrder(order))!
const kept = (order: DemoOrder) => paymentsFor(backend.db, stored(order), 'order')[0]?.kept

test.each<[object, Neighbour, string]>([
  [{}, 'theo', 'Only the buyer can dispute an order.'],
  [{}, 'ben', 'This order could not be found.'],
  [{ email: ' ' }, 'amara', 'Please enter your contact email.'],
  [{ email: 'amara@home' }, 'amara', 'Please enter valid email.'],
  [{ phoneno: '9735550142' }, 'amara', 'Please check your mobile number.'],
  [{ pro_with_order: '8' }, 'amara', 'Please select the problem.'],
  [{ description: '  ' }, 'amara', 'Please describe your problem.'],
])('a dispute with %j by %s is refused', async (fields, name, message) => {
  expect((await dispute('collected', fields, name)).message).toBe(message)
  expect(stored('collected').order_status).toBe('6')
})

test('one dispute is open at a time, and a decision for the seller leaves the money where it is', async () => {
  const paid = kept('collected')
  expect([(await dispute('collected')).status, (await dispute('collected')).status]).toEqual([true, true])
  expect((await dispute('collected', { description: 'Late.' })).message).toBe('This order already has an open dispute.')
  expect(stored('collected').order_status).toBe('14')

  await decide('collected', 'seller')
  expect([stored('collected').order_status, kept('collected')]).toEqual(['16', paid])
  await expect(decide('collected', 'buyer')).rejects.toThrow('no longer possible')
  expect((await dispute('collected', { description: 'Late.' })).status).toBe(true)
})

test('a decision for the buyer refunds what an earlier refund has left', async () => {
  await dispute('partlyRefunded')
  await decide('partlyRefunded', 'buyer')
  const order = stored('partlyRefunded')
  expect(order).toMatchObject({ order_status: '15', refund_status: '2', refund_amount: order.pay_amount })
  expect(kept('partlyRefunded')).toBe(0)
})

test.each(['buyer', 'seller'])(
  'a refunded order keeps its status through a dispute that the %s wins',
  async (winner) => {
    const before = stored('cancelled')
    expect((await dispute('cancelled')).status).toBe(true)
    await decide('cancelled', winner)
    expect(stored('cancelled')).toEqual(before)
  },
)
