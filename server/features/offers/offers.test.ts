/*
 * Tests offers through the backend's own endpoints, from making one to its acceptance, refusal,
 * expiry or replacement. Small helpers send requests as a demo person and read status, stock,
 * charges and pushes straight from the backend. Several tests take such readings before and after
 * a step, because a refused step must leave them unchanged.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { OfferApi, OrdersApi, productApi } from '@/core/api/endpoints'
import type { DeliveryTiming } from '@/features/delivery/types'
import { orderingIsOff } from '@/features/purchase/rules/orderingIsOff'
import { pressInConsole } from '../../console/testing'
import { startTestBackend, type TestBackend } from '../../testing'
import { ago, hour } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { findDelivery } from '../delivery/deliveries'
import { idOfOrder } from '../orders/demo/demoOrders'
import { priceDemoPurchase } from '../orders/demo/placeDemoOrder'
import { findOrder } from '../orders/orders'
import { demoCard } from '../payments/demoCards'
import { idOfThing } from '../product/demo/demoProducts'
import { findProduct } from '../product/products'
import { idOfOffer, type DemoOffer } from './demoOffers'
import { addOffer, findOffer } from './offers'

let backend: TestBackend
// Each test starts its own backend, so stock and demo offers are as planted.
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const teapot = idOfThing('stoneware-teapot')
/**
 * Gives each offer its own attempt id unless a test names one. The same id twice stands for a
 * retry, so this counter is not reset between tests.
 */
let attempts = 0

const ask = <Path extends string>(name: Neighbour, path: Path, fields: Record<string, string | undefined>) =>
  backend.post(path, { ...backend.signIn(name), ...fields })

/** Two teapots at 50.00, with the pick-up fee and the tax. */
const makeOffer = (name: Neighbour, changes = {}) =>
  ask(name, productApi.MAKE_OFFER, {
    product_id: teapot,
    order_type: '2',
    vendor_id: '201',
    quantity: '2',
    offer_amount: '50',
    pay_amount: '108.22',
    payment_card_type: 'new',
    strip_token: demoCard(backend.db),
    attempt_id: `attempt-${attempts++}`,
    ...changes,
  })

const offerOf = async (name: Neighbour) => (await makeOffer(name)).data!.offer_id
/**
 * Theo sells the listings whose offers are accepted here.
 */
const accept = (offer_id: string, fields = {}) => ask('theo', OfferApi.ACCEPT_OFFER, { offer_id, ...fields })
const statusOf = (offer_id: string) => findOffer(backend.db, offer_id)?.offer_status
const stock = () => findProduct(backend.db, teapot)?.quantity
/**
 * In SQLite total gives 0 where sum would give null, so this works without charges too. Tests
 * compare it with an earlier reading instead of expecting a fixed sum.
 */
const charged = () => backend.db.get<{ cents: number }>('SELECT total(amount) AS cents FROM payment_charge')!.cents
/**
 * Messages without a push, or to someone else, become empty arrays, which flatMap drops.
 */
const pushesTo = (name: Neighbour) =>
  backend.outbox.list().flatMap(({ push }) => (push?.user_id === people[name].user_id ? push.payload : []))

test('an offer costs nothing until it is accepted, and then what it said, once', async () => {
  const before = charged()
  // The second request repeats the attempt id, as a client does that never got the answer, and
  // must lead to the same offer.
  const [first, retry] = [await makeOffer('amara', { attempt_id: 'a' }), await makeOffer('amara', { attempt_id: 'a' })]
  const { offer_id } = first.data!
  expect(retry.data?.offer_id).toBe(offer_id)
  // The id of the kept card must not reach the client.
  expect(JSON.stringify(first)).not.toContain(findOffer(backend.db, offer_id)!.card)
  expect([charged() - before, stock()]).toEqual([0, '3'])
  expect(pushesTo('theo')).toMatchObject([{ data: { type: 'SELLER_OFFER_DETAILS', id: offer_id } }])
  // A fresh attempt id makes this a new offer, which is refused while the first is pending.
  expect((await makeOffer('amara')).message).toBe('You have already made an Offer for this product.')

  // A higher price of the listing must not change what the offer costs.
  backend.db.update('product', { product_id: teapot }, { price: '99.00' })
  // Both acceptances run at once and only one may succeed: 10822 cents are charged a single time,
  // and two of the three teapots go, which leaves one.
  const answers = await Promise.all([accept(offer_id), accept(offer_id)])
  expect(answers.filter(({ status }) => status)).toHaveLength(1)
  expect([charged() - before, stock()]).toEqual([10822, '1'])
  expect(pushesTo('amara')[0]?.data).toEqual({ type: 'BUYER_OFFER_DETAILS', id: offer_id })
  for (const name of ['amara', 'theo'] as const) {
    const { data } = await ask(name, OrdersApi.OFFER_ORDER_DETAILS, { offer_id })
    expect(data).toMatchObject({ order_status: '1', item_cost: '50.00', pay_amount: '108.22' })
  }
})

test('after a lost answer, another offer for the same listing takes the place of the first, if it is good', async () => {
  const first = (await makeOffer('amara', { attempt_id: 'a' })).data!.offer_id
  // The same attempt with another amount asks to replace the first offer. It still carries the
  // pay_amount of 108.22 that belongs to 50, so it is refused and the first offer must stay
  // pending.
  const higher = { attempt_id: 'a', offer_amount: '55' }
  expect(await makeOffer('amara', higher)).toMatchObject({ status: false })
  expect(statusOf(first)).toBe('0')
  // Two teapots at 55 are 10.00 more than at 50, and 10.67 more with tax: 108.22 becomes 118.89.
  const second = (await makeOffer('amara', { ...higher, pay_amount: '118.89' })).data!.offer_id
  // Status '2' is cancelled and '0' pending.
  expect([statusOf(first), statusOf(second)]).toEqual(['2', '0'])
})

// Each case spoils one field of an offer that is otherwise good. At an offer of 10 the pay_amount
// is wrong as well, so the message also shows that the minimum is checked before the total.
test.each([
  [{ pay_amount: '100.00' }, 'The price has changed. Please check it and try again.'],
  [{ offer_amount: '10' }, 'Offered amount is lower than minimum Bid price of this product.'],
  [{ strip_token: undefined }, 'Please add a card for checkout.'],
])('an offer with %j is refused', async (changes, message) => {
  expect(await makeOffer('amara', changes)).toMatchObject({ status: false, message })
})

test('the buyer of an offer is told to which home it goes, and the seller isn’t', async () => {
  const home = {
    home_delivery_name: 'Amara',
    home_delivery_location: '18 Baker Street',
    home_delivery_zipcode: '07040',
  }
  // Home delivery is free for this listing, so 106.63 is two teapots at 50.00 and the tax, without
  // the pick-up fee.
  const { data } = await makeOffer('amara', { order_type: '3', ...home, pay_amount: '106.63' })
  expect(data).toMatchObject({ ...home, home_delivery: '3', home_delivery_free: '1' })
  const toSeller = await ask('theo', OrdersApi.OFFER_DETAILS, { offer_id: data!.offer_id })
  // Shows that the seller did get the offer. Otherwise an error answer would pass the next check
  // too.
  expect(toSeller.data?.offer_id).toBe(data!.offer_id)
  expect(JSON.stringify(toSeller)).not.toContain('18 Baker Street')
})

test('of two offers for the last pieces one is charged, and the other stays pending', async () => {
  // Each offer is for two of the three teapots. Making offers reserves nothing, so both can be
  // pending together.
  const [amaras, bens] = [await offerOf('amara'), await offerOf('ben')]
  const before = charged()
  await Promise.all([accept(amaras), accept(bens)])
  // Either acceptance may come first, so the statuses are sorted before they are compared.
  expect([statusOf(amaras), statusOf(bens)].sort()).toEqual(['0', '1'])
  expect([charged() - before, stock()]).toEqual([10822, '1'])
})

test('a failed card takes all back, and only its owner is told why', async () => {
  const offer_id = idOfOffer('failingCard')
  const { product_id } = findOffer(backend.db, offer_id)!
  // The three things that a failed acceptance must put back: status, charges and stock.
  const state = () => [statusOf(offer_id), charged(), findProduct(backend.db, product_id)?.quantity]
  const before = state()
  expect((await accept(offer_id)).message).toBe('The buyer’s payment failed.')
  expect(state()).toEqual(before)
  // The push to the buyer outlives the undoing of everything else, and it alone carries the card's
  // error.
  expect(pushesTo('amara')).toMatchObject([{ body: expect.stringContaining('Your card was declined.') }])
})

test('nothing is accepted while ordering is off, or after 24 hours', async () => {
  const offer_id = await offerOf('amara')
  await pressInConsole(backend, 'Switch ordering off or on', '1')
  expect((await accept(offer_id)).message).toBe(orderingIsOff)
  await pressInConsole(backend, 'Switch ordering off or on', '0')
  // Just short of 24 hours the offer is still pending. This also shows that the refusal while
  // ordering was off left it so.
  backend.db.update('offer', { offer_id }, { created_at: ago(23.9 * hour) })
  expect((await ask('amara', OrdersApi.OFFER_DETAILS, { offer_id })).data?.offer_status).toBe('0')

  // At exactly 24 hours the offer has expired.
  backend.db.update('offer', { offer_id }, { created_at: ago(24 * hour) })
  expect((await accept(offer_id)).message).toBe('Offer status changed. Please try again.')
  // The expiry stands, although the acceptance that met it was refused.
  expect(statusOf(offer_id)).toBe('4')
  // An expired offer no longer blocks a new one for the same listing.
  expect((await makeOffer('amara')).status).toBe(true)
})

test('an offer ends with its listing, and the buyer hears of it', async () => {
  const offer_id = await offerOf('amara')
  await ask('theo', productApi.DELETE_PRODUCT, { product_id: teapot })
  for (const name of ['amara', 'theo'] as const) {
    // Deleting the listing cancels the offer, yet both parties can still open it.
    expect((await ask(name, OrdersApi.OFFER_DETAILS, { offer_id })).data?.offer_status).toBe('2')
  }
  expect(pushesTo('amara')).toMatchObject([{ body: expect.stringContaining('deleted the listing') }])
  expect((await accept(offer_id)).message).toBe('Offer status changed. Please try again.')
})

test('the console lets a pending offer expire, and no other', async () => {
  const expire = (name: DemoOffer) => pressInConsole(backend, 'Let an offer expire', idOfOffer(name))
  await expire('pending')
  // The console offers only pending ones to choose from, so an accepted offer can't be picked.
  await expect(expire('accepted')).rejects.toThrow()
  expect([statusOf(idOfOffer('pending')), statusOf(idOfOffer('accepted'))]).toEqual(['4', '1'])
})

const { ACCEPT_OFFER, REJECT_OFFER, CANCEL_OFFER } = OfferApi

test('a stranger can do nothing with an offer, and its buyer can only cancel it', async () => {
  // Ben made this offer to Theo, which leaves Amara as the stranger. The reject messages are
  // filled in so that no request fails for want of them.
  const fields = { offer_id: idOfOffer('pending'), reject_message: 'No', reject_message_seller: 'No' }
  for (const path of [
    OrdersApi.OFFER_DETAILS,
    OrdersApi.OFFER_ORDER_DETAILS,
    ACCEPT_OFFER,
    REJECT_OFFER,
    CANCEL_OFFER,
  ]) {
    // The path is passed as a message, so that a failure names the endpoint.
    expect((await ask('amara', path, fields)).message, path).toBe('This offer could not be found.')
  }
  for (const path of [ACCEPT_OFFER, REJECT_OFFER]) expect((await ask('ben', path, fields)).status, path).toBe(false)

  expect((await ask('ben', CANCEL_OFFER, fields)).status).toBe(true)
  // Once cancelled, the offer can't be rejected any more, not even by its seller.
  expect((await ask('theo', REJECT_OFFER, fields)).status).toBe(false)
  expect(statusOf(fields.offer_id)).toBe('2')
  // Theo hears of the cancellation and of nothing else: the refused attempts told him nothing.
  expect(pushesTo('theo')).toHaveLength(1)
})

test('a door-to-door acceptance needs an offered time that lies ahead, and only then tells the buyer the street', async () => {
  const offer_id = idOfOffer('doorToDoor')
  const read = async () => (await ask('ben', OrdersApi.OFFER_DETAILS, { offer_id })).data!
  const { door_to_door_detail: detail, productDetail } = await read()
  // The timings arrive as JSON text inside the detail, and the first of them is what Theo will
  // choose.
  const [time] = JSON.parse(detail && detail.d2d_timings) as DeliveryTiming[]
  // A complete and valid answer. Each refusal below changes one part of it, and since a refusal
  // leaves the offer pending, the next can try the same one.
  const fields = { seller_time: JSON.stringify(time), helper_request: '1', mobile_no: '973-555-0100' }
  const refusalOf = async (changes: object) => (await accept(offer_id, { ...fields, ...changes })).message
  // Before acceptance the buyer must not see the street of the pick-up.
  expect(productDetail?.d2d_address).not.toContain('Oak')

  // The driver calls where the offer says, and so does its page.
  backend.db.update('product', { product_id: findOffer(backend.db, offer_id)!.product_id }, { d2d_address: '9 Elm St' })
  // The listing has just moved to another street, but the seller must see the one stored with the
  // delivery.
  const forSeller = await ask('theo', OrdersApi.OFFER_DETAILS, { offer_id })
  expect(forSeller.data?.productDetail?.d2d_address).toContain('Oak')

  // No timing was offered for 03:00 on that date, so none is chosen.
  expect(await refusalOf({ seller_time: JSON.stringify({ ...time, time: '03:00' }) })).toBe(
    'Please select a delivery time.',
  )
  expect(await refusalOf({ helper_request: '0' })).toBe("Please agree to buyer's helper request.")
  // One digit is missing here, while the next number has all its digits but dots between them.
  expect(await refusalOf({ mobile_no: '973-555-010' })).toBe('Invalid mobile number.')
  expect(await refusalOf({ mobile_no: '973.555.0100' })).toBe('Please check your mobile number.')
  const moveTime = (utc: string | undefined) =>
    backend.db.run(`UPDATE delivery SET request = json_set(request, '$.timings[0].time_utc', ?)`, utc)
  // Only time_utc moves into the past. Date and time still match what Theo sends, so the refusal
  // comes from the clock and not from a missing match.
  moveTime(ago(hour))
  expect(await refusalOf({})).toBe('This delivery time has passed.')
  // Puts the first time back, so that the acceptance below can succeed.
  moveTime(time?.time_utc)

  const stripe_token = demoCard(backend.db, '5555555555554444')
  // An empty message means that the acceptance went through.
  expect(await refusalOf({ stripe_token })).toBe('')
  expect((await read()).productDetail?.d2d_address).toContain('Oak')

  // The card that he named pays the no-show fee, and not his saved one.
  const order_id = findOffer(backend.db, offer_id)!.order_id!
  // Takes the order as far as the driver who finds nobody at Theo's door, which is when the
  // no-show fee falls due.
  for (const label of ['Release an order', 'Take the next step', 'Take the next step', 'Find nobody at the pick-up'])
    await pressInConsole(backend, label, order_id)
  // The fee is 1000 cents, and it is his only charge, so acceptance itself cost him nothing.
  expect(backend.chargesOf('theo')).toEqual([{ amount: 1000, refunded: 0, last4: '4444' }])
})

test('the order that an offer replaces is refunded on acceptance, and its pieces count for the new one', async () => {
  const { db } = backend
  const replaced = findOrder(db, idOfOrder('freshDoorToDoor'))!
  const product_id = replaced.product_id!
  // Priced as a purchase without an order of its own, at 110 for the item.
  const order = priceDemoPurchase(db, { order_id: '', product_id, way: 'driver', daysAgo: 0, offerAmount: '110' })
  // Added directly and not through the endpoint; cancel_order_id names the order that gives way on
  // acceptance.
  const { offer_id } = addOffer(db, { order, cancel_order_id: replaced.order_id }, { card: demoCard(db) })
  // Nothing is left in stock, so the acceptance can succeed only with the pieces that the replaced
  // order gives back.
  db.update('product', { product_id }, { quantity: '0', product_status: '3' })

  const seller_time = JSON.stringify(findDelivery(db, order.delivery_id)?.timings[0])
  expect((await accept(offer_id, { seller_time, helper_request: '1', mobile_no: '973-555-0100' })).message).toBe('')
  // The replaced order is cancelled and its whole pay_amount refunded.
  expect(findOrder(db, replaced.order_id)).toMatchObject({ order_status: '2', refund_amount: replaced.pay_amount })
  // What the old order gives back goes straight to the new one, so the stock ends at 0 again.
  expect(findProduct(db, product_id)?.quantity).toBe('0')
})
