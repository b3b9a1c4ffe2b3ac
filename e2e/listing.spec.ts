import type { Page } from '@playwright/test'
import { categoriesApi, feedcategoriesApi, productApi } from '@/core/api/endpoints'
import { demoVideo } from '../server/photos/demoVideo'
import type { TestBackend } from '../server/testing'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openTab,
  press,
  select,
  sliceOf,
  test,
  toast,
} from './harness'
import { button, dialog, field, heading, shown, tiles } from './locators'
import { setTime } from './phones'
import { addCard } from './steps/feePage'
import { search } from './steps/marketplacePage'
import { addMedia, addVariants, chooseCategories, describeItem, nextUntil, skipSharing } from './steps/wizardPage'

test.use({ tab: 'Marketplace' })

const toggle = (page: Page, name: string) => page.getByRole('switch', { name, exact: true }).click()

const listingsNamed = ({ db }: TestBackend, name: string) =>
  db.all<{ product_id: string; zipcode: string; vendor_ids: string }>('SELECT * FROM product WHERE name = ?', name)

async function showResults(page: Page, text: string) {
  await search(page, text)
  await expect(page.getByRole('heading', { name: 'Search results' })).toBeAttached()
}

async function moveTo(page: Page, zipcode: string) {
  await field(page, 'Zipcode').fill(zipcode)
  await press(page, 'Save Location')
}

test('Ben lists a chair that ships by carrier, sees its pictures arrive, and Amara finds it by a tag', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('ben')
  await press(page, 'Sell')
  await chooseCategories(page, 'Home & Furniture', 'Furniture', 'Chairs')
  await field(page, 'Title').fill('Reading chair')
  await addMedia(page, 'products/oak-chair.webp', 'products/chair-pair.webp')
  await addMedia(page, demoVideo.file)
  await nextUntil(page, 'Item Description')
  await select(page, 'Condition', 'Good')
  await field(page, 'Tags').fill('heirloom,')
  await select(page, 'Material', 'WOOD')
  await select(page, 'Colour', 'BROWN')
  await nextUntil(page, 'Price and Quantity')

  await field(page, 'Price').fill('.')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Price cannot be empty.')
  await field(page, 'Price').fill('45')
  await expectAccessible(page)
  await nextUntil(page, 'Delivery Method(s)')

  await expect(page.getByRole('switch', { name: 'Dropoff at nearby location.' })).toHaveCount(0)
  await toggle(page, 'Shipping')
  await press(page, 'Post Ad')
  await expect(toast(page)).toHaveText('Please select Package Size.')
  await press(page, 'What size package will you use ?')
  await field(page, 'Name').fill('Ben Okafor')
  await field(page, 'Address line 1').fill('12 Oak Street')
  await field(page, 'Zipcode').fill('00000')
  await expect(field(page, 'Zipcode')).toHaveAccessibleDescription('Enter valid zipcode.')
  await field(page, 'Zipcode').fill('07079')
  await expect(field(page, 'City')).toHaveValue('South Orange')
  await field(page, 'Weight lb/oz').fill('8.5')
  await press(page, 'Back')
  await press(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Please select a parcel size.')
  await page.getByRole('radio', { name: /^Large box/ }).click()
  await expectAccessible(page)
  await press(page, 'Save')
  await page.getByRole('radio', { name: /^Matching Address/ }).click()
  await press(page, 'Confirm')
  const shipsFrom = page.getByRole('button', { name: /^Shipping Details/ }).filter({ visible: true })
  await expect(shipsFrom).toContainText('12 Oak St, South Orange, NJ - 07079')
  await shipsFrom.click()
  await field(page, 'Address line 2').fill('A slip')
  await press(page, 'Back')
  await press(page, 'DISCARD')
  await expect(shipsFrom).toContainText('12 Oak St, South Orange, NJ - 07079')

  await toggle(page, 'Accept Offer')
  await expect(field(page, 'Minimum Offer Amount')).toBeFocused()
  await field(page, 'Minimum Offer Amount').fill('35')
  await expect(shown(page, '8% service fee applies to items sold through Shipping option.')).toBeVisible()
  await expectAccessible(page)

  const upload = await holdRequests(page, feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
  await press(page, 'Post Ad')
  await skipSharing(page)
  await expectAccessible(page)
  await press(page, 'View Ad')
  await expect(heading(page, 'Reading chair')).toBeVisible()
  await upload.release()
  await expect(button(page, 'Photo 1 of 3').locator('img')).toHaveAttribute('src', /\/uploads\//)
  await press(page, 'Back')
  await openTab(page, 'Marketplace')
  await expect(
    tiles(page)
      .filter({ has: page.locator('img') })
      .and(page.getByLabel(/^Reading chair/)),
  ).toBeVisible()

  await signIn('amara')
  await showResults(page, 'heirloom')
  await expect(tiles(page)).toHaveCount(1)
  await tiles(page).click()
  await expect(shown(page, /\$10\.40/)).toBeVisible()
})

test('Theo previews variants with drop-off points, places them elsewhere and shares them, then schedules another', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('theo')
  await press(page, 'Maplewood, NJ 07040')
  await moveTo(page, '37064')
  await expect(button(page, 'Franklin, TN 37064')).toBeVisible()
  await describeItem(page, 'Speckled mugs')
  await addVariants(page, { Glaze: ['Sand', 'Sage'], Size: ['Tall'] }, 2)
  await expect(field(page, 'Price')).toHaveCount(0)
  await press(page, 'Location, Franklin, TN - 37064')
  await expect(shown(page, 'Where is your item?')).toBeVisible()
  await expect(page.getByRole('slider')).toBeHidden()
  await moveTo(page, '07040')
  await expect(button(page, 'Location, Maplewood, NJ - 07040')).toBeVisible()
  await nextUntil(page, 'Delivery Method(s)')
  await expect(page.getByRole('switch', { name: 'Vicinora Door to Door' })).toBeVisible()

  const shop = (name: string) => dialog(page).getByRole('checkbox', { name })
  await toggle(page, 'Dropoff at nearby location.')
  await shop('Harpeth').click()
  await expectAccessible(page)
  await press(page, 'CANCEL')
  await press(page, 'Preview')
  await expect(toast(page)).toHaveText('Please Select one or more preferred drop off location.')
  await press(page, 'Drop-off locations')
  await expect(shop('Harpeth')).not.toBeChecked()
  await shop('Village Books').click()
  await field(page, 'Search for dropoff locations...').fill('franklin')
  await expect(shop('')).toHaveCount(2)
  await shop('Five Points').click()
  await press(page, 'CONFIRM')
  await expect(shown(page, 'Total 2 preferred Vicinora drop-off locations selected.')).toBeVisible()

  await press(page, 'Preview')
  for (const text of [
    '$ 12.50',
    'Glaze - Size',
    'Sand - Tall',
    'Art & Handmade, Ceramics',
    '2. Five Points Pack & Ship',
  ]) {
    await expect(shown(page, text)).toBeVisible()
  }
  await expectAccessible(page)
  await press(page, 'Post Ad')
  await press(page, 'Done')
  await dialog(page).getByRole('checkbox', { name: 'Maplewood Makers' }).click()
  await press(page, 'Share Now')
  await press(page, 'Sell Another')
  const [mugs] = listingsNamed(backend, 'Speckled mugs')
  expect(mugs).toMatchObject({ zipcode: '07040', vendor_ids: '["201","204"]' })

  await chooseCategories(page, 'Garden', 'Firewood')
  await expect(field(page, 'Title')).toHaveValue('')
  await field(page, 'Title').fill('Speckled kindling')
  await addMedia(page, 'products/firewood.webp')
  await nextUntil(page, 'Item Description', 'Price and Quantity')
  await field(page, 'Price').fill('9')
  await press(page, 'Location, Franklin, TN - 37064')
  await moveTo(page, '07040')
  await press(page, 'Schedule')
  await setTime(dialog(page).getByLabel('Date', { exact: true }), '2099-07-05')
  await select(page, 'Timezone', 'America/Chicago')
  await press(page, 'Save')
  await nextUntil(page, 'Delivery Method(s)')
  await press(page, 'Post Ad')
  await skipSharing(page)
  await press(page, 'Done')
  expect(listingsNamed(backend, 'Speckled kindling')).toHaveLength(1)

  await signIn('amara')
  await showResults(page, 'Speckled')
  await expect(tiles(page)).toHaveCount(1)
  await expect(tiles(page)).toHaveAccessibleName(/^Speckled mugs/)
  await signIn('ben')
  await showResults(page, 'Speckled')
  await expect(page.getByText("We couldn't find item(s) you searched.")).toBeVisible()
})

test('Ben pays once for one car, whatever goes wrong on the way', async ({ page, signIn, backend }) => {
  test.slow()
  const payWith = async (card: string) => {
    await press(page, 'Post Ad')
    await addCard(page, card)
  }
  const stay = async () => {
    await expect(dialog(page)).toContainText('Some issue occurred while listing your product.')
    await press(page, 'STAY')
  }
  await signIn('ben')
  await describeItem(page, 'Small hatchback', ['Cars & Motorcycles', 'Cars'])
  await field(page, 'Price').fill('2400')
  const draft = await sliceOf(page, 'addProduct')

  await button(page, 'Post Ad').dblclick()
  await expect(button(page, 'Confirm Payment')).toBeVisible()
  await press(page, 'Back')
  await payWith('4000000000000002')
  await expect(toast(page)).toContainText('declined')

  await page.route(`**${productApi.ADD_PRODUCT}`, (route) => route.abort(), { times: 1 })
  await payWith('4242424242424242')
  await stay()
  expect(listingsNamed(backend, 'Small hatchback')).toEqual([])

  await loseNextAnswer(page, productApi.ADD_PRODUCT)
  await payWith('4242424242424242')
  await stay()
  expect(await sliceOf(page, 'addProduct')).toEqual(draft)

  await payWith('5555555555554444')
  await expect(dialog(page, 'Success')).toBeVisible()
  await page.goBack()
  await expect(dialog(page, 'Listing Visibility & Share')).toBeVisible()
  await page.goBack()
  await expect(shown(page, 'Congratulations!')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Open menu')).toBeVisible()

  expect(listingsNamed(backend, 'Small hatchback')).toHaveLength(1)
  expect(backend.db.all(`SELECT amount FROM payment WHERE user_id = '103'`)).toEqual([{ amount: 499 }])
})

test('a listing that never arrived is sent once its seller agrees to hear of it, and not once it is discarded', async ({
  page,
  signIn,
  backend,
}) => {
  const sendInVain = async (title: string) => {
    await describeItem(page, title)
    await field(page, 'Price').fill('20')
    await nextUntil(page, 'Delivery Method(s)')
    await page.route(`**${productApi.ADD_PRODUCT}`, (route) => route.abort(), { times: 1 })
    await press(page, 'Post Ad')
    await expect(dialog(page)).toContainText('You will be notified if your listing is added')
  }
  await signIn('ben')
  await sendInVain('Blue vase')
  await press(page, 'STAY')
  const asked = page.waitForResponse(`**${productApi.ADD_PRODUCT}`)
  await press(page, 'Cancel')
  await press(page, 'YES')
  await asked
  expect(listingsNamed(backend, 'Blue vase')).toEqual([])

  await sendInVain('Green vase')
  await press(page, 'OK')
  await expect(toast(page)).toHaveText('Listing added successfully.')
  expect(listingsNamed(backend, 'Green vase')).toHaveLength(1)
})

test('Amara meets the limit in "Kitchen"', async ({ page, signIn }) => {
  await signIn('amara')
  await press(page, 'Sell')
  await press(page, 'Kitchen')
  await expect(dialog(page)).toContainText('Each user is allowed a limit of 3 active listings.')
  await expect(dialog(page).getByRole('alert')).toHaveText('You have reached the listing limit of Kitchen.')
  await expectAccessible(page)

  // An existing server may say so by `success` alone.
  const refusal = { status: true, success: false, message: 'No more of these.', data: [] }
  await page.route(`**${categoriesApi.LIMIT_CATEGORY_LIST}`, (route) => route.fulfill({ json: refusal }))
  await dialog(page).getByRole('button', { name: 'Close', exact: true }).click()
  await press(page, 'Kitchen')
  await expect(dialog(page)).toContainText('No more of these.')
  await expect(dialog(page)).not.toContainText('Each user is allowed')
})
