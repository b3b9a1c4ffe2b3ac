import type { Page } from '@playwright/test'
import { expect, test } from './harness'

const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const isShown = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).click()

test('the menu closes behind whoever leaves by it, also on the way back', async ({ page, signIn }) => {
  await signIn('theo')
  const menu = page.getByText('Theo Lindqvist')
  await press(page, 'Open menu')
  await press(page, 'Jobs')
  await isShown(page, 'Home')
  await expect(menu).toBeHidden()
  await page.goBack()
  await isShown(page, 'Marketplace')
  await expect(menu).toBeHidden()
})

test('a press on a tab returns to its first screen, and going back to the tab before', async ({ page, signIn }) => {
  await signIn('theo')
  await press(page, 'Categories')
  await press(page, 'Kitchen')
  await expect(page.getByRole('heading', { name: 'Kitchen' })).toBeVisible()
  await tab(page, 'Event').click()
  await tab(page, 'Marketplace').click()
  await expect(page.getByRole('heading', { name: 'Kitchen' })).toBeHidden()
  await page.goBack()
  await isShown(page, 'Event')
})

test('a linked community shows in its tab, with a way out of it', async ({ page, signIn }) => {
  await signIn('theo', '/app/CommunitiesView/9')
  await expect(page).toHaveURL('/CommunitiesView/9')
  await isShown(page, 'Community')
  await tab(page, 'Community').click()
  await expect(page).toHaveURL('/')

  await page.goto('/CommunitiesView/9')
  await press(page, 'Back')
  await isShown(page, 'Marketplace')
})

test('in a wide window, the tap on a push starts the phone in it', async ({ backend, browser }) => {
  const size = { width: 1280, height: 800 }
  const page = await browser.newPage({ viewport: size, screen: size, baseURL: backend.address })
  const push = { data: { type: 'SELLER_FOLLOW', id: '102' } }
  await page.goto(`/?push=${encodeURIComponent(JSON.stringify(push))}`)
  await expect(page).toHaveURL('/SellerProductsList/102')
  await expect(page.frameLocator('iframe').getByRole('button', { name: 'Back' })).toBeVisible()
  await page.close()
})
