/** What a person does with the cards of business pages. */
import type { Page } from '@playwright/test'
import { button } from '../locators'

/** The card's own button lies under its other controls, so it is pressed in the corner. */
export const openStore = (page: Page, name: string) => button(page, name).click({ position: { x: 16, y: 16 } })
