import { expect, test } from './harness'

test('a guest finds the marketplace and five tabs; the menu asks for a login', async ({ page, visit }) => {
  await visit()
  await expect(page.getByRole('tab')).toHaveText(['Home', 'Marketplace', 'Community', 'Event', 'Pages'])
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toHaveAttribute('aria-selected', 'true')

  await page.getByRole('button', { name: 'Log in' }).click()
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeHidden()
})

test('someone who has logged in stays so, and opens the menu with their name', async ({ page, signIn }) => {
  await signIn('theo')
  await page.reload()
  await page.getByRole('button', { name: 'Open menu' }).click()
  await expect(page.getByText('Theo Lindqvist')).toBeVisible()
  await page.getByRole('button', { name: 'Saved' }).click()
  await expect(page.getByText('Theo Lindqvist')).toBeHidden()
})

test('a wide window shows the app in a phone, and its address follows', async ({ backend, browser }) => {
  const page = await browser.newPage({ viewport: { width: 1280, height: 900 }, screen: { width: 1280, height: 900 } })
  await page.goto(`${backend.address}/productDetail/1?from=mail`)
  const phone = page.frameLocator('iframe')
  await expect(phone.getByRole('button', { name: 'Back' })).toBeVisible()
  expect(await page.locator('iframe').boundingBox()).toMatchObject({ width: 390, height: 844 })
  await phone.getByRole('button', { name: 'Back' }).click()
  await expect(page).toHaveURL(`${backend.address}/`)
  await page.close()
})

test('who logs out in one tab is logged out in the others', async ({ context, page, signIn }) => {
  await signIn('theo')
  const other = await context.newPage()
  await other.goto('/')
  await expect(other.getByRole('button', { name: 'Open menu' })).toBeVisible()

  await page.getByRole('button', { name: 'Open menu' }).click()
  await page.getByRole('button', { name: 'Profile' }).click()
  await page.getByRole('button', { name: 'Logout' }).click()
  await page.getByRole('button', { name: 'YES' }).click()
  await expect(other.getByRole('button', { name: 'Log in' })).toBeVisible()
})
