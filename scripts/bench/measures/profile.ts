import type { Page } from '@playwright/test'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'

const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).click()

/** Opens the profile from the menu, and keeps every answer from it until the menu's last tile could have shown. */
async function openProfile({ page }: Phone) {
  await press(page, 'Open menu')
  await page.getByRole('button', { name: 'Profile', exact: true }).waitFor()
  // What the start and the menu ask for is over by then.
  await page.waitForTimeout(2000)

  const asked: string[] = []
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/api/**', async (route) => {
    asked.push(route.request().url())
    await released
    await route.continue()
  })
  await press(page, 'Profile')
  const isDrawn = await page
    .getByRole('button', { name: 'Logout', exact: true })
    .waitFor({ timeout: 20_000 })
    .then(() => true)
    .catch(() => false)
  release()
  await page.waitForTimeout(2000)
  return { waits: Number(!isDrawn), requests: asked.length || NaN }
}

/** How many of the loaded scripts hold the reader of QR codes. */
const readersLoaded = (page: Page) =>
  page.evaluate(async () => {
    const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
    const texts = await Promise.all(scripts.map(async ({ name }) => (await fetch(name)).text()))
    return texts.filter((text) => text.includes('locateFile')).length
  })

async function openCode({ page }: Phone) {
  await press(page, 'QR code')
  await page.getByRole('button', { name: 'Download QR code' }).waitFor()
  await page.waitForTimeout(1000)
  const early = await readersLoaded(page)
  await page.getByRole('tab', { name: 'Scan' }).click()
  await page.waitForTimeout(3000)
  // If it isn't found there either, it can't be told from the rest.
  return (await readersLoaded(page)) ? early : NaN
}

/** The profile draws its menu from what the app knows, and the reader of codes comes only with its tab. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('theo')
  const { waits, requests, readers } = await bench.onPhone(site, { person }, async (phone) => {
    await phone.open('/', firstContent)
    return { ...(await openProfile(phone)), readers: await openCode(phone) }
  })
  return [
    { name: 'profiles that wait for an answer', value: waits, unit: '', atMost: 0 },
    { name: 'requests when the profile opens', value: requests, unit: '', atMost: 3 },
    { name: 'scripts of “My Code” with the code reader', value: readers, unit: '', atMost: 0 },
  ]
}
