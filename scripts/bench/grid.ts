/** Scrolls quickly through a grid of 2,000 products and prints how smoothly the app draws them. */
import { startTestBackend } from '../../server/testing'
import { launchBrowser, openSlowPage } from './slowPage'

const size = 2_000

const backend = await startTestBackend({ app: process.argv[2] })
const { db } = backend
const listings = db.all<Record<string, string>>('SELECT * FROM product')
for (let copy = listings.length; copy < size; copy++) {
  db.insert('product', { ...listings[copy % listings.length], product_id: db.newId() })
}

const browser = await launchBrowser()
const { page, devtools } = await openSlowPage(browser, backend.address)
// The compiler of this script inserts calls to this function into the functions that run in the page.
await page.addInitScript('globalThis.__name = (inner) => inner')

declare global {
  interface Window {
    drawnFrames: { time: number; isBlank: boolean }[]
  }
}

/** Checks six points of each frame for missing tiles. */
function watchFrames() {
  window.drawnFrames = []
  // Where a tile is missing, the topmost element is the list, which contains many buttons.
  const isEmpty = (x: number, y: number) =>
    (document.elementFromPoint(x, y)?.querySelectorAll('[role=button]').length ?? 0) > 8
  const points = [200, 450, 700].flatMap((y) => [100, 290].map((x) => [x, y] as const))
  const check = (time: number) => {
    window.drawnFrames.push({ time, isBlank: points.some(([x, y]) => isEmpty(x, y)) })
    requestAnimationFrame(check)
  }
  requestAnimationFrame(check)
}

/** Opens a list with its chip. Returns the milliseconds until it is drawn. */
const openList = (name: string) =>
  page.evaluate((name) => {
    const findChip = () => document.querySelector<HTMLElement>(`[aria-label="${name}"]`)
    const start = performance.now()
    findChip()?.click()
    return new Promise<number>((resolve) => {
      const check = () =>
        findChip()?.getAttribute('aria-pressed') === 'true'
          ? requestAnimationFrame(() => resolve(performance.now() - start))
          : requestAnimationFrame(check)
      check()
    })
  }, name)

const started = performance.now()
await page.goto(backend.address)
await page.locator('[aria-label*=", $"]').first().waitFor()
const firstGridTime = performance.now() - started

await page.evaluate(watchFrames)
const pageSize = 50
const distance = (pageSize / 2) * 196
for (let product = 0; product < size; product += pageSize) {
  await devtools.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -distance, speed: 4000 })
}
const frames = await page.evaluate(() => window.drawnFrames)
const gaps = frames.slice(1).map(({ time }, index) => time - (frames[index]?.time ?? time))
const blank = frames.filter(({ isBlank }) => isBlank).length
const tileCount = await page.evaluate(() => document.querySelectorAll('[aria-label*=", $"]').length)

await openList('Shipping')
await page.waitForTimeout(1500)
const reopeningTime = await openList('All')
await Promise.all([browser.close(), backend.close()])

const percentile = (fraction: number) => gaps.sort((a, b) => a - b)[Math.floor(gaps.length * fraction)] ?? NaN
const lines: [name: string, value: string][] = [
  ['first product grid', `${firstGridTime.toFixed(0)} ms`],
  [`${size} products: blank frames`, `${((100 * blank) / frames.length).toFixed(1)} %`],
  ['frame while scrolling, median', `${percentile(0.5).toFixed(0)} ms`],
  ['frame while scrolling, slowest', `${percentile(1 - 1 / gaps.length).toFixed(0)} ms`],
  ['tiles in the DOM at the end', String(tileCount)],
  ['reopening a loaded list', `${reopeningTime.toFixed(0)} ms`],
]
console.log()
for (const [name, value] of lines) console.log(name.padEnd(34) + value.padStart(12))
