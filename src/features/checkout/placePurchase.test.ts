import { beforeEach, describe, expect, test, vi } from 'vitest'
import { authApi, productApi, settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { pauseSession } from '@/core/session/session'
import { fetchSettings } from '@/core/session/settingsSlice'
import type { PaymentMeans } from '@/features/payments/types'
import { productDetails } from '@/features/product/productDetails'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { startPurchase } from '@/features/purchase/buyNowSlice'
import { fitPurchase } from '@/features/purchase/fitPurchase'
import type { Purchase } from '@/features/purchase/types'
import { changeHomeDelivery } from '@/features/shipping/homeDeliverySlice'
import type { HomeDeliveryDraft } from '@/features/shipping/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { emailOf, people, type Neighbour } from '../../../server/features/accounts/demoPeople'
import { vendorRecords } from '../../../server/features/delivery/vendors'
import type { StoredOrder } from '../../../server/features/orders/orders'
import { demoCard } from '../../../server/features/payments/demoCards'
import { idOfThing, type Thing } from '../../../server/features/product/demo/demoProducts'
import { findProduct } from '../../../server/features/product/products'
import { changeSetting } from '../../../server/features/shell/settings'
import { keepAddress } from '../../../server/features/shipping/addresses'
import { issueRate } from '../../../server/features/shipping/rates'
import { placePurchase } from './placePurchase'
import type { Checkout } from './rules/checkout'
import { checkoutRules } from './rules/checkoutRules'
import { card, checkoutIn, nowhere, saved } from './testing'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await Promise.all([app.logIn('amara'), app.dispatch(fetchSettings())])
})

const atShop = { orderType: '2', pickUpLocation: ['201'], tax: '6.625' } satisfies Partial<Purchase>
const toBrooklyn = {
  orderType: '1',
  name: 'Amara Reyes',
  addressLine1: '12 Oak St',
  addressLine2: 'Apt 2',
  city: 'Brooklyn',
  state: 'NY',
  zipcode: '11201',
  isZipcodeVerified: true,
  tax: '4',
} satisfies Partial<Purchase>
const home = { name: 'Amara Reyes', addressLine1: '12 Oak St', city: 'Maplewood', state: 'NJ', zipcode: '07040' }
const broughtBy = (id: string): Partial<Purchase> => ({
  ...atShop,
  orderType: '3',
  pickUpLocation: [id],
  pickUpLocationFull: vendorRecords(app.backend.db).get(id),
})

const productOf = (thing: Thing) => findProduct(app.backend.db, idOfThing(thing))!
const newOrders = () =>
  app.backend.db.all<StoredOrder>('SELECT * FROM orders WHERE CAST(order_id AS INTEGER) >= 100000')
const sentForm = (path: string = productApi.ORDER) => app.requests.findLast((sent) => sent.path === path)!.fields

function rateFor(thing: Thing, quantity: number, buyer: Neighbour = 'amara') {
  const { db } = app.backend
  const { user_id } = people[buyer]
  const address = {
    name: 'Amara Reyes',
    street1: '12 Oak St',
    street2: 'Apt 2',
    city: '',
    state: '',
    zip: '11201',
    country: 'US',
  }
  const { object_id } = keepAddress(db, user_id, address, { corrects: true })
  return issueRate(db, productOf(thing), { user_id, quantity, buyer_object_id: object_id })
}

/** The checkout as its screen has it after these choices. */
async function checkoutFor(thing: Thing, choices: Partial<Purchase>, delivery: Partial<HomeDeliveryDraft> = {}) {
  const product_id = idOfThing(thing)
  await app.dispatch(productDetails.load(product_id))
  app.dispatch(startPurchase({ ...choices, product_id }))
  app.dispatch(changeHomeDelivery(delivery))
  return checkoutIn(app.state(), { fromOffer: !!choices.offerAmount })
}

const place = (checkout: Checkout, means: PaymentMeans = saved) => app.dispatch(placePurchase(checkout, means, nowhere))
const placeElsewhere = (checkout: Checkout) => app.dispatchFrom('another')(placePurchase(checkout, saved, nowhere))

test('only a purchase can be free: an offer whose amount is being typed still shows its card', async () => {
  const promocodeDetails = { product_price: '0.00', discount_amount: '64.00' }
  await checkoutFor('stoneware-teapot', { ...toBrooklyn, promocodeDetails })
  expect([false, true].map((fromOffer) => checkoutIn(app.state(), { fromOffer }).isFree)).toEqual([true, false])
})

describe('the app, the charge and the order agree', () => {
  const tenOff = { promocode: 'welcome10', promocodeDetails: { product_price: '115.20', discount_amount: '12.80' } }
  test.each<[string, () => Promise<Checkout>, Partial<StoredOrder>, Record<string, string>]>([
    [
      'a pick-up with a code',
      () => checkoutFor('stoneware-teapot', { ...atShop, quantity: 2, ...tenOff }),
      {
        pay_amount: 12443,
        total_cost: 11670,
        tax_amount: 773,
        pickup_fee: 150,
        discount_amount: 1280,
        vendor_id: '201',
      },
      { promocode: 'welcome10', discount_amount: '12.80', pickup_fee: '1.50', commission: '4.00', shipping_name: '' },
    ],
    [
      'a combination by carrier',
      () =>
        checkoutFor('mixing-bowl', {
          ...toBrooklyn,
          multipleVariant: ['Sage'],
          shippoShippingDetails: rateFor('mixing-bowl', 1),
        }),
      { item_cost: 3800, tax: '4', shipping_address: '12 Oak St Apt 2 , Brooklyn , NY - 11201' },
      {
        pickup_address: '',
        remember_shipping_details: '0',
        shipping_address: '12 Oak St Apt 2 , Brooklyn , NY - 11201',
      },
    ],
    [
      'an older listing at its flat price',
      () => checkoutFor('striped-socks', { ...toBrooklyn, variant: 'm' }),
      { shipping_charge: 350, phase: '1.4' },
      { varient: '[{"title":"Size","value":"m"}]', shipping_charge: '3.50', phase: '3.0', device_os: 'web' },
    ],
    [
      'free shipping to another town of the zip code',
      () => checkoutFor('wool-scarf', { ...toBrooklyn, city: 'Brooklyn Heights' }),
      {
        shipping_charge: 0,
        name: 'Amara Reyes',
        shipping_address: '12 Oak St Apt 2 , Brooklyn Heights , NY - 11201',
      },
      {},
    ],
    [
      'a delivery from a shop',
      () => checkoutFor('stoneware-teapot', broughtBy('201'), { ...home, deliveryAmount: '4.99' }),
      {
        pay_amount: 7356,
        home_delivery: '3',
        home_delivery_charge: 499,
        home_delivery_location: '12 Oak St, Maplewood, NJ',
      },
      { home_delivery: '3', home_delivery_free: '0', home_delivery_charge: '4.99', vendor_id: '201', pickup_fee: '' },
    ],
    [
      'a delivery that is free',
      () => checkoutFor('stoneware-teapot', { ...broughtBy('201'), quantity: 2 }, { ...home, deliveryAmount: '0' }),
      { pay_amount: 13648, home_delivery_free: '1' },
      { home_delivery_free: '1' },
    ],
    [
      'a truck',
      () => checkoutFor('single-bed', broughtBy('203'), { ...home, deliveryAmount: '45.00' }),
      { home_delivery: '4', home_delivery_charge: 4500, vendor_id: '203' },
      { vendor_location: 'Bloomfield Avenue Post & Print\n402 Bloomfield Avenue,Montclair,NJ,07042' },
    ],
  ])('on %s', async (_, prepare, order, form) => {
    const checkout = await prepare()
    expect(firstFailing(checkoutRules(checkout))).toBeUndefined()
    await place(checkout)
    expect(app.toasts).toEqual(['Purchased successfully.'])
    expect(sentForm()).toMatchObject(form)
    const cents = Math.round(Number(sentForm().pay_amount) * 100)
    expect(newOrders()).toMatchObject([{ order_status: '1', pay_amount: cents, ...order }])
    expect(app.backend.chargesOf('amara')).toMatchObject([{ amount: cents }])
    expect(app.state().buyNow.product_id).toBeNull()
  })
})

test.each<[Thing, Partial<Purchase>, string]>([
  ['wool-scarf', { orderType: '1' }, 'Please check your address.'],
  ['novel-stack', { ...toBrooklyn, isZipcodeVerified: false }, 'Please check your address.'],
  ['stoneware-teapot', toBrooklyn, 'Please check your address.'],
  ['stoneware-teapot', { orderType: '2' }, 'Please select Pick Up address.'],
  ['stoneware-teapot', { ...atShop, offerAmount: '.' }, 'Offer amount cannot be empty.'],
])('%s with %o is not sent', async (thing, choices, message) => {
  expect(firstFailing(checkoutRules(await checkoutFor(thing, choices)))).toBe(message)
})

test('whoever gets fewer pieces than they have chosen is told', async () => {
  const { product } = await checkoutFor('stoneware-teapot', { ...atShop, quantity: 3 })
  for (const quantity of ['3', '2', '2']) app.dispatch(fitPurchase({ ...product, quantity }))
  expect([app.state().buyNow.quantity, app.toasts]).toEqual([2, ['Only 2 left in stock.']])
})

test('the last pieces sell a listing out; the seller is told, and the buyer gets a receipt', async () => {
  await place(await checkoutFor('stoneware-teapot', { ...atShop, quantity: 3 }))
  expect(productOf('stoneware-teapot')).toMatchObject({
    quantity: '0',
    product_status: productSetStatus.Sold,
  })
  const [receipt, push] = app.backend.outbox.list()
  expect(push?.push).toMatchObject({
    user_id: people.theo.user_id,
    payload: { data: { id: newOrders()[0]?.order_id } },
  })
  expect(receipt?.mail).toMatchObject({ to: emailOf('amara'), text: expect.stringContaining('Paid: $ 206.32') })
})

test('a receipt names the fees that there were, and not the cent by which rounded amounts can differ', async () => {
  const receipt = () => app.backend.outbox.list().find(({ mail }) => mail)?.mail?.text
  app.backend.db.update('product', { product_id: idOfThing('wool-scarf') }, { price: '12.00' })
  await place(await checkoutFor('wool-scarf', { ...toBrooklyn, state: 'NJ', zipcode: '07040', tax: '6.625' }))
  expect(receipt()).toMatch(/: \$ 12\.00\nSales tax: \$ 0\.80\nPaid: \$ 12\.79$/)
  await place(await checkoutFor('stoneware-teapot', atShop))
  expect(receipt()).toContain('Delivery and fees: $ 1.50\n')
})

test('of two buyers of the last pieces of a combination, the second pays nothing', async () => {
  const lastTwo = await checkoutFor('mixing-bowl', { ...atShop, multipleVariant: ['Sage'], quantity: 2 })
  expect(await place(lastTwo)).toBe('placed')
  await app.logIn('ben')
  const typed = { ...card, id: demoCard(app.backend.db) }
  expect(await place(lastTwo, { kind: 'new', card: typed, holder: 'Ben', remember: false })).toBe('refused')
  expect(app.toasts.at(-1)).toBe('Product sold out.')
  expect(app.backend.chargesOf('ben')).toEqual([])
  expect(productOf('mixing-bowl').new_variants.map(({ quantity }) => quantity)).toEqual(['4', '0', '0'])
})

test('an address is remembered with the order, kept by a pick-up and by offers, and forgotten when asked', async () => {
  const remembered = () => app.backend.db.get('SELECT * FROM user WHERE user_id = ?', people.amara.user_id)
  await place(await checkoutFor('wool-scarf', { ...toBrooklyn, rememberShippingDetails: true }))
  await place(await checkoutFor('stoneware-teapot', atShop))
  expect(await place(await checkoutFor('novel-stack', { ...toBrooklyn, offerAmount: '15' }))).toBe('placed')
  expect(remembered()).toMatchObject({
    remember_shipping_details: '1',
    shipping_address2: 'Apt 2',
    shipping_zipcode: '11201',
  })
  await place(await checkoutFor('novel-stack', toBrooklyn))
  expect(remembered()).toMatchObject({ remember_shipping_details: '0', shipping_name: '', shipping_zipcode: '' })
})

test('a second press after a lost answer gives one order and one charge, also of the last pieces', async () => {
  const checkout = await checkoutFor('stoneware-teapot', { ...atShop, quantity: 3 })
  app.loseNext(productApi.ORDER)
  expect(await place(checkout)).toBe('failed')
  expect(await place(checkout)).toBe('placed')
  expect(newOrders()).toHaveLength(1)
  expect(app.backend.chargesOf('amara')).toHaveLength(1)
})

test('an answer without the new order has placed it all the same, and leads home', async () => {
  const endFlow = vi.fn()
  const checkout = await checkoutFor('stoneware-teapot', atShop)
  app.answerNext(productApi.ORDER, { status: true, data: [] })
  expect(await app.dispatch(placePurchase(checkout, saved, { endFlow }))).toBe('placed')
  expect(app.toasts).toEqual(['Purchased successfully.'])
  expect(endFlow.mock.calls).toEqual([['BottomTabs']])
})

test('whoever leaves after a lost answer hears whether the order is placed, and nothing is bought without them', async () => {
  const checkout = await checkoutFor('stoneware-teapot', atShop)
  app.intercept(productApi.ORDER, () => Promise.reject(new Error('Lost on its way.')))
  await place(checkout)
  const asked = () => app.requests.filter(({ fields }) => fields.only_asks)
  await vi.waitFor(() => expect(asked()).toHaveLength(1), 10_000)
  expect([newOrders(), app.toasts]).toEqual([[], ['Network Error']])

  app.loseNext(productApi.ORDER)
  await place(checkout)
  // Their login has to be there again for that.
  app.dispatch(pauseSession())
  await app.logIn('amara')
  await vi.waitFor(() => expect(app.toasts.at(-1)).toBe('Your order has been placed.'), 10_000)
  expect(await placeElsewhere(checkout)).toBe('refused')
  expect([newOrders().length, app.questions.length]).toEqual([1, 1])
})

test('whoever has seen the order whose answer was lost buys another one elsewhere, and none where it came from', async () => {
  const checkout = await checkoutFor('stoneware-teapot', atShop)
  app.loseNext(productApi.ORDER)
  await place(checkout)
  await post(productApi.USER_BUY_PRODUCTS)({ filter: '' })
  expect(await placeElsewhere(checkout)).toBe('placed')
  expect(await place(checkout)).toBe('placed')
  expect([newOrders().length, app.questions]).toEqual([2, []])
})

test.each<[string, Thing, Partial<Purchase>, Partial<Purchase>, Partial<StoredOrder>]>([
  ['shop', 'stoneware-teapot', atShop, { pickUpLocation: ['202'] }, { vendor_id: '202' }],
  [
    'town',
    'striped-socks',
    { ...toBrooklyn, variant: 'm' },
    { zipcode: '10001' },
    { shipping_address: expect.stringContaining('10001') as string },
  ],
])(
  'after a lost answer, an order to another %s is not answered with the first, and placed if it is wanted as well',
  async (_, thing, first, change, order) => {
    app.loseNext(productApi.ORDER)
    await place(await checkoutFor(thing, first))
    app.answerWith('Yes, both')
    expect(await place(await checkoutFor(thing, { ...first, ...change }))).toBe('placed')
    expect(newOrders().at(-1)).toMatchObject(order)
  },
)

test.each<[string, () => void, string, string]>([
  ['a declined card', () => app.backend.payments.setFailing(people.amara.user_id, true), 'refused', 'declined'],
  [
    'ordering switched off',
    () => changeSetting(app.backend.db, 'disabled_order', '1'),
    'closed',
    'Cannot order currently.',
  ],
  ['no connection', () => app.setOnline(false), 'failed', 'Network error.'],
  ['unreadable settings', () => app.loseNext(settingsApi.SETTINGS), 'failed', "Can't Process order currently."],
  [
    'an unreadable profile',
    () => app.answerNext(authApi.GET_PROFILE, { status: false, message: 'No.' }),
    'failed',
    'No.',
  ],
  [
    'a fee that has risen',
    () => changeSetting(app.backend.db, 'pickup_fee', '2.00'),
    'refused',
    'The price has changed.',
  ],
])('after %s all is as it was', async (_, happen, placement, message) => {
  const checkout = await checkoutFor('stoneware-teapot', atShop)
  happen()
  expect(await place(checkout)).toBe(placement)
  expect(app.toasts).toEqual([expect.stringContaining(message)])
  expect(app.state().buyNow).toBe(checkout.purchase)
  expect([...newOrders(), ...app.backend.chargesOf('amara')]).toEqual([])
  expect(productOf('stoneware-teapot').quantity).toBe('3')
})

describe('the server refuses a form with', () => {
  const changed = /price has changed/
  const shipped = () => ({ ...toBrooklyn, shippoShippingDetails: rateFor('stoneware-teapot', 1) })
  type Changes = () => Record<string, string>
  test.each<[string, () => Partial<Purchase>, Changes, RegExp]>([
    ['a lowered price', () => atShop, () => ({ item_cost: '1.00', pay_amount: '2.67' }), changed],
    ['no tax', () => atShop, () => ({ tax: '0', tax_amount: '0.00', pay_amount: '65.50' }), changed],
    ['no shipping charge', shipped, () => ({ shipping_charge: '0.00', pay_amount: '66.56' }), changed],
    ['a made-up discount', () => atShop, () => ({ discount_amount: '60.00', pay_amount: '5.86' }), changed],
    ['an expired code', () => atShop, () => ({ promocode: 'summer' }), /has expired/],
    ['the rate for one piece', shipped, () => ({ quantity: '2' }), /shipping price/],
    [
      'somebody else’s rate',
      shipped,
      () => ({ rate_object_id: rateFor('stoneware-teapot', 1, 'ben').rate_object_id }),
      /shipping price/,
    ],
    ['a shop that is not the product’s', () => atShop, () => ({ vendor_id: '999' }), /Pick Up address/],
    [
      'a home beyond the shop’s reach',
      () => broughtBy('201'),
      () => ({ home_delivery_zipcode: '11201' }),
      /Another shop/,
    ],
    ['a way that is not offered', () => atShop, () => ({ product_id: idOfThing('green-sofa') }), /way of delivery/],
    ['more than is left', () => atShop, () => ({ quantity: '4' }), /Only 3 left/],
    [
      'no variant',
      () => atShop,
      () => ({ product_id: idOfThing('mixing-bowl'), varient: '{"fields":[null]}' }),
      /variant/,
    ],
    ['the buyer’s own product', () => atShop, () => ({ product_id: idOfThing('stew-pot') }), /your own/],
    ['a listing under review', () => atShop, () => ({ product_id: '1402' }), /no longer available/],
    ['an order to replace that is none', () => atShop, () => ({ cancel_order_id: '1' }), /could not be found/],
  ])('%s', async (_, choices, changes, message) => {
    app.answerNext(productApi.ORDER, { status: false })
    await place(await checkoutFor('stoneware-teapot', choices(), { ...home, deliveryAmount: '4.99' }))
    const answer = await app.backend.post(productApi.ORDER, { ...sentForm(), ...changes() })
    expect(answer).toMatchObject({ status: false, message: expect.stringMatching(message) })
    expect(app.backend.chargesOf('amara')).toEqual([])
  })
})
