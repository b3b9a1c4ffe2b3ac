/** How flows find what many screens have. Names and texts count as a whole, and what isn't shown isn't found. */
import type { Page } from '@playwright/test'

export const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

export const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true })

export const field = (page: Page, label: string) =>
  page.getByRole('textbox', { name: label, exact: true }).filter({ visible: true })

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })

/** The dialog on top, which is the only one with the role. */
export const dialog = (page: Page, name?: string) => page.getByRole('dialog', { name, exact: true })

/** The products of a list. */
export const tiles = (page: Page) => page.getByRole('button', { name: /, \$\d/ }).filter({ visible: true })
