import { locationApi, OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { day } from '../server/time'
import { expect, expectAccessible, holdRequests, loseNextAnswer, press, sliceOf, test, toast } from './harness'
import { button, control, field, heading, shown } from './locators'
import { lossesToTell, onPhone } from './phones'
import { addTime, askForDriver, chooseItem, fillAddress, pickAddress } from './steps/deliveryPage'
import { openOrder } from './steps/orderPage'

/** It allows no second helper, and two items. */
const rubberPlant = '/productDetail/1681'

test('an address has to be served and to lie in its zip code’s town', async ({ page, signIn }) => {
  await signIn('amara', rubberPlant)
  await askForDriver(page, '70')
  const check = await holdRequests(page, VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE)
  await field(page, 'Zipcode').fill('78701')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please wait while the zipcode is checked.')
  await check.release()
  const notServed = 'Delivery not available for selected location.'
  await expect(shown(page, notServed)).toBeVisible()
  if (onPhone()) await expect.poll(() => page.evaluate('phone.said.at(-1)')).toBe(notServed)
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please enter valid zipcode.')

  // Its check is repeated by itself when no answer came.
  await loseNextAnswer(page, VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE, lossesToTell())
  await fillAddress(page)
  await expect(page.getByRole('radio', { name: /Helper/ })).toHaveCount(3)
  await expectAccessible(page)

  // Replaced at one stroke, a zip code takes its address along.
  await page.route(`**${locationApi.VERIFY_ZIPCODE}`, (route) => route.fulfill({ json: busy }), { times: 1 })
  const refusedLookUp = page.waitForResponse(`**${locationApi.VERIFY_ZIPCODE}`)
  await field(page, 'Zipcode').fill('07040')
  await expect(field(page, 'Address (Select)')).toHaveValue('')
  // The return key asks again for a town that didn't come.
  await refusedLookUp
  await field(page, 'Zipcode').press('Enter')
  await expect(shown(page, 'State - NJ')).toBeVisible()
  await pickAddress(page, '18 Baker St, South Orange, NJ')
  await expect(toast(page)).toHaveText('Selected address does not match zipcode. Please select another address.')
  await pickAddress(page, '18 Baker St, Maplewood, NJ')
  await expect(field(page, 'Mobile')).toHaveValue('973-555-0134')

  await field(page, 'Address (Select)').fill('')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please enter your address.')

  await press(page, 'Exit')
  await page.getByRole('dialog').getByRole('button', { name: 'Exit' }).click()
  await expect(button(page, 'Buy Now')).toBeVisible()
  expect(await sliceOf(page, 'D2DBuyer')).toMatchObject({ D2DZipcode: '', D2Dmobile: '' })
})

test('items keep their limits, and nothing goes on without a charge for them', async ({ page, signIn }) => {
  await signIn('amara', rubberPlant)
  await askForDriver(page, '70')
  await fillAddress(page)
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select a Helper Option.')
  await control(page, 'radio', '1 Helper ( Driver )').click()
  await press(page, 'Next')

  await press(page, 'Add Item')
  await press(page, 'SAVE')
  await expect(toast(page)).toHaveText('Please select an item.')
  await chooseItem(page, 'Potted plant')
  await press(page, 'One more')
  await expectAccessible(page)
  await chooseItem(page, 'Wardrobe')
  await button(page, 'ADD MORE').dblclick({ delay: 70 })
  await expect(toast(page)).toHaveText('Item saved. Please enter details of another item.')
  await chooseItem(page, 'Stool')
  await press(page, 'SAVE')
  await expect(shown(page, 'Qty : 1')).toHaveCount(2)
  await press(page, 'Add Item')
  await expect(toast(page)).toHaveText('Maximum 2 items are allowed.')
  await expectAccessible(page)

  await press(page, 'Next')
  await expect(shown(page, /^\$ 3\d\.\d\d$/)).toBeVisible()
  await addTime(page, 1, '10:00 AM')
  await addTime(page, 1, '11:30 AM')
  await expect(toast(page)).toContainText('Cannot add selected time.')
  await expectAccessible(page)

  // The charge of the earlier items must not stand in for one that fails.
  await press(page, 'Back')
  await press(page, 'Delete: Wardrobe')
  await page.route('**/distancematrix/**', (route) => route.abort(), { times: 1 })
  await page.route(`**${VicinoraDoorToDoor.CALCULATE_CHARGES}`, (route) => route.fulfill({ json: busy }), { times: 1 })
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('The distance could not be measured. Please try again.')
  await expect(shown(page, '$ 0.00')).toBeVisible()
  await press(page, 'Next')
  await expect(toast(page)).toHaveText(busy.message)
  await expect(heading(page, 'Select Date & Time')).toBeVisible()
  await press(page, 'Next')
  await expect(shown(page, /^\$ 2\d\.\d\d$/)).toBeVisible()
  await expect(shown(page, '10-00 AM')).toBeVisible()
  await press(page, 'Next')
  await expect(button(page, 'Confirm Offer')).toBeVisible()

  // A time that passes meanwhile is gone on return.
  await page.clock.setSystemTime(Date.now() + 4 * day)
  await press(page, 'Back')
  await expect(heading(page, 'Select Date & Time')).toBeVisible()
  await expect(shown(page, '10-00 AM')).toBeHidden()
})

test('Back waits for nothing that is only read, and what arrives late changes nothing', async ({ page, signIn }) => {
  await signIn('amara')
  await openOrder(page, idOfOrder('freshDoorToDoor'))
  await expect(button(page, 'EDIT DELIVERY')).toBeVisible()
  for (const goBack of [() => page.goBack(), () => press(page, 'Stop waiting')]) {
    const order = await holdRequests(page, OrdersApi.ORDER_DETAILS)
    await press(page, 'EDIT DELIVERY')
    await expect(button(page, 'Stop waiting')).toBeVisible()
    await goBack()
    await expect(button(page, 'Stop waiting')).toBeHidden()
    await order.release()
  }
  await press(page, 'CANCEL & REFUND')
  await expect(heading(page, 'Cancel & Refund')).toBeVisible()
  await page.goBack()

  await press(page, 'EDIT DELIVERY')
  await press(page, 'Next')
  await expect(button(page, 'Add Item')).toBeVisible()
  const charges = await holdRequests(page, VicinoraDoorToDoor.CALCULATE_CHARGES)
  await press(page, 'Next')
  await expect(heading(page, 'Select Date & Time')).toBeVisible()
  await expect.poll(charges.count).toBe(1)
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please wait charges are loading.')
  await press(page, 'Back')
  await expect(button(page, 'Add Item')).toBeVisible()
  await charges.release()
  expect((await sliceOf(page, 'D2DBuyer')).D2DCharges).toBeNull()
})

const busy = { status: false, message: 'Charges are not available.', data: [] }
