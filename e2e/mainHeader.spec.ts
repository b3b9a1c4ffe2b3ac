import type { Page } from '@playwright/test'
import { authApi } from '@/core/api/endpoints'
import { onlyInChromium } from './firefox'
import { swipe } from './gestures'
import { expect, expectAccessible, press, test } from './harness'

test.use({ tab: 'Marketplace' })

async function openCategory(page: Page, name: string) {
  await page.getByRole('button', { name: 'Categories' }).click()
  await page.getByRole('button', { name }).click()
  await expect(page.getByRole('heading', { name })).toBeVisible()
}

async function sellItem(page: Page) {
  await press(page, 'Create')
  await press(page, 'Sell Item')
}

test('a category is found by part of its name and shows its products', async ({ page, visit }) => {
  await visit()
  await page.getByRole('button', { name: 'Categories' }).click()
  const search = page.getByLabel('Search ..')
  await search.fill('nothing like it')
  await expect(page.getByText('No Categories')).toBeVisible()
  await search.fill('LOCALLY')
  await expect(page.getByRole('button', { name: 'Kitchen' })).toBeHidden()
  await expectAccessible(page)

  onlyInChromium('the fields of requests')
  const asked = page.waitForRequest((request) => request.url().endsWith('/Product/productList'))
  await page.getByRole('button', { name: 'Locally Made' }).click()
  expect((await asked).postData()).toMatch(/name="filter"\s+4\s/)
  await expect(page.getByRole('heading', { name: 'Locally Made' })).toBeVisible()
})

test('suggestions match the latest text and lead to products', async ({ page, visit }) => {
  onlyInChromium('the fields of requests')
  const keywords: string[] = []
  await page.route('**/Product/productAutosuggestion', async (route) => {
    const keyword = /name="keyword"\s+(.*?)\s*\n/.exec(route.request().postData() ?? '')?.[1] ?? ''
    keywords.push(keyword)
    if (keyword === 'guit') await new Promise((resolve) => setTimeout(resolve, 1000))
    await route.fulfill({ json: { status: true, message: '', data: [{ name: `${keyword} found` }] } })
  })
  await visit()
  await openCategory(page, 'Kitchen')

  const search = page.getByLabel('Search All Product').last()
  await search.pressSequentially('gui')
  await page.waitForTimeout(400)
  expect(keywords).toEqual([])
  await search.press('t')
  await expect.poll(() => keywords).toEqual(['guit'])
  await search.pressSequentially('ar')
  await expect(page.getByText('guitar found')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(page.getByText('guit found')).toBeHidden()
  await expectAccessible(page)

  await page.getByText('guitar found').click()
  await expect(search).toHaveValue('guitar found')
})

test('many suggestions can all be reached', async ({ page, visit }) => {
  const data = Array.from({ length: 10 }, (_, place) => ({ name: `Lamp ${place}` }))
  await page.route('**/Product/productAutosuggestion', (route) =>
    route.fulfill({ json: { status: true, message: '', data } }),
  )
  await visit()
  await openCategory(page, 'Kitchen')
  await page.getByLabel('Search All Product').last().pressSequentially('lamp')
  const last = page.getByRole('button', { name: /^Lamp/ }).last()
  await expect(last).toBeVisible()
  await swipe(page, [150, 330], [150, 130])
  await expect(last).toBeInViewport({ ratio: 0.9 })
})

test('guests who create something are asked to log in, and the click is counted', async ({ page, visit, backend }) => {
  await visit()
  await page.getByRole('button', { name: 'Create', exact: true }).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await expectAccessible(page)
  await page.getByText('Create Event').click()
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeHidden()
  const clicks = () => backend.db.all('SELECT user_id, type, button_click, zipcode FROM click ORDER BY clicked_at')
  await expect.poll(clicks).toEqual([
    { user_id: null, type: 'plusmenu', button_click: 'plusmenu', zipcode: '07040' },
    { user_id: null, type: 'event', button_click: 'create', zipcode: '07040' },
  ])
})

test('"Sell Item" stops blocked sellers, while "Sell" opens the form without asking', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo')
  const setSellerStatus = (status: string) =>
    backend.db.run(`UPDATE user SET seller_status = ? WHERE user_id = '101'`, status)
  const sell = page.getByRole('button', { name: 'Sell', exact: true })

  setSellerStatus('0')
  await sellItem(page)
  await expect(page.getByText('Your seller account is blocked. Please contact Vicinora Customer Care.')).toBeVisible()
  await sell.click()
  await expect(sell).toBeHidden()

  await press(page, 'Back')
  setSellerStatus('1')
  await sellItem(page)
  await expect(sell).toBeHidden()
})

test('sellers whose session expired are asked to log in', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await expect(page.getByRole('button', { name: 'Open menu' })).toBeVisible()
  // Only now, or one of the start's own requests might notice first.
  await page.route(`**${authApi.GET_PROFILE}`, (route) => {
    backend.db.run('DELETE FROM session')
    return route.continue()
  })
  await sellItem(page)
  await expect(page.getByText('Need Help?')).toBeVisible()
})
