/*
 * Takes purchases of deals through their whole course: quote, order and charge, then redeeming or
 * canceling. `buy` places an order over the endpoint, and the tests compare its answer with what
 * the charges, the outbox, the purchase detail and the seller's payouts say afterwards. Orders use
 * up vouchers and leave charges behind, so every test starts a backend of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DEALS_APIS, payoutApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../../testing'
import { day } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { demoCard } from '../../payments/demoCards'
import { dealActions } from '../console'
import { optionsOf } from '../deals'
import { idOfDeal, type DemoDealName } from '../demo/dealList'
import { idOfPurchase, type DemoPurchaseName } from '../demo/demoPurchases'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
// The clock is reset here and not in the test that moves it, so that it also happens when that
// test fails.
afterEach(async () => {
  vi.useRealTimers()
  await backend.close()
})

/**
 * What a test wants to differ from the usual order. `quantities` go by the place of the deal's
 * options, and 0 leaves an option out; `number` is that of the card.
 */
interface Order {
  deal?: DemoDealName
  quantities?: number[]
  who?: Neighbour
  pay_amount?: string
  number?: string
  attempt_id?: string
}

/** Orders as the app does, with a new card. */
function buy({ deal = 'firstBowl', quantities = [2, 1], who = 'amara', number, ...more }: Order = {}) {
  const options = optionsOf(backend.db, idOfDeal(deal)).filter((_, place) => quantities[place])
  // For the default order that is 2 × 45.00 and 1 × 77.00, which makes a `pay_amount` of "167.00".
  const prices = options.map(({ buyer_amount }, place) => Number(buyer_amount) * quantities[place]!)
  // `more` is spread last, so a `pay_amount` or `attempt_id` from the test replaces the one set
  // here.
  return backend.post(DEALS_APIS.DEALS_BUY, {
    ...backend.signIn(who),
    deals_id: idOfDeal(deal),
    'option_id[]': options.map(({ id }) => id),
    'option_quantity[]': quantities.filter(Boolean),
    // Nobody asks the form for these.
    'buyer_paid_amount[]': options.map(() => '0.01'),
    seller_amount: '9999',
    pay_amount: prices.reduce((sum, price) => sum + price, 0).toFixed(2),
    payment_card_type: 'new',
    strip_token: demoCard(backend.db, number),
    attempt_id: 'one',
    ...more,
  })
}

const detail = (order_id: string, who: Neighbour = 'amara') =>
  backend.post(DEALS_APIS.MY_DEALS_DETAIL, { ...backend.signIn(who), order_id })

test('the figures of the quote, the charge and the purchase agree, and the shares add up', async () => {
  const [one, two] = optionsOf(backend.db, idOfDeal('firstBowl'))
  const sel_option = JSON.stringify([
    { option_id: one!.id, quantity: '2' },
    { option_id: two!.id, quantity: '1' },
  ])
  const asked = { ...backend.signIn('amara'), deals_id: idOfDeal('firstBowl'), sel_option }
  // 90.00 + 77.00 is the 167.00 to pay. It splits into 150.30 for the seller and 16.70, a tenth,
  // for `total_vicinora_amount`. The regular prices come to 230.00, hence 63.00 saved.
  const quote = (await backend.post(DEALS_APIS.optionCalculation, asked)).data!
  expect(quote).toMatchObject({
    data: [
      { buyer_quantity: '2', reg_amount: '120.00', buyer_paid_amount: '90.00', discount_percentage: '25' },
      { buyer_quantity: '1', reg_amount: '110.00', buyer_paid_amount: '77.00' },
    ],
    total_quantity: '3',
    pay_amount: '167.00',
    total_seller_amount: '150.30',
    total_vicinora_amount: '16.70',
    total_save_amount: '63.00',
  })

  const { data } = await buy()
  // Charges are in cents. The amount matches the quote although `buy` sent 0.01 for each option
  // and 9999 for the seller, so neither figure from the form counts.
  expect(backend.chargesOf('amara')).toEqual([{ amount: 16700, refunded: 0, last4: '4242' }])
  const purchase = (await detail(data!.order_id)).data
  expect(purchase).toMatchObject({ pay_amount: '167.00', quantity: '3', deals_order_status: '1', status: 1 })
  // One voucher for each unit bought: two of the first option and one of the second.
  expect(purchase!.redeem_option).toHaveLength(3)
  // Takes the last line of each mail. The seller's entry has no mail, which gives `undefined`.
  const told = backend.outbox.list().map(({ recipient, mail }) => [recipient, mail?.text.split('\n').at(-1)])
  expect(told).toEqual([
    ['amara@vicinora.example', 'Paid: $ 167.00'],
    [people.theo.user_id, undefined],
  ])
})

test('an attempt that is repeated is one purchase and one charge', async () => {
  // Both orders carry the `attempt_id` "one", which marks the second as a repetition. With another
  // id it would be a new purchase.
  const [first, second] = [await buy(), await buy()]
  expect(second.data).toEqual(first.data)
  expect(backend.chargesOf('amara')).toHaveLength(1)
})

// The first string of each row names the test and must also occur in the refusal.
test.each<[string, Order]>([
  ['your own deal', { who: 'theo' }],
  ['has not begun', { deal: 'winterFair', quantities: [1] }],
  ['price has changed', { pay_amount: '0.01' }],
  ['Only 1 left', { deal: 'pizzaForTwo', quantities: [2], who: 'ben' }],
  // Her demo purchase counts.
  ['4 times a year, and have 3 left', { quantities: [4] }],
  ['select one option', { deal: 'coffeeAndCake', quantities: [1, 1] }],
  ['insufficient funds', { number: '4000000000009995' }],
])('an order is refused and changes nothing: %s', async (message, order) => {
  // Vouchers sold and purchases stored, over all deals. Comparing both with the time before shows
  // that a refused card, too, leaves neither a sold voucher nor a purchase.
  const sold = () =>
    backend.db.get('SELECT total(sold) AS sold, (SELECT count(*) FROM deal_purchase) AS orders FROM deal_option')
  const before = sold()
  expect(await buy(order)).toMatchObject({ status: false, message: expect.stringContaining(message) })
  expect([sold(), backend.chargesOf(order.who ?? 'amara')]).toEqual([before, []])
})

test('the console ends a deal', async () => {
  // Taken by its place, so this test depends on the order of `dealActions`.
  const [endDeal] = dealActions
  endDeal!.run(backend, idOfDeal('firstBowl'))
  expect((await buy()).message).toContain('has ended')
})

test('of two people who want the last voucher, one gets it and the other pays nothing', async () => {
  const buyers = ['ben', 'grace'] as const
  // Both orders are sent before either is answered. Which of them wins is left open, so the checks
  // below only count.
  const answers = await Promise.all(buyers.map((who) => buy({ who, deal: 'pizzaForTwo', quantities: [1] })))
  expect(answers.filter(({ status }) => status)).toHaveLength(1)
  expect(buyers.flatMap((who) => backend.chargesOf(who))).toHaveLength(1)
  const deal = { ...backend.signIn('theo'), deals_id: idOfDeal('pizzaForTwo') }
  expect((await backend.post(DEALS_APIS.DEALS_DETAIL, deal)).data).toMatchObject({ status: 2 })
})

test('vouchers are used up one by one, each once, and count for the seller', async () => {
  const amara = backend.signIn('amara')
  const order_id = idOfPurchase('fresh')
  const pending = async () => Number((await backend.post(payoutApi.PAYOUT_LIST, backend.signIn('theo'))).data!.pending)
  // The payout list may already hold pending amounts, so the test measures the increase.
  const owed = await pending()
  const [voucher] = (await detail(order_id)).data!.redeem_option
  const { id: re_id, option_id } = voucher!
  const use = () => backend.post(DEALS_APIS.CONFIRM_DEALS, { ...amara, order_id, re_id, option_id })

  // The calls run one after the other, from left to right, so the second finds the voucher already
  // used.
  expect([(await use()).status, (await use()).status]).toEqual([true, false])
  expect((await detail(order_id)).data!.buy_option.map((line) => line.deals_order_status)).toEqual(['3', '0'])
  // One voucher costs 45.00, and the seller gets 40.50 after the tenth is taken off. `toBeCloseTo`
  // allows for rounding in the sum.
  expect(await pending()).toBeCloseTo(owed + 40.5)

  // Redeems what is left. After that the purchase as a whole has the status "3" and can't be
  // canceled.
  await backend.post(DEALS_APIS.redeemAll, { ...amara, order_id })
  expect((await detail(order_id)).data).toMatchObject({ deals_order_status: '3', status: 1 })
  expect(await backend.post(DEALS_APIS.CANCEL_DEALS, { ...amara, order_id })).toMatchObject({ status: false })
})

test('a canceled purchase is refunded in full, once, and its vouchers are for sale again', async () => {
  const { data } = await buy({ deal: 'pizzaForTwo', quantities: [1], who: 'ben' })
  const fields = { ...backend.signIn('ben'), order_id: data!.order_id, refund_amount: '9999' }
  const cancel = () => backend.post(DEALS_APIS.CANCEL_DEALS, fields)
  expect([(await cancel()).status, (await cancel()).status]).toEqual([true, false])
  // The refund equals the charge of 31.20, whatever `refund_amount` asks for, and the second
  // cancellation adds nothing to it.
  expect(backend.chargesOf('ben')).toEqual([{ amount: 3120, refunded: 3120, last4: '4242' }])
  expect((await detail(fields.order_id, 'ben')).data).toMatchObject({ deals_order_status: '2', status: 0 })
  expect((await backend.post(DEALS_APIS.redeemAll, fields)).message).toContain('canceled')
  // Only one voucher of this deal was left, so Grace can buy it only because the cancellation put
  // it back.
  expect(await buy({ deal: 'pizzaForTwo', quantities: [1], who: 'grace' })).toMatchObject({ status: true })
})

test.each<DemoPurchaseName>(['weekOld', 'partlyRedeemed'])('the purchase “%s” can’t be given back', async (name) => {
  const fields = { ...backend.signIn('amara'), order_id: idOfPurchase(name) }
  expect((await backend.post(DEALS_APIS.CANCEL_DEALS, fields)).message).toContain('no longer be canceled')
})

test('a purchase outlives its deal, and opens for its buyer alone', async () => {
  const order_id = idOfPurchase('fresh')
  // Without fake timers this moves only the date, so the backend's own timers go on running. The
  // days left stop at 0 and don't turn negative.
  vi.setSystemTime(Date.now() + 100 * day)
  backend.db.run("UPDATE deal SET deals_status = '2' WHERE deals_id = ?", idOfDeal('firstBowl'))
  expect((await detail(order_id)).data).toMatchObject({ exp_after_days: 0, deals_id: idOfDeal('firstBowl') })

  // The answer for an id that doesn't exist is the measure: for somebody else's purchase each
  // endpoint must answer exactly the same, so that nobody learns it exists.
  const missing = await detail('999', 'theo')
  for (const path of [DEALS_APIS.MY_DEALS_DETAIL, DEALS_APIS.redeemAll, DEALS_APIS.CANCEL_DEALS]) {
    expect(await backend.post(path, { ...backend.signIn('theo'), order_id })).toEqual(missing)
  }
  expect(await backend.post(DEALS_APIS.redeemAll, { ...backend.signIn('amara'), order_id })).toMatchObject({
    status: true,
  })
})
