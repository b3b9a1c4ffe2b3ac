import { productApi } from '@/core/api/endpoints'
import { scroll } from './gestures'
import { expect, expectAccessible, openTab, press, test } from './harness'
import { button, tiles } from './locators'
import { onlyInBrowsers } from './phones'
import { recordRequests } from './recordRequests'
import { cards } from './steps/feedPage'
import { searchField } from './steps/marketplacePage'

test.use({ tab: 'Marketplace' })

const productRequests = /productList|searchProduct/

test('a list loads all pages, and keeps its rows while another list is shown', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  await expect(async () => {
    await scroll(page, 4000)
    await expect(page.getByText('You are all caught up !!')).toBeVisible({ timeout: 100 })
  }).toPass()
  // The last one is empty.
  expect(requests.map(({ all, page }) => all && page)).toEqual(['1', '2', '3', '4', '5'])
  const last = await tiles(page).last().getAttribute('aria-label')

  await scroll(page, -400)
  for (const [name, kind] of [
    ['Handmade', 'dropoff'],
    ['Shipping', 'shipping'],
    ['Local', 'local'],
  ] as const) {
    await button(page, name).click()
    const asked = { [kind]: '1', page: '1', zipcode: '07040', radius: '100' }
    await expect.poll(() => requests).toContainEqual(expect.objectContaining(asked))
    await expect(tiles(page).first()).toBeVisible()
  }

  await button(page, 'All').click()
  await expect(page.getByRole('button', { name: last! })).toBeVisible()
  expect(requests.filter(({ all }) => all)).toHaveLength(5)
})

test('users sort and filter products, and clear the filter', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  await button(page, 'Filter').click()
  const dialog = page.getByRole('dialog', { name: 'Filter' })
  await dialog.getByRole('button', { name: /^Sort/ }).click()
  await expect(page.getByRole('radio', { name: 'Newest First' })).toBeChecked()
  await expectAccessible(page)
  await page.getByText('Price Low To High').click()
  await dialog.getByRole('button', { name: /^Condition/ }).click()
  await page.getByText('Like New').click()
  await expect(page.getByRole('radiogroup')).toBeHidden()
  await dialog.getByLabel('$ Min').fill('20.5.1x')
  await expect(dialog.getByLabel('$ Min')).toHaveValue('20.5')
  await dialog.getByLabel('$ Max').fill('9')
  await dialog.getByLabel('$ Max').press('Enter')
  await expect(page.getByRole('alert')).toHaveText('Min cannot be greater than max.')
  await expectAccessible(page)
  await dialog.getByLabel('$ Max').fill('60')
  await dialog.getByText('Apply').click()

  await expect(button(page, 'Filter (1)')).toBeVisible()
  await expect.poll(() => requests.at(-1)).toMatchObject({ filter: '2', min_price: '20.5', max_price: '60' })
  await expect(tiles(page).first()).toBeVisible()
  const labels = await tiles(page).evaluateAll((elements) =>
    elements.map((element) => element.getAttribute('aria-label')),
  )
  const prices = labels.map((label) => Number(/\$(\d+)/.exec(label ?? '')?.[1]))
  expect(prices).toEqual([...prices].sort((a, b) => a - b))
  expect(prices.every((price) => price >= 20 && price <= 60)).toBe(true)

  // The chosen condition keeps its name while the list of conditions is on its way again.
  await page.route(`**${productApi.PRODUCT_CONDITION}`, () => {})
  await button(page, 'Filter (1)').click()
  await expect(dialog.getByRole('button', { name: 'Condition, Like New' })).toBeVisible()
  await dialog.getByText('Clear').click()
  await expect(button(page, 'Filter')).toBeVisible()
  await expect.poll(() => requests.at(-1)).toMatchObject({ filter: '1', all: '1' })
  expect(requests.at(-1)).not.toHaveProperty('min_price')
})

test('a price range that breaks a rule is not applied, and nothing typed is lost', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  await press(page, 'Filter')
  const dialog = page.getByRole('dialog', { name: 'Filter' })
  await dialog.getByLabel('$ Max').fill('20')
  await press(page, 'Apply')
  await expect(page.getByRole('alert')).toHaveText('Minimum price cannot be empty')
  await expect(dialog.getByLabel('$ Min')).toBeFocused()
  await dialog.getByLabel('$ Min').fill('50')
  await press(page, 'Apply')
  await expect(page.getByRole('alert')).toHaveText('Min cannot be greater than max.')

  await page.touchscreen.tap(195, 40)
  await dialog.getByLabel('$ Max').fill('80')
  await press(page, 'Close')
  await expect(dialog).toBeHidden()
  await press(page, 'Filter')
  await expect(dialog.getByLabel('$ Min')).toHaveValue('50')
  expect(requests).toHaveLength(1)
  await press(page, 'Apply')
  await expect.poll(() => requests.at(-1)).toMatchObject({ min_price: '50', max_price: '80' })
})

test('another category starts with its own sort and the whole header', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  await press(page, 'Categories')
  await press(page, 'Kitchen')
  await press(page, 'Filter')
  await press(page, 'Sort, Newest First')
  await page.getByRole('radio', { name: 'Price High To Low' }).click()
  await expect(page.getByRole('button', { name: 'Sort, Price High To Low' })).toBeVisible()
  await press(page, 'Apply')
  await expect.poll(() => requests.at(-1)).toMatchObject({ filter: '3' })
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(tiles(page).first()).toBeVisible()
  const back = page.getByRole('button', { name: 'Back' })
  await expect(async () => {
    await scroll(page, 30)
    await expect(back).not.toBeInViewport({ timeout: 200 })
  }).toPass()

  await press(page, 'Categories')
  await press(page, 'Music')
  await expect(page.getByRole('heading', { name: 'Music' })).toBeVisible()
  await expect.poll(() => requests.at(-1)).toMatchObject({ filter: '1' })
  await expect(button(page, 'Filter')).toBeVisible()
  await expect(back).toBeInViewport({ ratio: 1 })
})

test('the keyboard reaches the header before the tiles, and ads say what they are for', async ({ page, visit }) => {
  onlyInBrowsers('a Tab key')
  await visit()
  await expect(page.getByRole('button', { name: 'Ad: Warm bread from seven, Order' })).toBeVisible()
  await page.getByRole('button', { name: 'Log in' }).focus()
  const header = ['Search All Product', 'Chat', 'Create', 'Maplewood, NJ 07040', 'My Hub', 'Sell', 'Categories']
  for (const name of [...header, 'Filter', 'All', 'Handmade', 'Shipping', 'Local', /, \$\d/]) {
    await page.keyboard.press('Tab')
    await expect(page.locator(':focus')).toHaveAccessibleName(name)
  }

  // A header that has slid away returns for the keyboard.
  await expect(async () => {
    await scroll(page, 60)
    await expect(button(page, 'Local')).not.toBeInViewport({ timeout: 200 })
  }).toPass()
  await page.keyboard.press('Shift+Tab')
  await expect(button(page, 'Local')).toBeInViewport()
})

test('the keyboard follows the tiles line by line, also far down the list', async ({ page, visit }) => {
  onlyInBrowsers('a Tab key')
  await visit()
  await expect(tiles(page).first()).toBeVisible()
  await tiles(page).first().focus()
  const lineOfFocus = () =>
    page.evaluate(() => {
      let cell = document.activeElement as HTMLElement
      while (!cell.style.top) cell = cell.parentElement!
      return parseFloat(cell.style.top)
    })

  const lines: number[] = []
  for (let step = 0; step < 45; step++) {
    await page.keyboard.press('Tab')
    lines.push(await lineOfFocus())
    await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))))
  }
  expect(lines).toEqual([...lines].sort((a, b) => a - b))
  expect(lines.at(-1)).toBeGreaterThan(3000)
})

test('users search for products, and search again from the results', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  const box = searchField(page)
  await box.fill('  electric   guitar ')
  await box.press('Enter')
  await expect(tiles(page)).toHaveCount(2)
  await expect(box).toHaveValue(/electric guitar/)
  await expect(page.getByRole('button', { name: /^(Ad:|Order)/ })).toHaveCount(0)
  await expectAccessible(page)
  await box.press('Enter')
  const searches = () => requests.filter(({ keyword, page }) => keyword === 'electric guitar' && page === '1')
  await expect.poll(searches).toHaveLength(2)

  await box.fill('unheard of')
  await box.press('Enter')
  await expect(page.getByText("We couldn't find item(s) you searched.")).toBeVisible()
  await expectAccessible(page)
  await box.fill('teapot')
  await box.press('Enter')
  await expect(tiles(page).first()).toHaveAccessibleName(/teapot/i)

  // A filter narrows what stands in the box.
  await box.fill('guitar')
  await press(page, 'Filter')
  await press(page, 'Apply')
  await expect(tiles(page).first()).toHaveAccessibleName(/guitar/i)

  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click()
  await expect(tiles(page).nth(5)).toBeVisible()
  await expect(box).toHaveValue('')
})

test('a search from a category replaces the results that lie below it', async ({ page, visit }) => {
  await visit()
  const box = searchField(page)
  const search = async (word: string) => {
    await box.fill(word)
    await box.press('Enter')
    await expect(page.getByRole('heading', { name: 'Search results' })).toBeAttached()
    await expect(tiles(page).first()).toHaveAccessibleName(new RegExp(word, 'i'))
    await expect(box).toHaveValue(word)
  }
  await search('guitar')
  await search('teapot')
  await press(page, 'Categories')
  await press(page, 'Kitchen')
  await expect(page.getByRole('heading', { name: 'Kitchen' })).toBeVisible()
  await search('guitar')
})

test('a list that is offline or has failed can be loaded again, and others keep their rows', async ({
  page,
  context,
  visit,
}) => {
  await visit()
  await expect(tiles(page).first()).toBeVisible()

  await context.setOffline(true)
  await button(page, 'Shipping').click()
  await expect(page.getByText('Please check your connection.')).toBeVisible()
  await button(page, 'All').click()
  await expect(tiles(page).first()).toBeVisible()
  await context.setOffline(false)
  await button(page, 'Shipping').click()
  await expect(tiles(page).first()).toBeVisible()

  // A refusal is only repeated by hand.
  await page.route('**/Product/productList', (route) => route.fulfill({ json: { status: false, data: [] } }))
  await button(page, 'Local').click()
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible()
  await expectAccessible(page)
  await page.unroute('**/Product/productList')
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(tiles(page).first()).toBeVisible()
})

test('another category starts at the top, and going back keeps the scroll position', async ({ page, visit }) => {
  const requests = recordRequests(page, productRequests)
  await visit()
  const openCategory = async (name: string) => {
    await button(page, 'Categories').click()
    await page.getByRole('button', { name }).filter({ visible: true }).click()
    await expect(page.getByRole('heading', { name })).toBeVisible()
    await expect(tiles(page).first()).toBeVisible()
  }
  await expect(tiles(page).first()).toBeVisible()
  // Scrolling reorders the tiles in the DOM, so this is the label of the first one.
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

  // Pressing the tab scrolls to the top. Pressing it there reloads the list.
  const tab = page.getByRole('tab', { name: 'Marketplace' })
  const count = requests.length
  await tab.click()
  await expect(page.getByRole('button', { name: seen! })).not.toBeInViewport()
  await expect(page.getByRole('button', { name: top! })).toBeInViewport()
  expect(requests).toHaveLength(count)
  await expect(async () => {
    await tab.click()
    expect(requests.length).toBeGreaterThan(count)
  }).toPass()
})

test('the start page is shown once, after a place has been chosen', async ({ page, backend }) => {
  backend.db.insert('setting', { name: 'start_page_image', value: 'scenes/courtyard-jazz.webp' })
  const startPage = page.getByRole('dialog', { name: 'Welcome' })
  await page.goto('/')
  await page.getByLabel('Zipcode').fill('07040')
  await expect(page.getByText('Maplewood')).toBeVisible()
  await expect(startPage).toBeHidden()
  await page.getByText('Save Location').click()
  await openTab(page, 'Marketplace')
  await expect(startPage).toBeVisible()
  await expectAccessible(page)
  await startPage.getByRole('button', { name: 'Close' }).click()
  await expect(startPage).toBeHidden()

  await page.reload()
  await openTab(page, 'Marketplace')
  await expect(tiles(page).first()).toBeVisible()
  await expect(startPage).toBeHidden()
})

test('after a login has expired, feed and products load as for a guest', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await expect(tiles(page).first()).toBeVisible()
  // Away from the app, whose background requests would notice the expiry before the next start does.
  await page.goto('/nothing.txt')
  backend.db.run('DELETE FROM session')
  // Otherwise the check at the start might notice first, and the list would never be refused.
  await page.route('**/checkAccessToken', (route) => route.abort())
  await page.goto('/')
  await press(page, 'Close')
  await expect(cards(page).first()).toBeVisible()
  await openTab(page, 'Marketplace')
  await expect(tiles(page).first()).toBeVisible()
  await press(page, 'Categories')
  await expect(page.getByRole('button', { name: 'Kitchen' })).toBeVisible()
})
