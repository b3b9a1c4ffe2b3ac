import { beforeEach, expect, test } from 'vitest'
import { locationApi, OrdersApi, payoutApi, productApi, settingsApi } from '@/core/api/endpoints'
import { noReason } from '@/core/api/requestProblems'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import { selectMethod, startPurchase } from '@/features/purchase/buyNowSlice'
import { priceHomeDelivery } from '@/features/purchase/priceHomeDelivery'
import { startApp, type TestApp } from '@/testing/startApp'
import { idOfOrder, type DemoOrder } from '../../../server/features/orders/demo/demoOrders'
import { idOfThing, type Thing } from '../../../server/features/product/demo/demoProducts'
import { lookUpAddress } from './address/lookUpAddress'
import { acceptAddress } from './address/shippingDraft'
import { addDelivery } from './homeDelivery/addDelivery'
import { askAboutZipcode } from './homeDelivery/askAboutZipcode'
import { changeHomeDelivery, resetHomeDelivery } from './homeDeliverySlice'
import { loadBankAccount } from './payout/loadBankAccount'
import { ship } from './shipment/ship'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('amara')
})

const teapot = idOfThing('stoneware-teapot')
const address = {
  name: 'Amara',
  addressLine1: '12 Oak St',
  addressLine2: '',
  city: 'Maplewood',
  state: 'NJ',
  zipcode: '07040',
}
const productOf = async (thing: Thing) => (await app.dispatch(productDetails.load(idOfThing(thing))))!
const orderOf = async (name: DemoOrder) => (await app.dispatch(orderDetails.load(idOfOrder(name))))!
const lastSent = (path: string) => app.requests.findLast((request) => request.path === path)

test('a look-up that fails doesn’t stop the other, and none leaves without a connection', async () => {
  app.loseNext(productApi.SHIPPO_VERIFY_ADDRESS)
  const entered = { street1: '12 Oak St' }
  expect(await lookUpAddress(address, '')).toMatchObject({ entered, matching: null, isInvalid: false, isSame: false })
  app.setOnline(false)
  expect(await lookUpAddress(address, '')).toBeNull()
})

test('an accepted address in another state brings that state’s tax, and nothing without its rate', async () => {
  app.dispatch(startPurchase({ product_id: teapot, ...address, tax: '6.625', stateId: 'NJ' }))
  const before = app.state().buyNow
  const accepted = (await lookUpAddress({ ...address, zipcode: '02139' }, ''))!.matching!

  app.loseNext(OrdersApi.SHIPPO_SHIPPING_RATE)
  await app.dispatch(acceptAddress(accepted, teapot))
  expect(app.state().buyNow).toEqual(before)

  await app.dispatch(acceptAddress(accepted, teapot))
  expect(app.state().buyNow).toMatchObject({
    zipcode: '02139',
    stateId: 'MA',
    tax: '6.25',
    shippoShippingDetails: { rate: '6.20' },
  })
})

test('only the server’s own no means that a zip code isn’t served', async () => {
  const goods = { product: await productOf('stoneware-teapot') }
  expect(await askAboutZipcode('07079', goods)).toMatchObject({ is: 'served', vendor: { vendor_id: '201' } })
  expect(await askAboutZipcode('02139', goods)).toEqual({ is: 'notServed' })
  expect(app.toasts).toEqual([])
  for (const path of [OrdersApi.VALIDATE_ZIPCODE, locationApi.VERIFY_ZIPCODE]) {
    app.loseNext(path)
    expect(await askAboutZipcode('07079', goods)).toEqual({ is: 'unknown' })
  }
})

test.each<[Thing, unknown, string]>([
  ['stoneware-teapot', { vendor_id: ['999'] }, 'notServed'],
  ['stoneware-teapot', null, 'notServed'],
  ['stoneware-teapot', {}, 'served'],
  ['single-bed', [], 'notServed'],
])('for the %s, a yes with %o counts as %s', async (thing, data, is) => {
  const product = await productOf(thing)
  app.answerNext(OrdersApi.VALIDATE_ZIPCODE, { status: true, data })
  expect(await askAboutZipcode('07079', { product })).toMatchObject({ is })
})

test('an order has its shop, so that a yes is enough', async () => {
  const order = await orderOf('forPaidDelivery')
  app.answerNext(OrdersApi.VALIDATE_ZIPCODE, { status: true, data: [] })
  expect(await askAboutZipcode('07079', { product: order.product!, order })).toMatchObject({ is: 'served' })
})

test.each(['Not now.', ''])(
  'a purchase whose delivery has no price goes no further, and says so: “%s”',
  async (message) => {
    app.answerNext(settingsApi.DELIVERY_CHARGE, { status: false, message })
    expect(await app.dispatch(priceHomeDelivery(await productOf('stoneware-teapot')))).toBe(false)
    expect(app.toasts).toEqual([message || noReason])
  },
)

test('the charge of a home delivery outlasts its address, but not its purchase', () => {
  app.dispatch(changeHomeDelivery({ ...address, deliveryAmount: '4.99' }))
  app.dispatch(resetHomeDelivery())
  expect(app.state().homeDelivery).toMatchObject({ name: '', zipcode: '', deliveryAmount: '4.99' })
  app.dispatch(selectMethod('3'))
  expect(app.state().homeDelivery.deliveryAmount).toBe('')
})

test('a home delivery is sent with the saved card’s customer, and a free one with no card', async () => {
  const draft = { ...address, addressLine2: 'Apt 2', tax: '6.625', deliveryAmount: '4.99' }
  const card = { id: '', brand: 'visa', last4: '4242', exp_month: 1, exp_year: 2040 }
  await app.dispatch(addDelivery(await orderOf('forPaidDelivery'), draft, { kind: 'saved', card }))
  expect(lastSent(OrdersApi.HOME_DELIVERY)?.fields).toMatchObject({
    home_delivery: '1',
    home_delivery_location: '12 Oak St, Apt 2, Maplewood, NJ',
    home_delivery_free: '0',
    payment_card_type: 'old',
    strip_token: '',
    stripe_customer_id: app.state().user.userData?.stripe_customer_id,
    pay_amount: '5.32',
  })
  expect(orderDetails.find(app.state(), idOfOrder('forPaidDelivery'))).toMatchObject({ home_delivery: '1' })

  const free = addDelivery(await orderOf('forFreeDelivery'), { ...draft, deliveryAmount: '0' }, undefined)
  expect(await app.dispatch(free)).toMatchObject({ ok: true })
  expect(lastSent(OrdersApi.HOME_DELIVERY)?.fields).not.toHaveProperty('strip_token')
})

test('an order is shipped by the version of its listing', async () => {
  await app.logIn('theo')
  await ship(await orderOf('ownCarrier'), { title: '', tracking_no: '1Z', shipping_carrier: 'UPS' })
  expect(lastSent(OrdersApi.ADD_SELLER_SHIPPING_DETAILS)?.version).toBe('v1_5')
})

test('the account on file outlasts a lost answer, but not its owner’s session', async () => {
  await app.logIn('theo')
  await app.dispatch(loadBankAccount())
  app.loseNext(payoutApi.GET_BANK_DETAIL)
  await app.dispatch(loadBankAccount())
  expect(app.state().payout.account).toMatchObject({ bank_acc_name: 'Theo Lindqvist' })

  await app.logIn('ben')
  expect(app.state().payout.account).toBeUndefined()
  await app.dispatch(loadBankAccount())
  expect(app.state().payout.account).toBeNull()
  app.answerNext(payoutApi.GET_BANK_DETAIL, { status: true, data: [] })
  await app.dispatch(loadBankAccount())
  expect(app.state().payout.account).toBeNull()
})
