/** The first steps of the listing form, and its variant editor. */
import { join } from 'node:path'
import { expect, type Page } from '@playwright/test'
import { photoFolder } from '../../server/storage/neighbourhood'
import { openTab, press, select } from '../harness'
import { dialog, field, heading } from '../locators'

/** Presses a category, then its sub and child category, and waits for the title step. */
export async function chooseCategories(page: Page, ...path: string[]) {
  // A paid category's name goes on with its price.
  for (const name of path) await page.getByRole('button', { name: new RegExp(`^${name}(,|$)`) }).click()
  await expect(field(page, 'Title')).toBeVisible()
}

/** Adds demo pictures or one video, such as "products/amphora.webp", to the media of the form. */
export async function addMedia(page: Page, ...files: string[]) {
  const tiles = page.getByRole('button', { name: /^Remove (photo|video)/ })
  const before = await tiles.count()
  await press(page, before ? 'Add Image' : 'Upload Image')
  await press(page, 'Gallery')
  const chooser = page.waitForEvent('filechooser')
  await press(page, files[0]?.endsWith('.mp4') ? 'Choose Video' : 'Choose Photo')
  await (await chooser).setFiles(files.map((file) => join(photoFolder, file)))
  await expect(tiles).toHaveCount(before + files.length)
  await expect(dialog(page)).toHaveCount(0)
}

/** Presses "Next" once for each of these titles, and waits for the step that has it. */
export async function nextUntil(page: Page, ...titles: string[]) {
  for (const title of titles) {
    await press(page, 'Next')
    await expect(heading(page, title)).toBeVisible()
  }
}

/** From any tab to the price step, in a category that asks for a condition and for no list of its own. */
export async function describeItem(page: Page, title: string, path = ['Art & Handmade', 'Ceramics']) {
  await openTab(page, 'Marketplace')
  await press(page, 'Sell')
  await chooseCategories(page, ...path)
  await field(page, 'Title').fill(title)
  await addMedia(page, 'products/amphora.webp')
  await nextUntil(page, 'Item Description')
  await select(page, 'Condition', 'Good')
  await nextUntil(page, 'Price and Quantity')
}

/** Opens the edit of one's own listing from its page. */
export async function openEdit(page: Page) {
  await press(page, 'Listing options')
  await press(page, 'Edit')
  await expect(field(page, 'Title')).toBeVisible()
}

/** From the title step of an edit to its success card. */
export async function saveEdit(page: Page) {
  await nextUntil(page, 'Item Description', 'Price and Quantity', 'Delivery Method(s)')
  await press(page, 'Save')
  await expect(page.getByText('Your listing is going live soon!')).toBeVisible()
}

/** From the success card past the share sheet. */
export async function skipSharing(page: Page) {
  await press(page, 'Done')
  await press(page, 'Skip')
  await expect(page.getByRole('button', { name: 'View Ad' })).toBeVisible()
}

/** The row of a combination in the variant editor, such as "Blue, M". */
export const variantRow = (page: Page, name: string) => page.getByRole('group', { name, exact: true })

/** Opens the variant editor, enters one or two titles with their values, and goes on to the rows. */
export async function enterVariantValues(page: Page, dimensions: Record<string, string[]>) {
  await press(page, 'Add Variants')
  for (const [place, [title, values]] of Object.entries(dimensions).entries()) {
    if (place) await page.getByRole('checkbox', { name: 'Add second variant' }).click()
    await field(page, place ? 'Sub Title' : 'Title').fill(title)
    for (const [index, value] of values.entries()) {
      await press(page, place ? 'ADD SUB' : 'ADD')
      await field(page, `${place ? 'Sub value' : 'Value'} ${index + 1}`).fill(value)
    }
  }
  await dialog(page).getByRole('button', { name: 'Next', exact: true }).click()
  await expect(heading(page, 'Variation Price & Qty')).toBeVisible()
}

/** Confirms the first `count` combinations of these values, all with the same quantity and price. */
export async function addVariants(page: Page, dimensions: Record<string, string[]>, count: number, price = '12.50') {
  await enterVariantValues(page, dimensions)
  const editor = dialog(page)
  await editor.getByRole('switch', { name: 'Same Qty & Price for all' }).click()
  await editor.getByLabel('Quantity').fill('2')
  await editor.getByLabel('Price', { exact: true }).fill(price)
  for (let row = 2; row <= count; row++) {
    await press(page, 'ADD MORE')
    await expect(editor.getByRole('group')).toHaveCount(row)
  }
  await press(page, 'CONFIRM')
  await expect(editor).toHaveCount(0)
}
