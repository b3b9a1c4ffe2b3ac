/** What a person does on the two address forms. */
import type { Page } from '@playwright/test'
import { expect, press } from '../harness'
import { field } from '../locators'

/** On the shipping form. It is left open, since saving may ask a question. */
export async function fillShippingAddress(page: Page, street = '12 Oak St', name = 'Amara Reyes') {
  await field(page, 'Name').fill(name)
  await field(page, 'Address Line 1').fill(street)
  await field(page, 'Zipcode').fill('07040')
  await expect(field(page, 'City')).toHaveValue('Maplewood')
}

/** On the form of a home delivery, which it leaves for the checkout. */
export async function enterHomeAddress(page: Page, zipcode = '07079') {
  await field(page, 'Zipcode').fill(zipcode)
  await field(page, 'Name').fill('Amara Reyes')
  await field(page, 'Address line 1').fill('5 Elm St')
  await press(page, 'Next')
}
