import type { Page } from '@playwright/test'
import { OrdersApi, settingsApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { idOfOrder, type DemoOrder } from '../server/features/orders/demo/demoOrders'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, routeInFront, test, toast } from './harness'
import { beside, button, dialog, field, heading, lineOf, shown } from './locators'
import { lossesToTell } from './phones'
import { buy, chooseCard, priceRow } from './steps/checkoutPage'
import { openOrder } from './steps/orderPage'
import { enterHomeAddress } from './steps/shippingPage'

const notServed = 'Delivery not available for selected location.'
const added = 'Home Delivery Added Successfully.'

async function toAddressForm(page: Page, name: DemoOrder, price: string) {
  await openOrder(page, idOfOrder(name))
  await press(page, 'HOME DELIVERY')
  await expect(dialog(page, 'Home Delivery')).toContainText(`${price} Home Delivery available`)
  await press(page, 'ADD ADDRESS')
}

async function confirm(page: Page) {
  await press(page, 'Confirm Home Delivery')
  await press(page, 'CONFIRM')
}

test('Amara has a pick-up order brought home, and pays for that once', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await openOrder(page, idOfOrder('forPaidDelivery'))
  await loseNextAnswer(page, settingsApi.DELIVERY_CHARGE, lossesToTell())
  await press(page, 'HOME DELIVERY')
  await expect(toast(page)).toHaveText('Some error occurred. Please try again.')
  await press(page, 'HOME DELIVERY')
  await expect(dialog(page, 'Home Delivery')).toContainText('$ 4.99 Home Delivery available')
  await expectAccessible(page)
  await press(page, 'ADD ADDRESS')

  await field(page, 'Zipcode').fill('02139')
  await expect(shown(page, notServed)).toBeVisible()
  await loseNextAnswer(page, OrdersApi.VALIDATE_ZIPCODE, lossesToTell())
  await Promise.all([page.waitForEvent('requestfailed'), field(page, 'Zipcode').fill('07079')])
  await expect(button(page, 'Verify')).toBeEnabled()
  await expect(shown(page, notServed)).toBeHidden()
  await press(page, 'Verify')
  await field(page, 'Name').fill('Amara Reyes')
  await field(page, 'Address line 1').fill('5 Elm St')
  await expectAccessible(page)
  await press(page, 'Next')

  await expect(heading(page, 'Pending Payment')).toBeVisible()
  await page.goBack()
  await expect(field(page, 'Address line 1')).toHaveValue('5 Elm St')
  await press(page, 'Next')
  await expect(beside(page, 'Delivery Fee + Tax')).toHaveText('$ 5.32')
  await expectAccessible(page)
  await confirm(page)
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await chooseCard(page, '4000000000000002')
  await confirm(page)
  await expect(toast(page)).toContainText('declined')
  await chooseCard(page, '4242424242424242')
  await loseNextAnswer(page, OrdersApi.HOME_DELIVERY)
  await Promise.all([page.waitForEvent('requestfailed'), confirm(page)])
  await confirm(page)

  await expect(toast(page)).toHaveText(added)
  await expect(shown(page, /5 Elm St, South Orange, NJ - 07079/)).toBeVisible()
  await expect(shown(page, '$ 5.32')).toBeVisible()
  await expect(button(page, 'HOME DELIVERY')).toBeHidden()
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 532 }])
  await press(page, 'Back')
  await expect(page.getByRole('tab').first()).toBeVisible()
})

test('a free delivery asks for no card, and a truck has its own price', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await toAddressForm(page, 'forFreeDelivery', 'Free')
  await enterHomeAddress(page)
  await expect(heading(page, 'Delivery Details :-')).toBeVisible()
  await expect(button(page, 'Your PickUp QR code')).toBeVisible()
  await confirm(page)
  await expect(toast(page)).toHaveText(added)

  await toAddressForm(page, 'forTruckDelivery', '$ 25.00')
  await enterHomeAddress(page, '10001')
  await chooseCard(page)
  await confirm(page)
  await expect(shown(page, /5 Elm St, New York, NY - 10001/)).toBeVisible()
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 2600 }])
})

test('the exit leads back to the order, and so does a refusal once it was collected', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await toAddressForm(page, 'forPaidDelivery', '$ 4.99')
  await enterHomeAddress(page)
  await press(page, 'Exit Delivery')
  await press(page, 'EXIT')
  await expect(heading(page, 'View Order Details')).toBeVisible()

  await toAddressForm(page, 'forPaidDelivery', '$ 4.99')
  await enterHomeAddress(page)
  await chooseCard(page)
  for (const step of ['Receive a parcel', 'Hand a parcel over'])
    await pressInConsole(backend, step, idOfOrder('forPaidDelivery'))
  await confirm(page)
  await expect(shown(page, 'Order status changed. Please try again.')).toBeVisible()
  await expect(heading(page, 'View Order Details')).toBeVisible()
  expect(backend.chargesOf('amara')).toEqual([])
})

test('a purchase and an offer are brought home by the product’s shop', async ({ page, signIn, backend }) => {
  const product_id = idOfThing('stoneware-teapot')
  backend.db.run('DELETE FROM offer WHERE product_id = ?', product_id)
  await signIn('amara')
  await buy(page, product_id)
  await press(page, 'Delivery')
  await press(page, 'Next')
  await enterHomeAddress(page)
  await expect(priceRow(page, 'Pay')).toHaveText('$ 73.56')
  await chooseCard(page)
  await press(page, 'Order')
  await expect(heading(page, 'View Order Details')).toBeVisible()
  await expect(shown(page, /5 Elm St, South Orange, NJ - 07079/)).toBeVisible()

  await openRoute(page, 'productDetail', { product_id })
  await press(page, 'Make Offer')
  await press(page, 'Delivery')
  await field(page, 'Offer').fill('60')
  await press(page, 'Next')
  await enterHomeAddress(page)
  await expect.poll(() => routeInFront(page)).toMatchObject({ params: { orderType: '3', fromOffer: true } })
  await chooseCard(page)
  await press(page, 'Confirm Offer')
  await expect(button(page, 'CANCEL OFFER')).toBeVisible()
  await expect(shown(page, /5 Elm St, South Orange, NJ - 07079/)).toBeVisible()
  await expect(lineOf(page, 'Order', 'Delivery Fee')).toHaveText('$ 4.99')
  await expect(heading(page, 'Pick Up Location:')).toBeHidden()
})
