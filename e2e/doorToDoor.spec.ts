import type { Page } from '@playwright/test'
import { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { toUtcFromZone } from '@/toolkit/rules/dates'
import { pressInConsole } from '../server/console/testing'
import { findDelivery } from '../server/features/delivery/deliveries'
import { idOfOffer } from '../server/features/offers/demoOffers'
import { findOffer } from '../server/features/offers/offers'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { orderedListings } from '../server/features/orders/demo/listings'
import { findOrder } from '../server/features/orders/orders'
import { uploadAddress } from '../server/http/files'
import type { TestBackend } from '../server/testing'
import { expect, expectAccessible, press, test } from './harness'
import { button, control, dialog, field, group, heading, shown } from './locators'
import { centsToPay, chooseCard, priceRow } from './steps/checkoutPage'
import { addPhotos, addTime, askForDriver, chooseItem, fillAddress, watchForms } from './steps/deliveryPage'
import { accept, openOffer } from './steps/offerPage'
import { openOrder } from './steps/orderPage'

const zone = 'America/Chicago'
test.use({ timezoneId: zone })

/** The newest offer, with what it asks of the driver. */
function newestOffer({ db }: TestBackend) {
  const { offer_id } = db.get<{ offer_id: string }>('SELECT offer_id FROM offer ORDER BY rowid DESC')!
  return { offer_id, delivery: findDelivery(db, findOffer(db, offer_id)?.terms.order.delivery_id)! }
}

/** From the checkout. Gives the amount to pay. */
async function sendOffer(page: Page) {
  await chooseCard(page)
  const cents = await centsToPay(page)
  await press(page, 'Confirm Offer')
  await expect(button(page, 'CANCEL OFFER')).toBeVisible()
  return cents
}

/** The seller takes the n-th time. Gives the order's id. */
async function acceptAt(page: Page, backend: TestBackend, nthTime: number) {
  const { offer_id, delivery } = newestOffer(backend)
  await openOffer(page, offer_id)
  await page
    .getByRole('button', { name: /^Select, / })
    .nth(nthTime)
    .click()
  if (!delivery.isByCar) await press(page, 'Agree')
  await chooseCard(page)
  await field(page, 'Mobile').pressSequentially('9735550109')
  await accept(page)
  await expect(button(page, 'VIEW ORDER')).toBeVisible()
  return backend.db.get<{ order_id: string }>('SELECT order_id FROM orders WHERE offer_id = ?', offer_id)!.order_id
}

/** How a time is sent whose day the picker calls "28-Dec-2026". */
function timing(day: string, time: string) {
  const date = new Date(`${day} UTC`).toISOString().slice(0, 10)
  const inUtc = (clock: string) => toUtcFromZone(`${date} ${clock}:00`, zone)
  return { date, time, date_utc: inUtc('00:00'), time_utc: inUtc(time) }
}

test('Amara asks for a van, Theo accepts a time, and the driver brings it', async ({
  page: amara,
  signIn,
  secondBrowser,
  backend,
}) => {
  test.slow()
  await signIn('amara', `/productDetail/${orderedListings.urn.product_id}`)
  await askForDriver(amara, '100')
  const sentTo = await watchForms(amara)
  await fillAddress(amara)
  await group(amara, 'Flights of stairs').getByRole('button', { name: 'One more' }).click()
  await control(amara, 'checkbox', 'Elevator has to be booked').click()
  await control(amara, 'checkbox', 'No parking at the door').click()
  await control(amara, 'checkbox', 'Not the front door').click()
  await control(amara, 'radio', 'Garage').click()
  await field(amara, 'Note for the driver').fill('Mind the cat.')
  await control(amara, 'radio', '2 Helpers').click()
  await press(amara, 'Next')

  await press(amara, 'Add Item')
  await chooseItem(amara, 'Vase')
  await press(amara, 'One more')
  await field(amara, 'Add Details').fill('Three feet high')
  await addPhotos(amara, 'amphora', 'amphora-2')
  await press(amara, 'ADD MORE')
  await chooseItem(amara, 'Bookcase')
  await press(amara, 'SAVE')
  await press(amara, 'Next')

  await expect(shown(amara, /^\$ [1-9]/)).toBeVisible()
  const later = await addTime(amara, 2, '07:00 PM')
  const sooner = await addTime(amara, 1, '02:30 PM')
  await addTime(amara, 1, '09:00 AM')
  await press(amara, 'Next')
  const cents = await sendOffer(amara)

  const { delivery } = newestOffer(backend)
  const { miles } = delivery
  const charge = ((1000 + Math.round(150 * Number(miles)) + 1600 + 2000 + 600 + 600) / 100).toFixed(2)
  const chosen = [
    { type: 'stairs', value: '2' },
    { type: 'nooption', value: null },
    { type: 'dropdown', value: 'Across the street' },
    { type: 'radio', value: 'Garage' },
  ]
  expect(await sentTo(VicinoraDoorToDoor.CALCULATE_CHARGES)).toEqual({
    user_id: '102',
    access_token: expect.any(String),
    miles,
    state_id: expect.stringMatching(/./),
    helper: '1',
    items: '[{"level":"1","qty":"2","max_per_order":"4"},{"level":"2","qty":"1","max_per_order":"3"}]',
    seller_d2d_options: '',
    d2d_options: JSON.stringify(chosen),
  })
  const form = await sentTo(productApi.MAKE_OFFER)
  expect(form).toMatchObject({
    buyer_no_show_fee: '10.00',
    dropoff_apartment_no: '4C',
    d2d_address: '18 Baker St, South Orange, NJ, USA',
    buyer_mobile: '973-555-0134',
    d2d_place_id: delivery.dropoff.place_id,
    d2d_describe: 'Mind the cat.',
    d2d_helper_option: '2 Helpers',
    d2d_buyer_zipcode: '07079',
    d2d_timings: JSON.stringify([timing(sooner, '09:00'), timing(sooner, '14:30'), timing(later, '19:00')]),
    d2d_delivery_charge: charge,
    d2d_miles: miles,
    d2d_helpers: '1',
    'images[]': 'item-1-1.jpg,item-1-2.jpg',
    home_delivery: '5',
  })
  expect(JSON.parse(form.d2d_options!)).toEqual(delivery.dropoff.options)
  expect(delivery.dropoff.options).toMatchObject(chosen)
  expect(JSON.parse(form.d2d_items!)).toEqual([
    {
      name: 'Vase',
      description: 'Three feet high',
      photo: ['item-1-1.jpg', 'item-1-2.jpg'],
      quantity: '2',
      level: '1',
      max_order: '4',
    },
    { name: 'Bookcase', description: '', photo: '', quantity: '1', level: '2', max_order: '3' },
  ])

  const theo = await secondBrowser('theo')
  const order_id = await acceptAt(theo, backend, 1)
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: cents }])
  await pressInConsole(backend, 'Release an order', order_id)
  await pressInConsole(backend, 'Take the next step', order_id)

  for (const page of [amara, theo]) {
    await openOrder(page, order_id)
    await expect(shown(page, 'DRIVER ASSIGNED')).toBeVisible()
    await expect(group(page, 'Driver Details')).toContainText('Name - Luis Ferreira')
    await expect(group(page, 'Helper Request')).toContainText('2 Helpers')
  }
  await expect(group(theo, 'Seller Address')).toContainText('27 Oak Rd')
  await expect(group(theo, 'Your Mobile').or(shown(theo, /Baker St/))).toBeHidden()
  await expect(group(amara, 'Your Address')).toContainText('4C - 18 Baker St, South Orange, NJ, USA - 07079')
  await expect(group(amara, 'Your Mobile')).toContainText('973-555-0134')
  await expect(group(amara, 'Options')).toContainText('Entrance> Garage')
  await expect(group(amara, 'Delivery Time')).toContainText('02:30 pm')

  await press(amara, 'Vase, Qty : 2')
  await expect(dialog(amara, 'Item Details')).toContainText('Description : Three feet high')
  await expectAccessible(amara)
  await press(amara, 'Photo 2')
  await dialog(amara, 'Photos').getByRole('button', { name: 'Close' }).click()
  await expect(dialog(amara, 'Item Details')).toBeVisible()

  for (let step = 23; step < 28; step++) await pressInConsole(backend, 'Take the next step', order_id)
  await theo.goto('/')
  await openOrder(theo, order_id)
  await expect(shown(theo, 'DRIVER DELIVERY COMPLETE')).toBeVisible()
})

test('a car goes the short road at its fixed price', async ({ page, signIn, secondBrowser, backend }) => {
  await signIn('amara', `/productDetail/${orderedListings.clock.product_id}`)
  await askForDriver(page, '60')
  await fillAddress(page)
  await expect(heading(page, 'Options')).toBeHidden()
  await press(page, 'Next')
  await expect(shown(page, '$ 14.00')).toBeVisible()
  await expect(shown(page, 'Miles')).toBeHidden()
  await addTime(page, 1, '10:00 AM')
  await press(page, 'Next')
  await expect(priceRow(page, 'Delivery Charge')).toContainText('14.00')
  await sendOffer(page)

  const order_id = await acceptAt(await secondBrowser('theo'), backend, 0)
  // 74 dollars and New Jersey's tax.
  expect(findOrder(backend.db, order_id)).toMatchObject({ home_delivery: '6', pay_amount: 7890 })
})

/** Goes from the address step to the times without touching anything, and sees that all is there. */
async function walkThroughRestored(page: Page) {
  await expect(field(page, 'Address (Select)')).toHaveValue(/^18 Baker St/)
  await expect(field(page, 'Apartment No. (optional)')).toHaveValue('3A')
  await expect(control(page, 'radio', 'Side')).toBeChecked()
  await press(page, 'Next')
  await press(page, 'Edit: Box, large')
  await expect(button(page, 'Remove photo 1')).toBeVisible()
  await press(page, 'SAVE')
  await press(page, 'Next')
  await expect(shown(page, /^\$ [1-9]/)).toBeVisible()
}

async function expectSameDelivery(page: Page, backend: TestBackend, earlierId: string | null | undefined) {
  const { dropoff, buyer_mobile, helper_option, charge_cents, items } = findDelivery(backend.db, earlierId)!
  const { delivery } = newestOffer(backend)
  expect(delivery.delivery_id).not.toBe(earlierId)
  expect(delivery).toMatchObject({ dropoff, buyer_mobile, helper_option, charge_cents })
  expect(delivery.items).toEqual(items.map((item) => ({ ...item, photo: [expect.any(String)] })))
  const bytesOf = async (name = '') => (await page.request.get(uploadAddress(name))).body()
  expect(await bytesOf(delivery.items[0]?.photo[0])).toEqual(await bytesOf(items[0]?.photo[0]))
}

test('the delivery of a fresh order is edited, and all of it reaches the order that replaces it', async ({
  page,
  signIn,
  secondBrowser,
  backend,
}) => {
  const earlier = findOrder(backend.db, idOfOrder('freshDoorToDoor'))!
  await signIn('amara')
  await openOrder(page, earlier.order_id)
  await press(page, 'EDIT DELIVERY')
  await walkThroughRestored(page)
  const deleteButtons = page.getByRole('button', { name: /^Delete/ }).filter({ visible: true })
  await expect(deleteButtons).toHaveCount(3)
  await deleteButtons.first().click()
  await press(page, 'Next')
  await expect(button(page, 'QTY : 1')).toBeHidden() // It is no button, as only the delivery changes.
  await sendOffer(page)
  await expectSameDelivery(page, backend, earlier.delivery_id)

  const order_id = await acceptAt(await secondBrowser('theo'), backend, 0)
  expect(findOrder(backend.db, order_id)?.delivery_id).toBe(newestOffer(backend).delivery.delivery_id)
  expect(findOrder(backend.db, earlier.order_id)?.order_status).toBe('2')
})

test('a rejected offer is made again with its delivery, and with new times', async ({ page, signIn, backend }) => {
  const offer_id = idOfOffer('rejectedDoorToDoor')
  const earlier = findOffer(backend.db, offer_id)?.terms.order
  await signIn('amara')
  await openOffer(page, offer_id)
  await press(page, 'MAKE NEW OFFER')
  await page.getByPlaceholder('Offer Amount').fill('95')
  await press(page, 'Next')
  await walkThroughRestored(page)
  await addTime(page, 1, '10:00 AM')
  await press(page, 'Next')
  await sendOffer(page)
  await expectSameDelivery(page, backend, earlier?.delivery_id)
  expect(newestOffer(backend).delivery.timings).toHaveLength(1)
})
