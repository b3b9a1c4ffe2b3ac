/** What tells that something is on the screen, as CSS selectors. */

export const productTile = '[aria-label*=", $"]'

/** The first thing that people came for: a record of the first tab, with its picture. */
export const firstContent = `${productTile} img`

/** All that the bare shell shows. */
export const shellContent = '[role=tab]'
