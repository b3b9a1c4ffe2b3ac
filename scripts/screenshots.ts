/** Takes the pictures of the README from the running app: `npx tsx scripts/screenshots.ts`. */
import { join } from 'node:path'
import { chromium, type Page } from '@playwright/test'
import sharp from 'sharp'
import { savedState } from '../e2e/savedState'
import { openStore } from '../e2e/steps/pagesPage'
import { startTestBackend } from '../server/testing'
import { buildApp } from './build/buildApp.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { findBrowser, needBrowser } from './browsers.mjs'

const screen = { width: 390, height: 844 }

type Way = (page: Page) => Promise<unknown>
const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, exact: true }).click()
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first().click()

/** The way to each screen from the first one, as Amara. */
const pictures: Record<string, Way[]> = {
  neighbourhood: [
    () => Promise.resolve(),
    async (page) => {
      await tab('Event')(page)
      await page.getByText('Star watching on the hill').click()
    },
    async (page) => {
      await tab('Community')(page)
      await press(page, /^Maplewood Makers/)
    },
  ],
  marketplace: [
    tab('Marketplace'),
    async (page) => {
      await tab('Marketplace')(page)
      await press(page, /^Hand-thrown stoneware teapot/)
    },
    async (page) => {
      await tab('Marketplace')(page)
      await press(page, 'My Hub')
    },
  ],
  people: [
    tab('Pages'),
    async (page) => {
      await tab('Pages')(page)
      await openStore(page, 'Lindqvist Stoneware')
      await page.getByRole('tab', { name: 'Store' }).click()
    },
    async (page) => {
      await press(page, /^Chat/)
      await press(page, /^Theo Lindqvist/)
    },
  ],
}

/** Several screens side by side, with round corners. */
async function arrange(shots: Buffer[], file: string) {
  const [width, height, gap, radius] = [372, 805, 36, 28]
  const corners = Buffer.from(`<svg><rect width="${width}" height="${height}" rx="${radius}"/></svg>`)
  const layers = shots.map(async (shot, index) => {
    const rounded = sharp(shot).resize(width, height)
    const input = await rounded
      .composite([{ input: corners, blend: 'dest-in' }])
      .png()
      .toBuffer()
    return { input, left: gap + index * (width + gap), top: gap }
  })
  const size = { width: gap + shots.length * (width + gap), height: height + 2 * gap }
  await sharp({ create: { ...size, channels: 3, background: '#E8ECF2' } })
    .composite(await Promise.all(layers))
    .webp({ quality: 88 })
    .toFile(file)
}

await needBrowser('Chromium')
const backend = await startTestBackend({ app: await buildApp(createRunFolder()) })
const browser = await chromium.launch({
  executablePath: findBrowser('Chromium'),
  chromiumSandbox: process.getuid?.() !== 0,
})
const localStorage = savedState(await backend.userRecordOf('amara'))

async function take(open: Way) {
  const context = await browser.newContext({
    baseURL: backend.address,
    viewport: screen,
    deviceScaleFactor: 2,
    timezoneId: 'America/New_York',
    hasTouch: true,
    storageState: { cookies: [], origins: [{ origin: backend.address, localStorage }] },
  })
  const page = await context.newPage()
  await page.goto('/')
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await open(page)
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(1500)
  const shot = await page.screenshot()
  await context.close()
  return shot
}

for (const [name, ways] of Object.entries(pictures)) {
  const shots: Buffer[] = []
  for (const way of ways) shots.push(await take(way))
  await arrange(shots, join(import.meta.dirname, `../docs/${name}.webp`))
}
await browser.close()
await backend.close()
