/** What a person does on the page that asks for a fee. */
import type { Page } from '@playwright/test'
import { press } from '../harness'

export const savedCard = (page: Page) => page.getByRole('checkbox', { name: /^Visa/ }).filter({ visible: true })

export async function addCard(page: Page, number: string, { remember = false } = {}) {
  await press(page, 'Add new card')
  await page.getByLabel('Card Holder Name').fill('Amara Reyes')
  await page.getByLabel('Card Number').fill(number)
  await page.getByLabel('MM/YY').fill('1240')
  await page.getByLabel('CVV').fill('123')
  await page.getByLabel('ZipCode', { exact: true }).fill('07040')
  if (remember) await page.getByRole('checkbox', { name: 'Remember card' }).check()
  await press(page, 'Save')
}
