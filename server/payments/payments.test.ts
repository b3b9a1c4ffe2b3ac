import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { startTestBackend, type TestBackend } from '../testing'

let backend: TestBackend
beforeAll(async () => {
  backend = await startTestBackend({ seed: false })
})
afterAll(() => {
  // They were asked for here and not by the marketplace, whose own records would tell what each was for.
  backend.db.run('DELETE FROM payment_charge')
  return backend.close()
})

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
  expect(kept).not.toMatch(/4242424242|\b123\b|Maya/)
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
  expect(() => backend.payments.charge({ payer: 'maya', source: id, amount: 500 })).toThrow(message)
})

test('a kept card pays until the end of its last month', async () => {
  const { payments } = backend
  const card = payments.keepCard((await enter({ ...typed, exp_month: '2', exp_year: '36' })).id, 'ivy')
  const pay = () => payments.charge({ payer: 'ivy', source: card, amount: 500 })
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2036, 1, 29, 23, 59) })
  onTestFinished(() => void vi.useRealTimers())
  pay()
  vi.setSystemTime(new Date(2036, 2, 1))
  expect(pay).toThrow('Your card has expired.')
})

const takenFrom = (payer: string) =>
  backend.db
    .all<{ amount: number }>('SELECT amount FROM payment_charge WHERE payer = ?', payer)
    .map(({ amount }) => amount)

test('a token serves once; its card can be charged again, for its payer alone', async () => {
  const { payments } = backend
  const token = await enter(typed, 'tokens')
  const { card } = payments.charge({ payer: 'dan', source: token.id, amount: 500 })
  const tip = { payer: 'dan', amount: 200 }
  expect(() => payments.charge({ ...tip, source: token.id })).toThrow('enter your card again')
  expect(() => payments.saveCard(token.id, 'dan')).toThrow('enter your card again')
  expect(() => payments.charge({ ...tip, source: card, payer: 'eve' })).toThrow('No such')
  payments.charge({ ...tip, source: card })
  expect(takenFrom('dan')).toEqual([500, 200])
})

test('a request that fails after its charge has taken nothing, and can be sent again as it was', async () => {
  const payment = { payer: 'fay', source: (await enter(typed, 'tokens')).id, amount: 700 }
  const request = () => {
    backend.payments.charge(payment)
    throw new Error('Sold out.')
  }
  expect(() => backend.db.transaction(request)).toThrow('Sold out.')
  expect(takenFrom('fay')).toEqual([])
  backend.payments.charge(payment)
  expect(takenFrom('fay')).toEqual([700])
})

test('no more is given back than was taken', async () => {
  const { payments } = backend
  const { id } = payments.charge({ payer: 'gus', source: (await enter(typed)).id, amount: 1250 })
  payments.refund(id, 1000)
  expect(() => payments.refund(id, 251)).toThrow("can't be refunded")
  payments.refund(id, 250)
})

test('kept and saved cards are only their owner’s, and only saved ones are listed', async () => {
  const { payments } = backend
  const saved = payments.saveCard((await enter(typed)).id, 'maya')
  const kept = payments.keepCard((await enter(typed, 'tokens')).id, 'maya')
  expect(payments.cardsOf('maya')).toEqual([{ id: saved, brand: 'visa', last4: '4242', exp_month: 7, exp_year: 2040 }])
  for (const source of [saved, kept]) {
    expect(() => payments.saveCard(source, 'ben')).toThrow('No such PaymentMethod')
    expect(() => payments.charge({ payer: 'ben', source, amount: 100 })).toThrow('No such')
    expect(payments.charge({ payer: 'maya', source, amount: 100 })).toMatchObject({ card: source })
  }
})
