import type { Page } from '@playwright/test'
import { feedcategoriesApi, settingsApi } from '@/core/api/endpoints'
import { firstContent } from '../scripts/bench/landmarks'
import { expect, expectAccessible, openRoute, openTab, press, sliceOf, test } from './harness'
import { button, field, heading } from './locators'
import { onlyInBrowsers } from './phones'
import { savedState } from './savedState'
import { cards } from './steps/feedPage'
import { logInAs } from './steps/loginPage'

test('guests see the feed and five tabs, and can log in from the menu', async ({ page, visit }) => {
  await visit()
  const bar = page.getByRole('tablist').last().getByRole('tab')
  await expect(bar).toHaveText(['Home', 'Marketplace', 'Community', 'Event', 'Pages'])
  await expect(bar.first()).toHaveAttribute('aria-selected', 'true')
  await expect(cards(page).first()).toBeVisible()
  await expectAccessible(page)

  await press(page, 'Log in')
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeHidden()
})

test('users stay logged in, and the menu shows their name', async ({ page, signIn }) => {
  await signIn('theo')
  await page.reload()
  await press(page, 'Open menu')
  await expect(button(page, 'Your store page')).toHaveText('Theo Lindqvist')
  await expectAccessible(page)
  await press(page, 'Saved')
  await expect(button(page, 'Your store page')).toBeHidden()
})

test('logging out in one browser tab logs out the others', async ({ context, page, signIn }) => {
  await signIn('theo')
  const other = await context.newPage()
  await other.goto('/')
  await expect(other.getByRole('button', { name: 'Open menu' })).toBeVisible()

  await press(page, 'Open menu')
  await press(page, 'Profile')
  await press(page, 'Logout')
  await press(page, 'YES')
  await expect(other.getByRole('button', { name: 'Log in' })).toBeVisible()
})

test('a page that Back brings out of the browser’s cache belongs to whoever is logged in by then', async ({
  page,
  signIn,
  backend,
}) => {
  onlyInBrowsers('such a page')
  await signIn('theo')
  await expect(button(page, 'Open menu')).toBeVisible()
  await page.evaluate(
    (saved) => {
      // The page that writes hears nothing of it, like one that is asleep.
      for (const { name, value } of saved) localStorage.setItem(name, value)
      dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }))
    },
    savedState(await backend.userRecordOf('ben')),
  )
  await expect(button(page, 'Open menu')).toHaveText('B')
})

test('a place that is chosen in one browser tab holds in the others, and none of them undoes it', async ({
  context,
  page,
  signIn,
}) => {
  await signIn('amara')
  const other = await context.newPage()
  await other.goto('/')
  await expect(button(other, 'Open menu')).toBeVisible()

  await openRoute(page, 'getCurrentLocation')
  await field(page, 'Zipcode').fill('07042')
  await press(page, 'Save Location')
  const zipOn = async (tab: Page) => (await sliceOf(tab, 'user')).userCurrentLocation?.zip
  await expect.poll(() => zipOn(other)).toBe('07042')

  // It reads the person's record anew, and saves it.
  await press(other, 'Open menu')
  await press(other, 'Profile')
  await expect(heading(other, 'Amara Reyes')).toBeVisible()
  await page.reload()
  await expect(button(page, 'Open menu')).toBeVisible()
  expect(await zipOn(page)).toBe('07042')
})

test('a browser whose storage is full still has the app, and a login for as long as the page is open', async ({
  page,
}) => {
  onlyInBrowsers('a storage that can be full')
  await page.goto('/nothing.txt')
  await page.evaluate(() => {
    for (let length = 1 << 22; length; length >>= 1) {
      try {
        localStorage.setItem(`${length}`, 'x'.repeat(length))
      } catch {
        // The next half may fit.
      }
    }
  })
  await page.goto('/')
  await field(page, 'Zipcode').fill('07040')
  await press(page, 'Save Location')
  await press(page, 'Log in')
  await logInAs(page, 'ben')
  await expect(button(page, 'Open menu')).toHaveText('B')
})

test('a browser that lets no site store anything still has the app, without a memory', async ({ page }) => {
  onlyInBrowsers('a storage that can be closed')
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Access is denied for this document.', 'SecurityError')
    }
    Object.defineProperty(window, 'localStorage', { get: refuse })
  })
  await page.goto('/')
  await expect(heading(page, 'Location')).toBeVisible()
})

test('the page of the shared components opens, with the samples of the features', async ({ page, visit }) => {
  await visit('/components/header')
  await expect(page.getByRole('button', { name: 'Sell', exact: true }).first()).toBeAttached()
})

test('the first tab needs no script but the entry, and what other screens share follows by itself', async ({
  page,
  visit,
}) => {
  onlyInBrowsers('scripts that load later')
  const scripts: string[] = []
  page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()))
  await page.route(/\/(?!entry-)[^/]+\.js$/, (route) => route.abort())
  await visit()
  await expect(page.locator(firstContent).first()).toBeVisible()
  await expect.poll(() => scripts.some((address) => address.includes('/shared-'))).toBe(true)
})

test('the first tab asks for its list before all else, and only once', async ({ page, visit }) => {
  const asked: string[] = []
  page.on('request', (request) => request.resourceType() === 'xhr' && asked.push(request.url()))
  await Promise.all([page.waitForResponse(`**${settingsApi.SETTINGS}`), visit()])
  await expect(page.locator(firstContent).first()).toBeVisible()
  expect(asked.findLastIndex((address) => address.endsWith(feedcategoriesApi.FEED_FETCH_FEED))).toBe(0)
})

test('a page whose scripts a new release has replaced loads that release', async ({ page, visit }) => {
  await visit()
  await expect(page.locator(firstContent).first()).toBeVisible()
  await openTab(page, 'Marketplace')
  onlyInBrowsers('scripts that load later')
  await page.route('**/HomeCategory-*.js', (route) => route.fulfill({ status: 404 }))
  await page.route('/', (route) => route.fulfill({ contentType: 'text/html', body: 'The new release' }))
  await press(page, 'Categories')
  await expect(page.getByText('The new release')).toBeVisible()
})

test('whoever comes with a browser that is too old reads that', async ({ page }) => {
  onlyInBrowsers('old versions')
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'toSorted'))
  await page.goto('/')
  await expect(page.getByText('Vicinora needs a newer browser.')).toBeVisible()
  await expect(page.locator('#root')).toHaveCount(0)
})

test('only iPhones are told not to zoom, which they do at each field', async ({ page }) => {
  onlyInBrowsers('a zoom')
  const zoom = page.locator('meta[name=viewport][content*="maximum-scale"]')
  await page.goto('/')
  await expect(zoom).toHaveCount(0)
  // What this tells, no other browser knows.
  await page.addInitScript(() => void (CSS.supports = (name: string) => name === '-webkit-touch-callout'))
  await page.reload()
  await expect(zoom).toHaveCount(1)
})
