import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { OfferApi } from '@/core/api/endpoints'
import { fetchSettings } from '@/core/session/settingsSlice'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { twoDecimals } from '@/toolkit/rules/money'
import type { Terms } from '../../../server/features/checkout/terms'
import { idOfOffer, type DemoOffer } from '../../../server/features/offers/demoOffers'
import { changeSetting } from '../../../server/features/shell/settings'
import { offerDetails } from './offerDetails'
import { loadOwnOffers, pendingOfferOn } from './offerListSlice'
import { offerMoney } from './offerMoney'
import { openOffer } from './openOffer'
import { acceptOrCancel, cancel, reject, type Acceptance } from './page/answerOffer'
import { prepareNewOffer } from './page/prepareNewOffer'
import { getOffers } from './requests'
import { acceptanceRules } from './rules/acceptanceRules'
import { offerFilter, type OfferFilter } from './types'

let app: TestApp

beforeEach(async () => {
  app = await startApp()
  await app.dispatch(fetchSettings())
})

const load = async (name: DemoOffer) => (await app.dispatch(offerDetails.load(idOfOffer(name))))!
const statusOf = async (name: DemoOffer) => (await load(name)).offer_status
const sentTo = (path: string) => app.requests.filter((request) => request.path === path)

const nothingToAdd: Acceptance = { time: undefined, agreesToHelpers: false, means: undefined, mobile: '' }

/** Answers each pop-up with the next of these buttons, and gives the titles that were shown. */
function answerPopUps(...answers: (string | (() => string))[]) {
  const titles: string[] = []
  const stop = listen(ListenerNames.ALERT.POP_ALERT, ({ title, button }) => {
    const answer = answers[titles.push(title) - 1]
    const label = typeof answer === 'function' ? answer() : answer
    button.find(({ text }) => text === label)!.onClick?.()
  })
  onTestFinished(stop)
  return titles
}

test('each filter has its own offers, and a lost answer keeps those that are known', async () => {
  await app.logIn('amara')
  const idsOf = async (filter: OfferFilter) => (await getOffers({ filter })).data!.map(({ offer_id }) => offer_id)
  const names: DemoOffer[] = ['failingCard', 'accepted', 'rejected', 'rejectedDoorToDoor']
  expect(await idsOf(offerFilter.buying)).toEqual(names.map(idOfOffer))
  expect(await idsOf(offerFilter.selling)).toEqual([idOfOffer('toAmara'), idOfOffer('cancelled')])

  await app.dispatch(loadOwnOffers())
  app.loseNext(OfferApi.OFFER_LIST)
  await app.dispatch(loadOwnOffers())
  expect(app.state().offerList.made.map(({ product_id }) => pendingOfferOn(app.state(), product_id))).toEqual([
    idOfOffer('failingCard'),
    ...Array(3).fill(undefined),
  ])
})

test('an offer that waits is known as such, also where an existing server has its status as a number', async () => {
  await app.logIn('amara')
  app.beLean()
  await app.dispatch(loadOwnOffers())
  const { product_id } = await load('failingCard')
  expect(pendingOfferOn(app.state(), product_id)).toBe(idOfOffer('failingCard'))
})

test('an offer opens only for its parties', async () => {
  const navigation = { navigate: vi.fn() }
  const offer_id = idOfOffer('pending')

  await app.logIn('amara')
  await app.dispatch(openOffer(offer_id, navigation))
  expect(app.toasts).toEqual(['This offer could not be found.'])

  await app.logIn('ben')
  await app.dispatch(openOffer(offer_id, navigation))
  expect(navigation.navigate.mock.calls).toEqual([['OfferDetail', { offer_id, fromOffer: true }]])
})

test('the buyer sees what the offer costs, and the seller what it brings', async () => {
  await app.logIn('ben')
  const lines = async (role: 'buyer' | 'seller') => {
    const { rows, total } = offerMoney(await load('aboveStock'), role)
    return [...rows, total].flatMap((row) =>
      row ? `${row.label} ${'amount' in row ? twoDecimals(row.amount) : row.value}` : [],
    )
  }
  expect(await lines('buyer')).toEqual([
    'Qty 2',
    'Offer 200.00',
    'Pickup Fee 1.50',
    'Item Total 201.50',
    'Tax 13.35',
    'Order Total 214.85',
  ])
  const forSeller = ['Qty 2', 'Offer 200.00', 'Commission 12.00']
  expect(await lines('seller')).toEqual([...forSeller, 'Your Estimated Payment 188.00'])
  changeSetting(app.backend.db, 'dropoff_free', '0')
  expect(await lines('seller')).toEqual([...forSeller, 'DropOff Fee 1.00', 'Your Estimated Payment 187.00'])
})

test('an offer that has ended before or during the question is not accepted', async () => {
  await app.logIn('theo')
  const expire = () => app.backend.db.run(`UPDATE offer SET offer_status = '4' WHERE offer_status = '0'`)
  const offer = await load('pending')
  const titles = answerPopUps(() => expire() && 'Yes')

  await app.dispatch(acceptOrCancel(offer, nothingToAdd))
  await app.dispatch(acceptOrCancel(offer, nothingToAdd))
  expect(titles).toEqual(['Accept Offer'])
  expect(app.toasts).toEqual(['Offer not accepted.', 'Offer status changed. Please try again.'])
  expect(offerDetails.find(app.state(), offer.offer_id)?.offer_status).toBe('4')
})

test('a good answer without data means that an offer was not accepted', async () => {
  await app.logIn('theo')
  const offer = await load('pending')
  answerPopUps('Yes')
  app.answerNext(OfferApi.ACCEPT_OFFER, { status: true, data: [] })
  await app.dispatch(acceptOrCancel(offer, nothingToAdd))
  expect(app.toasts).toEqual(['Offer not accepted.'])
  expect(offerDetails.find(app.state(), offer.offer_id)?.offer_status).toBe('0')
})

test('an offer above the stock can only be left or cancelled', async () => {
  await app.logIn('theo')
  const offer = await load('aboveStock')
  answerPopUps('Yes', 'NO', 'Yes', 'YES')

  expect(await app.dispatch(acceptOrCancel(offer, nothingToAdd))).toBe(false)
  expect(await statusOf('aboveStock')).toBe('0')
  expect(await app.dispatch(acceptOrCancel(offer, nothingToAdd))).toBe(true)
  expect(await statusOf('aboveStock')).toBe('2')
  expect(sentTo(OfferApi.ACCEPT_OFFER)).toEqual([])
})

test('an offer for a variant that was edited away counts as sold out, and a listing that is not for sale is named', async () => {
  const { db } = app.backend
  await app.logIn('theo')
  const { offer_id, product_id } = await load('pending')
  const { terms } = db.get<{ terms: string }>('SELECT terms FROM offer WHERE offer_id = ?', offer_id)!
  const { order, ...rest } = JSON.parse(terms) as Terms
  const varient = JSON.stringify({ fields: [{ title: 'Glaze', value: 'Sand' }] })
  const titles = answerPopUps('Yes', 'NO', 'Yes')

  db.update('offer', { offer_id }, { terms: JSON.stringify({ ...rest, order: { ...order, varient } }) })
  await app.dispatch(acceptOrCancel(await load('pending'), nothingToAdd))
  expect(titles).toEqual(['Accept Offer', 'Cancel Offer'])

  db.update('offer', { offer_id }, { terms })
  db.update('product', { product_id }, { product_status: productSetStatus.MarkedPending })
  await app.dispatch(acceptOrCancel(await load('pending'), nothingToAdd))
  expect(app.toasts).toEqual(['Currently not available for sale.'])
})

test('a door-to-door acceptance names the time, the card and the number', async () => {
  const { stripe_customer_id } = await app.logIn('theo')
  const offer = await load('doorToDoor')
  const time = offer.delivery.timings[1]
  const card = { id: '', brand: 'visa', last4: '5556', exp_month: 8, exp_year: 2030 }
  answerPopUps('Yes')
  await app.dispatch(
    acceptOrCancel(offer, { time, agreesToHelpers: true, means: { kind: 'saved', card }, mobile: '973-555-0100' }),
  )

  expect(sentTo(OfferApi.ACCEPT_OFFER)[0]?.fields).toMatchObject({
    offer_status: '1',
    order_type: '3',
    home_delivery: '5',
    seller_time: JSON.stringify(time),
    helper_request: '1',
    stripe_customer_id,
    stripe_token: '',
    mobile_no: '973-555-0100',
    no_show_fee: '10.00',
  })
  expect(await load('doorToDoor')).toMatchObject({ offer_status: '1', delivery: { sellerTime: time } })
})

test('the form tells of a delivery time that has passed, since the server’s reason is not shown', async () => {
  await app.logIn('amara')
  const offer = await load('rejectedDoorToDoor')
  const part = { time: offer.delivery.timings[0], agreesToHelpers: true, mobile: '' }
  expect(firstFailing(acceptanceRules(offer, part))).toBe('This delivery time has passed.')
})

test('a change counts by what the server says afterwards, not by whether its answer came', async () => {
  await app.logIn('ben')
  answerPopUps('Yes')
  const made = await load('pending')
  app.loseNext(OfferApi.CANCEL_OFFER)
  expect(await app.dispatch(cancel(made))).toBe(true)

  await app.logIn('amara')
  const offer = await load('toAmara')
  app.setOnline(false)
  expect(await app.dispatch(reject(offer, 'Item Sold Out '))).toBe(false)
  app.setOnline(true)
  expect(await app.dispatch(reject(offer, 'Item Sold Out '))).toBe(true)
  expect(await load('toAmara')).toMatchObject({
    reject_message: 'Item Sold Out ',
    reject_message_seller: 'Item Sold Out ',
  })
})

test('a new offer starts from the items and the address of the earlier one, unless the product is sold out', async () => {
  await app.logIn('amara')
  const offer = await load('rejected')
  expect(await app.dispatch(prepareNewOffer(offer))).toBe(true)
  expect(app.state().buyNow).toMatchObject({
    product_id: offer.product_id,
    orderType: '1',
    offerAmount: '',
    addressLine1: '18 Baker St',
    zipcode: '07040',
    isZipcodeVerified: false,
  })

  // Only a carrier has to know the address before it can be priced.
  app.backend.db.update('product', { product_id: offer.product_id }, { shipping_free: '1' })
  await app.dispatch(prepareNewOffer(await load('rejected')))
  expect(app.state().buyNow).toMatchObject({ state: 'NJ', tax: '6.625', isZipcodeVerified: true })

  await app.dispatch(prepareNewOffer(await load('rejectedDoorToDoor')))
  expect(app.state().buyNow).toMatchObject({ orderType: '3', offerAmount: '80.00', addressLine1: '' })
  expect(app.state().D2DBuyer.D2DAddress).toContain('18 Baker St')

  app.backend.db.update('product', { product_id: offer.product_id }, { quantity: '0' })
  expect(await app.dispatch(prepareNewOffer(offer))).toBe(false)
  expect(app.toasts).toEqual(['Product sold out.'])
})
