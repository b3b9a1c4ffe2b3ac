import dayjs from 'dayjs'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { OfferApi, OrdersApi, productApi } from '@/core/api/endpoints'
import { fetchSettings } from '@/core/session/settingsSlice'
import { fetchD2DCharges } from '@/features/delivery/requests'
import { HELPER_OPTIONS } from '@/features/delivery/rules/helpers'
import { fromTiming } from '@/features/delivery/rules/timings'
import { changeD2DBuyer } from '@/features/doorToDoor/buyerSlice'
import { editDelivery } from '@/features/doorToDoor/editDelivery'
import { chargeFields } from '@/features/doorToDoor/rules/doorToDoorForm'
import type { BuyerDraft } from '@/features/doorToDoor/types'
import { offerDetails } from '@/features/offers/offerDetails'
import { offerButtons } from '@/features/offers/rules/offerState'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { combinations } from '@/features/product/testing'
import { RootNavigation } from '@/navigation/RootNavigation'
import { startApp, type TestApp } from '@/testing/startApp'
import { UTC_FORMAT } from '@/toolkit/rules/dates'
import { toCents, twoDecimals } from '@/toolkit/rules/money'
import { pressInConsole } from '../../../server/console/testing'
import type { Terms } from '../../../server/features/checkout/terms'
import { findDelivery, updateDelivery } from '../../../server/features/delivery/deliveries'
import type { OfferColumns } from '../../../server/features/offers/offers'
import { idOfOrder } from '../../../server/features/orders/demo/demoOrders'
import { moveOrder } from '../../../server/features/orders/moveOrder'
import { paymentsFor } from '../../../server/features/orders/orderPayments'
import { findOrder } from '../../../server/features/orders/orders'
import { findProduct } from '../../../server/features/product/products'
import { placePurchase } from './placePurchase'
import type { CheckoutOptions } from './rules/checkout'
import { catchUp } from './screens/catchUp'
import { checkoutIn, nowhere, saved } from './testing'

const order_id = idOfOrder('freshDoorToDoor')

type Form = Pick<TestApp, 'dispatch' | 'state'>

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await Promise.all([app.logIn('amara'), app.dispatch(fetchSettings())])
})

const order = (id = order_id) => findOrder(app.backend.db, id)!
const delivery = (id = order_id) => findDelivery(app.backend.db, order(id).delivery_id)!
const keptFor = (id = order_id) =>
  paymentsFor(app.backend.db, order(id), 'order').reduce((sum, { kept }) => sum + kept, 0)
const noon = dayjs().add(3, 'day').startOf('day').hour(12).format(UTC_FORMAT)
const atNoon = [{ date: noon, time: noon }]
const sentTo = (path: string) => app.requests.findLast((sent) => sent.path === path)!.fields

/** Goes through the steps that are open with these changes, and sends the checkout. */
async function send(changes: Partial<BuyerDraft>, options?: CheckoutOptions, id = order_id, form: Form = app) {
  const { product, doorToDoor } = checkoutIn(form.state())
  const draft = { ...doorToDoor, items: doorToDoor.items.map((item) => ({ ...item, photo: [] })), ...changes }
  const { miles } = delivery(id)
  const { data } = await fetchD2DCharges({ ...chargeFields(draft, product), miles })
  form.dispatch(changeD2DBuyer({ ...draft, D2DCharges: { ...data!, miles } }))
  const checkout = checkoutIn(form.state(), options)
  await form.dispatch(placePurchase(checkout, saved, nowhere))
  return toCents(checkout.amounts.payAmount)
}

async function change(changes: Partial<BuyerDraft>, options?: CheckoutOptions, id = order_id) {
  await app.dispatch(editDelivery(id))
  return send(changes, options, id)
}

/** The seller takes one of the times of the newest offer. Gives the order that it becomes. */
async function accept(place = 0) {
  const { db } = app.backend
  const { offer_id } = db.get<{ offer_id: string }>('SELECT offer_id FROM offer ORDER BY rowid DESC')!
  const { terms } = db.get<{ terms: string }>('SELECT terms FROM offer WHERE offer_id = ?', offer_id)!
  const { order } = JSON.parse(terms) as Terms
  const seller_time = findDelivery(db, order.delivery_id)!.timings[place]
  const acceptance = {
    offer_id,
    seller_time: JSON.stringify(seller_time),
    helper_request: '1',
    mobile_no: '973-555-0101',
  }
  expect(await app.backend.post(OfferApi.ACCEPT_OFFER, { ...app.backend.signIn('theo'), ...acceptance })).toMatchObject(
    { status: true },
  )
  return db.get<{ order_id: string }>('SELECT order_id FROM orders WHERE offer_id = ?', offer_id)!.order_id
}

describe('a change in place', () => {
  const inPlace = { editsInPlace: true }

  test.each<[string, Partial<BuyerDraft>, number]>([
    ['charges what a second helper costs', { D2DHelperOption: HELPER_OPTIONS[1] }, 1],
    ['gives back what the stairs have cost', { D2DSelectedOptions: [] }, -1],
    ['moves no money for another note', { D2DDescribe: 'Mind the dog.' }, 0],
  ])('%s', async (_, changes, sign) => {
    const before = order().pay_amount
    const shown = await change(changes, inPlace)
    expect(app.toasts).toEqual(['Edited successfully.'])
    expect(Math.sign(shown - before)).toBe(sign)
    expect([order().pay_amount, keptFor()]).toEqual([shown, shown])
    expect(sentTo(OrdersApi.EDIT_D2D_ORDER_API)).toMatchObject({ edit_type: '2', order_id })
    expect(delivery().chosen_time).not.toBeNull()
  })

  test('is charged once and keeps its newest note, although an answer is lost', async () => {
    const helped = { D2DHelperOption: HELPER_OPTIONS[1] }
    app.loseNext(OrdersApi.EDIT_D2D_ORDER_API)
    await change({ ...helped, D2DDescribe: 'Mind the dog.' }, inPlace)
    const shown = await change({ ...helped, D2DDescribe: 'Mind the cat.' }, inPlace)
    expect([delivery().dropoff.description, keptFor()]).toEqual(['Mind the cat.', shown])
  })

  test('is done once the server agrees, whatever else it answers', async () => {
    app.answerNext(OrdersApi.EDIT_D2D_ORDER_API, { status: true })
    await change({}, inPlace)
    expect(app.toasts).toEqual(['Edited successfully.'])
  })

  test.each<[string, 'amara' | 'ben', Record<string, string>, RegExp]>([
    ['a stranger', 'ben', {}, /could not be found/],
    ['a lowered total', 'amara', { pay_amount: '1.00' }, /price has changed/],
    ['other times', 'amara', { d2d_timings: '[]' }, /new offer/],
    ['an order that has its driver', 'amara', { order_id: idOfOrder('driverAssigned') }, /no longer be changed/],
  ])('is refused for %s', async (_, name, changes, message) => {
    app.answerNext(OrdersApi.EDIT_D2D_ORDER_API, { status: false })
    await change({}, inPlace)
    const form = { ...sentTo(OrdersApi.EDIT_D2D_ORDER_API), ...app.backend.signIn(name), ...changes }
    expect((await app.backend.post(OrdersApi.EDIT_D2D_ORDER_API, form)).message).toMatch(message)
  })

  test('does not give back the charge of a delivery that the listing has stopped offering', async () => {
    app.answerNext(OrdersApi.EDIT_D2D_ORDER_API, { status: false })
    await change({}, inPlace)
    const { product_id, total_cost, tax, pay_amount } = order()
    app.backend.db.update('product', { product_id }, { vicinora_d_to_d: '0' })
    const withoutDriver = twoDecimals((total_cost * (100 + Number(tax))) / 10_000)
    const form = { ...sentTo(OrdersApi.EDIT_D2D_ORDER_API), pay_amount: withoutDriver }
    expect((await app.backend.post(OrdersApi.EDIT_D2D_ORDER_API, form)).message).toMatch(/no longer offers/)
    expect(keptFor()).toBe(pay_amount)
  })
})

test('after a refusal the checkout has the listing, the driver’s charge and the change fee as they are now', async () => {
  const { product_id, delivery_id } = order()
  const stairs = { option_id: '1', option_name: 'Stairs', option_title: 'Stairs', type: 'stairs', value: '4' }
  await app.dispatch(editDelivery(order_id))
  const before = checkoutIn(app.state())
  app.backend.db.update('product', { product_id }, { d2d_options: JSON.stringify([stairs]) })
  updateDelivery(app.backend.db, delivery_id!, { driver_id: 'on the way' })
  const old = { miles: delivery().miles, charges_per_mile: '1.00' }
  app.dispatch(changeD2DBuyer({ ...before.doorToDoor, items: [], D2DCharges: old }))
  app.dispatch(catchUp('refused', product_id!))
  await expect.poll(() => app.state().D2DBuyer.D2DCharges?.charges_per_mile).not.toBe('1.00')
  expect(checkoutIn(app.state()).product.d2d_options).toContain('"value":"4"')
  expect(app.state().buyNow.d2dCancelCharge).toBe('5.00')
})

test('other times make an offer with the fee, which replaces the order of the last piece only when it is accepted', async () => {
  const { db } = app.backend
  const { product_id, delivery_id, pay_amount } = order()
  const { Sold } = productSetStatus
  // It has also become cheaper, which leaves what was agreed on.
  db.update('product', { product_id }, { quantity: '0', product_status: Sold, price: '20.00' })
  updateDelivery(db, delivery_id!, { driver_id: 'on the way' })

  const shown = await change({ times: atNoon })
  expect(app.toasts).toEqual(['Offer sent successfully.'])
  const sent = sentTo(productApi.MAKE_OFFER)
  expect(sent).toMatchObject({ cancel_order_id: order_id, delivery_change_fee: '5.00', home_delivery: '5' })
  expect(sent).not.toHaveProperty('pickup_address')
  expect(JSON.stringify(app.backend.outbox.list().at(-1))).toContain('would like to change the delivery')
  expect(shown).toBe(pay_amount + 500)
  expect([order().order_status, keptFor()]).toEqual(['1', pay_amount])

  const next = await accept()
  expect([order().order_status, keptFor(), keptFor(next)]).toEqual(['2', 0, shown])
  expect(delivery(next).delivery_change_fee).toBe(500)
  expect(findProduct(db, product_id!)?.quantity).toBe('0')

  // A second change, which moves no time, gives back all but that fee.
  expect(await change({ D2DAppartment: '9Z' }, undefined, next)).toBe(pay_amount)
  expect([keptFor(await accept()), keptFor(next)]).toEqual([pay_amount, 500])
})

test('a device that has the steps open keeps what others have changed since, and changes nothing while an offer waits', async () => {
  const devices = ['phone', 'browser', 'tablet', 'laptop'].map((name) => app.openForm(name))
  for (const { dispatch } of devices) await dispatch(editDelivery(order_id))
  const [phone, browser, tablet, laptop] = devices
  const inPlace = { editsInPlace: true }
  await send({ D2DAppartment: '7C', D2DHelperOption: HELPER_OPTIONS[1] }, inPlace, order_id, phone)

  // The second helper costs something, which the browser hasn't shown yet.
  await send({ D2DDescribe: 'Mind the dog.' }, inPlace, order_id, browser)
  expect(app.toasts.at(-1)).toMatch(/price has changed/)
  await send({}, inPlace, order_id, browser)
  expect(delivery()).toMatchObject({
    dropoff: { apartment_no: '7C', description: 'Mind the dog.' },
    helper_option: HELPER_OPTIONS[1]!.option,
  })

  await send({ times: atNoon, D2DHelperOption: HELPER_OPTIONS[1] }, undefined, order_id, tablet)
  await send({ D2DDescribe: 'Mind the cat.' }, inPlace, order_id, laptop)
  expect(app.toasts.slice(-2)).toEqual(['Offer sent successfully.', expect.stringContaining('waits for the seller')])
  expect(delivery(await accept()).dropoff).toMatchObject({ apartment_no: '7C', description: 'Mind the dog.' })
})

describe('a change that waits for the seller', () => {
  const newest = () => app.backend.db.get<OfferColumns>('SELECT * FROM offer ORDER BY rowid DESC')!

  test.each<[string, () => Promise<unknown>]>([
    ['is released', () => pressInConsole(app.backend, 'Release an order', order_id)],
    [
      'is cancelled',
      () => app.backend.post(OrdersApi.CANCEL_ORDER, { ...app.backend.signIn('amara'), order_id, quantity: 1 }),
    ],
  ])('ends when its order %s, and both hear of it and are led there', async (_, moveOn) => {
    await change({ times: atNoon })
    const { offer_id } = newest()
    await moveOn()
    expect(newest()).toMatchObject({ offer_id, offer_status: OFFER_STATUS_NAME.EXPIRED })
    const offer = await app.dispatch(offerDetails.load(offer_id))
    expect(offerButtons(offer!, 'buyer')).toContain('viewOrder')
    const told = app.backend.outbox.list().flatMap(({ push }) => (push?.payload.data.id === offer_id ? push : []))
    expect(told.slice(-2)).toMatchObject([
      { user_id: order().buyer_id, payload: { data: { type: 'BUYER_OFFER_DETAILS' } } },
      { user_id: order().seller_id, payload: { data: { type: 'SELLER_OFFER_DETAILS' } } },
    ])
  })

  test('outlives what leaves the order as it is, and is named before the steps of another', async () => {
    await change({ times: atNoon })
    moveOrder(app.backend, order(), { note: 'A note.' })
    expect(newest().offer_status).toBe(OFFER_STATUS_NAME.PENDING)
    const open = vi.spyOn(RootNavigation, 'push').mockReset()
    await app.dispatch(editDelivery(order_id))
    expect(app.questions).toEqual([expect.stringContaining('You have already made an Offer for this product.')])
    expect(open).not.toHaveBeenCalled()
  })
})

test('a time that stays can be offered again from another zone, where the drivers’ day has not begun by then', async () => {
  // Ten o’clock in New Jersey, and ten o’clock here.
  const stays = fromTiming(delivery().timings[0]!)
  const added = dayjs(stays.time).hour(10).format(UTC_FORMAT)
  await change({ times: [stays, { date: stays.date, time: added }] })
  expect(app.toasts).toEqual(['Offer sent successfully.'])
  expect(fromTiming(delivery(await accept(1)).chosen_time!).time).toBe(added)
})

test('the price that was agreed on buys no dearer variant', async () => {
  const { db } = app.backend
  const [small, large] = combinations(['S', '110', '5'], ['L', '900', '5'])
  db.update('product', { product_id: order().product_id }, { new_variants: JSON.stringify([small, large]) })
  db.update('orders', { order_id }, { varient: JSON.stringify(small) })
  app.answerNext(productApi.MAKE_OFFER, { status: false })
  await change({ times: atNoon })
  const form = { ...sentTo(productApi.MAKE_OFFER), ...app.backend.signIn('amara'), varient: JSON.stringify(large) }
  expect((await app.backend.post(productApi.MAKE_OFFER, form)).message).toMatch(/lower than minimum/)
})
