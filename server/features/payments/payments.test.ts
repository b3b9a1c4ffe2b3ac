/*
 * Drives the payment endpoints through a test backend and checks what was charged, which cards
 * stay saved and what the list shows. Each test gets a fresh backend, so the attempt id "first"
 * and the charges of one test don't reach the next. Requests go mostly through `pay`, whose
 * default fields a test overrides; Amara pays with the card that her seed has saved, while Ben
 * starts with none. Refunds, later charges and the bank's switches are called directly, with the
 * backend as their till.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { authApi, boostIsEnable, OrdersApi, productApi, subscriptionApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { bankActions } from './bank'
import { savedCardOf } from './cards'
import { demoCard } from './demoCards'
import { refund } from './refund'
import { chargeLater } from './takePayment'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

/**
 * Call it inside a test only: `demoCard` writes to the current backend, which `beforeEach` sets.
 */
const newCard = (number?: string) => ({ payment_card_type: 'new', strip_token: demoCard(backend.db, number) })

/** The subscription stands for all that costs money. */
const pay = (name: Neighbour, fields: Record<string, string> = {}) =>
  backend.post(subscriptionApi.CREATE_SUBSCRIPTION, {
    ...backend.signIn(name),
    plan_id: 'premium-monthly',
    pay_amount: '9.99',
    attempt_id: 'first',
    ...fields,
  })

const listOf = async (name: Neighbour) =>
  (await backend.post(boostIsEnable.USER_PAYEMNT_LIST, backend.signIn(name))).data!
/**
 * `GET_CARD` puts the saved card first, so the order here also tells which card pays when none is
 * named.
 */
const cardsOf = async (name: Neighbour) =>
  (await backend.post(OrdersApi.GET_CARD, backend.signIn(name))).data?.map(({ last4 }) => last4)
const chargedCards = (name: Neighbour) => backend.chargesOf(name).map(({ last4 }) => last4)

test('a known attempt gets its first answer, even with another card, and is nobody else’s', async () => {
  const [first, twin] = await Promise.all([pay('amara'), pay('amara')])
  expect(first.status).toBe(true)
  // The card is left out of what an attempt is compared by, so a new one still counts as the same
  // request and gets the stored answer.
  expect([twin, await pay('amara', newCard('5555555555554444'))]).toEqual([first, first])
  expect(chargedCards('amara')).toEqual(['4242'])

  // Attempts are looked up by person and id together, so Ben's "first" finds nothing of Amara's
  // and is charged.
  await pay('ben', newCard())
  expect(chargedCards('ben')).toEqual(['4242'])
})

test('an attempt is known again after an update that declares its fields in another order', async () => {
  const first = await pay('amara')
  const { asked } = backend.db.get<{ asked: string }>("SELECT asked FROM payment_attempt WHERE attempt_id = 'first'")!
  // Reversing the keys changes the stored text but not its meaning. The attempt is recognised
  // because both sides are parsed and compared deeply, not as strings.
  const turned = JSON.stringify(Object.fromEntries(Object.entries(JSON.parse(asked) as object).reverse()))
  backend.db.run('UPDATE payment_attempt SET asked = ?', turned)
  expect(await pay('amara')).toEqual(first)
})

test('a paid attempt buys nothing at another endpoint', async () => {
  await pay('amara')
  const boost = { type: '4', type_id: people.amara.user_id, pay_amount: '4.99', attempt_id: 'first' }
  const { message } = await backend.post(boostIsEnable.PAID_BOOST, { ...backend.signIn('amara'), ...boost })
  expect(message).toMatch(/another payment/)
})

// Both rows keep the attempt id but change what is asked for, so the stored answer doesn't fit.
// The refusal comes before the handler runs, which is why neither the boosts nor the charges
// change.
test.each<[string, Record<string, string>]>([
  ['amount', { day: '30', pay_amount: '19.99' }],
  ['item', { type: '1', type_id: 'another' }],
])('a paid attempt with another %s buys nothing more, and is told what exists', async (_, other) => {
  const day = { type: '4', type_id: people.amara.user_id, day: '1', pay_amount: '1.99', attempt_id: 'first' }
  const promote = (fields = {}) =>
    backend.post(boostIsEnable.PAID_PROMOTE, { ...backend.signIn('amara'), ...day, ...fields })
  const first = await promote()
  const boosts = backend.db.all('SELECT * FROM boost')
  expect(await promote(other)).toMatchObject({
    status: false,
    message: 'Your profile “Amara Reyes” has been boosted.',
    data: first.data,
    earlier: { type: 'SELLER_FOLLOW', id: people.amara.user_id },
  })
  expect([backend.db.all('SELECT * FROM boost'), chargedCards('amara')]).toEqual([boosts, ['4242']])
})

// The fields are functions because this table is built before `beforeEach` has set a backend, and
// cards can only be made or looked up in one.
test.each<[string, () => Record<string, string>, RegExp]>([
  ['a lowered amount', () => ({ ...newCard(), pay_amount: '9.98' }), /^The price has changed/],
  ['no amount', () => ({ ...newCard(), pay_amount: '' }), /^The price has changed/],
  ['no attempt', () => ({ ...newCard(), attempt_id: '' }), /no attempt/],
  ['a card without funds', () => ({ ...newCard('4000000000009995'), remember_card: '1' }), /insufficient funds/],
  [
    'another’s card as a new one',
    () => ({ payment_card_type: 'new', strip_token: savedCardOf(backend.db, '101') }),
    /^No such/,
  ],
  ['another’s card as the saved one', () => ({ strip_token: savedCardOf(backend.db, '101') }), /^Please add a card/],
  ['another’s card as the shown one', () => ({ saved_card: savedCardOf(backend.db, '101') }), /no longer saved/],
])('%s is refused and changes nothing', async (_, fields, message) => {
  expect(await pay('ben', fields())).toMatchObject({ status: false, message: expect.stringMatching(message) })
  const { data } = await backend.post(authApi.GET_PROFILE, backend.signIn('ben'))
  // The card without funds was to be remembered, and that happens before the charge. An empty
  // `payment_method_id` shows that the failed charge has undone it.
  expect(data).toMatchObject({ is_subscription: '0', payment_method_id: '', remember_card: '0' })
  expect([chargedCards('ben'), await cardsOf('ben')]).toEqual([[], []])
  // A refused request stores no attempt, so the same id can still pay.
  expect((await pay('ben', newCard())).status).toBe(true)
})

// The first number is the card charged, the rest are those saved afterwards. Payment method 2 uses
// the token as well but ignores `remember_card`, so the last row keeps only the old card.
test.each([
  [{ remember_card: '1' }, ['4444', '4242']],
  [{ remember_card: '0' }, ['4242']],
  [{ remember_card: '1', payment_method: '2' }, ['4242']],
])('after a new card with %j the saved cards are %j', async (fields, cards) => {
  await pay('amara', { ...newCard('5555555555554444'), ...fields })
  expect([chargedCards('amara'), await cardsOf('amara')]).toEqual([['4444'], cards])
})

test.each([
  ['shown', '4242'],
  ['listed first, if none is named', '4444'],
])('of several saved cards, the one is charged that was %s', async (way, charged) => {
  const save = (strip_token: string) => backend.post(productApi.ADD_CARD, { ...backend.signIn('ben'), strip_token })
  const [older, newer] = [demoCard(backend.db, '5555555555554444'), demoCard(backend.db)]
  // Saving the older card again makes it the saved one and moves it to the front, without listing
  // it twice.
  for (const card of [older, newer, older]) await save(card)
  // Without `payment_card_type: 'new'` the token is ignored, so the second case charges the saved
  // card, 4444, though it sends the newer one.
  await pay('ben', way === 'shown' ? { saved_card: newer } : { strip_token: newer })
  expect([await cardsOf('ben'), chargedCards('ben')]).toEqual([['4444', '4242'], [charged]])
})

test('refunds never exceed their payment, and the list shows both', async () => {
  const before = await listOf('amara')
  const bill = { user_id: people.amara.user_id, name: 'Teapot', type: 'promotion', paid_for: 'deleted' }
  // A bill of 0 returns before a card is looked for, and adds nothing to the list.
  expect(chargeLater(backend, { ...bill, amount: 0 })).toBeUndefined()
  const { payment_id, card } = chargeLater(backend, { ...bill, amount: 3800 })!
  chargeLater(backend, { ...bill, card, amount: 200, type: 'boost' })

  refund(backend, payment_id, 1000)
  // After 1000 of 3800 cents, 2800 are left, so 2801 is one too many. The throw comes before the
  // refund is recorded, so no row is added.
  expect(() => refund(backend, payment_id, 2801)).toThrow("can't be refunded")
  refund(backend, payment_id)
  // Nothing is left by now, so this returns without a second refund row.
  refund(backend, payment_id)

  const { total, list } = await listOf('amara')
  // 38 and 2 paid, less 10 and 28 given back, leave 2.
  expect(Number(total) - Number(before.total)).toBeCloseTo(2)
  expect(
    list
      .slice(0, -before.list.length)
      .map(({ status, paid_amount, payment_type }) => `${status} ${paid_amount} ${payment_type}`),
  ).toEqual(['2 28.00 promotion', '2 10.00 promotion', '1 2.00 boost', '1 38.00 promotion'])
})

test('the bank makes a person’s cards fail, and work again', async () => {
  const [fail, work] = bankActions
  fail?.run(backend, people.amara.user_id)
  expect((await pay('amara')).message).toBe('Your card was declined.')
  // Only people whose cards are failing can be chosen here, so this has to come before the cards
  // work again.
  expect(work?.choices(backend)).toEqual([{ id: people.amara.user_id, label: 'Amara Reyes' }])
  work?.run(backend, people.amara.user_id)
  expect((await pay('amara')).status).toBe(true)
})
