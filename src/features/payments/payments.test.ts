import { beforeEach, expect, test } from 'vitest'
import { postCard } from '@/platform/payments/postCard'
import { startApp, type TestApp } from '@/testing/startApp'
import { loadSavedCard } from './cards/loadSavedCard'
import { readCard } from './cards/readCard'
import { paymentFields } from './paymentFields'
import { paymentRule } from './paymentRule'
import type { Card, PaymentMeans } from './types'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const card: Card = { id: 'pm_typed', brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 }
const saved: PaymentMeans = { kind: 'saved', card }
const typed: PaymentMeans = { kind: 'new', card, holder: 'Ben', remember: true }
const apple: PaymentMeans = { kind: 'applePay', token: 'pm_apple', amount: '12.50' }

const payer = { stripe_customer_id: 'cus_1', payment_method_id: 'pm_saved', remember_card: '1' }

test.each([
  [saved, '1', 'old', 'pm_saved', '1', 'pm_typed'],
  [typed, '1', 'new', 'pm_typed', '1', undefined],
  [apple, '2', 'new', 'pm_apple', '1', undefined],
])('the fields of $kind', (means, payment_method, payment_card_type, strip_token, remember_card, saved_card) => {
  expect(paymentFields(means, 12.5, payer)).toEqual({
    payment_method,
    payment_card_type,
    strip_token,
    remember_card,
    saved_card,
    stripe_customer_id: 'cus_1',
    pay_amount: '12.50',
  })
})

test.each([
  [apple, 12.5, true],
  [apple, 13, false],
  [saved, 13, true],
  [undefined, 13, false],
  [undefined, '0.00', true],
])('%o pays %s: %s', (means, amount, holds) => expect(paymentRule(means, amount)[0]).toBe(holds))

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
