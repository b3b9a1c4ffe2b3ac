/*
 * Exercises the endpoints for addresses, rates, shipping, home delivery and payouts against a
 * backend that is started before each test and closed after it. Requests go through `ask`, which
 * signs a demo person in, and events such as a delivery or a payout are set off by pressing a
 * console command. Results are read from the answers, or from the database through `stored`.
 * Within a test the order of calls matters, as later expectations build on the state that earlier
 * calls left.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { OrdersApi, payoutApi, productApi, ReviewApis } from '@/core/api/endpoints'
import { toCents } from '@/toolkit/rules/money'
import { pressInConsole } from '../../console/testing'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { idOfOrder, type DemoOrder } from '../orders/demo/demoOrders'
import { findOrder } from '../orders/orders'
import { sellersShare } from '../orders/paidOrder'
import { refundOrder } from '../orders/refundOrder'
import { demoCard } from '../payments/demoCards'
import { idOfThing } from '../product/demo/demoProducts'
import { changeSetting } from '../shell/settings'
import { issuedRate, rateCents } from './rates'

let backend: TestBackend
// `void` drops the value of the assignment, so that the hook resolves to nothing. Vitest would
// take a returned function for a cleanup.
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

/**
 * The fields are spread last, so a test can override what the sign-in supplies. `Path` keeps the
 * literal type of the path instead of widening it to a string.
 */
const ask = <Path extends string>(name: Neighbour, path: Path, fields = {}) =>
  backend.post(path, { ...backend.signIn(name), ...fields })
/**
 * Reads the order anew on each call, so a value kept from before a change is not updated.
 */
const stored = (order: DemoOrder) => findOrder(backend.db, idOfOrder(order))!
const press = (label: string, order: DemoOrder) => pressInConsole(backend, label, idOfOrder(order))

describe('addresses and rates', () => {
  const product_id = idOfThing('stoneware-teapot')
  const typed = { shippo_street1: '12 Oak Street', shippo_city: 'Mapplewood', shippo_zipcode: '07040', validate: '1' }
  // An incomplete address is answered with data too, which is why `data!` also holds for the cases
  // that expect `is_complete: false`.
  const register = async (changes = {}) =>
    (await ask('amara', productApi.SHIPPO_VERIFY_ADDRESS, { ...typed, ...changes })).data!
  const rate = (name: Neighbour, buyer_object_id: string) =>
    ask(name, OrdersApi.SHIPPO_SHIPPING_RATE, { product_id, quantity: 2, buyer_object_id })

  test('an address is corrected only when asked to, and needs a house number and a zip code', async () => {
    // The corrected zip code gains four digits. Only their number is checked, not their value.
    const zip = expect.stringMatching(/^07040-\d{4}$/)
    expect(await register()).toMatchObject({ is_complete: true, street1: '12 Oak St', city: 'Maplewood', zip })
    // With `validate` off, the misspelt city and the long street name come back as typed.
    expect(await register({ validate: '0' })).toMatchObject({ street1: '12 Oak Street', city: 'Mapplewood' })
    expect(await register({ shippo_street1: 'Oak Street' })).toMatchObject({ is_complete: false })
    // Five digits are not enough: 00000 has the right form and still leaves the address
    // incomplete.
    expect(await register({ shippo_zipcode: '00000' })).toMatchObject({ is_complete: false })
  })

  // The weight is that of one item, so 10 times 0.7 lb make 7 lb, and 2 times 9 oz make 18 oz,
  // just over a pound. The distances 499 and 500 are neighbours on purpose, to catch a step that
  // is off by one.
  test.each([
    ['2', 'lb', 1, 0, 620],
    ['0.7', 'lb', 10, 499, 920],
    ['9', 'oz', 2, 500, 720],
  ])('%s %s, %i times, over %i miles cost %i cents', (shippo_weight, shippo_mass_unit, quantity, miles, cents) => {
    expect(rateCents({ shippo_weight, shippo_mass_unit }, quantity, miles)).toBe(cents)
  })

  test('a rate is for the owner of a complete address, and holds for its own shipment alone', async () => {
    const { object_id } = await register({ shippo_zipcode: '94110' })
    // The address is complete, but it is Amara's, so Ben gets no rate for it. The next line turns
    // this round: the right owner with an incomplete address.
    expect(await rate('ben', object_id)).toMatchObject({ status: false })
    expect(await rate('amara', (await register({ shippo_street1: 'Oak' })).object_id)).toMatchObject({ status: false })

    const { rate_object_id } = (await rate('amara', object_id)).data!
    const shipment = { user_id: people.amara.user_id, product_id, quantity: 2 }
    // The rate is a string in dollars, and the address it was issued for comes with it.
    expect(issuedRate(backend.db, rate_object_id, shipment)).toMatchObject({ rate: '12.40', address: { zip: '94110' } })
    // Each round changes one field and leaves the other two matching, so a check that skipped the
    // quantity, the user or the product would fail here.
    for (const other of [{ quantity: 3 }, { user_id: people.ben.user_id }, { product_id: '1002' }]) {
      expect(() => issuedRate(backend.db, rate_object_id, { ...shipment, ...other })).toThrow('out of date')
    }
  })

  // In the first row 202 drops out, and 201 comes before 203 although it was asked for last, since
  // the nearest shop leads. With `multiple` at 2 no shops are named, as any with a truck may
  // serve. An empty list stands for a refusal, and `toMatchObject` compares the length of arrays,
  // so it does not match a filled one.
  test.each([
    [{ zipcode: '07079', vendor_id: '203,202,201', multiple: '1' }, { vendor_id: ['201', '203'] }],
    [{ zipcode: '10001', vendor_id: '201' }, []],
    [{ zipcode: '10001', multiple: '2' }, [{ vendor_id: '203' }]],
    [{ zipcode: '02139', multiple: '2' }, []],
  ])('the shops that deliver for %o', async (fields, data) => {
    expect((await ask('amara', OrdersApi.VALIDATE_ZIPCODE, fields)).data).toMatchObject(data)
  })
})

describe('shipping an order', () => {
  // The fields choose the way of shipping: a `rate_object_id` buys a label, while a tracking
  // number with a carrier marks the order as sent by the seller.
  const ship = (name: Neighbour, order: DemoOrder, fields: object) =>
    ask(name, OrdersApi.ADD_SELLER_SHIPPING_DETAILS, { order_id: idOfOrder(order), ...fields })
  // A function, because `backend` is not yet set while `describe` collects its tests.
  const ownRate = () => ({ rate_object_id: stored('toLabel').rate_object_id })
  // The spaces around the number are deliberate: the answer is expected to hold it trimmed, as
  // 1Z99.
  const marking = { tracking_no: ' 1Z99 ', shipping_carrier: 'UPS' }

  test('one label is bought, and its pages follow the parcel', async () => {
    // Puts markup into the name before the label is bought, to see below that the label page does
    // not pass it on as a tag.
    backend.db.update('orders', { order_id: idOfOrder('toLabel') }, { name: '<b>Amara' })
    const order = (await ship('theo', 'toLabel', ownRate())).data!
    expect(order.order_status).toBe('7')
    // Buying again with the same rate gives the same order back, with its tracking number and
    // label unchanged.
    expect((await ship('theo', 'toLabel', ownRate())).data).toEqual(order)

    const label = await (await fetch(order.label_url!)).text()
    expect(label).toContain(order.tracking_no)
    expect(label).not.toContain('<b>')
    await press('Take a parcel', 'toLabel')
    expect(await (await fetch(order.tracking_url!)).text()).toContain('The parcel is on its way.')
    // The code in the tracking link must not open the label, so swapping the path leads to a 404.
    expect((await fetch(order.tracking_url!.replace('/track/', '/label/'))).status).toBe(404)
  })

  test('an order is marked once, and its buyer told, also of a number that is corrected on the way', async () => {
    // Counts all notifications of the buyer, so the expectations compare with the count from
    // before and don't depend on what the demo data holds.
    const told = () => backend.db.all('SELECT 1 FROM notification WHERE user_id = ?', people.amara.user_id).length
    const before = told()
    const { data } = await ship('theo', 'ownCarrier', marking)
    expect(data).toMatchObject({ order_status: '8', tracking_no: '1Z99', shipping_carrier: 'UPS' })
    // Sending the same details twice changes nothing, and the count below rises by one, not two.
    expect((await ship('theo', 'ownCarrier', marking)).data).toEqual(data)
    expect(told()).toBe(before + 1)

    // A different number while the parcel is on its way is taken as a correction. The status stays
    // 8, and the buyer gets a second notification.
    const correct = () => ship('theo', 'ownCarrier', { ...marking, tracking_no: '1Z98' })
    expect((await correct()).data).toMatchObject({ order_status: '8', tracking_no: '1Z98' })
    expect(told()).toBe(before + 2)
    await press('Deliver a parcel', 'ownCarrier')
    // Once the parcel is delivered, the number can no longer be changed.
    expect(await ship('theo', 'ownCarrier', marking)).toMatchObject({ status: false })
  })

  test('nobody else ships, and in no other way or status', async () => {
    // The first four come from people who don't sell the order. The rest come from the seller,
    // with the wrong way for the order, a rate that isn't its own, or an order that is not to be
    // shipped or has already arrived. They may run side by side, because none of them should
    // change anything.
    const tries = [
      ship('amara', 'toLabel', ownRate()),
      ship('ben', 'toLabel', ownRate()),
      ship('amara', 'freeShipping', marking),
      ship('ben', 'freeShipping', marking),
      ship('theo', 'toLabel', marking),
      ship('theo', 'toLabel', { rate_object_id: 'another' }),
      ship('theo', 'freeShipping', ownRate()),
      ship('theo', 'forPaidDelivery', marking),
      ship('theo', 'arrived', marking),
    ]
    for (const answer of await Promise.all(tries)) expect(answer.status).toBe(false)
  })
})

describe('adding a home delivery', () => {
  // The defaults fit `forPaidDelivery` at its price of 5.32. The other cases override just what
  // they are about.
  const add = (order: DemoOrder, fields = {}, name: Neighbour = 'amara') =>
    ask(name, OrdersApi.HOME_DELIVERY, {
      order_id: idOfOrder(order),
      home_delivery_name: 'Amara',
      home_delivery_location: '5 Elm St, South Orange, NJ',
      home_delivery_zipcode: '07079',
      pay_amount: '5.32',
      attempt_id: 'first',
      ...fields,
    })
  const payments = () => backend.db.all('SELECT 1 FROM payment').length

  // The last column is the number of payments that should be added: a free delivery is recorded on
  // the order without one.
  test.each<[DemoOrder, string, number]>([
    ['forPaidDelivery', '5.32', 1],
    ['forTruckDelivery', '26.66', 1],
    ['forFreeDelivery', '0.00', 0],
  ])('to the order %s costs %s, once', async (order, pay_amount, charges) => {
    const [before, paid] = [payments(), stored(order).pay_amount]
    // The repeated `first` is a retry of one attempt, and `second` is a new attempt with the same
    // details. Both succeed, and neither charges again.
    for (const attempt_id of ['first', 'first', 'second']) {
      expect((await add(order, { pay_amount, attempt_id })).data).toMatchObject({ home_delivery: '1' })
    }
    // Other details are not taken for a repeat, so a new name is refused once the delivery has
    // been added.
    expect((await add(order, { pay_amount, attempt_id: 'third', home_delivery_name: 'Ben' })).status).toBe(false)
    // The charge is kept apart from the order's own amount: 5.32 becomes 532 cents in
    // `home_delivery_charge`, and `pay_amount` stays as it was.
    expect(stored(order)).toMatchObject({ home_delivery_charge: toCents(Number(pay_amount)), pay_amount: paid })
    expect(payments()).toBe(before + charges)
  })

  // Each case is wrapped in a function, as the rows are built before any backend has started. The
  // demo card and the setting are therefore made only when the test calls `send`.
  test.each<[string, () => Promise<{ message?: string }>, RegExp]>([
    ['by the seller', () => add('forPaidDelivery', {}, 'theo'), /^Only the buyer/],
    ['for less', () => add('forPaidDelivery', { pay_amount: '0.00', home_delivery_free: '1' }), /price has changed/],
    ['too far away', () => add('forPaidDelivery', { home_delivery_zipcode: '02139' }), /not available/],
    ['from a shop that doesn’t deliver', () => add('threeBowls'), /status changed/],
    ['after the pick-up', () => add('firstDish'), /status changed/],
    [
      'with a declined card',
      () => add('forPaidDelivery', { payment_card_type: 'new', strip_token: demoCard(backend.db, '4000000000000002') }),
      /declined/,
    ],
    [
      'while ordering is off',
      () => (changeSetting(backend.db, 'disabled_order', '1'), add('forPaidDelivery')),
      /^Cannot order/,
    ],
  ])('%s is refused without a charge', async (_, send, message) => {
    const before = payments()
    expect((await send()).message).toMatch(message)
    expect([payments(), stored('forPaidDelivery').home_delivery]).toEqual([before, ''])
  })
})

describe('payouts', () => {
  // Turns the amounts, which are sent as strings in dollars, into cents, so that sums compare
  // exactly.
  async function statement() {
    const { total, pending, list } = (await ask('theo', payoutApi.PAYOUT_LIST)).data!
    return { paid: toCents(Number(total)), pending: toCents(Number(pending)), list }
  }
  const payOut = () => pressInConsole(backend, 'Pay out a seller', people.theo.user_id)

  test('what Theo was paid and is owed adds up to his orders', async () => {
    const { paid, pending, list } = await statement()
    // Adds up the seller's shares from the orders themselves, independently of the payout list, to
    // check the statement against.
    const earned = backend.db
      .all<{ order_id: string }>(
        "SELECT order_id FROM orders WHERE seller_id = ? AND order_status IN ('5', '6', '11', '16', '19', '28')",
        people.theo.user_id,
      )
      .reduce((sum, { order_id }) => sum + sellersShare(findOrder(backend.db, order_id)!), 0)
    expect(paid + pending).toBe(earned)
    expect(pending).toBeGreaterThan(0)
    expect(list.length).toBeGreaterThanOrEqual(7)
    expect(list.filter(({ payout_for }) => payout_for === '2')).toHaveLength(1)
    // `map` makes a new array, so sorting it leaves `list` alone. Comparing the times as text puts
    // the newest first.
    expect(list.map(({ create_at }) => create_at)).toEqual(
      list.map(({ create_at }) => create_at).sort((a, b) => b.localeCompare(a)),
    )
  })

  test('a refund of what was paid out is set off against the next payout', async () => {
    // Paying out first brings the share of `collected` to the seller, so that the refund has
    // something to take back.
    await payOut()
    const share = sellersShare(stored('collected'))
    refundOrder(backend, stored('collected'), { to: '12' })
    const { pending, list } = await statement()
    expect(pending).toBe(-share)
    // The refund is the newest line, with `payout_for` 2. It takes the balance from 0.00 to minus
    // the share, above the payout that had settled it.
    expect(list.slice(0, 2)).toMatchObject([
      { payout_for: '2', total_payout: (share / 100).toFixed(2), remaining_balance: (-share / 100).toFixed(2) },
      { payout_for: '1', remaining_balance: '0.00', account_no: '********6789' },
    ])
    // With a negative balance there is nothing to pay out, and the command fails.
    await expect(payOut()).rejects.toThrow()

    // Lets another order earn its share, which has to exceed the refunded one for the next payout
    // to go through.
    await ask('theo', OrdersApi.READY_FOR_PICKUP, { order_id: idOfOrder('deliveryCancelled'), order_status: '32' })
    await payOut()
    const [newest] = (await statement()).list
    expect(toCents(Number(newest?.total_payout))).toBe(sellersShare(stored('deliveryCancelled')) - share)
  })

  test('a tip after a payout is set off against the next, and changes nothing that has been shown', async () => {
    const order_id = idOfOrder('driverArrived')
    const activity = async () => (await ask('amara', OrdersApi.ORDER_DETAILS, { order_id })).data!.orderLog
    await payOut()
    const [before, logged] = [await statement(), await activity()]
    await ask('theo', ReviewApis.ADD_TIP, { order_id, tip_amount: '3' })
    // Three dollars are 300 cents. Spreading `before` also proves that the total and each line of
    // the list stay the same.
    expect(await statement()).toEqual({ ...before, pending: -300 })
    expect(await activity()).toEqual(logged)
  })

  test('a dispute holds back what was paid out, until it is decided for the seller', async () => {
    await payOut()
    const before = await statement()
    const complaint = {
      email: 'a@example.com',
      phoneno: '973-555-0100',
      pro_with_order: '1',
      description: 'It is cracked.',
    }
    await ask('amara', OrdersApi.ADD_DISPUTE, { order_id: idOfOrder('collected'), ...complaint, resolve_issue: '1' })
    // Only the pending amount moves while the dispute is open: no line is added to the list, and
    // the decision for the seller restores the balance.
    expect(await statement()).toEqual({ ...before, pending: -sellersShare(stored('collected')) })
    await press('Decide a dispute for the seller', 'collected')
    expect(await statement()).toEqual(before)
  })

  test('an order that is refunded before it was earned leaves no trace', async () => {
    const before = await statement()
    await press('Cancel an order', 'toLabel')
    expect(await statement()).toEqual(before)
  })

  test('a bank account is its owner’s, and has to look like one', async () => {
    const account = {
      bank_acc_name: 'Ben',
      account_no: '4321',
      routing_no: '110000000',
      birthdate: '2040-01-02 17:00:00',
    }
    const save = (changes = {}) => ask('ben', payoutApi.ADD_BANK_DETAIL, { ...account, ...changes })
    // Both refusals come before any valid save, so that the `No Data Found` below shows that
    // neither stored anything.
    expect((await save({ account_no: '123' })).message).toBe('An account number has 4 to 17 digits.')
    expect((await save({ routing_no: '12345678' })).message).toBe('A routing number has 9 digits.')
    expect(await ask('ben', payoutApi.GET_BANK_DETAIL)).toMatchObject({ status: false, message: 'No Data Found' })
    // The second save replaces the first, and the owner gets the number back unmasked.
    await save({ account_no: '9999' })
    await save()
    expect((await ask('ben', payoutApi.GET_BANK_DETAIL)).data).toEqual({ ...account, type: 'debit' })
  })
})
