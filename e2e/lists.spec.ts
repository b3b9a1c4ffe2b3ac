import type { Locator, Page, Route } from '@playwright/test'
import { settingsApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { communityCategories } from '../server/features/communities/categories'
import { insertProduct } from '../server/features/product/products'
import type { TestBackend } from '../server/testing'
import { drag, scroll, swipe } from './gestures'
import { expect, openRoute, press, test, toast } from './harness'
import { button, heading, tiles } from './locators'
import { onlyInBrowsers, onPhone } from './phones'
import { jobCard, openJobs } from './steps/jobPage'

test.use({ tab: 'Marketplace' })

const offlineNote = (page: Page) => page.getByText('Please check your connection.').filter({ visible: true })
const failedNote = (page: Page) => page.getByText('Reopen your app or check Internet.').filter({ visible: true })

const asksForFirst = (route: Route) => /name="page"\s+1\s/.test(route.request().postData() ?? '')

/** Counts the requests to one endpoint. */
function countRequests(page: Page, endpoint: string) {
  let count = 0
  page.on('request', (request) => void (count += Number(request.url().includes(endpoint))))
  return () => count
}

function addProduct({ db }: TestBackend, name: string) {
  const listing = { user_id: people.ben.user_id, product_status: '1', category_id: '2', zipcode: '07040' }
  insertProduct(db, { ...listing, product_id: db.newId(), name, price: '5', created_at: '2100-01-01 00:00:00' })
}

test('products are read with either spelling of their id, and broken rows are left out', async ({ page, visit }) => {
  const data = [
    { prodict_id: '1', name: 'Kettle', price: '4' },
    null,
    { product_id: '', prodict_id: 2, name: 'Stool', price: 9, variants: '[]', variants_type: 'new', new_variants: '{' },
    'nonsense',
    { name: 'Without an id', price: '1' },
    { product_id: '3', name: 'Lamp', price: '12', path_images: [null], video_thumb: '[null]' },
  ]
  const advData = [null, { mobile_index_no: [2], ad: null }]
  await page.route('**/productList', (route) => route.fulfill({ json: { status: true, data, advData } }))
  await visit()
  await expect(tiles(page)).toHaveText(['$ 4', '$ 9', '$ 12'])
  await page.getByRole('button', { name: 'Stool' }).click()
  await expect(page).toHaveURL('/productDetail/2')
})

test('a list stays where somebody stops scrolling', async ({ page, visit }) => {
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  const place = () =>
    tiles(page)
      .first()
      .evaluate((tile) => {
        let around: Element | null = tile
        while (around && around.scrollTop === 0) around = around.parentElement
        return around?.scrollTop
      })
  for (const offset of [500, 1000, 1500]) {
    await scroll(page, 500)
    // It settles a moment after it has come to rest.
    await page.waitForTimeout(500)
    expect(await place()).toBe(offset)
  }
})

test('whoever returns to a list finds their place again, whatever has come above it', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('ben')
  await openJobs(page)
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()
  await scroll(page, 1400)
  const opened = jobCard(page, 'Farm hand')
  // Firefox's driver moves the list before it clicks.
  await opened.click({ trial: true })
  // It settles a moment after it has come to rest.
  await page.waitForTimeout(500)
  const card = jobCard(page, 'Teacher for watercolour evenings')
  const place = await card.boundingBox()
  await opened.click()
  await expect(heading(page, 'Job description')).toBeVisible()
  const { db } = backend
  const job = db.get<Record<string, string>>("SELECT * FROM job WHERE title = 'Weekend barista'")!
  db.insert('job', { ...job, job_id: db.newId(), created_at: new Date().toISOString().slice(0, 19).replace('T', ' ') })
  await Promise.all([page.waitForResponse('**/JobList'), page.goBack()])
  await page.waitForTimeout(500)
  await expect.poll(() => card.boundingBox()).toEqual(place)
})

for (const [pointer, move] of [
  ['a finger', swipe],
  ['the mouse', drag],
] as const) {
  test(`pulling down with ${pointer} reloads a list, and opens nothing`, async ({ page, visit, backend }) => {
    if (move === drag) onlyInBrowsers('a mouse')
    const requests = countRequests(page, '/productList')
    await visit()
    await expect(tiles(page).first()).toBeVisible()
    addProduct(backend, 'Brand new')

    const y = (await tiles(page).first().boundingBox())!.y + 16
    await move(page, [100, y], [100, y + 40]) // Too short.
    await move(page, [20, y], [170, y + 50]) // Sideways, within one tile.
    await move(page, [100, y], [100, y + 150]) // Begins and ends on the same tile.
    await expect(page.getByRole('button', { name: 'Brand new' })).toBeInViewport({ ratio: 1 })
    await expect(page).toHaveURL('/')
    expect(requests()).toBe(2)
  })
}

test('a drag with the mouse opens nothing further down either, and a click after it does', async ({ page, visit }) => {
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  await scroll(page, 200)
  await expect(tiles(page).first()).not.toBeInViewport({ ratio: 1 })
  await drag(page, [300, 300], [300, 200])
  await drag(page, [300, 200], [300, 300])
  await page.getByRole('button', { name: 'Hand-thrown stoneware teapot' }).click()
  await expect(page).toHaveURL('/productDetail/1001')
})

test('a swipe that scrolls back to the top reloads nothing, and a failed pull keeps the rows', async ({
  page,
  visit,
}) => {
  const requests = countRequests(page, '/productList')
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  const first = page.getByRole('button', { name: (await tiles(page).first().getAttribute('aria-label'))! })
  await scroll(page, 200)
  await expect(first).not.toBeInViewport({ ratio: 1 })
  await swipe(page, [100, 230], [100, 730])
  await expect(first).toBeInViewport({ ratio: 1 })
  expect(requests()).toBe(1)

  await page.route('**/productList', (route) => route.fulfill({ status: 500 }))
  await swipe(page, [100, 230], [100, 430])
  await expect(page.getByText('The server could not answer.')).toBeVisible()
  await expect(first).toBeInViewport({ ratio: 1 })
})

test('a list and its pictures load by themselves when the connection returns', async ({ page, context, signIn }) => {
  await page.route('**/uploads/**', (route) => route.abort())
  await signIn('theo')
  const pictures = tiles(page).first().locator('img')
  const face = button(page, 'Open menu').locator('img')
  await expect(tiles(page).first()).toBeVisible()
  await context.setOffline(true)
  await expect(pictures).toHaveCount(0)
  await expect(face).toHaveCount(0)
  await press(page, 'Shipping')
  await expect(offlineNote(page)).toBeVisible()

  await page.unroute('**/uploads/**')
  await context.setOffline(false)
  await expect(tiles(page).first()).toBeVisible()
  await press(page, 'All')
  for (const picture of [pictures, face]) {
    await expect.poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBeGreaterThan(0)
  }
})

test('the list and the settings arrive once a server that was down at the start is up', async ({ page, visit }) => {
  const isRequest = (url: URL) => url.pathname.includes('/Product/') || url.pathname.includes('/Settingapi/')
  await page.route(isRequest, (route) => route.abort())
  await visit()
  await expect(failedNote(page)).toBeVisible()

  const settings = countRequests(page, settingsApi.SETTINGS)
  await page.unroute(isRequest)
  await expect(tiles(page).first()).toBeVisible({ timeout: 15_000 })
  // The first only finds out that the server is back.
  await expect.poll(settings).toBeGreaterThan(1)
})

test('a help page loads itself, comes back after a lost connection, and reloads on a pull', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('theo')
  await press(page, 'Open menu')
  await page.getByRole('button', { name: 'Help' }).click()
  // Loads the screen's code while there is a connection.
  await press(page, 'Delivery Terms')
  await expect(page.getByRole('heading', { name: 'Delivery Terms' })).toBeVisible()
  await press(page, 'Back')

  await context.setOffline(true)
  await press(page, 'Disclaimers')
  await expect(page.getByRole('heading', { name: 'Disclaimers' })).toBeVisible()
  await expect(offlineNote(page)).toBeVisible()

  let content = 'Be kind.'
  await page.route(`**${settingsApi.HELP_DETAIL}`, (route) =>
    route.fulfill({ json: { status: true, data: { help_page_id: '1', page_name: 'Terms', content } } }),
  )
  await context.setOffline(false)
  await expect(page.getByText('Be kind.')).toBeVisible()
  content = 'Be very kind.'
  await swipe(page, [200, 230], [200, 430])
  await expect(page.getByText('Be very kind.')).toBeVisible()
})

test('a mark, a removal and a new record show in every list of their kind', async ({ page, visit }) => {
  await visit('/components/marks')
  const all = page.getByRole('group', { name: 'All notes' })
  const liked = page.getByRole('group', { name: 'Liked notes' })
  const note = (list: Locator, title: string) => list.getByText(title).locator('../..')
  const pressIn = (row: Locator, name: string) => row.getByRole('button', { name, exact: true }).click()

  await pressIn(note(all, 'Plums'), 'Like')
  await expect(note(all, 'Plums')).toContainText('Likes: 8')
  await expect(note(liked, 'Plums')).toContainText('Likes: 8')

  await pressIn(note(liked, 'Choir'), 'Unlike')
  await expect(note(liked, 'Choir')).toBeHidden()
  await expect(note(all, 'Choir')).toContainText('Likes: 11')

  await pressIn(note(liked, 'Plums'), 'Delete')
  await expect(page.getByText('Plums to give away')).toHaveCount(0)
  await expect(liked.getByText('No notes')).toBeVisible()

  await press(page, 'Add a note')
  await expect(note(all, 'Note 4')).toBeVisible()
})

test('a short list just ends where the server refuses the next page without a word', async ({ page, visit }) => {
  const first = { status: true, data: [{ prodict_id: '1', name: 'Kettle', price: '4' }] }
  const last = { status: false, message: '', data: [] }
  await page.route('**/productList', (route) => route.fulfill({ json: asksForFirst(route) ? first : last }))
  await visit()
  await expect(page.getByText('You are all caught up')).toBeVisible()
  await expect(tiles(page)).toHaveText(['$ 4'])
  await expect(toast(page)).toHaveCount(0)
  if (onPhone()) expect(await page.evaluate('phone.said')).toEqual([])
})

test('of two reloads the newer wins, whichever is answered last', async ({ page, visit }) => {
  await visit()
  await press(page, 'Shipping')
  await expect(tiles(page).first()).toBeVisible()

  const held: Route[] = []
  const noMore = { json: { status: true, data: [] } }
  await page.route('**/productList', (route) => void (asksForFirst(route) ? held.push(route) : route.fulfill(noMore)))
  const answer = (index: number, price: string) =>
    held[index]?.fulfill({ json: { status: true, data: [{ prodict_id: price, name: 'Kettle', price }] } })
  await swipe(page, [100, 230], [100, 430])
  onlyInBrowsers('a second pull while the first one loads')
  await swipe(page, [100, 230], [100, 430])
  await expect.poll(() => held.length).toBe(2)
  await answer(1, '2')
  await expect(tiles(page)).toHaveText(['$ 2'])
  await answer(0, '1')

  await press(page, 'All')
  await press(page, 'Shipping')
  await expect(tiles(page)).toHaveText(['$ 2'])
})

test('a row of chips shows the one that its list was opened with', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'ExploreView', { category_id: communityCategories.learning.category_id })
  await expect(button(page, 'Science & Learning')).toBeInViewport({ ratio: 1 })
})
