import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { unanswered, type Outcome } from '@/core/api/answer'
import { deviceStorage } from '@/platform/deviceStorage'
import { postCard } from '@/platform/payments/postCard'
import { startApp, type TestApp } from '@/testing/startApp'
import { loadSavedCard } from './cards/loadSavedCard'
import { readCard } from './cards/readCard'
import { paymentFields } from './paymentFields'
import { paymentRule } from './paymentRule'
import { sendPayment } from './sendPayment'
import type { Card, PaymentMeans } from './types'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const card: Card = { id: 'pm_typed', brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 }
const saved: PaymentMeans = { kind: 'saved', card }
const typed: PaymentMeans = { kind: 'new', card, holder: 'Ben', remember: true }
const apple: PaymentMeans = { kind: 'applePay', token: 'pm_apple', amount: '12.50' }

test.each([
  [saved, '1', 'old', 'pm_saved', '0'],
  [typed, '1', 'new', 'pm_typed', '1'],
  [apple, '2', 'new', 'pm_apple', '0'],
])('the fields of $kind', (means, payment_method, payment_card_type, strip_token, remember_card) => {
  expect(paymentFields(means, 12.5, { stripe_customer_id: 'cus_1', payment_method_id: 'pm_saved' }, 'a')).toEqual({
    payment_method,
    payment_card_type,
    strip_token,
    remember_card,
    stripe_customer_id: 'cus_1',
    pay_amount: '12.50',
    attempt_id: 'a',
  })
})

test('Apple Pay holds only for the amount that its sheet has shown', () => {
  const holds = [paymentRule(apple, 12.5), paymentRule(apple, 13), paymentRule(saved, 13), paymentRule(undefined, 13)]
  expect(holds.map(([one]) => one)).toEqual([true, false, true, false])
})

const lost: Outcome<never> = unanswered('timeout')
const refused = { ...lost, failure: undefined }
const paid = { ...refused, ok: true }

/** The id with which a payment goes out that ends in this way. */
async function attempt(outcome: Outcome<never>, changes = {}) {
  let id = ''
  await sendPayment({ item: 'teapot', amount: 38, means: saved, ...changes }, async ({ attempt_id }) => {
    id = attempt_id
    return outcome
  })
  return id
}

test('an attempt lasts until the server has answered, for one person, item and amount', async () => {
  await app.logIn('amara')
  const first = await attempt(lost)
  expect(await attempt(refused, { item: 'jar' })).not.toBe(first)
  expect(await attempt(refused, { amount: 76 })).not.toBe(first)
  await app.logIn('ben')
  expect(await attempt(paid)).not.toBe(first)
  await app.logIn('amara')
  expect(await attempt(refused, { means: typed, amount: '38.00' })).toBe(first)
  expect(await attempt(refused)).not.toBe(first)
})

test('buying again is no retry, once the item was paid at any amount or a day has passed', async () => {
  const first = await attempt(lost)
  await attempt(paid, { amount: 76 })
  const second = await attempt(lost)
  expect(second).not.toBe(first)

  vi.setSystemTime(Date.now() + 25 * 3_600_000)
  onTestFinished(() => void vi.useRealTimers())
  expect(await attempt(refused)).not.toBe(second)
})

test('all tabs of a browser know an open attempt, and that it is over', async () => {
  const kept = new Map<string, string>()
  const read = vi.spyOn(deviceStorage, 'read').mockImplementation(async (key) => kept.get(key) ?? null)
  const write = vi.spyOn(deviceStorage, 'write').mockImplementation(async (key, text) => void kept.set(key, text))
  onTestFinished(() => [read, write].forEach((spy) => spy.mockRestore()))

  await attempt(paid)
  const before = new Map(kept)
  const first = await attempt(lost)
  const [[key, open]] = [...kept] as [[string, string]]

  // Another tab has tried it again, and paid.
  kept.set(key, before.get(key)!)
  const second = await attempt(paid)
  expect(second).not.toBe(first)

  // Another tab has tried it, and lost the answer.
  kept.set(key, open)
  expect(await attempt(refused)).toBe(first)
})

test('a kept list that can’t be read stops no payment', async () => {
  const read = vi.spyOn(deviceStorage, 'read').mockResolvedValue('[{')
  onTestFinished(() => read.mockRestore())
  const first = await attempt(lost)
  expect(await attempt(paid)).toBe(first)
})

test('a typed card comes back as an id, or with the provider’s refusal', async () => {
  const enter = (number: string) => postCard({ number, expiry: '07/40', cvc: '1234' }, { name: 'Ben', zip: '07079' })
  expect(readCard((await enter('3782 822463 10005')).method!)).toEqual({
    id: expect.stringMatching(/^pm_/),
    brand: 'american-express',
    last4: '0005',
    exp_month: 7,
    exp_year: 2040,
  })
  expect(await enter('4242 4242 4242 4241')).toEqual({ refusal: 'Your card number is incorrect.' })
})

test('the saved card is offered only to somebody whose profile says so', async () => {
  const { user_id } = await app.logIn('amara')
  expect((await app.dispatch(loadSavedCard())).data).toMatchObject({ brand: 'visa', last4: '4242' })
  app.backend.db.run("UPDATE user SET remember_card = '0' WHERE user_id = ?", user_id)
  expect((await app.dispatch(loadSavedCard())).data).toBeNull()
})
