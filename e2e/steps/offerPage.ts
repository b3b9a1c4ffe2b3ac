/** What a person does on an offer's page. */
import type { Page } from '@playwright/test'
import { expect, openRoute, press } from '../harness'
import { button, dialog } from '../locators'

export async function openOffer(page: Page, offer_id: string) {
  await openRoute(page, 'OfferDetail', { offer_id, fromOffer: true })
  await expect(button(page, 'View product')).toBeVisible()
}

export async function accept(page: Page) {
  await press(page, 'ACCEPT')
  await expect(page.getByText('Are you sure you want to accept this offer ?')).toBeVisible()
  await press(page, 'YES')
}

export async function chooseReason(page: Page, reason: string) {
  await page.getByRole('button', { name: /^Reason/ }).click()
  await dialog(page, 'Select reason').getByRole('radio', { name: reason }).click()
  await expect(dialog(page, 'Reject Offer')).toBeVisible()
}
