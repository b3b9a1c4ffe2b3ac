/** How flows find what many screens have. Names and texts count as a whole, and what isn't shown isn't found. */
import type { Locator, Page } from '@playwright/test'
import { onPhone } from './phones'

export const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

export const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true })

export function field(page: Page, label: string) {
  const found = page.getByRole('textbox', { name: label, exact: true }).filter({ visible: true })
  const fill = found.fill.bind(found)
  return Object.assign(found, {
    // A window that is still closing keeps a browser's focus. People would wait to tap what lies below it.
    fill: async (text: string) => {
      if (!onPhone()) await found.click({ trial: true })
      await fill(text)
    },
  })
}

export const control = (page: Page, role: 'checkbox' | 'radio', name: string) =>
  page.getByRole(role, { name, exact: true }).filter({ visible: true })

export const group = (page: Page, name: string) =>
  page.getByRole('group', { name, exact: true }).filter({ visible: true })

export const shown = (within: Page | Locator, text: string | RegExp) =>
  within.getByText(text, { exact: true }).filter({ visible: true })

/** The value beside a label. */
export const beside = (within: Page | Locator, label: string | RegExp) => shown(within, label).locator('+ *')

/** The same in the card with this title. */
export const lineOf = (page: Page, card: string, label: string) => beside(group(page, card), label)

/** The amount that such a value shows, without its sign. */
export const centsIn = async (value: Locator) => Number((await value.innerText()).replace(/\D/g, ''))

/** The dialog on top, which is the only one with the role. */
export const dialog = (page: Page, name?: string) => page.getByRole('dialog', { name, exact: true })

/** The products of a list. */
export const tiles = (page: Page) => page.getByRole('button', { name: /, \$\d/ }).filter({ visible: true })
