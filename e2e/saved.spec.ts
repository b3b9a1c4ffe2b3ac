import type { Page } from '@playwright/test'
import { BusinessApi, feedcategoriesApi, jobsApi, wishlistApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { swipe } from './gestures'
import { expect, expectAccessible, openRoute, openTab, press, test } from './harness'
import { button, dialog, heading, shown, tiles } from './locators'
import { searchFeed } from './steps/feedPage'
import { jobCard, openJobs } from './steps/jobPage'
import { logInAs } from './steps/loginPage'
import { search } from './steps/marketplacePage'
import { openStore } from './steps/pagesPage'

const showKind = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

async function openSaved(page: Page) {
  await press(page, 'Open menu')
  await dialog(page, 'Menu').getByRole('button', { name: 'Saved', exact: true }).click()
  await expect(heading(page, 'Saved')).toBeVisible()
}

/** What the search of the feed finds: the chip there, the words, the thing, and the tab that it is saved under. */
const found = [
  ['Post', 'bread', 'From the oven at four', 'FEED'],
  ['Event', 'sourdough', 'Sourdough, your questions live', 'EVENTS'],
  ['Deal', 'bread', 'Warm bread for a month', 'DEALS'],
  ['Job', 'baker', 'Baker for the night shift', 'JOBS'],
] as const

const rowIn = { FEED: button, EVENTS: shown, DEALS: button, JOBS: jobCard }

test('Amara saves one thing of each kind, finds and opens them, and the next person sees none of it', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('amara')
  for (const [chip, words, name] of found) {
    await searchFeed(page, words)
    await press(page, chip)
    await press(page, `Save: ${name}`)
    await expect(button(page, `Remove from saved: ${name}`)).toBeVisible()
  }
  await openTab(page, 'Pages')
  await press(page, 'Save: Lindqvist Stoneware')
  await openTab(page, 'Marketplace')
  await search(page, 'guitar')
  await tiles(page).first().click()
  await press(page, 'Save')
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await page.goBack()
  await openTab(page, 'Home')

  // Somebody else has bought the last one.
  backend.db.update('product', { product_id: idOfThing('stoneware-teapot') }, { quantity: '0' })
  await openSaved(page)
  const guitar = shown(page, 'Electric guitar, red')
  await guitar.click()
  await press(page, 'Remove from saved')
  await expect(button(page, 'Save')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Hand-thrown stoneware teapot, $64.00, sold out')).toBeVisible()
  await expect(guitar).toHaveCount(0)
  await expectAccessible(page)

  for (const [, , name, tab] of found) {
    await showKind(page, tab)
    const row = rowIn[tab](page, name)
    await row.click()
    await press(page, 'Remove from saved')
    await expect(button(page, 'Save')).toBeVisible()
    await page.goBack()
    await expect(page.getByRole('tab', { name: tab })).toHaveAttribute('aria-selected', 'true')
    await expect(row).toHaveCount(0)
    await expectAccessible(page)
  }

  // A page can be saved again at once, and is gone on the next visit.
  await showKind(page, 'PAGES')
  await openStore(page, 'Lindqvist Stoneware')
  await expect(heading(page, 'Theo Lindqvist')).toBeVisible()
  const reloaded = page.waitForResponse(`**${BusinessApi.GET_SAVE_SHOPS}`)
  await page.goBack()
  await reloaded
  await press(page, 'Remove from saved: Lindqvist Stoneware')
  await expect(button(page, 'Save: Lindqvist Stoneware')).toBeVisible()
  await expectAccessible(page)
  await page.goBack()
  await openSaved(page)
  await showKind(page, 'PAGES')
  await expect(button(page, 'Ferraro Bakes')).toBeVisible()
  await expect(button(page, 'Lindqvist Stoneware')).toHaveCount(0)
  await page.goBack()

  for (const name of ['Open menu', 'Profile', 'Logout', 'YES']) await press(page, name)
  await logInAs(page, 'ben')
  await openSaved(page)
  for (const [tab, text] of [
    ['PRODUCTS', 'No Products To Display'],
    ['FEED', 'No Feed To Display'],
    ['EVENTS', 'No Products To Display'],
    ['DEALS', 'No Deals To Display'],
    ['JOBS', 'No Jobs To Display'],
    ['PAGES', 'No data found'],
  ] as const) {
    await showKind(page, tab)
    await expect(shown(page, text)).toBeVisible()
  }
})

test('the bookmark above the jobs opens the saved ones at once, and a refused change leaves them as they are', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await openJobs(page)
  // The other lists take their time.
  await page.route(`**${BusinessApi.GET_SAVE_SHOPS}`, () => {})
  await press(page, 'Saved jobs')
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()

  await page.route(`**${jobsApi.JOB_LIST_BOOKMARK}`, (route) =>
    route.fulfill({ json: { status: false, message: 'Not now.' } }),
  )
  await press(page, 'Remove from saved: Weekend barista')
  await expect(page.getByRole('alert')).toHaveText('Not now.')
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Search jobs')).toBeVisible()
})

test('a page that was saved on a store page stands among the saved ones on return', async ({ page, signIn }) => {
  await signIn('amara')
  await openSaved(page)
  await showKind(page, 'PAGES')
  await expect(button(page, 'Ferraro Bakes')).toBeVisible()
  // As if through the people whom its owner follows.
  await openRoute(page, 'SellerProductsList', { sellerId: people.theo.user_id })
  await showKind(page, 'About')
  await press(page, 'Save: Lindqvist Stoneware')
  await expect(button(page, 'Remove from saved: Lindqvist Stoneware')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Lindqvist Stoneware')).toBeVisible()
})

test('a saved post that can’t be loaded offers another try, and not half a page', async ({ page, signIn }) => {
  await signIn('amara')
  await openSaved(page)
  await showKind(page, 'FEED')
  await page.route(`**${feedcategoriesApi.FEED_DETAIL}`, (route) => route.abort())
  await press(page, 'There is an owl in the church tower')
  await expect(button(page, 'Retry')).toBeVisible()
})

test('a double tap takes one thing off a list, and not the next one too', async ({ page, signIn }) => {
  await signIn('amara')
  await openSaved(page)
  for (const tab of ['PRODUCTS', 'EVENTS', 'DEALS', 'JOBS']) {
    await showKind(page, tab)
    const marks = page.getByRole('button', { name: /^Remove from saved: / }).filter({ visible: true })
    await expect(marks.first()).toBeVisible()
    const before = await marks.count()
    // The first tap has had time to change what lies there.
    await marks.first().dblclick({ delay: 70 })
    await expect(marks, tab).toHaveCount(before - 1)
  }
})

test('a product that another device has saved is marked after a pull', async ({ page, signIn, backend }) => {
  const product_id = idOfThing('stoneware-teapot')
  await Promise.all([page.waitForResponse(`**${wishlistApi.WISHLIST}`), signIn('ben')])
  await openRoute(page, 'productDetail', { product_id })
  await expect(button(page, 'Save')).toBeVisible()
  await backend.post(wishlistApi.ADD, { ...backend.signIn('ben'), product_id })
  await swipe(page, [200, 450], [200, 750])
  await expect(button(page, 'Remove from saved')).toBeVisible()
})
