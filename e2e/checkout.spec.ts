import type { Page } from '@playwright/test'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { cannotShip } from '@/features/checkout/rules/destination'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { findProduct } from '../server/features/product/products'
import { changeSetting } from '../server/features/shell/settings'
import type { TestBackend } from '../server/testing'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openRoute,
  press,
  sliceOf,
  test,
  toast,
} from './harness'
import { beside, button, dialog, field, heading, lineOf, shown } from './locators'
import {
  applyPromo,
  buy,
  centsToPay,
  chooseCard,
  choosePickUp,
  chosenCard,
  priceRow,
  toPickUpCheckout,
  toShippingCheckout,
} from './steps/checkoutPage'
import { enterHomeAddress } from './steps/shippingPage'

const [teapot, bowl] = [idOfThing('stoneware-teapot'), idOfThing('mixing-bowl')]

const stack = (page: Page) => page.evaluate<string[]>('navigationRef.getRootState().routes.map(({ name }) => name)')

async function isRefused(page: Page, message: string | RegExp) {
  await press(page, 'Order')
  await expect(toast(page)).toHaveText(message)
}

/** The order's page is open above the tabs alone, and it and the one charge name these cents. */
async function isOrdered(page: Page, backend: TestBackend, buyer: Neighbour, cents: number) {
  await expect(heading(page, 'View Order Details')).toBeVisible()
  await expect(beside(page, 'Order Total').first()).toHaveText(`$ ${(cents / 100).toFixed(2)}`)
  expect(backend.chargesOf(buyer)).toMatchObject([{ amount: cents }])
  expect(await stack(page)).toEqual(['drawerNavigation', 'BuyOrderDetail'])
  expect(backend.outbox.list().filter(({ push }) => push?.user_id === people.theo.user_id)).toHaveLength(1)
}

/** What the checkout shows is what is charged. */
async function ordersAsShown(page: Page, backend: TestBackend, buyer: Neighbour) {
  const cents = await centsToPay(page)
  await press(page, 'Order')
  await isOrdered(page, backend, buyer, cents)
}

test('Amara collects two teapots, with a code that follows the quantity and her saved card', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await toPickUpCheckout(page)
  await expect(shown(page, /^\* Tax will be added/)).toBeVisible()
  await expectAccessible(page)
  await isRefused(page, 'Please select Pick Up address.')
  await choosePickUp(page)
  await isRefused(page, 'Please add a card for checkout.')
  await chooseCard(page)
  await applyPromo(page, 'welcome10 ')
  await expect(toast(page)).toHaveText('WELCOME10, applied.')
  await expect(priceRow(page, 'Promo')).toHaveText('- $ 6.40')

  const recheck = await holdRequests(page, productApi.ADD_PROMOCDE)
  await press(page, 'QTY : 1')
  await press(page, 'One more')
  await press(page, 'Next')
  await expect(button(page, 'Order')).toBeDisabled()
  await recheck.release()
  await expect(priceRow(page, 'Promo')).toHaveText('- $ 12.80')
  await expect(priceRow(page, 'Pay')).toHaveText('$ 124.43')

  await button(page, 'Order').dblclick()
  await expect(toast(page)).toHaveText('Purchased successfully.')
  await isOrdered(page, backend, 'amara', 12_443)
  expect(findProduct(backend.db, teapot)?.quantity).toBe('1')
  await page.goBack()
  await expect.poll(() => stack(page)).toEqual(['drawerNavigation'])
})

test('Ben has a bowl shipped and pays with a new card, which is his saved one the next time', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('ben')
  await buy(page, bowl)
  await press(page, 'Shipping')
  await page.getByRole('button', { name: /^Glaze/ }).click()
  await page.getByRole('radio', { name: 'Sage' }).click()
  await press(page, 'Next')
  await isRefused(page, 'Please check your address.')

  await press(page, 'Add shipping address')
  await field(page, 'Name').fill('Ben Okafor')
  await field(page, 'Address Line 1').fill('12 Oak St')
  await field(page, 'Zipcode').fill('07079')
  await expect(field(page, 'City')).toHaveValue('South Orange')
  await press(page, 'Save')
  await expect(shown(page, '12 Oak St, South Orange, NJ - 07079')).toBeVisible()
  await expect(priceRow(page, 'Shipping')).toBeVisible()
  await chooseCard(page, '4242424242424242', { remember: true })
  await expectAccessible(page)

  await expect(shown(page, 'Glaze : Sage')).toBeVisible()
  await ordersAsShown(page, backend, 'ben')
  // Its seller reads the same there, and so knows which one to send.
  await expect(shown(page, 'Glaze : Sage')).toBeVisible()
  expect(findProduct(backend.db, bowl)?.new_variants.map(({ quantity }) => quantity)).toEqual(['4', '1', '0'])

  await toPickUpCheckout(page)
  await chooseCard(page)
  await expect(chosenCard(page)).toContainText('4242')
})

test('a teapot is delivered home, once, although the first answer is lost', async ({ page, signIn, backend }) => {
  const orderHome = async () => {
    await buy(page, teapot)
    await press(page, 'Delivery')
    await press(page, 'Next')
    await field(page, 'Zipcode').fill('07040')
    await press(page, 'Verify')
    await field(page, 'Name').fill('Amara Reyes')
    await field(page, 'Address line 1').fill('18 Baker Street')
    await press(page, 'Next')
    await expect(priceRow(page, 'Delivery')).toHaveText('$ 4.99')
    await expect(priceRow(page, 'Pay')).toHaveText('$ 73.56')
    await chooseCard(page)
    await press(page, 'Order')
  }
  await signIn('amara')
  await loseNextAnswer(page, productApi.ORDER)
  await orderHome()
  await expect(dialog(page, 'Network Issue')).toBeVisible()
  await press(page, 'OK')
  await expect.poll(() => stack(page)).toEqual(['drawerNavigation'])
  await expect(toast(page)).toHaveText('Your order has been placed.')

  await orderHome()
  await press(page, 'OPEN IT')
  await expect(heading(page, 'View Order Details')).toBeVisible()
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 7356 }])
  expect(findProduct(backend.db, teapot)?.quantity).toBe('2')
})

test('the quantity of a home delivery leads past its address, to where it is chosen', async ({ page, signIn }) => {
  await signIn('amara')
  await buy(page, teapot)
  await press(page, 'Delivery')
  await press(page, 'Next')
  await enterHomeAddress(page, '07040')
  await press(page, 'QTY : 1')
  await press(page, 'One more')
  await press(page, 'Next')
  await expect(field(page, 'Address line 1')).toHaveValue('5 Elm St')
  await press(page, 'Next')
  // Two are brought for free.
  await expect(priceRow(page, 'Delivery')).toHaveText('Free')
})

test('where the shop that would deliver has left the listing, another one that goes there takes its place', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await buy(page, teapot)
  await press(page, 'Delivery')
  await press(page, 'Next')
  await enterHomeAddress(page)
  await chooseCard(page)
  backend.db.update('vendor', { vendor_id: '202' }, { delivery_allowed: '1' })
  backend.db.update('product', { product_id: teapot }, { vendor_ids: '["202"]' })
  await isRefused(page, 'Another shop delivers this now. Please check the price and try again.')
  await expect.poll(async () => (await sliceOf(page, 'buyNow')).pickUpLocation).toEqual(['202'])
  await ordersAsShown(page, backend, 'amara')
})

test('a way of delivery that is gone leads back to the others, and the card stays chosen', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await chooseCard(page)
  backend.db.update('product', { product_id: teapot }, { vendor_ids: '[]', ship_nationwise: '1' })
  await isRefused(page, 'This way of delivery is no longer available. Please choose again.')
  await press(page, 'Next')
  await expect(button(page, 'Add shipping address')).toBeVisible()
  await expect(chosenCard(page)).toContainText('4242')
})

test('the price of a parcel follows its quantity and its listing, and is asked for again when it was lost', async ({
  page,
  signIn,
  backend,
}) => {
  const [shipping, rate] = [priceRow(page, 'Shipping'), `**${OrdersApi.SHIPPO_SHIPPING_RATE}`]
  await signIn('amara')
  await toShippingCheckout(page)
  await chooseCard(page)
  const forOne = await shipping.innerText()

  await page.route(rate, (route) => route.abort())
  await press(page, 'QTY : 1')
  await press(page, 'One more')
  await press(page, 'Next')
  await isRefused(page, 'Network error.')
  await page.unroute(rate)
  await expect(shipping).toBeVisible()
  await expect(shipping).not.toHaveText(forOne)

  backend.db.update('product', { product_id: teapot }, { quantity: '1' })
  await isRefused(page, 'Only 1 left in stock.')
  await expect(shown(page, 'QTY : 1')).toBeVisible()
  await expect(shipping).toHaveText(forOne)

  backend.db.update('product', { product_id: teapot }, { shipping_free: '1' })
  await isRefused(page, /price has changed/)
  await expect(shipping).toHaveText('Free')
  await ordersAsShown(page, backend, 'amara')
})

test('a code or a parcel that is refused without a word holds up no checkout', async ({ page, signIn }) => {
  await signIn('amara')
  await toShippingCheckout(page)
  await chooseCard(page)
  await applyPromo(page, 'welcome10')
  await expect(priceRow(page, 'Promo')).toBeVisible()
  for (const path of [productApi.ADD_PROMOCDE, OrdersApi.SHIPPO_SHIPPING_RATE])
    await page.route(`**${path}`, (route) => route.fulfill({ json: { status: false } }))
  await press(page, 'QTY : 1')
  await press(page, 'One more')
  await press(page, 'Next')
  await expect(priceRow(page, 'Promo')).toBeHidden()
  await isRefused(page, cannotShip)
})

test('after a lost answer, a corrected order is asked about: the first one opens, and both can be had', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const told = dialog(page, 'Once more?')
  await signIn('amara')
  await toShippingCheckout(page, '12 Oka St')
  await chooseCard(page)
  await loseNextAnswer(page, productApi.ORDER)
  await press(page, 'Order')
  await press(page, 'STAY')
  await shown(page, /^12 Oka St/).click()
  await field(page, 'Address Line 1').fill('12 Oak St')
  await press(page, 'Save')
  await press(page, 'Order')
  await expect(told).toContainText(/Your order VO-\d+ to 12 Oka St has been placed\./)
  await expectAccessible(page)
  await press(page, 'OPEN IT')
  await expect(beside(page, 'Shipping Location')).toHaveText(/^12 Oka St/)
  expect(backend.chargesOf('amara')).toHaveLength(1)

  // The checkout is still there.
  await press(page, 'Back')
  await press(page, 'Order')
  await expect(toast(page)).toHaveText('Purchased successfully.')
  await expect(beside(page, 'Shipping Location')).toHaveText(/^12 Oak St/)
  expect(backend.chargesOf('amara')).toHaveLength(2)
})

test('a refused code, a declined card, a closed shop and a lost connection leave the checkout filled in', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await chooseCard(page, '4000000000000002')

  await applyPromo(page, 'summer')
  await expect(dialog(page, 'Enter Promocode')).toContainText('This promo code has expired.')
  await expectAccessible(page)
  await page.getByPlaceholder('Promocode Here').fill('fiveoff')
  await press(page, 'Apply')
  await expect(shown(page, 'PROMO : FIVEOFF')).toBeVisible()

  await isRefused(page, /declined/)
  await chooseCard(page)

  changeSetting(backend.db, 'disabled_order', '1')
  await isRefused(page, 'Cannot order currently. Please contact vicinora for more info.')
  await expect(heading(page, 'Oh No, Your Payment Failed')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Back to Cart')
  changeSetting(backend.db, 'disabled_order', '0')

  await page.context().setOffline(true)
  await isRefused(page, 'Network error.')
  await page.context().setOffline(false)

  await loseNextAnswer(page, productApi.ORDER)
  await press(page, 'Order')
  await expect(dialog(page, 'Network Issue')).toBeVisible()
  await press(page, 'STAY')
  await expect(dialog(page)).toBeHidden()

  await press(page, 'Order')
  await isOrdered(page, backend, 'amara', 6451)
})

test('whoever stays after a lost answer, and then leaves, hears that the last piece is theirs', async ({
  page,
  signIn,
  backend,
}) => {
  backend.db.update('product', { product_id: teapot }, { quantity: '1' })
  await signIn('amara')
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await chooseCard(page)
  await loseNextAnswer(page, productApi.ORDER)
  await press(page, 'Order')
  await press(page, 'STAY')
  await press(page, 'Back')
  await expect(button(page, 'Next')).toBeVisible()
  await press(page, 'Back')
  await press(page, 'EXIT')
  await expect(toast(page)).toHaveText('Your order has been placed.')
  await expect(shown(page, 'Sold Out')).toBeVisible()
})

test('an offer’s amount is edited on the checkout, and its code follows until it no longer counts', async ({
  page,
  signIn,
  backend,
}) => {
  const offer = async (amount: string) => {
    await field(page, 'Your Offer').fill(amount)
    await press(page, 'OK')
  }
  backend.db.update('product', { product_id: teapot }, { min_offer_amount: '10.00' })
  await signIn('amara', `/productDetail/${teapot}`)
  await press(page, 'Make Offer')
  await press(page, 'Pick Up')
  await page.getByPlaceholder('Offer Amount').filter({ visible: true }).fill('45')
  await press(page, 'Next')
  await choosePickUp(page)
  await chooseCard(page)
  await applyPromo(page, 'fiveoff')
  await expect(priceRow(page, 'Pay')).toHaveText('$ 44.25')

  await press(page, 'Edit')
  await offer('65')
  await expect(toast(page)).toHaveText('Offered amount should be lower than or equal to product price.')
  await expectAccessible(page)
  await press(page, 'Keep the earlier amount')
  await expect(priceRow(page, 'Item Price')).toHaveText('$ 45.00')

  await press(page, 'Edit')
  await offer('49.555')
  // In its own row as in the item's price.
  await expect(page.getByText('$ 49.55', { exact: true }).filter({ visible: true })).toHaveCount(2)
  await press(page, 'Edit')
  await offer('50')
  await expect(priceRow(page, 'Pay')).toHaveText('$ 49.58')

  // Without an "OK", what stands in the open field counts all the same.
  await press(page, 'Edit')
  await field(page, 'Your Offer').fill('19')
  await expect(toast(page)).toHaveText('This promo code needs items for $ 20.00.')
  await expect(button(page, 'Apply Promo')).toBeVisible()
  await press(page, 'Confirm Offer')
  await expect(lineOf(page, 'Order', 'Order Total')).toHaveText('$ 21.86')
  expect(await stack(page)).toEqual(['drawerNavigation', 'OfferDetail'])
})

test('the short checkout asks before it orders what has been chosen', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await openRoute(page, 'confirmPurchaseScreen')
  await expect(button(page, 'Apply Promo')).toBeHidden()
  await expect(shown(page, '$ 69.84')).toBeVisible()
  await chooseCard(page)
  await expectAccessible(page)

  await press(page, 'Order')
  await press(page, 'CANCEL')
  expect(backend.chargesOf('amara')).toEqual([])
  await press(page, 'Order')
  await press(page, 'CONFIRM')
  await isOrdered(page, backend, 'amara', 6984)
})
