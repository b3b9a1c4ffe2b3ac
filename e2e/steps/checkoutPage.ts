/** What a person does from a product's page to the checkout, and there. */
import type { Page } from '@playwright/test'
import { idOfThing } from '../../server/features/product/demo/demoProducts'
import { expect, openRoute, press } from '../harness'
import { button, centsIn, dialog, lineOf } from '../locators'
import { addCard, savedCard } from './feePage'
import { fillShippingAddress } from './shippingPage'

const teapot = idOfThing('stoneware-teapot')

/** Opens the buy step from the product's page. */
export async function buy(page: Page, product_id: string) {
  await openRoute(page, 'productDetail', { product_id })
  await press(page, 'Buy Now')
}

/** From the teapot's page to a checkout where it is picked up. */
export async function toPickUpCheckout(page: Page) {
  await buy(page, teapot)
  await press(page, 'Pick Up')
  await press(page, 'Next')
}

/** The same, for one that is sent to the buyer. */
export async function toShippingCheckout(page: Page, street?: string) {
  await buy(page, teapot)
  await press(page, 'Shipping')
  await press(page, 'Next')
  await press(page, 'Add shipping address')
  await fillShippingAddress(page, street)
  await press(page, 'Save')
}

/** The value beside a label of "Price Details". */
export const priceRow = (page: Page, label: string) => lineOf(page, 'Price Details', label)

/** What the checkout asks for, in cents. */
export const centsToPay = (page: Page) => centsIn(priceRow(page, 'Pay'))

export const chosenCard = (page: Page) => page.getByRole('button', { name: /^Card Details/ }).filter({ visible: true })

/** Chooses the saved card, or types a new one. */
export async function chooseCard(page: Page, newNumber?: string, options?: { remember: boolean }) {
  await button(page, 'Add Card').or(chosenCard(page)).click()
  if (newNumber) await addCard(page, newNumber, options)
  else {
    await savedCard(page).check()
    await press(page, 'Save')
  }
  await expect(chosenCard(page)).toBeVisible()
}

export async function choosePickUp(page: Page, shop = 'Village Books & Parcels') {
  await page.getByRole('button', { name: /^Pick Up location/ }).click()
  await page.getByRole('radio', { name: shop }).click()
  await press(page, 'CONFIRM')
  await expect(dialog(page)).toBeHidden()
}

export async function applyPromo(page: Page, code: string) {
  await press(page, 'Apply Promo')
  await page.getByPlaceholder('Promocode Here').fill(code)
  await press(page, 'Apply')
}
