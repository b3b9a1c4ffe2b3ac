import type { Page } from '@playwright/test'
import { expect, test } from './harness'

const tiles = (page: Page) => page.getByRole('button', { name: /, \$\d/ }).filter({ visible: true })
const chip = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true })

/** What the lists are asked for, as the app sends it. */
function watchLists(page: Page) {
  const asked: Record<string, string>[] = []
  page.on('request', (request) => {
    if (!/productList|searchProduct/.test(request.url())) return
    const fields = (request.postData() ?? '').matchAll(/name="(\w+)"\s+(.*?)\r?\n/g)
    asked.push(Object.fromEntries([...fields].map(([, name, value]) => [name, value])))
  })
  return asked
}

/** The wheel works where a finger is. */
async function scroll(page: Page, distance: number) {
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, distance)
}

test('every list pages to its end, and keeps its rows and place while another one shows', async ({ page, visit }) => {
  const asked = watchLists(page)
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  await expect(async () => {
    await scroll(page, 4000)
    await expect(page.getByText('You are all caught up !!')).toBeVisible({ timeout: 100 })
  }).toPass()
  expect(asked.map(({ all, page }) => all && page)).toEqual(['1', '2', '3', '4'])
  const last = await tiles(page).last().getAttribute('aria-label')

  await scroll(page, -400)
  for (const [name, kind] of [
    ['Handmade', 'dropoff'],
    ['Shipping', 'shipping'],
    ['Local', 'local'],
  ] as const) {
    await chip(page, name).click()
    await expect.poll(() => asked.at(-1)).toMatchObject({ [kind]: '1', page: '1', zipcode: '07040', radius: '100' })
    await expect(tiles(page).first()).toBeVisible()
  }

  const sent = asked.length
  await chip(page, 'All').click()
  await expect(page.getByRole('button', { name: last! })).toBeVisible()
  expect(asked).toHaveLength(sent)
})

test('people sort and narrow what they see, and start over', async ({ page, visit }) => {
  const asked = watchLists(page)
  await visit()
  await chip(page, 'Filter').click()
  const dialog = page.getByRole('dialog', { name: 'Filter' })
  await dialog.getByRole('button', { name: /^Sort/ }).click()
  await page.getByText('Price Low To High').click()
  await dialog.getByRole('button', { name: /^Condition/ }).click()
  await page.getByText('Like New').click()
  await dialog.getByLabel('$ Min').fill('20.5.1x')
  await expect(dialog.getByLabel('$ Min')).toHaveValue('20.5')
  await dialog.getByLabel('$ Max').fill('9')
  await dialog.getByLabel('$ Max').press('Enter')
  await expect(page.getByText('Min cannot be greater than max.')).toBeVisible()
  await dialog.getByLabel('$ Max').fill('60')
  await dialog.getByText('Apply').click()

  await expect(chip(page, 'Filter (1)')).toBeVisible()
  await expect.poll(() => asked.at(-1)).toMatchObject({ filter: '2', min_price: '20.5', max_price: '60' })
  await expect(tiles(page).first()).toBeVisible()
  const labels = await tiles(page).evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')))
  const prices = labels.map((label) => Number(/\$(\d+)/.exec(label ?? '')?.[1]))
  expect(prices).toEqual([...prices].sort((a, b) => a - b))
  expect(prices.every((price) => price >= 20 && price <= 60)).toBe(true)

  await chip(page, 'Filter (1)').click()
  await dialog.getByText('Clear').click()
  await expect(chip(page, 'Filter')).toBeVisible()
  await expect.poll(() => asked.at(-1)).toMatchObject({ filter: '1', all: '1' })
  expect(asked.at(-1)).not.toHaveProperty('min_price')
})

test('a search finds products from the first screen, and again in place', async ({ page, visit }) => {
  await visit()
  const box = page.getByLabel('Search All Product').filter({ visible: true })
  await box.fill('  electric   guitar ')
  await box.press('Enter')
  await expect(tiles(page)).toHaveCount(2)
  await expect(box).toHaveValue(/electric guitar/)

  await box.fill('unheard of')
  await box.press('Enter')
  await expect(page.getByText("We couldn't find item(s) you searched.")).toBeVisible()
  await box.fill('teapot')
  await box.press('Enter')
  await expect(tiles(page).first()).toHaveAccessibleName(/teapot/i)

  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click()
  await expect(tiles(page).nth(5)).toBeVisible()
  await expect(box).toHaveValue('')
})

test('a lost connection loses no rows, and empty, failed and offline lists read differently', async ({
  page,
  context,
  visit,
}) => {
  await visit()
  await expect(tiles(page).first()).toBeVisible()

  await context.setOffline(true)
  await chip(page, 'Shipping').click()
  await expect(page.getByText('Please Check your connection.')).toBeVisible()
  await chip(page, 'All').click()
  await expect(tiles(page).first()).toBeVisible()
  await context.setOffline(false)
  await chip(page, 'Shipping').click()
  await expect(tiles(page).first()).toBeVisible()

  await page.route('**/Product/productList', (route) => route.fulfill({ status: 500 }))
  await chip(page, 'Local').click()
  await expect(page.getByText('Reopen your app or check Internet.')).toBeVisible()
  await page.unroute('**/Product/productList')
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(tiles(page).first()).toBeVisible()
})

test('another category starts at its top, and the way back keeps the place', async ({ page, visit }) => {
  const asked = watchLists(page)
  await visit()
  const openCategory = async (name: string) => {
    await chip(page, 'Categories').click()
    await page.getByRole('button', { name }).filter({ visible: true }).click()
    await expect(page.getByRole('heading', { name })).toBeVisible()
    await expect(tiles(page).first()).toBeVisible()
  }
  await expect(tiles(page).first()).toBeVisible()
  // Scrolling reorders the tiles in the page, so the topmost one is remembered by its name.
  const top = await tiles(page).first().getAttribute('aria-label')
  await scroll(page, 1500)
  await scroll(page, -100)
  const seen = await page.evaluate(() => document.elementFromPoint(100, 450)?.closest('[role=button]')?.ariaLabel)
  expect(seen).toContain('$')

  await openCategory('Kitchen')
  await scroll(page, 900)
  await scroll(page, -100)
  await openCategory('Music')
  await expect(tiles(page).first()).toBeInViewport({ ratio: 1 })
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click()
  await expect(page.getByRole('button', { name: seen! })).toBeInViewport()

  // The tab leads to the top, and there to what is new.
  const tab = page.getByRole('tab', { name: 'Marketplace' })
  const sent = asked.length
  await tab.click()
  await expect(page.getByRole('button', { name: seen! })).not.toBeInViewport()
  await expect(page.getByRole('button', { name: top! })).toBeInViewport()
  expect(asked).toHaveLength(sent)
  await expect(async () => {
    await tab.click()
    expect(asked.length).toBeGreaterThan(sent)
  }).toPass()
})

test('a picture greets people once, after they have said where they shop', async ({ page, backend }) => {
  backend.db.insert('setting', { name: 'start_page_image', value: 'scenes/courtyard-jazz.webp' })
  const greeting = page.getByRole('dialog', { name: 'Welcome' })
  await page.goto('/')
  await page.getByLabel('Zipcode').fill('07040')
  await expect(page.getByText('Maplewood')).toBeVisible()
  await expect(greeting).toBeHidden()
  await page.getByText('Save Location').click()
  await greeting.getByRole('button', { name: 'Close' }).click()
  await expect(greeting).toBeHidden()

  await page.reload()
  await expect(tiles(page).first()).toBeVisible()
  await expect(greeting).toBeHidden()
})
