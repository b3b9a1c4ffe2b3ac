/** What a person reads and does on an order's page. */
import type { Page } from '@playwright/test'
import { expect, press } from './harness'
import { dialog, heading } from './locators'

export const orderPage = (page: Page) => heading(page, 'View Order Details')

/** The value beside a label, in the card with this title. */
export const lineOf = (page: Page, card: string, label: string) =>
  page
    .getByRole('group', { name: card, exact: true })
    .filter({ visible: true })
    .getByText(label, { exact: true })
    .locator('+ *')

export const centsOf = async (page: Page, card: string, label: string) =>
  Number((await lineOf(page, card, label).innerText()).replace(/\D/g, ''))

/** Presses a button of a pop-up, and waits until that has gone. */
export async function answer(page: Page, label: string) {
  await press(page, label)
  await expect(dialog(page)).toBeHidden()
}

/** From the refund's summary. */
export async function sendRefund(page: Page) {
  await press(page, 'Refund')
  await answer(page, 'YES')
}

/** The seller's first step of a refund. */
export async function giveReason(page: Page, reason = 'Item is Damaged.') {
  await page.getByRole('button', { name: /^Reason/ }).click()
  await dialog(page).getByText(reason).click()
  await expect(dialog(page)).toBeHidden()
  await press(page, 'NEXT')
}
