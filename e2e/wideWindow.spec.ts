import type { Locator } from '@playwright/test'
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

test('a file dropped anywhere never takes the place of the app, and fields still take text', async ({ page }) => {
  await page.goto('/components/fields')
  const phone = page.frameLocator('iframe')
  /** Whether the browser may do with it what it does by itself. */
  const isLeft = (place: Locator, what: 'file' | 'text') =>
    place.evaluate((element, what) => {
      const dataTransfer = new DataTransfer()
      if (what === 'file') dataTransfer.items.add(new File([], 'photo.png'))
      else dataTransfer.setData('text/plain', 'words')
      return element.dispatchEvent(new DragEvent('dragover', { dataTransfer, bubbles: true, cancelable: true }))
    }, what)

  const field = phone.getByRole('textbox').first()
  expect(await isLeft(field, 'text')).toBe(true)
  for (const place of [field, phone.getByRole('heading').first(), page.locator('body')])
    expect(await isLeft(place, 'file')).toBe(false)
})
