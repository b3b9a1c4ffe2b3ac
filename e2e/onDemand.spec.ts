import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { OnDemandDeliveryAPI, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { demoBookingIds } from '../server/features/onDemandDelivery/demoBookings'
import { paymentsFor } from '../server/features/orders/orderPayments'
import { findOrder } from '../server/features/orders/orders'
import { photoFolder } from '../server/storage/neighbourhood'
import { savedCard } from './feePage'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, routeInFront, test, toast } from './harness'
import { button, dialog, heading, shown } from './locators'

test.use({ timezoneId: 'America/New_York' })

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true })

async function startBooking(page: Page) {
  await openRoute(page, 'DealsList')
  await press(page, 'Truck Delivery')
  await press(page, 'OK')
}

async function enterDoor(page: Page, end: string, zipcode: string, street: string, town: string) {
  await field(page, `${end} Zipcode`).fill(zipcode)
  await expect(shown(page, `${end} State - NJ`)).toBeVisible()
  await field(page, `${end} Address (Select)`).fill(`${street} ${town}`)
  await press(page, `${street}, ${town}, NJ, USA`)
}

async function chooseLast(page: Page, picker: string) {
  await page.getByRole('button', { name: new RegExp(`^${picker}`) }).click()
  await dialog(page).getByRole('radio').last().click()
  await expect(dialog(page)).toBeHidden()
}

/** From the first step to the one with the date. */
async function describeDelivery(page: Page) {
  await enterDoor(page, 'Pick Up', '07040', '27 Oak Rd', 'Maplewood')
  await field(page, 'Mobile').pressSequentially('9735550134')
  await expectAccessible(page)
  await press(page, 'Next')

  await enterDoor(page, 'Drop off', '07042', '5 Orchard Ln', 'Montclair')
  await page.getByRole('radio', { name: '2 Helpers' }).click()
  await press(page, 'Next')

  await press(page, 'Add Item')
  await page.getByRole('button', { name: /^Item/ }).click()
  await dialog(page).getByPlaceholder('Add item').fill('box')
  await press(page, 'Box, large')
  await shown(page, 'ADD A PHOTO').click()
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(join(photoFolder, 'products/moving-boxes.webp'))
  await expect(page.locator('img[src^="blob:"]')).toBeVisible()
  await press(page, 'SAVE')
  await expect(page.locator('img[src^="data:image/jpeg"]')).toBeVisible()
}

async function chooseTime(page: Page) {
  await chooseLast(page, 'Pick Date')
  await chooseLast(page, 'Pick Time')
}

test('Amara saves a booking, finds it after a reload, pays once, and follows it to her tip', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('amara')
  await startBooking(page)
  await describeDelivery(page)
  await press(page, 'Next')
  await chooseTime(page)
  await expect(shown(page, /^\$[1-9]/)).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Next')
  await expect(heading(page, 'Confirm Delivery')).toBeVisible()
  await press(page, 'Exit')
  await press(page, 'SAVE')
  await expect(button(page, 'Truck Delivery')).toBeVisible()

  await page.reload()
  await startBooking(page)
  await expect(field(page, 'Mobile')).toHaveValue('973-555-0134')
  for (const next of ['DROP OFF', 'ITEMS', 'DATE & TIME']) {
    await press(page, 'Next')
    await expect(shown(page, next)).toBeVisible()
  }
  await expect(shown(page, /^\$[1-9]/)).toBeVisible()
  await press(page, 'Next')
  await expect(heading(page, 'Confirm Delivery')).toBeVisible()
  await press(page, 'Confirm & Checkout')
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await expectAccessible(page)
  await press(page, 'Add Card')
  await savedCard(page).click()
  await press(page, 'Save')

  await loseNextAnswer(page, OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)
  for (const told of ['Network Error', 'Delivery added successfully.']) {
    await press(page, 'Confirm & Checkout')
    await press(page, 'CONFIRM')
    await expect(toast(page)).toHaveText(told)
  }
  await expect(button(page, 'Your Pickup QR code')).toBeVisible()
  await expect(button(page, 'Your DropOff QR code')).toBeHidden()
  await expectAccessible(page)
  const { delivery_order_id } = (await routeInFront(page)).params
  const order = findOrder(backend.db, delivery_order_id)!
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: order.pay_amount }])
  await expect(page.locator('img[src*="/uploads/"][src$=".jpg"]').filter({ visible: true })).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Truck Delivery')).toBeVisible()

  const after = async (...labels: string[]) => {
    for (const label of labels) await pressInConsole(backend, label, delivery_order_id)
    await page.goto('/')
    await openRoute(page, 'OnDemandDeliveryOrderDetails', { delivery_order_id })
  }
  const step = 'Take the next step'
  await after('Release an order', step, step)
  await press(page, 'Your DropOff QR code')
  await expect(dialog(page, 'Dropoff Code')).toContainText(order.seller_code)

  await after(step, step, step, step)
  await field(page, 'Tip Driver').fill('3')
  await dialog(page).getByRole('radio').last().click()
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(page.getByRole('group', { name: 'Order Summary' })).toContainText('Tip$ 3.00')
})

test('what goes wrong on the way is told and loses nothing, and leaving asks', async ({ page, signIn }) => {
  await signIn('amara')
  await startBooking(page)
  await field(page, 'Pick Up Zipcode').fill('02139')
  await expect(shown(page, '1. Pickup is out of delivery area.')).toBeVisible()
  await field(page, 'Pick Up Zipcode').fill('07040')
  await expect(shown(page, 'Pick Up State - NJ')).toBeVisible()
  await field(page, 'Pick Up Address (Select)').fill('5 Orchard Ln Montclair')
  await press(page, '5 Orchard Ln, Montclair, NJ, USA')
  await expect(toast(page)).toContainText('does not match zipcode')

  await describeDelivery(page)
  await page.route(`**${VicinoraDoorToDoor.CALCULATE_CHARGES}`, (route) => route.abort(), { times: 1 })
  await press(page, 'Next')
  await expect(toast(page)).toBeVisible()
  await chooseTime(page)
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please wait charges are loading.')
  await expect(shown(page, /^\$[1-9]/)).toBeVisible()

  // Another pick-up zip code has the pair checked again.
  for (const before of ['ITEMS', 'DROP OFF', 'PICK UP']) {
    await page.goBack()
    await expect(shown(page, before)).toBeVisible()
  }
  await enterDoor(page, 'Pick Up', '07079', '31 Sloan St', 'South Orange')
  const pairCheck = page.waitForRequest(`**${VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE}`)
  await press(page, 'Next')
  await pairCheck
  await expect(field(page, 'Drop off Address (Select)')).toHaveValue('5 Orchard Ln, Montclair, NJ, USA')

  await page.goBack()
  await expect(shown(page, 'PICK UP')).toBeVisible()
  await page.goBack()
  await press(page, 'DISCARD')
  await press(page, 'Truck Delivery')
  await press(page, 'OK')
  await expect(field(page, 'Pick Up Zipcode')).toHaveValue('')
})

test('Amara cancels a delivery that has its driver, and gets back what the page has promised', async ({
  page,
  signIn,
  backend,
}) => {
  const delivery_order_id = demoBookingIds.assigned
  const order = findOrder(backend.db, delivery_order_id)!
  const refund = `Refund Amount$ ${((order.pay_amount - 533) / 100).toFixed(2)}`
  const details = page.getByRole('group', { name: 'Refund Details' }).filter({ visible: true })
  await signIn('amara')
  await openRoute(page, 'OnDemandDeliveryOrderDetails', { delivery_order_id })

  // A fee that isn't known promises nothing.
  const feeRequest = `**${VicinoraDoorToDoor.CANCEL_CHARGES_D2D}`
  await page.route(feeRequest, (route) => route.fulfill({ json: { status: false, message: 'Not now.' } }))
  await press(page, 'Cancel Delivery')
  await expect(toast(page)).toHaveText('Not now.')
  await expect(details).toContainText('Refund Amount–')
  await page.unroute(feeRequest)

  await press(page, 'Cancel & Refund')
  await expect(dialog(page)).toContainText('Delivery Cancel Fee + Tax - 5.33')
  await press(page, 'NO')
  await expect(details).toContainText(refund)
  await expectAccessible(page)
  await press(page, 'Cancel & Refund')
  await press(page, 'YES')
  await expect(shown(page, 'DELIVERY CANCELLED')).toBeVisible()
  await expect(details).toContainText(refund)
  expect(paymentsFor(backend.db, order, 'order')).toMatchObject([{ kept: 533 }])
})

test('a guest logs in first, and is back at the deals without a login', async ({ page, visit }) => {
  await visit()
  await startBooking(page)
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'loginScreen' })
  await page.goBack()
  await expect(button(page, 'Truck Delivery')).toBeVisible()
})
