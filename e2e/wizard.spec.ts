import { categoriesApi, productApi } from '@/core/api/endpoints'
import { takeStock } from '../server/features/product/changeStock'
import { findProduct } from '../server/features/product/products'
import { drag, swipe } from './gestures'
import {
  expect,
  expectAccessible,
  holdRequests,
  openRoute,
  openTab,
  press,
  select,
  sliceOf,
  test,
  toast,
} from './harness'
import { button, dialog, field, heading, shown } from './locators'
import {
  addMedia,
  chooseCategories,
  describeItem,
  enterVariantValues,
  nextUntil,
  openEdit,
  saveEdit,
  skipSharing,
  variantRow,
} from './steps/wizardPage'

test.use({ tab: 'Marketplace' })

const teapot = { id: '1001', name: 'Hand-thrown stoneware teapot', link: '/productDetail/1001' }

test('the first steps check what they ask for, every Back keeps it, and the cross discards it', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('ben')
  await press(page, 'Sell')
  await field(page, 'Search ..').fill('SHOES')
  await expect(button(page, 'Kitchen')).toBeHidden()
  await expectAccessible(page)
  await press(page, 'Shoes & Bags')
  await press(page, 'Bags')
  await expect(button(page, 'Suitcases')).toBeVisible()
  await expectAccessible(page)

  await page.goBack()
  const children = await holdRequests(page, categoriesApi.CHILD_CATEGORY_LIST)
  await press(page, 'Shoes')
  await children.release()
  await chooseCategories(page, 'Sport')
  expect(children.count()).toBe(1)
  await expect(shown(page, 'Shoes & Bags / Shoes / Sport')).toBeVisible()

  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Title cannot be empty.')
  await field(page, 'Title').fill('Trail shoes')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Minimum of 1 images are mandatory.')
  await addMedia(page, 'products/running-shoes.webp')
  await expectAccessible(page)
  await nextUntil(page, 'Item Description')

  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select the condition of your product.')
  await select(page, 'Condition', 'Like New')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select appropriate values for attributes.')
  await select(page, 'Colour', 'RED')
  await field(page, 'Description').fill('Worn twice 👟')
  await field(page, 'Tags').fill('trail running, dropped')
  await field(page, 'Tags').fill('x'.repeat(200))
  await expect(field(page, 'Tags')).toHaveValue('x'.repeat(124))
  await field(page, 'Tags').fill('big red')
  await field(page, 'Tags').press('Enter')

  await page.getByRole('slider', { name: 'Shoe size from' }).press('ArrowRight')
  const { x, y } = (await page.getByRole('slider', { name: 'Shoe size to' }).boundingBox())!
  await drag(page, [x + 12, y + 12], [0, y + 12])
  await expect(shown(page, '4-4')).toBeVisible()
  await page.getByRole('slider', { name: 'Shoe size to' }).press('ArrowRight')
  // A finger that scrolls the form from the slider's line moves no knob.
  await swipe(page, [x - 60, y + 12], [x - 60, y - 100])
  await expect(shown(page, '4-5')).toBeVisible()
  await expectAccessible(page)

  await page.goBack()
  await expect(field(page, 'Title')).toHaveValue('Trail shoes')
  await press(page, 'Back')
  await chooseCategories(page, 'Everyday')
  await nextUntil(page, 'Item Description')
  for (const kept of ['Condition, Like New', 'Colour, Red']) await expect(button(page, kept)).toBeVisible()
  await expect(shown(page, '4-5')).toBeVisible()
  expect(await sliceOf(page, 'addProduct')).toMatchObject({
    productDescribe: 'Worn twice ',
    product_tags: ['trail running', 'bigred'],
  })

  await press(page, 'Edit')
  await chooseCategories(page, 'Pets', 'Dogs')
  await expect(field(page, 'Title')).toHaveValue('Trail shoes')

  await press(page, 'Discard listing')
  await press(page, 'YES')
  await expect(button(page, 'Sell')).toBeVisible()
  await openRoute(page, 'addDetail3')
  await expect(heading(page, 'Post an Item')).toBeVisible()
})

test('an edit that was left, however early, is gone from the next listing', async ({ page, signIn }) => {
  await signIn('theo', teapot.link)
  await openEdit(page)
  await expect(heading(page, 'Edit your item')).toBeVisible()
  await field(page, 'Title').fill('Never saved')
  await press(page, 'Discard listing')
  await press(page, 'YES')
  await expect(heading(page, teapot.name)).toBeVisible()

  await openEdit(page)
  await expect(field(page, 'Title')).toHaveValue(teapot.name)
  await press(page, 'Back')
  await expect(heading(page, teapot.name)).toBeVisible()
  const record = await holdRequests(page, productApi.PRODUCT_DETAIL)
  await press(page, 'Listing options')
  await press(page, 'Edit')
  await expect(heading(page, 'Edit your item')).toBeVisible()

  await openRoute(page, 'BottomTabs')
  await openTab(page, 'Marketplace')
  await press(page, 'Sell')
  await record.release()
  await chooseCategories(page, 'Pets', 'Dogs')
  await expect(heading(page, 'List your item')).toBeVisible()
  await expect(field(page, 'Title')).toHaveValue('')
})

test('a new price shows at once, and a new title waits for the reviewer', async ({ page, signIn, backend }) => {
  test.slow()
  const stored = () => findProduct(backend.db, teapot.id)
  await signIn('theo', teapot.link)
  await openEdit(page)
  await nextUntil(page, 'Item Description', 'Price and Quantity')
  await field(page, 'Price').fill('77')
  await nextUntil(page, 'Delivery Method(s)')
  await press(page, 'Save')
  await skipSharing(page)
  await press(page, 'View Ad')
  await expect(shown(page, '$ 77.00')).toBeVisible()
  expect(stored()).toMatchObject({ product_status: '1' })

  await openEdit(page)
  await field(page, 'Title').fill('Teapot for two')
  await saveEdit(page)
  expect(stored()).toMatchObject({ name: 'Teapot for two', product_status: '0' })
  expect(await backend.post(productApi.PRODUCT_DETAIL, { product_id: teapot.id })).toMatchObject({ status: false })
})

test('variants reach the draft only when they are confirmed', async ({ page, signIn }) => {
  test.slow()
  await signIn('theo')
  await describeItem(page, 'Mugs')
  await enterVariantValues(page, { Color: ['Red', 'Blue'], Size: ['S', 'M'] })
  const first = variantRow(page, 'Blue, M')
  await expect(first.getByLabel('Quantity')).toBeFocused()
  await first.getByLabel('Quantity').fill('3')
  await first.getByLabel('Price').fill('9')
  await expectAccessible(page)

  await page.goBack()
  await expect(field(page, 'Sub Title')).toHaveValue('Size')
  await expectAccessible(page)
  await press(page, 'Close')
  await press(page, 'YES')
  await expect(dialog(page)).toHaveCount(0)
  await expect(field(page, 'Price')).toBeVisible()

  await press(page, 'Add Variants')
  await dialog(page).getByRole('button', { name: 'Next' }).click()
  await page.getByRole('switch', { name: 'Same Qty & Price for all' }).click()
  await press(page, 'ADD MORE')
  await variantRow(page, 'Blue, S').getByRole('button', { name: 'Color, Blue' }).click()
  await page.getByRole('radio', { name: 'Red' }).click()
  await expect(variantRow(page, 'Red, S').getByLabel('Price')).toHaveValue('9')
  await first.getByLabel('Price').fill('')
  await press(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Please check one or more variations quantity or price may be 0.')
  const [message, bar] = await Promise.all([toast(page).boundingBox(), button(page, 'CONFIRM').boundingBox()])
  expect(message!.y + message!.height).toBeLessThanOrEqual(bar!.y)
  await expect(first.getByLabel('Price')).toBeFocused()
  await first.getByLabel('Price').fill('11')
  await press(page, 'CONFIRM')
  await expect(shown(page, 'Selected variations : 2')).toBeVisible()
  await expect(field(page, 'Price')).toHaveCount(0)

  await press(page, 'Delete Variants')
  await press(page, 'YES')
  await expect(field(page, 'Price')).toBeVisible()
})

test('what was chosen for the delivery step waits there while the listing is in a category without one', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('ben')
  await describeItem(page, 'Old scooter', ['Tools', 'Workshop'])
  await field(page, 'Price').fill('300')
  await nextUntil(page, 'Delivery Method(s)')
  for (const choice of ['Shipping', 'Accept Offer']) await page.getByRole('switch', { name: choice }).click()
  await field(page, 'Minimum Offer Amount').fill('250')

  // Whoever changes their mind on the way to another category is back where they were.
  await press(page, 'Edit')
  await page.getByRole('button', { name: /^Cars & Motorcycles/ }).click()
  await expect(button(page, 'Campers')).toBeVisible()
  await press(page, 'Back')
  await expect(heading(page, 'Post an Item')).toBeVisible()
  await press(page, 'Back')
  await expect(shown(page, 'Tools / Workshop')).toBeVisible()
  await expect(field(page, 'Minimum Offer Amount')).toHaveValue('250')

  await press(page, 'Edit')
  await chooseCategories(page, 'Cars & Motorcycles', 'Motorcycles')
  await nextUntil(page, 'Item Description', 'Price and Quantity')
  await field(page, 'Price').fill('200')
  await press(page, 'Post Ad')
  await expect(button(page, 'Confirm Payment')).toBeVisible()
  await press(page, 'Back')

  await press(page, 'Edit')
  await chooseCategories(page, 'Tools', 'Workshop')
  await nextUntil(page, 'Item Description', 'Price and Quantity', 'Delivery Method(s)')
  await expect(field(page, 'Minimum Offer Amount')).toHaveValue('250')
  await press(page, 'Post Ad')
  await expect(toast(page)).toHaveText('Please select Package Size.')
})

test('sold-out variants are restocked through "Mark Available", and one stays at 0', async ({
  page,
  signIn,
  backend,
}) => {
  const stock = () =>
    findProduct(backend.db, '1404')!.new_variants.map(({ varient_id, quantity, price }) => [
      varient_id,
      quantity,
      price,
    ])
  await signIn('theo', '/productDetail/1404')
  await press(page, 'Listing options')
  await press(page, 'Edit')
  await expect(toast(page)).toHaveText('Cannot edit when product is sold please mark available to edit.')

  await press(page, 'Listing options')
  await press(page, 'Mark Available')
  await press(page, 'Width, 9 inches')
  await expect(dialog(page).getByRole('alert')).toHaveText('You can only edit price and quantity.')
  await variantRow(page, '6 inches').getByLabel('Quantity').fill('4')
  await variantRow(page, '6 inches').getByLabel('Price').fill('19.5')
  await expectAccessible(page)
  await press(page, 'CONFIRM')
  await expect(dialog(page)).toHaveCount(0)
  expect(stock()).toEqual([
    ['14041', '4', '19.50'],
    ['14042', '0', '27.00'],
  ])

  await expect(shown(page, /19\.50/).first()).toBeVisible()
  await openEdit(page)
  await nextUntil(page, 'Item Description', 'Price and Quantity')
  await expect(shown(page, 'Selected variations : 2')).toBeVisible()
})

test('an edit during which the last piece is sold can mark the listing available, and is saved', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo', '/productDetail/1001')
  await openEdit(page)
  await field(page, 'Title').fill('Teapot with a new glaze')
  await nextUntil(page, 'Item Description', 'Price and Quantity', 'Delivery Method(s)')
  takeStock(backend.db, { product_id: '1001', varient: '', quantity: 3 })
  await press(page, 'Save')
  await press(page, 'YES')
  await expect(page.getByText('Your listing is going live soon!')).toBeVisible()
  expect(findProduct(backend.db, '1001')).toMatchObject({ name: 'Teapot with a new glaze', quantity: '1' })
})

test('pieces that are sold during an edit stay sold, also for whoever opens the variants after a refused save', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const stock = () => findProduct(backend.db, '1002')!.new_variants
  await signIn('theo', '/productDetail/1002')
  await openEdit(page)
  await nextUntil(page, 'Item Description', 'Price and Quantity', 'Delivery Method(s)')
  takeStock(backend.db, { product_id: '1002', varient: JSON.stringify(stock()[0]), quantity: 4 })
  await page.route(`**${productApi.EDIT_PRODUCT}`, (route) => route.fulfill({ json: { status: false } }), { times: 1 })
  await press(page, 'Save')
  await expect(toast(page)).toBeVisible()

  await press(page, 'Back')
  await press(page, 'Edit Variants')
  await dialog(page).getByRole('button', { name: 'Next' }).click()
  await press(page, 'CONFIRM')
  await expect(dialog(page)).toHaveCount(0)
  await nextUntil(page, 'Delivery Method(s)')
  await press(page, 'Save')
  await expect(page.getByText('Your listing is going live soon!')).toBeVisible()
  expect(stock().map(({ quantity }) => quantity)).toEqual(['0', '2', '0'])
})
