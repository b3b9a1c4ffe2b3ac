import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestBackend, type TestBackend } from '../testing'

let backend: TestBackend
beforeAll(async () => {
  backend = await startTestBackend({ seed: false })
})
afterAll(() => backend.close())

const typed = { number: '4242 4242 4242 4242', exp_month: '7', exp_year: '40', cvc: '123' }

async function enter(card: Partial<typeof typed>, call = 'payment_methods') {
  const form = new URLSearchParams({ type: 'card', 'billing_details[name]': 'Maya' })
  for (const [name, value] of Object.entries(card)) form.set(`card[${name}]`, value)
  const response = await fetch(`${backend.address}/payments/v1/${call}`, { method: 'POST', body: form })
  return { status: response.status, ...(await response.json()) }
}

test('a typed card becomes an id, and nothing secret of it is kept', async () => {
  const method = await enter(typed)
  expect(method).toMatchObject({
    status: 200,
    id: expect.stringMatching(/^pm_/),
    billing_details: { name: 'Maya' },
    card: { brand: 'visa', last4: '4242', exp_month: 7, exp_year: 2040 },
  })
  expect(await enter(typed, 'tokens')).toMatchObject({ id: expect.stringMatching(/^tok_/), card: { brand: 'Visa' } })
  const kept = JSON.stringify(backend.db.all('SELECT * FROM payment_card'))
  expect(kept).not.toMatch(/4242424242|123|Maya/)
})

test.each([
  ['a mistyped number', { number: '4242424242424241' }, 402, 'incorrect_number'],
  ['no month', { exp_month: '13' }, 402, 'invalid_expiry_month'],
  ['a past year', { exp_year: '20' }, 402, 'invalid_expiry_year'],
  ['a short code', { cvc: '12' }, 402, 'invalid_cvc'],
  ['a real card', { number: '4111111111111111' }, 402, 'card_declined'],
  ['no number', { number: '' }, 400, 'parameter_missing'],
])('%s is refused when entered', async (_, wrong, status, code) => {
  expect(await enter({ ...typed, ...wrong })).toMatchObject({ status, error: { code, message: expect.any(String) } })
})

test.each([
  ['4000000000000002', 'Your card was declined.'],
  ['4000000000009995', 'Your card has insufficient funds.'],
  ['4000000000000069', 'Your card has expired.'],
])('card %s is refused when charged', async (number, message) => {
  const { id } = await enter({ ...typed, number })
  expect(() => backend.payments.charge({ source: id, amount: 500, attempt: number })).toThrow(message)
})

test('an attempt is charged once, and no more is given back than was taken', async () => {
  const { payments, db } = backend
  const { id } = await enter(typed)
  const payment = { source: id, amount: 1250, attempt: 'order 1' }
  const charge = payments.charge(payment)
  expect(payments.charge(payment)).toBe(charge)
  expect(db.all('SELECT amount FROM payment_charge')).toEqual([{ amount: 1250 }])

  payments.refund(charge, 1000)
  expect(() => payments.refund(charge, 251)).toThrow("can't be refunded")
  payments.refund(charge, 250)
})

test('a saved card is only its owner’s', async () => {
  const { payments } = backend
  const { id } = await enter(typed)
  const [maya, ben] = [payments.newCustomer(), payments.newCustomer()]
  payments.saveCard(id, maya)
  expect(payments.cardsOf(maya)).toEqual([{ id, brand: 'visa', last4: '4242', exp_month: 7, exp_year: 2040 }])
  expect(() => payments.saveCard(id, ben)).toThrow('No such PaymentMethod')
  expect(() => payments.charge({ source: id, amount: 100, attempt: 'theft', customer: ben })).toThrow('No such')
  expect(payments.charge({ source: id, amount: 100, attempt: 'mine', customer: maya })).toMatch(/^ch_/)
})
