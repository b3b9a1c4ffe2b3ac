import { beforeEach, expect, test } from 'vitest'
import { DEALS_APIS } from '@/core/api/endpoints'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { optionsOf, type StoredOption } from '../../../../server/features/deals/deals'
import { idOfDeal } from '../../../../server/features/deals/demo/dealList'
import type { ChosenOption } from '../page/useChosenOptions'
import { purchaseKind } from '../purchaseKind'
import { getBoughtDeals, getQuote } from '../requests'
import { placeOrder } from './placeOrder'

const savedCard: PaymentMeans = {
  kind: 'saved',
  card: { id: '', brand: 'visa', last4: '4242', exp_month: 1, exp_year: 2099 },
}
const deals_id = idOfDeal('firstBowl')

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('amara')
})

async function buy(chosen: ChosenOption[]) {
  const sel_option = JSON.stringify(chosen.map(({ id, qty }) => ({ option_id: id, quantity: qty })))
  const { data: quote } = await getQuote({ deals_id, sel_option })
  return app.dispatch(placeOrder(quote!, chosen, savedCard))
}

test('an order names what its options cost, also after a reload of the checkout', async () => {
  const [{ id, option_title, seller_amount }] = optionsOf(app.backend.db, deals_id) as [StoredOption]
  expect(await buy([{ id, qty: '1' }])).toMatchObject({ ok: true })
  const { fields } = app.requests.find(({ path }) => path === DEALS_APIS.DEALS_BUY)!
  expect(fields).toMatchObject({ 'option_name[]': option_title, 'option_seller_amount[]': seller_amount })
})

test.each([
  [{ status: false, data: { pay_amount: '20.00', data: [] } }, '20.00'],
  [{ status: true, data: [] }, undefined],
  [{ status: false, data: [], message: 'No Data Found' }, undefined],
])('%j has the price %s', async (answer, price) => {
  app.answerNext(DEALS_APIS.optionCalculation, answer)
  const { ok, data } = await getQuote({ deals_id, sel_option: '[]' })
  expect([ok, data?.pay_amount]).toEqual([price !== undefined, price])
})

test('after a lost answer, the purchases load again, and the same vouchers cost nothing more', async () => {
  const [one, two] = optionsOf(app.backend.db, deals_id).map(({ id }) => ({ id, qty: '1' }))
  app.loseNext(DEALS_APIS.DEALS_BUY)
  expect(await buy([one!, two!])).toMatchObject({ ok: false })
  expect(app.state().records.createdAt[purchaseKind.name]).toBeGreaterThan(0)

  // The list loads with the deals, although nobody may look at it.
  await getBoughtDeals({ zipcode: '' })
  expect(await buy([one!, two!])).toMatchObject({ ok: true })
  expect(app.backend.chargesOf('amara')).toHaveLength(1)

  // The dialog that would have explained the loss comes no more.
  await new Promise((resolve) => setTimeout(resolve, 1600))
  expect(app.questions).toEqual([])
})

test('after a lost answer, other vouchers are asked about, but not once the first were given back', async () => {
  const [one, two] = optionsOf(app.backend.db, deals_id).map(({ id }) => ({ id, qty: '1' }))
  app.loseNext(DEALS_APIS.DEALS_BUY)
  await buy([one!])
  expect(await buy([two!])).toMatchObject({ ok: false })
  expect(app.questions).toEqual([expect.stringMatching(/^You have bought 1 voucher for “Throw your first bowl”\./)])

  app.loseNext(DEALS_APIS.DEALS_BUY)
  await buy([two!])
  const { order_id } = app.backend.db.get<{ order_id: string }>('SELECT * FROM deal_purchase ORDER BY rowid DESC')!
  await app.backend.post(DEALS_APIS.CANCEL_DEALS, { ...app.backend.signIn('amara'), order_id })
  expect(await buy([two!])).toMatchObject({ ok: true })
  expect(app.backend.chargesOf('amara')).toMatchObject([
    { refunded: 0 },
    { refunded: expect.any(Number) },
    { refunded: 0 },
  ])
  expect(app.questions).toHaveLength(1)
})
