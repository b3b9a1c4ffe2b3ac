import type { Page } from '@playwright/test'
import { authApi, OrdersApi, productApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { findOrder } from '../server/features/orders/orders'
import { idOfThing, type Thing } from '../server/features/product/demo/demoProducts'
import { expect, expectAccessible, holdRequests, loseNextAnswer, press, test, toast } from './harness'
import { beside, button, dialog, field, heading, shown } from './locators'
import { lossesToTell } from './phones'
import { buy, chooseCard, priceRow } from './steps/checkoutPage'
import { openOrder } from './steps/orderPage'
import { fillShippingAddress } from './steps/shippingPage'

const addAddress = (page: Page) => button(page, 'Add shipping address')

async function toAddressForm(page: Page, thing: Thing) {
  await buy(page, idOfThing(thing))
  await press(page, 'Shipping')
  await press(page, 'Next')
  await addAddress(page).click()
}

async function pageOpenedBy(page: Page, label: string) {
  const opened = page.context().waitForEvent('page')
  await press(page, label)
  return opened
}

test('Amara has her address checked, sees the rate, and finds the address again next time', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await toAddressForm(page, 'stoneware-teapot')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter your name.')
  await fillShippingAddress(page, 'Oak Street')
  await page.getByRole('checkbox', { name: 'Remember Shipping Details' }).check()
  await expectAccessible(page)
  await press(page, 'Save')
  await expect(dialog(page, 'Select Address')).toContainText('Shipping address is invalid.')
  await press(page, 'Cancel')

  await field(page, 'Address Line 1').fill('12 Oak Street')
  await press(page, 'Save')
  await press(page, 'Confirm')
  await expect(shown(page, 'Please select an address.')).toBeVisible()
  await page.getByRole('radio', { name: 'Matching Address 12 Oak St, Maplewood, NJ - 07040' }).click()
  await expectAccessible(page)
  await press(page, 'Confirm')
  await expect(shown(page, '12 Oak St, Maplewood, NJ - 07040')).toBeVisible()
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')

  await press(page, 'QTY : 1')
  await press(page, 'One more')
  await press(page, 'Next')
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 7.40')
  await chooseCard(page)
  await press(page, 'Order')
  await expect(beside(page, 'Shipping Location')).toContainText('12 Oak St')

  await toAddressForm(page, 'stoneware-teapot')
  await expect(field(page, 'Address Line 1')).toHaveValue('12 Oak St')
  await expect(field(page, 'City')).toHaveValue('Maplewood')
  await press(page, 'Save')
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')
})

test('the way back from the form asks until there is a rate, and no lost answer loses the address', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await toAddressForm(page, 'stoneware-teapot')
  await fillShippingAddress(page)
  await page.goBack()
  await press(page, 'DISCARD')

  const profile = await holdRequests(page, authApi.GET_PROFILE)
  await addAddress(page).click()
  await expect(field(page, 'Name')).toHaveValue('')
  await fillShippingAddress(page)
  await profile.release()

  await loseNextAnswer(page, productApi.SHIPPO_VERIFY_ADDRESS)
  await press(page, 'Save')
  await expect(toast(page)).toBeVisible()
  await press(page, 'Cancel')
  await loseNextAnswer(page, OrdersApi.SHIPPO_SHIPPING_RATE, lossesToTell())
  await Promise.all([page.waitForEvent('requestfailed'), press(page, 'Save')])
  await expect(button(page, 'Save')).toBeEnabled()

  await press(page, 'Back')
  await press(page, 'CONFIRM')
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')
  await shown(page, '12 Oak St, Maplewood, NJ - 07040').click()
  await expect(button(page, 'Save')).toBeVisible()
  await press(page, 'Back')
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')

  // Only what was changed since is discarded.
  await shown(page, '12 Oak St, Maplewood, NJ - 07040').click()
  await field(page, 'Address Line 2').fill('A slip')
  await press(page, 'Back')
  await press(page, 'DISCARD')
  await expect(shown(page, '12 Oak St, Maplewood, NJ - 07040')).toBeVisible()
  await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')
})

test('Theo buys one label, and both follow the parcel', async ({ page, signIn, backend, secondBrowser }) => {
  const stored = () => findOrder(backend.db, idOfOrder('toLabel'))!
  const generate = async () => {
    await press(page, 'Generate Shipping Label')
    await button(page, 'CONFIRM').dblclick()
  }
  await signIn('theo')
  await openOrder(page, idOfOrder('toLabel'))
  await loseNextAnswer(page, OrdersApi.ADD_SELLER_SHIPPING_DETAILS)
  await generate()
  await expect(toast(page)).toBeVisible()
  const { tracking_no } = stored()
  await generate()
  const label = await pageOpenedBy(page, 'DOWNLOAD')
  await expect(label.getByText(tracking_no)).toBeVisible()
  await label.close()
  await expect(shown(page, tracking_no)).toBeVisible()
  await expect(button(page, 'Generate Shipping Label')).toBeHidden()
  await button(page, 'Label').scrollIntoViewIfNeeded()
  await expectAccessible(page)

  await pressInConsole(backend, 'Take a parcel', stored().order_id)
  const amara = await secondBrowser('amara')
  await openOrder(amara, idOfOrder('toLabel'))
  await expect(shown(amara, tracking_no)).toBeVisible()
  await expect(button(amara, 'Label')).toBeHidden()
  const tracking = await pageOpenedBy(amara, 'Track Order')
  await expect(tracking.getByText('The parcel is on its way.')).toBeVisible()
})

test('Theo marks orders as shipped with carriers of his own', async ({ page, signIn }) => {
  const chooseCarrier = async (name: string) => {
    await press(page, 'Shipping Carrier')
    await page.getByRole('radio', { name, exact: true }).click()
  }
  const isRefused = async (message: string) => {
    await press(page, 'Mark as Shipped')
    await expect(dialog(page, 'Shipping Details')).toContainText(message)
  }
  await signIn('theo')
  await openOrder(page, idOfOrder('freeShipping'))
  await press(page, 'Mark As Shipped')
  await isRefused('Tracking number is mandatory.')
  await field(page, 'Tracking Number').fill('JD0146')
  await isRefused('Please select a carrier.')
  await chooseCarrier('OTHER')
  await isRefused('Please enter carrier.')
  await field(page, 'Other Shipping Carrier').fill('Bike Couriers')
  await loseNextAnswer(page, OrdersApi.ADD_SELLER_SHIPPING_DETAILS)
  await isRefused('Something went wrong.')
  await expectAccessible(page)
  await press(page, 'Mark as Shipped')
  await expect(beside(page, 'Carrier')).toHaveText('Bike Couriers')
  await expect(button(page, 'Mark As Shipped')).toBeHidden()

  await openOrder(page, idOfOrder('ownCarrier'))
  await press(page, 'Mark As Shipped')
  await field(page, 'Tracking Number').fill('1Z999')
  await chooseCarrier('UPS')
  await press(page, 'Mark as Shipped')
  await expect(heading(page, 'Shipping Carrier Details')).toBeVisible()
  await press(page, 'Copy tracking number 1Z999')
  await expect(toast(page)).toHaveText('Tracking no. copied.')
})
