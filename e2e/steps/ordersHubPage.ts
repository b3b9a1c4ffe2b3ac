/** What a person does under "Orders & Listings". */
import type { Page } from '@playwright/test'
import { expect, openTab, press } from '../harness'
import { dialog, heading } from '../locators'

type TabName = 'Purchases' | 'Listings' | 'Sold'

export const hubTab = (page: Page, name: TabName) => page.getByRole('tab', { name })

/** The rows whose title, number or status holds this text. Only those near the screen are drawn. */
export const hubRows = (page: Page, text: string | RegExp) =>
  page
    .getByRole('button', { name: text })
    .filter({ has: page.getByText(/ at \d+:\d\d [AP]M/) })
    .filter({ visible: true })

/** From any tab. */
export async function openHub(page: Page, tab?: TabName) {
  await openTab(page, 'Marketplace')
  await press(page, 'My Hub')
  await expect(heading(page, 'Orders & Listings')).toBeVisible()
  if (tab) await hubTab(page, tab).click()
}

export async function filterBy(page: Page, name: string) {
  await page.getByRole('button', { name: /^Filter List/ }).click()
  await dialog(page).getByRole('radio', { name, exact: true }).first().click()
  await expect(page.getByRole('button', { name: `Filter List, ${name}` })).toBeVisible()
}
