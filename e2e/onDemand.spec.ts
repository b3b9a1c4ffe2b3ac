import { randomBytes } from 'node:crypto'
import sharp from 'sharp'
import { locationApi, OnDemandDeliveryAPI, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { findDelivery } from '../server/features/delivery/deliveries'
import { demoBookingIds } from '../server/features/onDemandDelivery/demoBookings'
import { paymentsFor } from '../server/features/orders/orderPayments'
import { findOrder } from '../server/features/orders/orders'
import { day } from '../server/time'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openRoute,
  press,
  routeInFront,
  test,
  toast,
} from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { lossesToTell } from './phones'
import { chooseCard } from './steps/checkoutPage'
import { addPhotos, pickAddress, pickTime } from './steps/deliveryPage'
import { addCard, savedCard } from './steps/feePage'
import { logInAs } from './steps/loginPage'
import { describeDelivery, enterDoor, startBooking } from './steps/onDemandPage'

test.use({ timezoneId: 'America/New_York' })

/** Noise, which stays far larger than other photos when it is compressed. */
function grainyPhoto() {
  const raw = { width: 800, height: 800, channels: 3 } as const
  return sharp(randomBytes(800 * 800 * 3), { raw })
    .png()
    .toBuffer()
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
  await addPhotos(page, 'moving-boxes')
  await press(page, 'Add Image')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles({ name: 'gravel.png', mimeType: 'image/png', buffer: await grainyPhoto() })
  await expect(button(page, 'Remove photo 2')).toBeVisible()
  await press(page, 'SAVE')
  await press(page, 'Next')
  await pickTime(page, 2, '10:00 AM')
  await expect(shown(page, /^\$ [1-9]/)).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Next')
  await expect(heading(page, 'Confirm Delivery')).toBeVisible()
  // A typed card is still there after a step back, but not after a reload.
  await chooseCard(page, '5555555555554444')
  await page.goBack()
  await press(page, 'Next')
  await expect(shown(page, /4444/)).toBeVisible()
  await press(page, 'Exit')
  await press(page, 'SAVE')
  await expect(button(page, 'Truck Delivery')).toBeVisible()

  await page.goto('/')
  await startBooking(page)
  await expect(field(page, 'Mobile')).toHaveValue('973-555-0134')
  for (const next of ['DROP OFF', 'ITEMS', 'DATE & TIME']) {
    await expectAccessible(page)
    await press(page, 'Next')
    await expect(shown(page, next)).toBeVisible()
  }
  await expect(shown(page, /^\$ [1-9]/)).toBeVisible()
  await press(page, 'Next')
  await expect(heading(page, 'Confirm Delivery')).toBeVisible()
  await press(page, 'Confirm & Checkout')
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await expectAccessible(page)
  await press(page, 'Add Card')
  await addCard(page, '4000000000000002')
  await press(page, 'Confirm & Checkout')
  await press(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Your card was declined.')
  await page.getByRole('button', { name: /^Card Details/ }).click()
  await savedCard(page).click()
  await press(page, 'Save')

  // The page needs no more than the booking's answer.
  const details = await holdRequests(page, OnDemandDeliveryAPI.ODD_ORDER_DETAILS)
  await loseNextAnswer(page, OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)
  for (const told of ['Network Error', 'Delivery added successfully.']) {
    await press(page, 'Confirm & Checkout')
    await press(page, 'CONFIRM')
    await expect(toast(page)).toHaveText(told)
  }
  await expect(button(page, 'Your Pickup QR code')).toBeVisible()
  await details.release()
  await expect(button(page, 'Your DropOff QR code')).toBeHidden()
  await expectAccessible(page)
  const { delivery_order_id } = (await routeInFront(page)).params
  const order = findOrder(backend.db, delivery_order_id)!
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: order.pay_amount }])
  expect(findDelivery(backend.db, order.delivery_id)?.items[0]?.photo).toHaveLength(2)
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
  test.slow()
  await signIn('amara')
  await startBooking(page)
  await field(page, 'Pick Up Zipcode').fill('02139')
  await expect(shown(page, '1. Pickup is out of delivery area.')).toBeVisible()
  await field(page, 'Pick Up Zipcode').fill('07040')
  await expect(shown(page, 'Pick Up State - NJ')).toBeVisible()
  await pickAddress(page, '5 Orchard Ln, Montclair, NJ')
  await expect(toast(page)).toContainText('does not match zipcode')

  await describeDelivery(page)
  await press(page, 'SAVE')
  await page.route(`**${VicinoraDoorToDoor.CALCULATE_CHARGES}`, (route) => route.abort(), { times: lossesToTell() })
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Network error.')
  await press(page, 'Pick Time')
  await expect(dialog(page, 'Pick Time').getByRole('radio')).toHaveCount(0)
  await press(page, 'Done')
  await pickTime(page, 2, '10:00 AM')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please wait charges are loading.')
  await expect(shown(page, /^\$ [1-9]/)).toBeVisible()

  // Whoever goes back before the next step has loaded stays here, with what is chosen.
  await page.route(`**${locationApi.VERIFY_ZIPCODE}`, () => {}, { times: 1 })
  await press(page, 'Next')
  await page.goBack()

  // A time that passes while the next step is open is gone on return.
  await press(page, 'Next')
  await expect(heading(page, 'Confirm Delivery')).toBeVisible()
  await page.clock.setSystemTime(Date.now() + 4 * day)
  // Back waits while the charge is calculated anew.
  const charge = page.waitForResponse(`**${VicinoraDoorToDoor.CALCULATE_CHARGES}`)
  await page.goBack()
  await charge
  await expect(shown(page, /^\$ [1-9]/)).toBeVisible()
  await expect(button(page, 'Pick Time')).toBeVisible()

  // Another pick-up zip code has the pair checked again.
  for (const before of ['ITEMS', 'DROP OFF', 'PICK UP']) {
    await page.goBack()
    await expect(shown(page, before)).toBeVisible()
  }
  await enterDoor(page, 'Pick Up', '07079', '31 Sloan St, South Orange, NJ')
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
  await page.route(feeRequest, (route) => route.fulfill({ status: 500 }))
  await press(page, 'Cancel Delivery')
  await expect(toast(page)).toHaveText('The server could not answer. Please try again.')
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

test('the cancel page follows a delivery that moves on: to its fee, and back once the driver has set out', async ({
  page,
  signIn,
  backend,
}) => {
  const delivery_order_id = demoBookingIds.fresh
  const details = page.getByRole('group', { name: 'Refund Details' }).filter({ visible: true })
  const cancelAfter = async (...labels: string[]) => {
    await press(page, 'Cancel & Refund')
    for (const label of labels) await pressInConsole(backend, label, delivery_order_id)
    await press(page, 'YES')
  }
  // A push would tell of the driver first.
  await page.route('**/push/stream?*', (route) => route.abort())
  await signIn('amara')
  await openRoute(page, 'OnDemandDeliveryOrderDetails', { delivery_order_id })
  await press(page, 'Cancel Delivery')
  await cancelAfter('Release an order', 'Take the next step')
  await expect(details).toContainText('Delivery Cancel Fee + Tax$ 5.33')

  await page.goBack()
  const fees: string[] = []
  page.on(
    'request',
    (request) => request.url().endsWith(VicinoraDoorToDoor.CANCEL_CHARGES_D2D) && fees.push(request.url()),
  )
  const record = page.waitForResponse(`**${OnDemandDeliveryAPI.ODD_ORDER_DETAILS}`)
  await press(page, 'Cancel Delivery')
  await record
  await expect(details).toContainText('Delivery Cancel Fee + Tax$ 5.33')
  expect(fees).toHaveLength(1)
  await cancelAfter('Take the next step')
  await expect(button(page, 'Your DropOff QR code')).toBeVisible()
  await expect(toast(page)).toHaveText('Order status changed. Please try again.')

  // Nothing is promised to whoever comes back to it by a link.
  await openRoute(page, 'OnDemandDeliveryCancelDelivery', { delivery_order_id })
  await expect(heading(page, 'Cancel Delivery')).toBeHidden()
  await expect(button(page, 'Your DropOff QR code')).toBeVisible()
})

test('a guest logs in first, and is back where the delivery was offered without a login', async ({ page, visit }) => {
  await visit()
  await openRoute(page, 'CreateDealMore1')
  await expectAccessible(page)
  await press(page, 'Truck Delivery')
  await press(page, 'OK')
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'loginScreen' })
  await page.goBack()
  await expect(button(page, 'Truck Delivery')).toBeVisible()
})

test('whoever has saved a booking is asked before it goes with an ended login', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await startBooking(page)
  await field(page, 'Pick Up Zipcode').fill('07040')
  await press(page, 'Back')
  await press(page, 'SAVE')
  backend.db.run('DELETE FROM session')
  await page.goto('/')
  await openRoute(page, 'profile')
  await press(page, 'Close')
  await press(page, 'STAY')
  await logInAs(page, 'amara')
  await press(page, 'Logout')
  await expect(dialog(page)).toContainText('What you have saved for later will be lost.')
})

test('whoever logs in at a step of another person’s booking begins on the first tab', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await startBooking(page)
  await enterDoor(page, 'Pick Up', '07040', '27 Oak Rd, Maplewood, NJ')
  await field(page, 'Mobile').pressSequentially('9735550134')
  await press(page, 'Next')
  await expect(shown(page, 'DROP OFF')).toBeVisible()
  backend.db.run('DELETE FROM session')
  await field(page, 'Drop off Zipcode').fill('07042')
  await logInAs(page, 'ben')
  await expect(button(page, 'Open menu')).toHaveText('B')
})
