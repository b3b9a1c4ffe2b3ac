import { addProducts } from '../addProducts'
import { firstContent, productTile } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { medians, percentile } from '../sampling'

/** How many of the 2,000 products each sample scrolls past, and in which steps. */
const [scrolled, step] = [400, 50]
const rowHeight = 196

declare global {
  interface Window {
    drawnFrames: { time: number; isBlank: boolean }[]
    seeksBlanks: boolean
  }
}

/** Runs in the page: notes each frame and, while it `seeksBlanks`, checks six points of it for missing tiles. */
function watchFrames() {
  window.drawnFrames = []
  // Where a tile is missing, the topmost element is the list, which contains many buttons.
  const isEmpty = (x: number, y: number) =>
    (document.elementFromPoint(x, y)?.querySelectorAll('[role=button]').length ?? 0) > 8
  const points = [200, 450, 700].flatMap((y) => [100, 290].map((x) => [x, y] as const))
  const check = (time: number) => {
    window.drawnFrames.push({ time, isBlank: window.seeksBlanks && points.some(([x, y]) => isEmpty(x, y)) })
    requestAnimationFrame(check)
  }
  requestAnimationFrame(check)
}

async function scroll(phone: Phone) {
  const { page, devtools } = phone
  await phone.open('/', firstContent)
  await page.evaluate(watchFrames)
  const gesture = { x: 200, y: 600, yDistance: (-step / 2) * rowHeight, speed: 4000 }
  async function scrollHalf(seeksBlanks: boolean) {
    await page.evaluate((seeks) => void Object.assign(window, { seeksBlanks: seeks, drawnFrames: [] }), seeksBlanks)
    for (let passed = 0; passed < scrolled / 2; passed += step) {
      await devtools.send('Input.synthesizeScrollGesture', gesture)
    }
    return page.evaluate(() => window.drawnFrames)
  }
  // The search for missing tiles takes a tenth of each frame, so other frames are timed: those with more rows loaded.
  const frames = await scrollHalf(true)
  const times = (await scrollHalf(false)).map(({ time }) => time)
  const gaps = times.slice(1).map((time, index) => time - (times[index] ?? time))
  const tiles = await page.locator(productTile).count()

  const openList = (name: string) => phone.tap(`[aria-label="${name}"]`, `[aria-label="${name}"][aria-pressed=true]`)
  await openList('Shipping')
  await page.waitForTimeout(1500)
  return {
    blank: (100 * frames.filter(({ isBlank }) => isBlank).length) / frames.length,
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
    { name: 'frames with a missing tile', value: grid.blank, unit: '%', atMost: 5 },
    { name: 'usual frame', value: grid.usualFrame, unit: 'ms', atMost: 34 },
    { name: 'slowest frame of twenty', value: grid.slowFrame, unit: 'ms', atMost: 100 },
    { name: 'tiles kept in the page', value: grid.tiles, unit: '', atMost: 40 },
    { name: 'reopening a loaded list', value: grid.reopening, unit: 'ms', atMost: 200 },
  ]
}
