import { addProducts } from '../addProducts'
import { openMarketplace, productTile } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { medians, percentile } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

/** How many of the 2,000 products each sample scrolls past, and in which steps. */
const [scrolled, step] = [400, 50]
const rowHeight = 196

async function scroll(phone: Phone) {
  const { page } = phone
  await openMarketplace(phone)
  const scrollHalf = await scrolling(phone, [100, 290])
  const half = { distance: (step / 2) * rowHeight, gestures: scrolled / 2 / step }
  // The search for missing tiles takes a tenth of each frame, so other frames are timed: those with more rows loaded.
  const frames = await scrollHalf({ ...half, seeksBlanks: true })
  const times = (await scrollHalf({ ...half, seeksBlanks: false })).map(({ time }) => time)
  const gaps = times.slice(1).map((time, index) => time - (times[index] ?? time))
  const tiles = await page.locator(productTile).count()

  const openList = (name: string) => phone.tap(`[aria-label="${name}"]`, `[aria-label="${name}"][aria-pressed=true]`)
  await openList('Shipping')
  await page.waitForTimeout(1500)
  return {
    blank: shareOfBlanks(frames),
    usualFrame: percentile(gaps, 0.5),
    slowFrame: percentile(gaps, 0.95),
    tiles,
    reopening: (await openList('All')).ms,
  }
}

/** Scrolls quickly through the marketplace. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  addProducts(site, 2_000)
  const { grid } = await medians({ grid: () => bench.onPhone(site, {}, scroll) }, 3)
  return [
    { name: 'frames with a missing tile', value: grid.blank, unit: '%', atMost: 1 },
    { name: 'usual frame', value: grid.usualFrame, unit: 'ms', atMost: 34 },
    { name: 'slowest frame of twenty', value: grid.slowFrame, unit: 'ms', atMost: 100 },
    { name: 'tiles kept in the page', value: grid.tiles, unit: '', atMost: 40 },
    { name: 'reopening a loaded list', value: grid.reopening, unit: 'ms', atMost: 200 },
  ]
}
