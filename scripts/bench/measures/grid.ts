/*
 * Scrolls a phone through a marketplace of 2,000 products, and sets the work for a row against
 * that of a bare list which the same `scrollOn` moves. In `use` one scroller serves two runs: the
 * first looks for missing tiles, and the second, after a switch to another list and back, measures
 * work and the gaps between frames.
 */
import { addProducts } from '../addProducts'
import { openMarketplace, productTile } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled, percentile } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

/** How many of the 2,000 products each half of a sample scrolls past, and in which steps. */
const [scrolled, step] = [200, 50]
const columns = [100, 290]
/**
 * A gesture covers 25 rows of 196, and 200 / 50 = 4 gestures make 100 rows, or 200 products in two
 * columns.
 */
const half = { distance: (step / 2) * 196, gestures: scrolled / step }

/** Scrolls a list of two columns on, and gives how long the page's thread works for each row. */
async function scrollOn({ devtools }: Phone, scroll: Awaited<ReturnType<typeof scrolling>>) {
  // `TaskDuration` is a running total in seconds, so it is read before and after the scroll and
  // the difference counts. If the metric is absent, NaN carries through to the figure.
  const worked = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN)
  }
  await devtools.send('Performance.enable')
  const before = await worked()
  const times = (await scroll({ ...half, seeksBlanks: false })).map(({ time }) => time)
  // Each time less the one before it: frames at 0, 16 and 50 give gaps of 16 and 34.
  const gaps = times.slice(1).map((time, index) => time - (times[index] ?? time))
  return { row: ((await worked()) - before) / (scrolled / 2), slowFrame: percentile(gaps, 0.95) }
}

async function use(phone: Phone) {
  const { page } = phone
  await openMarketplace(phone)
  const scroll = await scrolling(phone, columns)
  const frames = await scroll({ ...half, seeksBlanks: true })
  const tiles = await page.locator(productTile).count()

  const openList = (name: string) => phone.tap(`[aria-label="${name}"]`, `[aria-label="${name}"][aria-pressed=true]`)
  await openList('Shipping')
  await page.waitForTimeout(1500)
  // Only the way back is timed, not the first opening of the other list.
  const { ms } = await openList('All')
  return { blank: shareOfBlanks(frames), tiles, ms, ...(await scrollOn(phone, scroll)) }
}

/** Scrolls quickly through the marketplace. */
export const measure: Measure = async (bench) => {
  const [site, bare] = [await bench.site(), await bench.bareList()]
  addProducts(site, 2_000)
  const { grid, list } = await sampled(
    {
      grid: () => bench.onPhone(site, {}, use),
      list: () =>
        bench.onPhone(bare, {}, async (phone) => {
          await phone.open('/', '[role=button]')
          return scrollOn(phone, await scrolling(phone, columns))
        }),
    },
    3,
  )
  const against = { name: 'empty cells', value: list.row }
  return [
    { name: 'frames with a missing tile', value: grid.blank, unit: '%', atMost: 0.2 },
    { name: 'work for a row', value: grid.row, unit: 'ms', against, atMost: 3 },
    { name: 'slowest frame of twenty', value: grid.slowFrame, unit: 'ms', atMost: 34 },
    { name: 'tiles kept in the page', value: grid.tiles, unit: '', atMost: 40 },
    { name: 'reopening a loaded list', value: grid.ms, unit: 'ms', atMost: 400 },
  ]
}
