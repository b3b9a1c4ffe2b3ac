/** What a person reads and does on an order's page. */
import type { Page } from '@playwright/test'
import { expect, openRoute, press } from '../harness'
import { dialog, heading } from '../locators'

export const orderPage = (page: Page) => heading(page, 'View Order Details')

export const openOrder = (page: Page, order_id: string) => openRoute(page, 'BuyOrderDetail', { order_id })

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
