/** What a person does in the marketplace's header. */
import type { Page } from '@playwright/test'

export const searchField = (page: Page) => page.getByLabel('Search All Product').filter({ visible: true })

export async function search(page: Page, words: string) {
  await searchField(page).fill(words)
  await searchField(page).press('Enter')
}
