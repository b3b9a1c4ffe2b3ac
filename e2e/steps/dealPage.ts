/** What a person does in the deals tab and on a deal's page. */
import type { Page } from '@playwright/test'
import { idOfDeal, type DemoDealName } from '../../server/features/deals/demo/dealList'
import { openRoute, press, select } from '../harness'
import { control, dialog } from '../locators'

export async function openDeals(page: Page) {
  await press(page, 'Open menu')
  // The first screen has a shortcut of that name, too.
  await dialog(page, 'Menu').getByRole('button', { name: 'Deals', exact: true }).click()
}

export const showTab = (page: Page, name: 'All' | 'Saved' | 'My Deals') =>
  page.getByRole('tab', { name, exact: true }).click()

export const openDeal = (page: Page, name: DemoDealName) =>
  openRoute(page, 'DealsDetails', { deals_id: idOfDeal(name) })

export async function tick(page: Page, option: string, quantity: string) {
  await control(page, 'checkbox', option).click()
  await select(page, `Quantity of ${option.split(', ')[0]}`, quantity)
}

/** From a deal's page to the checkout with two evenings for one and one for two. */
export async function chooseEvenings(page: Page) {
  await openDeal(page, 'firstBowl')
  await tick(page, 'One evening for one, $45.00', '2')
  await tick(page, 'One evening for two, $77.00', '1')
  await press(page, 'Buy Now')
}
