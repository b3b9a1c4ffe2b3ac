import type { Browser, Page } from '@playwright/test'
import type { Neighbour } from '../server/features/accounts/demoPeople'
import type { TestBackend } from '../server/testing'
import { asFirefox } from './firefox'
import { expect, expectAccessible, openOn, test } from './harness'
import { hearComplaints, onPhone } from './phones'
import { routeExamples } from './routeExamples'
import { enteredInFront, expectShown, openExample, overflowing, wayOut, writeEverywhere } from './steps/anyScreen'

/** A folder for pictures of all screens: `SCREENSHOTS=/tmp/screens npm run e2e -- everyRoute`. */
const pictures = process.env.SCREENSHOTS

interface Phone {
  page: Page
  /** What it has thrown or logged as an error since the last look. */
  faults: Error[]
}

const isAppCode = ({ pathname }: URL) => /^\/(_expo|assets|fonts)\/|^\/[^/]*$/.test(pathname)

/** A phone for each person. One that is cut off gets the app, and no answer to anything it asks. */
async function startPhone(browser: Browser, backend: TestBackend, name: Neighbour | null, isCutOff: boolean) {
  const page = asFirefox(await browser.newPage())
  page.setDefaultTimeout(15_000)
  if (isCutOff) {
    await page.route(
      (url) => !isAppCode(url),
      (route) => route.abort(),
    )
  }
  await openOn(page, name && (await backend.userRecordOf(name)), '/')
  await page.waitForFunction(() => Reflect.get(globalThis, 'navigationRef')?.isReady())

  page.on('dialog', (question) => question.accept())
  const phone: Phone = { page, faults: [] }
  page.on('pageerror', (error) => phone.faults.push(error))
  hearComplaints(page, phone.faults)
  // The browser itself logs each request that fails.
  if (!isCutOff) page.on('console', (entry) => entry.type() === 'error' && phone.faults.push(new Error(entry.text())))
  return phone
}

/** Samples to which nothing leads. */
const sketches = ['ProductList', 'SellerProfileScreen', 'Eventlistlocation']

/** What runs through the phone's clock or, at the end of a page, lies below its buttons: nobody can read or press it. */
const covered = (page: Page) =>
  page.evaluate(async () => {
    const { top, bottom } = Reflect.get(globalThis, 'phone').safeArea
    const found = new Set<string>()
    for (const isEnd of [false, true]) {
      for (const one of document.querySelectorAll('.scroller')) one.scrollTop = isEnd ? one.scrollHeight : 0
      await new Promise((drawn) => setTimeout(drawn, 100))
      const end = isEnd ? innerHeight - bottom : innerHeight
      for (let y = 4; y < innerHeight; y += 8) {
        if (y > top && y < end) continue
        for (let x = 4; x < innerWidth; x += 8) {
          const element = document.elementFromPoint(x, y)?.closest('[dir=auto], input, textarea, svg')
          if (element) found.add(element.textContent || element.outerHTML)
        }
      }
    }
    return [...found]
  })

const asksBeforeReload = (page: Page) =>
  page.evaluate(() => !dispatchEvent(new Event('beforeunload', { cancelable: true })))

async function takePicture(page: Page, name: string) {
  if (!pictures) return
  // Time for photos to arrive and fade in. Those out of sight never do.
  await page.waitForTimeout(800)
  await page.screenshot({ path: `${pictures}/${name}.png` })
}

for (const [group, examples] of Object.entries(routeExamples)) {
  test(`${group}: every screen opens, on a narrow phone and without the server too`, async ({ browser, backend }) => {
    test.setTimeout(240_000)
    const phones = new Map<string, Promise<Phone>>()
    const phoneOf = (name: Neighbour | null, isCutOff = false) => {
      const key = `${name} ${isCutOff}`
      const phone = phones.get(key) ?? startPhone(browser, backend, name, isCutOff)
      phones.set(key, phone)
      return phone
    }

    const problems: string[] = []
    for (const [route, example] of Object.entries(examples)) {
      const { as = 'amara', reach, next, isLost, isBrief } = example
      const goHome = (page: Page) => page.evaluate(() => Reflect.get(globalThis, 'RootNavigation').goHome())

      /** Whatever is wrong with a screen, the others get their turn. */
      const attempt = (situation: string, { page, faults }: Phone, work: () => Promise<unknown>) =>
        test.step(`${route} ${situation}`, async () => {
          faults.length = 0
          await work().catch((error: Error) => faults.push(error))
          problems.push(...faults.map(({ message }) => `${route} ${situation}: ${message}`))
          await takePicture(page, `${route}-${situation}`)
        })

      const phone = await phoneOf(as)
      const { page } = phone
      await attempt('390', phone, async () => {
        if (!next) await goHome(page)
        await openExample(page, backend, route, example)
        await expectShown(page, route)
        await expect(page.getByRole('heading').filter({ visible: true }).first()).toBeVisible()
        await expect.poll(() => overflowing(page), 'it is wider than the phone').toEqual([])
        await expectAccessible(page)
      })
      // On phones, other widths and a new start show nothing else.
      if (onPhone()) {
        // A short one, on which more pages scroll.
        await page.setViewportSize({ width: 390, height: 640 })
        await attempt('640', phone, async () => {
          if (!sketches.includes(route)) await expect.poll(() => covered(page), 'the phone covers it').toEqual([])
        })
        await page.setViewportSize({ width: 390, height: 844 })
      } else {
        await page.setViewportSize({ width: 320, height: 844 })
        await attempt('320', phone, async () => {
          await expect.poll(() => overflowing(page), 'it is wider than the phone').toEqual([])
          await expectAccessible(page)
        })
        await attempt('reloaded', phone, async () => {
          const isWritten = !isBrief && (await writeEverywhere(page))
          const kept = isWritten && !(await asksBeforeReload(page)) ? await enteredInFront(page) : null
          const hasAddress = new URL(page.url()).pathname !== '/'
          if (!hasAddress && !kept) return
          await page.reload()
          await page.waitForFunction(() => Reflect.get(globalThis, 'navigationRef')?.isReady())
          if (!hasAddress) await openExample(page, backend, route, { ...example, reach: undefined })
          await expectShown(page, route)
          if (kept)
            await expect
              .poll(() => enteredInFront(page), 'what was written is gone, and nobody had asked')
              .toEqual(kept)
        })
        await page.setViewportSize({ width: 390, height: 844 })
      }
      if (next || reach) continue

      const cutOff = await phoneOf(as, true)
      await attempt('offline', cutOff, async () => {
        await goHome(cutOff.page)
        await openExample(cutOff.page, backend, route, example)
        await expectShown(cutOff.page, route)
        if (!isLost) await expect(wayOut(cutOff.page).first()).toBeVisible()
      })
    }
    for (const phone of phones.values()) await (await phone).page.context().close()
    expect(problems).toEqual([])
  })
}
