import type { Page } from '@playwright/test'
import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { findProduct } from '../server/features/product/products'
import { expect, expectAccessible, openRoute, openTab, press, sliceOf, test, toast } from './harness'
import { button, field, heading, shown } from './locators'
import { buy } from './steps/checkoutPage'
import { describeItem, nextUntil, skipSharing } from './steps/wizardPage'

test.use({ tab: 'Marketplace' })

async function chooseAddress(page: Page, typed: string, suggested: RegExp) {
  await field(page, 'Address').fill(typed)
  await page.getByRole('button', { name: suggested }).first().click()
}

test('a door-to-door listing arrives with its photos, and its settings change from the seller’s listings', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const name = 'Garden amphora'
  const stored = () =>
    findProduct(
      backend.db,
      backend.db.get<{ id: string }>('SELECT product_id AS id FROM product WHERE name = ?', name)!.id,
    )!
  await signIn('theo')
  await describeItem(page, name)
  await field(page, 'Price').fill('120')
  await nextUntil(page, 'Delivery Method(s)')
  await page.getByRole('switch', { name: 'Vicinora Door to Door' }).click()
  await nextUntil(page, 'Door To Door')
  await press(page, 'Zipcode - 07040')
  await press(page, 'Save Location')
  await expect(field(page, 'Address')).toHaveValue(/^27 Oak Rd/)

  // Another zip code moves the listing, not its seller, and the last address is no longer of use.
  await press(page, 'Zipcode - 07040')
  await field(page, 'Zipcode').fill('07041')
  await press(page, 'Save Location')
  await expect(heading(page, 'Price and Quantity')).toBeVisible()
  expect((await sliceOf(page, 'user')).userCurrentLocation?.zip).toBe('07040')
  await nextUntil(page, 'Delivery Method(s)', 'Door To Door')
  await expect(field(page, 'Address')).toHaveValue('')
  await press(page, 'Post Ad')
  await expect(toast(page)).toHaveText('Please enter your address.')
  await chooseAddress(page, '9 Baker St, Maplewood', /Maplewood/)
  await expect(toast(page)).toHaveText('Selected address does not match zipcode. Please select another address.')
  await chooseAddress(page, '9 Baker St, Millburn', /Millburn/)
  await page.getByRole('checkbox', { name: 'No parking at the door' }).click()
  await page.getByRole('radio', { name: 'Evening' }).click()
  await expectAccessible(page)

  await press(page, 'Preview')
  await expect(shown(page, '> Across the street')).toBeVisible()
  await press(page, 'Back')
  await press(page, 'Post Ad')
  await skipSharing(page)
  await expect.poll(() => stored().media).toHaveLength(1)
  expect(stored()).toMatchObject({ zipcode: '07041', vicinora_d_to_d: '1', d2d_preferred_timing: '3' })
  expect(JSON.parse(stored().d2d_options)).toMatchObject([
    { type: 'stairs', value: '1' },
    { value: 'Across the street' },
  ])

  await openRoute(page, 'BottomTabs')
  await openTab(page, 'Marketplace')
  await press(page, 'My Hub')
  await page.getByRole('tab', { name: /^Listings/ }).click()
  await page.getByRole('button', { name: new RegExp(`door.*${name}`, 'i') }).click()
  await expect(field(page, 'Address')).toHaveValue(/Millburn/)
  await expect(button(page, 'Preview')).toBeHidden()
  await field(page, 'Apartment No. (optional)').fill('Shed')
  await page.goBack()
  await press(page, 'NO')

  await page.route(`**${VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR}`, (route) => route.abort(), { times: 1 })
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Network error.')
  await press(page, 'Save')
  await expect(button(page, 'Sell')).toBeVisible()
  expect(stored()).toMatchObject({ d2d_apartment_no: 'Shed', d2d_preferred_timing: '3', product_status: '1' })
})

test('a buyer’s request reaches the seller as a push that opens the settings', async ({
  page,
  signIn,
  secondBrowser,
  backend,
}) => {
  const floorVase = '1401'
  const [theo] = await Promise.all([secondBrowser('theo'), signIn('amara')])
  await buy(page, floorVase)
  await page.getByPlaceholder('Offer Amount').fill('200')
  await press(page, 'Next')
  await press(page, 'SEND')

  await theo.getByRole('button', { name: /^Amara Reyes asks about/ }).click()
  await expect(field(theo, 'Address')).toHaveValue(/^27 Oak Rd/)
  await press(theo, 'Save')
  await expect(button(theo, 'Open menu')).toBeVisible()
  expect(findProduct(backend.db, floorVase)?.d2d_address).toMatch(/^27 Oak Rd/)
})

test('a listing that was given another zip code in its settings moves when they are saved', async ({
  page,
  signIn,
  backend,
}) => {
  const push = { data: { type: 'OPEN_VICINORA_DOOR_TO_DOOR', id: '1681' } }
  await signIn('theo', `/?push=${encodeURIComponent(JSON.stringify(push))}`)
  await press(page, 'Zipcode - 07040')
  await field(page, 'Zipcode').fill('07041')
  await press(page, 'Save Location')
  for (const title of ['Price and Quantity', 'Location']) {
    await expect(heading(page, title)).toBeVisible()
    await press(page, 'Back')
  }
  await chooseAddress(page, '9 Baker St, Millburn', /Millburn/)
  await press(page, 'Save')
  await skipSharing(page)
  expect(findProduct(backend.db, '1681')).toMatchObject({ zipcode: '07041', vicinora_d_to_d: '1' })
})
