import { beforeEach, expect, test } from 'vitest'
import { boostIsEnable, productApi } from '@/core/api/endpoints'
import type { UserRecord } from '@/core/types'
import { eventPrivacy } from '@/features/events/rules/eventCodes'
import type { Card, PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { giveFreeBoostBack } from '../../../server/features/boost/boosts'
import { communities } from '../../../server/features/communities/demoCommunities'
import { demoCard } from '../../../server/features/payments/demoCards'
import { setShares } from '../../../server/features/sharing/shares'
import { askFreeBoost, getBoostStatus, getPromoteStatus } from './offer/requests'
import { buyBoost, type BoostOrder } from './paying/buyBoost'

let app: TestApp
let user: UserRecord

beforeEach(async () => {
  app = await startApp()
  user = await app.logIn('theo')
})

const listing = (name: string) =>
  app.backend.db.get<{ id: string }>('SELECT product_id AS id FROM product WHERE name = ?', name)!.id
const teapot = () => listing('Hand-thrown stoneware teapot')
const honeyJar = () => listing('Clay honey jar with dipper')
const pan = () => listing('Cast-iron pan, well seasoned')

const card = (id: string): Card => ({ id, brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 })
const saved: PaymentMeans = { kind: 'saved', card: card('') }
const newCard = (number?: string): PaymentMeans => {
  return { kind: 'new', card: card(demoCard(app.backend.db, number)), holder: 'Theo', remember: false }
}

const buy = (order: Partial<BoostOrder> = {}, means: PaymentMeans = saved) =>
  buyBoost({ kind: 'product', id: teapot(), price: '2.99', ...order }, { from: 'Boost', user, means })

const paidBoosts = async () =>
  (await app.backend.post(boostIsEnable.USER_PAYEMNT_LIST, app.backend.signIn('theo'))).data?.list
    .filter(({ payment_type }) => ['boost', 'promotion'].includes(payment_type))
    .map(({ payment_type, paid_amount }) => `${payment_type} ${paid_amount}`)

const daysLeft = (id: string) =>
  app.backend.db.get<{ days: number }>(
    "SELECT round(julianday(ends_at) - julianday('now')) AS days FROM boost WHERE item_id = ?",
    id,
  )?.days

test('the prices come from the server', async () => {
  const priceOf = async (type_id: '1' | '4') => (await getBoostStatus({ country_id: '1', type_id })).data?.boost_price
  expect([await priceOf('1'), await priceOf('4')]).toEqual(['2.99', '4.99'])
  expect((await getPromoteStatus()).data).toEqual([
    { day: '1', price: '1.99' },
    { day: '7', price: '7.99' },
    { day: '30', price: '19.99' },
  ])
})

test('nothing can be promoted where the server refuses, though an empty list comes with it', async () => {
  app.answerNext(boostIsEnable.GET_PROMOTE_STSTUS, { status: false, message: '', data: [] })
  expect(await getPromoteStatus()).toMatchObject({ ok: false, data: null })
})

test('a free boost is granted under whatever name the server says so', async () => {
  app.answerNext(productApi.UPDATE_BOOST, { sucess: true, status: false, message: 'Boosted.', data: [] })
  expect(await askFreeBoost('product', teapot(), user)).toMatchObject({ ok: true, message: 'Boosted.' })
})

test('a member has one free boost in a week, whatever the kind', async () => {
  expect(await askFreeBoost('product', teapot(), user)).toMatchObject({ ok: true })
  expect(daysLeft(teapot())).toBe(3)

  const second = await askFreeBoost('profile', user.user_id, user)
  expect(second.message).toMatch(/^You can boost for free again on \w{3} \d\d, \d{4}\./)
  expect(daysLeft(user.user_id)).toBeUndefined()
  expect(app.toasts).toEqual([])

  // The day that was named counts from its first minute.
  const used = app.backend.db.get<{ next_at: string }>('SELECT next_at FROM free_boost')
  expect(toLocalFromUtc(used?.next_at, 'HH:mm', 'America/New_York')).toBe('00:00')
  app.backend.db.run("UPDATE free_boost SET next_at = datetime(next_at, '-7 days')")
  expect(await askFreeBoost('profile', user.user_id, user)).toMatchObject({ ok: true })

  expect(giveFreeBoostBack.choices(app.backend)).toEqual([{ id: user.user_id, label: 'Theo Lindqvist' }])
  giveFreeBoostBack.run(app.backend, user.user_id)
  expect(await askFreeBoost('product', honeyJar(), user)).toMatchObject({ ok: true })
})

test('whoever has lost the answer to a free boost hears what it went to', async () => {
  app.loseNext(productApi.UPDATE_BOOST)
  await askFreeBoost('product', teapot(), user)
  for (const other of [askFreeBoost('product', honeyJar(), user), askFreeBoost('profile', user.user_id, user)]) {
    expect((await other).message).toMatch(/^You can .* went to your listing “Hand-thrown stoneware teapot”\.$/)
  }
})

test('claiming a membership gives no free boost', async () => {
  const amara = await app.logIn('amara')
  const { message } = await askFreeBoost('product', pan(), { ...amara, is_subscription: '1' })
  expect(message).toBe('You can boost for free with Premium.')
})

test('a refusal without words still has a message', async () => {
  app.answerNext(productApi.UPDATE_BOOST, { status: false, data: [] })
  expect((await askFreeBoost('product', teapot(), user)).message).toBe('Some Error Occurred.')
})

test.each([
  ['another person’s', "UPDATE product SET user_id = '102' WHERE product_id = ?", 'This belongs to another account.'],
  [
    'a pending',
    "UPDATE product SET product_status = '0' WHERE product_id = ?",
    'Only an approved listing can be boosted.',
  ],
  ['a deleted', "UPDATE product SET deleted_at = '2020-01-01 00:00:00' WHERE product_id = ?", 'This no longer exists.'],
])('%s listing is neither boosted nor promoted', async (_, change, message) => {
  app.backend.db.run(change, teapot())
  const tries = [await askFreeBoost('product', teapot(), user), await buy(), await buy({ day: '7', price: '7.99' })]
  expect(tries.map((outcome) => outcome.message)).toEqual([message, message, message])
  expect(await paidBoosts()).toEqual([])
  expect(await askFreeBoost('product', honeyJar(), user)).toMatchObject({ ok: true })
})

test('a private event is promoted only where others than its guests find it', async () => {
  user = await app.logIn('grace')
  const { db } = app.backend
  const { id } = db.get<{ id: string }>(
    'SELECT event_id AS id FROM event WHERE event_privacy = ?',
    eventPrivacy.private,
  )!
  const promote = () => buy({ kind: 'event', id, day: '7', price: '7.99' }, newCard())
  expect((await promote()).message).toMatch(/^Only its guests find this event\./)
  expect(app.backend.chargesOf('grace')).toEqual([])

  setShares(db, { kind: 'event', id }, [communities.makers.id], true)
  expect(await promote()).toMatchObject({ ok: true })
})

test.each([
  [{ price: '0.99' }, 'The price has changed. Please check it and try again.'],
  [{ day: '30', price: '1.99' }, 'The price has changed. Please check it and try again.'],
  [{ day: '365', price: '1.99' }, 'This promotion is not on offer.'],
])('%j is refused', async (order, message) => {
  expect((await buy(order)).message).toBe(message)
  expect(daysLeft(teapot())).toBeUndefined()
})

test('days are added to a boost that runs, and not to one that is over', async () => {
  await buy()
  await buy({ day: '7', price: '7.99' })
  expect(daysLeft(teapot())).toBe(10)
  app.backend.db.run("UPDATE boost SET ends_at = '2020-01-01 00:00:00'")
  await buy({ day: '1', price: '1.99' })
  expect(daysLeft(teapot())).toBe(1)
  expect(await paidBoosts()).toEqual(['promotion 1.99', 'promotion 7.99', 'boost 2.99'])
})

test('a declined card boosts nothing, and another one pays', async () => {
  expect(await buy({}, newCard('4000000000009995'))).toMatchObject({ ok: false })
  expect(daysLeft(teapot())).toBeUndefined()
  expect(await buy({}, newCard())).toMatchObject({ ok: true })
  expect(await paidBoosts()).toEqual(['boost 2.99'])
})

test('a second press after a lost answer is charged once', async () => {
  app.loseNext(boostIsEnable.PAID_BOOST)
  expect((await buy()).failure).toBeDefined()
  expect(await buy({}, newCard())).toMatchObject({ ok: true })
  expect(await paidBoosts()).toEqual(['boost 2.99'])
  expect(daysLeft(teapot())).toBe(3)
})

test('a profile’s boost names its place, and Apple Pay is "old" unless a card was to be added', async () => {
  const order = { kind: 'profile', id: user.user_id, price: '4.99' } as const
  const means = { kind: 'applePay', token: demoCard(app.backend.db), amount: '4.99' } as const
  expect(await buyBoost(order, { from: 'Boost', user, means })).toMatchObject({ ok: true })
  expect(app.requests.at(-1)?.fields).toEqual({
    access_token: user.access_token,
    user_id: user.user_id,
    payment_card_type: 'old',
    pay_amount: '4.99',
    name: 'Theo Lindqvist',
    email: user.email,
    type_id: user.user_id,
    type: '4',
    stripe_customer_id: user.stripe_customer_id,
    payment_method: '2',
    zipcode: '07040',
    city_id: 'Maplewood, NJ',
    state_id: 'NJ',
    strip_token: means.token,
    attempt_id: expect.any(String),
    digest: expect.any(String),
  })
  await buyBoost(order, { from: 'Boost', user, means, wantsNewCard: true })
  expect(app.requests.at(-1)?.fields).toMatchObject({ payment_card_type: 'new', payment_method: '2' })
})
