import { expect, test } from './harness'
import { onlyInBrowsers } from './phones'

const size = { width: 1280, height: 900 }
test.use({ viewport: size, screen: size, isMobile: false, hasTouch: false })
test.beforeEach(() => onlyInBrowsers('a window of any width'))

test('a wide window shows the app in a phone-sized frame, and its URL follows', async ({ page }) => {
  await page.goto('/productDetail/1?from=mail')
  const back = page.frameLocator('iframe').getByRole('button', { name: 'Back' })
  await expect(back).toBeVisible()
  expect(await page.locator('iframe').boundingBox()).toMatchObject({ width: 390, height: 844 })
  await back.click()
  await expect(page).toHaveURL('/')
})

test('a push message that starts the app opens inside the frame', async ({ page, signIn }) => {
  const push = { data: { type: 'SELLER_FOLLOW', id: '102' } }
  await signIn('amara', `/?push=${encodeURIComponent(JSON.stringify(push))}`)
  await expect(page).toHaveURL('/SellerProductsList/102')
  await expect(page.frameLocator('iframe').getByRole('button', { name: 'Back' })).toBeVisible()
})

test('the browser’s Back reaches the app in the frame, also after a reload', async ({ page, visit }) => {
  await visit('/productDetail/1')
  const phone = page.frameLocator('iframe')
  await expect(phone.getByRole('button', { name: 'Back' })).toBeVisible()
  await page.reload()
  await expect(phone.getByRole('button', { name: 'Back' })).toBeVisible()
  await page.goBack()
  await expect(phone.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
  await expect(page).toHaveURL('/')
  await page.goBack()
  await expect(page).toHaveURL('/nothing.txt')
})
