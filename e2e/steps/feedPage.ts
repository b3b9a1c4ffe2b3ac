/** What a person does on Home. */
import type { Page } from '@playwright/test'

export const searchAll = (page: Page) => page.getByLabel('Search All').filter({ visible: true })

export async function searchFeed(page: Page, words: string) {
  await searchAll(page).fill(words)
  await searchAll(page).press('Enter')
}

/** The cards of the list in front, each by the button that opens it. The list draws only those that are near. */
export const cards = (page: Page) => page.getByRole('button', { name: /^Open: / }).filter({ visible: true })
