import type { Page } from '@playwright/test'
import { BusinessApi, feedcategoriesApi, followApi, productApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { scroll, swipe } from './gestures'
import { expect, expectAccessible, holdRequests, openTab, press, routeInFront, test, toast } from './harness'
import { button, dialog, field, shown } from './locators'
import { recordRequests } from './recordRequests'
import { searchAll, searchFeed } from './steps/feedPage'
import { logInAs } from './steps/loginPage'

test.use({ tab: 'Pages' })

const stoneware = 'Lindqvist Stoneware'
const bakery = 'Ferraro Bakes'
const toys = 'Wooden Days'

const card = (page: Page, name: string) => button(page, name)
/** By a press on the name: the lines below it have controls of their own. */
async function openStore(page: Page, name: string) {
  await card(page, name).click({ position: { x: 150, y: 20 } })
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'SellerProductsList' })
}

const box = (page: Page) => field(page, 'Search for pages')

async function search(page: Page, words: string) {
  await box(page).fill(words)
  await box(page).press('Enter')
}

/** The names on the cards that the list has drawn, from top to bottom. */
const names = (page: Page) =>
  page
    .getByRole('button', { name: /^Share: / })
    .filter({ visible: true })
    .evaluateAll((buttons) => buttons.map((one) => one.getAttribute('aria-label')!.slice('Share: '.length)))

test('Amara finds Theo by word and by category, in the tabs where he belongs', async ({ page, signIn }) => {
  await signIn('amara')
  const requests = recordRequests(page, new RegExp(productApi.SEARCH_SHOPS))
  await expect(card(page, stoneware)).toBeVisible()
  await expectAccessible(page)

  await search(page, 'glazed   stoneware ')
  await expect.poll(() => names(page)).toEqual([stoneware])
  expect(requests).toContainEqual(expect.objectContaining({ search: 'glazed stoneware', type: '0', page: '1' }))
  await openTab(page, 'Business')
  await expect.poll(() => names(page)).toEqual([stoneware])
  await openTab(page, 'Following')
  await expect.poll(() => names(page)).toEqual([stoneware])
  await openTab(page, 'Creator')
  await expect(shown(page, 'No stores found.')).toBeVisible()

  // Back ends the search, and shows all pages again.
  await press(page, 'Back')
  await expect(card(page, bakery)).toBeVisible()
  await expect(box(page)).toHaveValue('')

  await press(page, 'Categories')
  await expect(button(page, 'Arts & Crafts')).toBeVisible()
  await expectAccessible(page)
  await field(page, 'Search ..').fill('CRAFT')
  await expect(button(page, 'Music')).toBeHidden()
  await press(page, 'Arts & Crafts')
  await expect(box(page)).toHaveValue('Category: Arts & Crafts')
  await expect(card(page, stoneware)).toBeVisible()
  await expect(card(page, bakery)).toBeHidden()
  expect(requests.at(-1)).toMatchObject({ search: 'Arts & Crafts', category_id: expect.stringMatching(/./) })

  // The first letter takes the category away, and it doesn't come back with the screen.
  await box(page).press('End')
  await box(page).pressSequentially('s')
  await expect(box(page)).toHaveValue('')
  await expect(card(page, bakery)).toBeVisible()
  await openTab(page, 'Marketplace')
  await openTab(page, 'Pages')
  await expect(card(page, bakery)).toBeVisible()
  await expect(box(page)).toHaveValue('')
  expect(requests.at(-1)).not.toHaveProperty('category_id')
})

test('what Amara marks on a card shows at once on the others, on the store page and among those whom she follows', async ({
  page,
  signIn,
  backend,
}) => {
  backend.db.run(
    'DELETE FROM follow WHERE follower_id = ? AND followed_id = ?',
    people.amara.user_id,
    people.theo.user_id,
  )
  await signIn('amara')
  await openTab(page, 'Following')
  await expect(card(page, bakery)).toBeVisible()
  await expect(card(page, stoneware)).toBeHidden()
  await openTab(page, 'All')

  await press(page, `More..: Hours of ${stoneware}`)
  await expect(dialog(page, `${stoneware} Hours`)).toContainText('09:30 AM - 12:30 PM')
  await expect(dialog(page, `${stoneware} Hours`)).toContainText('CLOSED')
  await expectAccessible(page)
  await press(page, `Close ${stoneware} Hours`)

  // Neither mark waits for the server.
  const follow = await holdRequests(page, followApi.ADD_FOLLOW)
  const save = await holdRequests(page, BusinessApi.SAVE_SHOPS)
  await press(page, `Follow: ${stoneware}`)
  await press(page, `Save: ${stoneware}`)
  await expect(button(page, `Following: ${stoneware}`)).toBeVisible()
  // The tabs may have slid away with the header.
  await scroll(page, -200)
  await openTab(page, 'Business')
  await expect(button(page, `Following: ${stoneware}`)).toBeVisible()
  await expect(button(page, `Remove from saved: ${stoneware}`)).toBeVisible()
  await follow.release()
  await save.release()
  await openTab(page, 'Following')
  await expect(button(page, `Remove from saved: ${stoneware}`)).toBeVisible()

  await openStore(page, stoneware)
  await expect(button(page, '10 Follower')).toBeVisible()
  await button(page, `Following: ${people.theo.first_name}`).click()
  await expect(button(page, '9 Follower')).toBeVisible()
  await page.goBack()
  await expect(card(page, bakery)).toBeVisible()
  await expect(card(page, stoneware)).toBeHidden()
  await openTab(page, 'All')
  await expect(button(page, `Follow: ${stoneware}`)).toBeVisible()
})

test('no row is doubled, lost or left over, whatever the order of the answers', async ({ page, signIn, context }) => {
  await signIn('amara')
  const requests = recordRequests(page, new RegExp(`${productApi.SEARCH_SHOPS}|${feedcategoriesApi.FEED_SEARCH_DATA}`))
  await expect(card(page, stoneware)).toBeVisible()
  const first = card(page, 'Vale Garden')
  const top = await first.boundingBox()

  // The answer to a search that another one has overtaken changes nothing.
  const late = await holdRequests(page, productApi.SEARCH_SHOPS, { times: 1 })
  await search(page, 'bakes')
  await expect.poll(late.count).toBe(1)
  await search(page, 'toys')
  await expect(card(page, toys)).toBeVisible()
  await late.release()
  await expect(card(page, bakery)).toBeHidden()
  await openTab(page, 'Creator')
  await expect(card(page, toys)).toBeVisible()
  await openTab(page, 'Business')
  await openTab(page, 'Creator')
  await openTab(page, 'All')
  await expect(card(page, toys)).toBeVisible()
  const found = await names(page)
  expect(new Set(found).size).toBe(found.length)
  await press(page, 'Back')

  // Both pages hold each business once, and a third one is empty.
  const seen = new Set<string>()
  await expect(async () => {
    await scroll(page, 400)
    const drawn = await names(page)
    expect(new Set(drawn).size).toBe(drawn.length)
    for (const name of drawn) seen.add(name)
    await expect(shown(page, 'You are all caught Up!')).toBeInViewport({ timeout: 100 })
  }).toPass()
  expect(requests.some(({ type, page }) => type === '0' && page === '2')).toBe(true)
  expect(seen.size).toBeGreaterThan(10)

  // Whoever returns from a store is where they were.
  const last = [...seen].at(-1)!
  await expect(card(page, last)).toBeInViewport()
  await openStore(page, last)
  const before = requests.length
  await page.goBack()
  await expect.poll(() => requests.length).toBe(before + 3)
  await expect(card(page, last)).toBeInViewport()

  await openTab(page, 'Pages')
  // Only from the very top does a swipe reload.
  await expect.poll(() => first.boundingBox()).toEqual(top)
  await context.setOffline(true)
  await swipe(page, [200, 230], [200, 480])
  await expect(toast(page)).toHaveText('Network error.')
  await expect(first).toBeInViewport()
  await context.setOffline(false)
})

test('in each tab, a reload that is answered after a search brings no row back', async ({ page, signIn }) => {
  await signIn('amara')
  const cases = [
    ['Creator', feedcategoriesApi.FEED_SEARCH_DATA, 'toys', toys],
    ['Business', feedcategoriesApi.FEED_SEARCH_DATA, 'stoneware', stoneware],
    ['Following', productApi.SEARCH_SHOPS, 'stoneware', stoneware],
  ] as const
  for (const [tab, api, words, found] of cases) {
    await openTab(page, tab)
    await expect.poll(async () => (await names(page)).length).toBeGreaterThan(1)
    const late = await holdRequests(page, api, { times: 1 })
    await openTab(page, tab)
    await expect.poll(late.count).toBe(1)
    await search(page, words)
    await expect.poll(() => names(page)).toEqual([found])
    await late.release()
    // Time for the late answer to do harm.
    await page.waitForTimeout(200)
    expect(await names(page)).toEqual([found])
    await press(page, 'Back')
  }
})

test('a pull takes the category away, and still looks for its name', async ({ page, signIn }) => {
  await signIn('amara')
  const requests = recordRequests(page, new RegExp(productApi.SEARCH_SHOPS))
  await press(page, 'Categories')
  await press(page, 'Home & Garden')
  await expect(card(page, stoneware)).toBeVisible()
  await swipe(page, [200, 230], [200, 480])
  await expect(box(page)).toHaveValue('Home & Garden')
  await expect.poll(() => requests.at(-1)).toMatchObject({ search: 'Home & Garden' })
  expect(requests.at(-1)).not.toHaveProperty('category_id')
  await press(page, 'Categories')
  await press(page, 'ALL/RESET')
  await expect(card(page, bakery)).toBeVisible()
  await expect(box(page)).toHaveValue('')
})

test('a category leaves with the person who chose it', async ({ page, signIn }) => {
  await signIn('amara')
  await press(page, 'Categories')
  await press(page, 'Music')
  await expect(box(page)).toHaveValue('Category: Music')
  for (const name of ['Open menu', 'Profile', 'Logout', 'YES']) await press(page, name)
  await logInAs(page, 'ben')
  await openTab(page, 'Pages')
  await expect(card(page, bakery)).toBeVisible()
  await expect(box(page)).toHaveValue('')
})

test('"Create Page" opens its form, and is counted', async ({ page, signIn }) => {
  await signIn('ben')
  const clicks = recordRequests(page, new RegExp(BusinessApi.ADD_ANALYTICS))
  await press(page, 'Create Page')
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'AddBussiness' })
  await expect.poll(() => clicks).toMatchObject([{ view: '1', type: 'business', button_click: 'create' }])
})

test.describe('in the search of the feed', () => {
  test.use({ tab: 'Home' })

  test('"Business" and "Creators" find pages, also for a guest, whose marks lead to the login', async ({
    page,
    visit,
  }) => {
    await visit()
    await searchFeed(page, 'crafts')
    await press(page, 'Business')
    await expect(card(page, stoneware)).toBeVisible()
    await press(page, 'Creators')
    await expect(card(page, toys)).toBeVisible()
    await expect(card(page, stoneware)).toBeHidden()
    await expectAccessible(page)
    await press(page, `Save: ${toys}`)
    await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'loginScreen' })
    await page.goBack()
    await expect(searchAll(page)).toBeVisible()
  })
})

test('an address of one long word stays on its card', async ({ page, signIn, backend }) => {
  const address = 'Maplewoodindustrialpark'.repeat(3)
  backend.db.run('UPDATE shop SET address = ? WHERE shop_name = ?', address, stoneware)
  await signIn('amara')
  const line = page.getByText(address).filter({ visible: true })
  await expect.poll(() => line.evaluate((text) => text.getBoundingClientRect().right)).toBeLessThan(390)
})
