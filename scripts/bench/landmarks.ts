/** What tells that something is on the screen, as CSS selectors, and the way to where it is. */
import type { Phone } from './Phone'

export const productTile = '[aria-label*=", $"]'

/** The first thing that people come for: a post, with its picture. */
export const firstContent = '[aria-label^="Open: "] img'

/** The tabs stand before any content. */
export const shellContent = '[role=tab]'

/** Starts the app, and goes on to the marketplace once the feed is there. */
export async function openMarketplace(phone: Phone) {
  await phone.open('/', firstContent)
  await phone.page.waitForTimeout(1000)
  return phone.tap('[role=tab][aria-label="Marketplace"]', `${productTile} img`)
}
