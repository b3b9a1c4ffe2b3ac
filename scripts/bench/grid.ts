/** Flings through a grid of 2,000 products and prints what a buyer would notice. */
import { chromium, type Page } from '@playwright/test'
import { savedState } from '../../e2e/savedState'
import { startTestBackend } from '../../server/testing'
import { findChromium } from '../chromium.mjs'

const size = 2_000
/** About what a phone of the middle class makes of this machine. */
const slowdown = 4

const backend = await startTestBackend({ app: 'dist' })
const { db } = backend
const listings = db.all<Record<string, string>>('SELECT * FROM product')
for (let copy = listings.length; copy < size; copy++) {
  db.insert('product', { ...listings[copy % listings.length], product_id: db.newId() })
}

const browser = await chromium.launch({ executablePath: findChromium(), chromiumSandbox: process.getuid?.() !== 0 })
const storageState = { cookies: [], origins: [{ origin: backend.address, localStorage: [savedState()] }] }
const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, storageState })
const page = await context.newPage()
// The loader of this script names inner functions by a helper, which the page lacks.
await page.addInitScript('globalThis.__name = (inner) => inner')
const devtools = await context.newCDPSession(page)
await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })

declare global {
  interface Window {
    drawn: { time: number; isBlank: boolean }[]
  }
}

/** Looks at each frame into both columns, at the top, in the middle and at the bottom. */
function watchFrames() {
  window.drawn = []
  // Between the cells lies the list itself, which holds them all.
  const isEmpty = (x: number, y: number) =>
    (document.elementFromPoint(x, y)?.querySelectorAll('[role=button]').length ?? 0) > 8
  const points = [200, 450, 700].flatMap((y) => [100, 290].map((x) => [x, y] as const))
  const look = (time: number) => {
    window.drawn.push({ time, isBlank: points.some(([x, y]) => isEmpty(x, y)) })
    requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

/** Milliseconds from a press until what it leads to is drawn. */
async function answer(page: Page, chip: string, shown: string) {
  return page.evaluate(
    ([chip, shown]) => {
      const find = (label: string) => document.querySelector<HTMLElement>(`[aria-label="${label}"]`)
      const start = performance.now()
      find(chip!)?.click()
      return new Promise<number>((done) => {
        const look = () =>
          find(shown!)?.getAttribute('aria-pressed') === 'true'
            ? requestAnimationFrame(() => done(performance.now() - start))
            : requestAnimationFrame(look)
        look()
      })
    },
    [chip, shown],
  )
}

const started = performance.now()
await page.goto(backend.address)
await page.locator('[aria-label*=", $"]').first().waitFor()
const firstGrid = performance.now() - started

await page.evaluate(watchFrames)
const pages = size / 50
for (let fling = 0; fling < pages; fling++) {
  const distance = (50 / 2) * 196
  await devtools.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -distance, speed: 4000 })
}
const frames = await page.evaluate(() => window.drawn)
const gaps = frames.slice(1).map(({ time }, index) => time - (frames[index]?.time ?? time))
const blank = frames.filter(({ isBlank }) => isBlank).length
const atEnd = await page.evaluate(() => document.querySelectorAll('[aria-label*=", $"]').length)

await answer(page, 'Shipping', 'Shipping')
await page.waitForTimeout(1500)
const loadedTab = await answer(page, 'All', 'All')
await Promise.all([browser.close(), backend.close()])

const percentile = (part: number) => gaps.sort((a, b) => a - b)[Math.floor(gaps.length * part)] ?? NaN
const lines: [name: string, value: string][] = [
  ['first product grid', `${firstGrid.toFixed(0)} ms`],
  [`${size} products: blank frames`, `${((100 * blank) / frames.length).toFixed(1)} %`],
  ['frame while scrolling, median', `${percentile(0.5).toFixed(0)} ms`],
  ['frame while scrolling, slowest', `${percentile(1 - 1 / gaps.length).toFixed(0)} ms`],
  ['tiles in the page at the end', String(atEnd)],
  ['a loaded list shows again', `${loadedTab.toFixed(0)} ms`],
]
console.log()
for (const [name, value] of lines) console.log(name.padEnd(34) + value.padStart(12))
