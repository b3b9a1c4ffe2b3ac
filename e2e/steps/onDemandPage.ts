/** What a person does in the steps that book a delivery between two addresses. */
import type { Page } from '@playwright/test'
import { press } from '../harness'
import { control, field, shown } from '../locators'
import { openDeals } from './dealPage'
import { chooseItem, pickAddress } from './deliveryPage'

export async function startBooking(page: Page) {
  await openDeals(page)
  await press(page, 'Truck Delivery')
  await press(page, 'OK')
}

export async function enterDoor(page: Page, end: 'Pick Up' | 'Drop off', zipcode: string, address: string) {
  await field(page, `${end} Zipcode`).fill(zipcode)
  await shown(page, `${end} State - NJ`).waitFor()
  await pickAddress(page, address)
}

/** From the first step to the item form, which is left to be saved. */
export async function describeDelivery(page: Page) {
  await enterDoor(page, 'Pick Up', '07040', '27 Oak Rd, Maplewood, NJ')
  await field(page, 'Mobile').pressSequentially('9735550134')
  await press(page, 'Next')

  await enterDoor(page, 'Drop off', '07042', '5 Orchard Ln, Montclair, NJ')
  await control(page, 'radio', '2 Helpers').click()
  await press(page, 'Next')

  await press(page, 'Add Item')
  await chooseItem(page, 'Stool')
}
