/*
 * Runs disputes from end to end against a fresh test backend: a buyer posts a complaint to the
 * endpoint, the console decides it, and the stored order and its payments are read back. The
 * helpers name demo orders by their demo key and turn it into an id, so a test reads as a short
 * story about one order. Status numbers are written out: "14" is an order in dispute, "15" one
 * refunded to the buyer and "16" one paid to the seller. Later tests compare an order before and
 * after, since a decision for the seller may have to leave it exactly as it was.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { OrdersApi, payoutApi } from '@/core/api/endpoints'
import { pressInConsole } from '../../../console/testing'
import { startTestBackend, type TestBackend } from '../../../testing'
import type { Neighbour } from '../../accounts/demoPeople'
import { demoBookingIds } from '../../onDemandDelivery/demoBookings'
import { idOfOrder, type DemoOrder } from '../demo/demoOrders'
import { paymentsFor } from '../orderPayments'
import { findOrder } from '../orders'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const complaint = { email: 'a@b.example', phoneno: '973-555-0142', pro_with_order: '6', description: 'It is cracked.' }

/**
 * The given fields are spread last, so they replace parts of the valid complaint or add to it,
 * such as an attempt_id. Amara, who bought these demo orders, sends it unless another name is
 * given.
 */
const dispute = (order: DemoOrder, fields = {}, name: Neighbour = 'amara') =>
  backend.post(OrdersApi.ADD_DISPUTE, { ...backend.signIn(name), order_id: idOfOrder(order), ...complaint, ...fields })

const decide = (order: DemoOrder, winner: string) =>
  pressInConsole(backend, `Decide a dispute for the ${winner}`, idOfOrder(order))

const stored = (order: DemoOrder) => findOrder(backend.db, idOfOrder(order))!
/**
 * What is still kept of the first payment for the order itself, without extra charges. It is
 * undefined if there is no such payment.
 */
const kept = (order: DemoOrder) => paymentsFor(backend.db, stored(order), 'order')[0]?.kept

// Each row spoils one thing in an otherwise valid dispute. Theo takes part in the order but as its
// seller, while Ben is a stranger to it and so is not even told that it exists.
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
  // A refusal has to come before anything moves, so the order still has its old status.
  expect(stored('collected').order_status).toBe('6')
})

test('one dispute is open at a time, and a decision for the seller leaves the money where it is', async () => {
  const paid = kept('collected')
  // The answer gets lost, and its sender adds a better way to be reached.
  expect((await dispute('collected', { attempt_id: 'first' })).status).toBe(true)
  // The same attempt_id makes this a second try, so the open dispute is rewritten in place. One
  // row with the newer email remains, instead of a refusal or a second row.
  expect((await dispute('collected', { attempt_id: 'first', email: 'better@b.example' })).status).toBe(true)
  expect(backend.db.all('SELECT email FROM order_dispute WHERE order_id = ?', idOfOrder('collected'))).toMatchObject([
    { email: 'better@b.example' },
  ])
  // Without the earlier attempt_id this is a new dispute, and the open one stands in its way.
  expect((await dispute('collected', { description: 'Late.' })).message).toBe('This order already has an open dispute.')
  expect(stored('collected').order_status).toBe('14')

  await decide('collected', 'seller')
  expect([stored('collected').order_status, kept('collected')]).toEqual(['16', paid])
  // The decision closed the dispute, so the order is no longer among the choices of either console
  // action.
  await expect(decide('collected', 'buyer')).rejects.toThrow('no longer possible')
  // Only an undecided dispute blocks another, so a decided one may be followed by a new one, even
  // from status "16".
  expect((await dispute('collected', { description: 'Late.' })).status).toBe(true)
})

// Amara has used the attempt "own" on another order. Once the two sides of "cancelled" are
// swapped, she is its seller, and its open dispute is no longer hers to replace.
test('a seller can’t reword the buyer’s dispute as if it were a second try of an own one', async () => {
  await dispute('collected', { attempt_id: 'own' })
  await dispute('cancelled')
  const sides = 'UPDATE orders SET buyer_id = seller_id, seller_id = buyer_id WHERE order_id = ?'
  backend.db.run(sides, idOfOrder('cancelled'))
  const { message } = await dispute('cancelled', { attempt_id: 'own', description: 'All is well.' })
  expect(message).toBe('Only the buyer can dispute an order.')
})

test('a decision for the buyer refunds what an earlier refund has left', async () => {
  await dispute('partlyRefunded')
  await decide('partlyRefunded', 'buyer')
  const order = stored('partlyRefunded')
  // The refund is counted on top of the earlier one, so the refunded amount ends at the full
  // payment and nothing is kept.
  expect(order).toMatchObject({ order_status: '15', refund_status: '2', refund_amount: order.pay_amount })
  expect(kept('partlyRefunded')).toBe(0)
})

test.each(['buyer', 'seller'])(
  'a refunded order keeps its status through a dispute that the %s wins',
  async (winner) => {
    const before = stored('cancelled')
    expect((await dispute('cancelled')).status).toBe(true)
    await decide('cancelled', winner)
    // The whole row is compared, not just its status: such a dispute may add to the log but must
    // not change the order.
    expect(stored('cancelled')).toEqual(before)
  },
)

const owedToTheo = async () => (await backend.post(payoutApi.PAYOUT_LIST, backend.signIn('theo'))).data?.pending

test.each<DemoOrder>(['fresh', 'toLabel', 'driverAssigned', 'deliveryCancelled'])(
  'the order "%s" is not over, so it goes on where it was if the seller wins, who has earned nothing yet',
  async (name) => {
    // What the seller is still owed is noted as well, because a wrong move to "16" would show up
    // there as earnings.
    const before = [stored(name), await owedToTheo()]
    await dispute(name)
    await decide(name, 'seller')
    expect([stored(name), await owedToTheo()]).toEqual(before)
  },
)

test('a cancelled delivery is refunded once, whatever disputes come before and after', async () => {
  const name = 'deliveryCancelled'
  const paid = kept(name)!
  await dispute(name)
  // The first decision puts the order back to "32", from where the seller can still report it
  // ready for pickup. That step gives back part of the money.
  await decide(name, 'seller')
  const order = { order_id: idOfOrder(name), order_status: '32' }
  await backend.post(OrdersApi.READY_FOR_PICKUP, { ...backend.signIn('theo'), ...order })
  // The expected end is written down before the second dispute. By now the order counts as over,
  // so a decision for the seller leads to "16" rather than back, while the money stays as the
  // first refund left it.
  const settled = [{ ...stored(name), order_status: '16' }, kept(name), await owedToTheo()]
  expect(kept(name)).toBeLessThan(paid)

  await dispute(name)
  await decide(name, 'seller')
  expect([stored(name), kept(name), await owedToTheo()]).toEqual(settled)
})

// The last two columns are the status after the decision and whether any payment for the order
// still keeps money. A booking that is merely assigned goes back to "23", while one that has
// arrived is over and becomes "16".
test.each<[keyof typeof demoBookingIds, string, string, boolean]>([
  ['assigned', 'seller', '23', true],
  ['arrived', 'seller', '16', true],
  ['arrived', 'buyer', '15', false],
  // Only its cancel fee is left to decide about.
  ['cancelled', 'seller', '32', true],
  ['cancelled', 'buyer', '15', false],
])('the on-demand delivery "%s", decided for the %s, is in "%s"', async (name, winner, order_status, isKept) => {
  const delivery_order_id = demoBookingIds[name]
  await backend.post(OrdersApi.ADD_DISPUTE, { ...backend.signIn('amara'), delivery_order_id, ...complaint })
  await pressInConsole(backend, `Decide a dispute for the ${winner}`, delivery_order_id)
  const order = findOrder(backend.db, delivery_order_id)!
  expect(order.order_status).toBe(order_status)
  expect(paymentsFor(backend.db, order, 'order').some((payment) => payment.kept > 0)).toBe(isKept)
})
