/*
 * Drives the order endpoints and the console's actions against a test backend with demo orders,
 * and checks statuses, money, stock, notices and who may see what. Requests go out through `ask`
 * in the name of a demo user, and console steps through `press`. Results are read back either as a
 * party sees them, with `read`, or straight from the table, with `stored`. Each test starts its
 * own backend, so it may change the demo orders without disturbing the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { readOrder } from '@/features/orderRecord/readOrder'
import { orderMoney, refundMoney } from '@/features/orderRecord/rules/orderMoney'
import { toCents } from '@/toolkit/rules/money'
import { pressInConsole } from '../../console/testing'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { findProduct, updateProduct } from '../product/products'
import { changeSetting } from '../shell/settings'
import { idOfOrder, type DemoOrder } from './demo/demoOrders'
import { moveOrder } from './moveOrder'
import { giveBack } from './orderPayments'
import { addOrder, findOrder } from './orders'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

/**
 * Signs in for each request, so calls in different names can be mixed freely. The extra fields
 * come last and can override the others.
 */
const ask = <Path extends string>(name: Neighbour, path: Path, order: DemoOrder, fields = {}) =>
  backend.post(path, { ...backend.signIn(name), order_id: idOfOrder(order), ...fields })

const read = async (order: DemoOrder, name: Neighbour = 'amara') =>
  readOrder((await ask(name, OrdersApi.ORDER_DETAILS, order)).data!)!

/**
 * The `refund_amount` is a claim that the server must not follow: one bowl of `threeBowls` gives
 * back 21.11, not 999. Without a quantity the whole order is cancelled, as many pieces as the row
 * holds at the time of the call.
 */
const cancel = (name: Neighbour, order: DemoOrder, quantity = stored(order).quantity) =>
  ask(name, OrdersApi.CANCEL_ORDER, order, { quantity, cancel_reason: 'Item is Damaged.', refund_amount: '999' })

/**
 * With `d2d_cancel` the request ends the driver's trip and not the order, which then waits in
 * status 32 for the seller.
 */
const callOffDriver = (order: DemoOrder, delivery_cancel_fee: string) =>
  ask('amara', OrdersApi.CANCEL_ORDER, order, { quantity: 1, d2d_cancel: '1', delivery_cancel_fee })

/** The seller says that the buyer has the items without a driver. */
const handOver = (order: DemoOrder, name: Neighbour = 'theo') =>
  ask(name, OrdersApi.READY_FOR_PICKUP, order, { order_status: '32' })

const press = (label: string, order: DemoOrder) => pressInConsole(backend, label, idOfOrder(order))
/**
 * The row as stored, with amounts in cents. It is read anew on each call, so take a value before
 * an action if you want to compare it afterwards.
 */
const stored = (order: DemoOrder) => findOrder(backend.db, idOfOrder(order))!
const stockOf = (order: DemoOrder) => Number(findProduct(backend.db, stored(order).product_id!)!.quantity)

/** In cents, by the payment service's own books, and without extra charges. */
const keptFor = (order_id: string) =>
  backend.db.get<{ cents: number }>(
    `SELECT total(charge.amount - charge.refunded) AS cents
     FROM order_payment JOIN payment USING (payment_id) JOIN payment_charge AS charge ON charge.id = payment.charge
     WHERE order_id = ? AND purpose IN ('order', 'homeDelivery')`,
    order_id,
  )!.cents

/** What the buyer reads as paid, less what they read as refunded, is what has been kept. */
async function expectBooksToAgree(order_id: string) {
  // Knows two buyers only. An order of anyone else would be asked for in Amara's name, so callers
  // must pass orders bought by her or by Theo.
  const buyer = findOrder(backend.db, order_id)!.buyer_id === people.theo.user_id ? 'theo' : 'amara'
  const order = readOrder((await backend.post(OrdersApi.ORDER_DETAILS, { ...backend.signIn(buyer), order_id })).data!)!
  // `refundMoney` counts only once the order has a refund status other than 0. Until then, the
  // whole amount paid must still be kept.
  const refunded = order.refund_status === '0' ? 0 : refundMoney(order).refundAmount
  // The id is compared with itself just so that a failure names the order. The difference is
  // turned into cents, as `keptFor` counts in cents.
  expect({ order_id, cents: toCents(orderMoney(order).paidTotal - refunded) }).toEqual({
    order_id,
    cents: keptFor(order_id),
  })
}

/**
 * One name for each row in the notification list, so a party who is told twice appears twice.
 * Anyone but Theo is given as Amara.
 */
const toldOf = (order: DemoOrder) =>
  backend.db
    .all<{ user_id: string }>('SELECT user_id FROM notification WHERE order_id = ?', idOfOrder(order))
    .map(({ user_id }) => (user_id === people.theo.user_id ? 'theo' : 'amara'))

test('every demo order shows what the payment service has kept', async () => {
  // Both parties are limited to Theo and Amara, because the check signs in as the buyer and knows
  // no others.
  const orders = backend.db.all<{ order_id: string }>(
    'SELECT order_id FROM orders WHERE product_id IS NOT NULL AND buyer_id IN (?, ?) AND seller_id IN (?, ?)',
    ...[people.theo, people.amara, people.theo, people.amara].map(({ user_id }) => user_id),
  )
  // Without this, the loop would also pass if the query found no orders at all.
  expect(orders.length).toBeGreaterThan(20)
  for (const { order_id } of orders) await expectBooksToAgree(order_id)
})

test('each party reads its own code and address, and a stranger can neither read nor change an order', async () => {
  const { seller_code, buyer_code } = stored('ownPlace')
  expect(await read('ownPlace', 'theo')).toMatchObject({ seller_code, buyer_code: '', pickup_qrcode: '' })
  expect(await read('ownPlace')).toMatchObject({ buyer_code, seller_code: '', dropff_qrcode: '', private_vendor: '1' })
  expect(await read('broughtHome')).toMatchObject({ home_delivery_location: '18 Baker St, Maplewood, NJ' })
  const noAddress = { home_delivery_name: '', home_delivery_location: '', home_delivery_zipcode: '' }
  expect(await read('broughtHome', 'theo')).toMatchObject(noAddress)

  const { ORDER_DETAILS, CANCEL_ORDER, READY_FOR_PICKUP, EXTRA_CHARGES_D2D } = OrdersApi
  // Ben is neither the buyer nor the seller. The same message on each path means that he doesn't
  // even learn that the order exists.
  for (const path of [ORDER_DETAILS, CANCEL_ORDER, READY_FOR_PICKUP, EXTRA_CHARGES_D2D]) {
    expect((await ask('ben', path, 'ownPlace', { quantity: 1 })).message).toBe('This order could not be found.')
  }
})

test('an order keeps its terms when its listing is edited and deleted', async () => {
  const product = findProduct(backend.db, stored('ownCarrier').product_id!)!
  // Both terms are changed before the listing is deleted, so the order can only pass by showing
  // what it stored itself: phase 1.5, not 3.0.
  updateProduct(backend.db, product, { phase: '3.0', shipping_free: '1' })
  await backend.post(productApi.DELETE_PRODUCT, { ...backend.signIn('theo'), product_id: product.product_id })
  expect((await read('ownCarrier')).product).toMatchObject({ name: product.name, phase: '1.5', shipsFree: false })
})

test('a seller pays for a drop-off only where the settings don’t make it free', () => {
  const { buyer_id, product_id } = stored('fresh')
  // Adds a new order at each call, so the fee follows the setting of that moment: 0 at first, and
  // 100 cents once drop-offs are no longer free.
  const feeOfNext = () => addOrder(backend.db, { buyer_id, product_id, order_type: '2', pay_amount: 0 }).dropoff_fee
  expect(feeOfNext()).toBe(0)
  changeSetting(backend.db, 'dropoff_free', '0')
  expect(feeOfNext()).toBe(100)
})

test('the time for a drop-off ends by the seller’s own calendar, not by that of Greenwich', () => {
  const { buyer_id, product_id, vendor_id } = stored('forPaidDelivery')
  const sale = { buyer_id, product_id, vendor_id, order_type: '2', pay_amount: 0 }
  const lastDayAfter = (create_at: string) => addOrder(backend.db, { ...sale, create_at }).dropoff_expire_date
  // For a seller four hours behind UTC, 01:00 on 2 July is 21:00 on 1 July, and 16:00 on 1 July is
  // noon of that same day. Counted by UTC dates, the two sales would end a day apart.
  expect(lastDayAfter('2026-07-02 01:00:00')).toBe(lastDayAfter('2026-07-01 16:00:00'))
})

test('both parties cancelling at once, and again, make one refund', async () => {
  // Neither request waits for the other, so either may win. What follows must not assume which one
  // did.
  const answers = await Promise.all([cancel('amara', 'fresh'), cancel('theo', 'fresh')])
  expect(answers.map(({ status }) => status).sort()).toEqual([false, true])
  const winner = answers[0].status ? 'amara' : 'theo'
  // The winner's repeated request is answered as a success, but must do nothing more. The single
  // notice and the agreeing books below show that.
  expect((await cancel(winner, 'fresh')).status).toBe(true)

  expect(stored('fresh')).toMatchObject({
    order_status: '12',
    refund_status: '2',
    refund_amount: stored('fresh').pay_amount,
  })
  // Only the party who did not act is told, and only once.
  expect(toldOf('fresh')).toEqual([winner === 'amara' ? 'theo' : 'amara'])
  await expectBooksToAgree(idOfOrder('fresh'))
})

// The order is for two pieces, and `cancel` asks for all of them by default. A buyer's
// cancellation puts both back on sale, while a seller's puts back none.
test.each<[Neighbour, number]>([
  ['amara', 2],
  ['theo', 0],
])('when %s cancels two pieces, %i go back into stock', async (name, returned) => {
  const before = stockOf('fresh')
  await cancel(name, 'fresh')
  expect(stockOf('fresh')).toBe(before + returned)
})

// The last item is the quantity to cancel. Where it is left out, the default of `cancel` takes the
// whole order.
test.each<[string, Neighbour, DemoOrder, number?]>([
  ['a buyer whose order was released', 'amara', 'threeBowls'],
  ['a buyer who holds the item', 'amara', 'collected'],
  ['a seller whose parcel is on its way', 'theo', 'inShipping'],
  ['a second refund', 'theo', 'partlyRefunded', 2],
  ['more than was bought', 'theo', 'threeBowls', 4],
])('no refund for %s', async (_, name, order, quantity) => {
  // The entire row is compared, so a refused request may not leave even a part of its changes
  // behind.
  const before = stored(order)
  expect((await cancel(name, order, quantity)).status).toBe(false)
  expect(stored(order)).toEqual(before)
})

test('a part is refunded at its price after the promo, and a later failure returns only the rest', async () => {
  // For one bowl, 2200 less 220 is 1980 cents, and the tax of 131.175 brings it to 2111 in whole
  // cents. Two bowls remain, so the order goes on in status 3 with a refund status of 1.
  await cancel('theo', 'threeBowls', 1)
  // 22.00 less a tenth, and 6.625 % on top.
  expect(stored('threeBowls')).toMatchObject({ order_status: '3', refund_status: '1', refund_amount: 2111 })
  await expectBooksToAgree(idOfOrder('threeBowls'))

  // The missed deadline ends the order and gives back the other two bowls. The refund quantity
  // then counts all three, and nothing is kept, so the first refund was neither repeated nor
  // forgotten.
  await press('Let the drop-off deadline pass', 'threeBowls')
  expect(stored('threeBowls')).toMatchObject({ order_status: '18', refund_status: '2', refund_quantity: 3 })
  expect(keptFor(idOfOrder('threeBowls'))).toBe(0)
  await expectBooksToAgree(idOfOrder('threeBowls'))
})

test('an added home delivery that has set out is not refunded with its order, and the buyer is told so', async () => {
  await cancel('theo', 'deliveryAdded')
  expect(stored('deliveryAdded').home_delivery).toBe('1')
  // The home delivery was paid on its own. Its charge is exactly what remains, so the payment for
  // the order itself has gone back in full.
  expect(keptFor(idOfOrder('deliveryAdded'))).toBe(stored('deliveryAdded').home_delivery_charge)
  expect((await read('deliveryAdded')).refundDetail.at(-1)).toEqual({
    refund_note_buyer: 'You paid $ 5.32 more for the home delivery. It had set out, so that is not refunded.',
    refund_note_seller: null,
  })
})

test('a driver gives nothing back while a cancellation could still promise all of the payment', async () => {
  // The same press is refused here and accepted after the next step, so the order of the presses
  // below matters.
  await expect(press('Add a refund', 'driverAssigned')).rejects.toThrow('no longer possible')
  for (const label of ['Take the next step', 'Add a refund', 'Cancel a delivery']) await press(label, 'driverAssigned')
  const { order_id, pay_amount } = stored('driverAssigned')
  // The refund that the buyer reads is 300 cents short of the payment, although nothing is kept.
  // Those 300 cents have been returned as well, but are not part of this figure.
  expect(toCents(refundMoney(await read('driverAssigned')).refundAmount)).toBe(pay_amount - 300)
  expect(keptFor(order_id)).toBe(0)
})

test.each<[string, () => Promise<unknown>, object]>([
  ['the seller', () => cancel('theo', 'driverAssigned'), { order_status: '12', refund_status: '2' }],
  [
    'the seller, who hands the items over,',
    () => handOver('driverAssigned'),
    { order_status: '9', refund_status: '1', refund_quantity: 0 },
  ],
  ['the administration', () => press('Cancel an order', 'driverAssigned'), { order_status: '17', refund_status: '2' }],
])('a cancelled delivery moves no money until %s ends the order', async (_, end, ended) => {
  const { order_id, pay_amount } = stored('driverAssigned')
  // As long as the driver is still to come, the seller can't declare the items handed over.
  expect(await handOver('driverAssigned')).toMatchObject({ status: false })
  await callOffDriver('driverAssigned', '5.00')
  // Once the driver is called off, the buyer can't go on to cancel the order too.
  expect(await cancel('amara', 'driverAssigned')).toMatchObject({ status: false })
  expect(await read('driverAssigned')).toMatchObject({
    order_status: '32',
    refund_status: '0',
    door_to_door_detail: { delivery_cancel_fee: '5.00' },
  })
  // The fee is on record, but the refund status is still 0 and the full payment is kept.
  expect(keptFor(order_id)).toBe(pay_amount)

  await end()
  expect(stored('driverAssigned')).toMatchObject(ended)
  // How much goes back depends on who ends the order, so this asks only that something did. The
  // exact sum is left to the comparison of the books.
  expect(keptFor(order_id)).toBeLessThan(pay_amount)
  await expectBooksToAgree(order_id)
})

test('what the seller does without a driver holds: the same again changes nothing, and the other is refused', async () => {
  // Sent twice over, these make four requests at once: hand over, cancel, hand over, cancel.
  const ways = [() => handOver('deliveryCancelled'), () => cancel('theo', 'deliveryCancelled')]
  expect((await handOver('deliveryCancelled', 'amara')).status).toBe(false)
  const answers = await Promise.all([...ways, ...ways].map((way) => way()))
  const [first, second] = answers.map(({ status }) => status)
  // If handing over wins, the answers are true, false, true, false, and if cancelling wins, the
  // reverse. The winner's repeat succeeds, and the other way is refused both times.
  expect(answers.map(({ status }) => status)).toEqual([first, !first, first, second])
  expect(toldOf('deliveryCancelled')).toEqual(['amara'])
  await expectBooksToAgree(idOfOrder('deliveryCancelled'))
})

test.each<[string, (order: DemoOrder) => Promise<unknown>]>([
  ['hands the items over', handOver],
  ['cancels', (order) => cancel('theo', order)],
])('a delivery that an earlier version has refunded at once is left out when the seller %s', async (_, end) => {
  const refundsAfter = async (order: DemoOrder) => {
    await end(order)
    await expectBooksToAgree(idOfOrder(order))
    return stored(order).refund_amount
  }
  // This order takes the usual course, in which calling off the driver moves no money. It is the
  // yardstick for the other one.
  await callOffDriver('driverAssigned', '5.00')
  const order = stored('deliveryCancelled')
  // `giveBack` returns the money and tells how much it was, and the move then writes that into the
  // order. No `to` is given, so the status stays and the seller can still end the order.
  const refund_amount = giveBack(backend, order, 'order', 1000)
  moveOrder(backend, order, { changes: { refund_status: '1', refund_amount } })
  // Both must end with the same refund, so the 1000 cents returned beforehand are counted in it
  // and not paid again.
  expect(await refundsAfter('deliveryCancelled')).toBe(await refundsAfter('driverAssigned'))
})

// The statuses are those reached after each press, in turn. For `freshDoorToDoor`, seven presses
// lead from 22 to 28.
test.each<[DemoOrder, labels: string[], statuses: string]>([
  ['fresh', ['Release an order', 'Receive a parcel', 'Hand a parcel over'], '3 4 6'],
  ['inShipping', ['Deliver a parcel'], '19'],
  ['onTheTruck', ['Deliver to the buyer’s home'], '11'],
  ['freshDoorToDoor', ['Release an order', ...Array<string>(6).fill('Take the next step')], '22 23 24 25 26 27 28'],
])(
  'the console takes the order "%s" to its end, and both parties hear of each step',
  async (order, labels, statuses) => {
    const reached = []
    for (const label of labels) {
      await press(label, order)
      reached.push(stored(order).order_status)
    }
    expect(reached.join(' ')).toBe(statuses)
    // A step from the console has neither party as its actor, so each press makes two notices, 14
    // in all for `freshDoorToDoor`.
    expect(toldOf(order)).toHaveLength(2 * labels.length)
  },
)

test.each<[label: string, order: DemoOrder, toBuyer: string, toSeller: string]>([
  ['Release an order', 'fresh', 'up to the seller to hand it over.', 'up to you to hand it over.'],
  ['Add an extra charge', 'driverAssigned', 'was charged to you.', 'was charged to the buyer.'],
])('after "%s", each party reads words meant for them', async (label, order, toBuyer, toSeller) => {
  await press(label, order)
  // `tellParties` turns to the buyer first and then to the seller, and the outbox lists the later
  // push first. The seller's words are therefore expected before the buyer's.
  const told = backend.outbox.list().map(({ push }) => push?.payload.body)
  expect(told).toEqual([toSeller, toBuyer].map((words) => expect.stringContaining(words)))
})

test('at his own place the seller does what the shop would, and only there', async () => {
  await expect(press('Receive a parcel', 'ownPlace')).rejects.toThrow('no longer possible')
  const ready = (name: Neighbour, order: DemoOrder) =>
    ask(name, OrdersApi.READY_FOR_PICKUP, order).then(({ status }) => status)
  // Both are refused: Amara is the buyer, and `threeBowls` is not handed over at the seller's own
  // place.
  expect([await ready('amara', 'ownPlace'), await ready('theo', 'threeBowls')]).toEqual([false, false])
  // Pressing twice is answered with success twice, but the single notice below shows that the
  // order moved only once.
  expect([await ready('theo', 'ownPlace'), await ready('theo', 'ownPlace')]).toEqual([true, true])
  expect(stored('ownPlace').order_status).toBe('4')
  expect(toldOf('ownPlace')).toEqual(['amara'])
})

test('when nobody is at the seller’s door, the buyer gets all back and the seller pays the trip', async () => {
  await press('Take the next step', 'driverAssigned')
  await press('Find nobody at the pick-up', 'driverAssigned')
  const extrasOf = async (name: Neighbour) =>
    (await ask(name, OrdersApi.EXTRA_CHARGES_D2D, 'driverAssigned')).data?.extra_charge
  // The fee shows up only for the seller, who has to pay it. The buyer's list stays empty.
  expect(await extrasOf('theo')).toMatchObject([{ type: '4', extra_charge: '10.00' }])
  expect(await extrasOf('amara')).toEqual([])
  // Both hear of it.
  const told = backend.outbox.list().map(({ push }) => push?.payload.body)
  // Earlier steps have sent pushes too, so only the two newest count. The seller's comes first and
  // says "you", while the buyer reads "the seller".
  expect(told.slice(0, 2)).toEqual(['you', 'the seller'].map((whom) => `No-show fee: $ 10.00 was charged to ${whom}.`))
  expect(keptFor(idOfOrder('driverAssigned'))).toBe(0)
})
