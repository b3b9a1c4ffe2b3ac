/** What a person does in the lists of communities, on a community's page and in its form. */
import { expect, type Page } from '@playwright/test'
import { openRoute, press } from '../harness'
import { button, control, dialog, field, heading } from '../locators'

/** The cards of a list of communities, by their name. */
export const communityCard = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}, `) }).filter({ visible: true })

/** A community in the row of those that one has joined. The cards below name theirs, too. */
export const joinedTile = (page: Page, name: string) => page.getByLabel(name, { exact: true }).filter({ visible: true })

export async function openCommunity(page: Page, name: string) {
  await communityCard(page, name).click()
  await expect(heading(page, name)).toBeVisible()
}

/** Opens the page of one's own community, as its founder does. */
export async function openOwn(page: Page, name: string) {
  await openRoute(page, 'MyCommunity')
  await openCommunity(page, name)
}

export async function searchFor(page: Page, words: string) {
  await field(page, 'Search for a community').fill(words)
  await field(page, 'Search for a community').press('Enter')
}

/** Chooses places of a country, on the page of the settings. */
export async function chooseCities(page: Page, ...names: string[]) {
  await press(page, 'City, United States')
  for (const name of names) {
    await field(page, 'Search City').fill(name)
    await control(page, 'checkbox', name).click()
  }
  // Without a search, the list begins at its first city again.
  await field(page, 'Search City').fill('')
  await expect(control(page, 'checkbox', 'Aaronsburg, PA')).toBeInViewport()
  await dialog(page, 'Select City').getByRole('button', { name: 'Save' }).click()
  for (const name of names) await expect(button(page, `Remove ${name}`)).toBeVisible()
}
