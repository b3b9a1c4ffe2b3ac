import type { Locator } from '@playwright/test'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, holdRequests, openRoute, press, test } from './harness'
import { button, field } from './locators'
import { onlyInBrowsers } from './phones'

test.use({ tab: 'Marketplace' })

/** Two taps on the same spot, the second when the first has had time to change what lies there. */
const doubleTap = (target: Locator) => target.dblclick({ delay: 70 })

test('a double tap on Back closes one screen', async ({ page, signIn }) => {
  await signIn('theo')
  await press(page, 'Open menu')
  await press(page, 'Profile')
  await press(page, 'Reset Password')
  await expect(page.getByRole('textbox').first()).toBeVisible()
  await doubleTap(button(page, 'Back'))
  await press(page, 'Logout')
  await expect(page.getByRole('dialog', { name: 'Logout' })).toBeVisible()
})

test('a double tap does not fall through to the screen that it opens', async ({ page, signIn }) => {
  await signIn('theo')
  // With its code and its list at hand, the screen is there before the second tap.
  await press(page, 'Categories')
  await expect(button(page, 'Kitchen')).toBeVisible()
  await press(page, 'Close')
  await doubleTap(button(page, 'Categories'))
  await button(page, 'Kitchen').click({ trial: true })
  await press(page, 'Close')
  await expect(button(page, 'Open menu')).toBeVisible()
})

test('a double tap does not close the overlay that it opens', async ({ page, signIn }) => {
  await signIn('theo')
  await doubleTap(button(page, 'Open menu'))
  await press(page, 'Help')
  await expect(page.getByRole('heading', { name: 'Help' })).toBeVisible()
})

test('quick taps that stay on one screen all count', async ({ page, visit }) => {
  await visit()
  await page.getByRole('tab', { name: 'Community' }).click()
  await press(page, 'Login')
  const consent = page.getByRole('checkbox')
  await consent.check()
  await doubleTap(consent)
  await expect(consent).toBeChecked()
})

test('a double tap on a bookmark saves the product', async ({ page, signIn }) => {
  await signIn('ben', `/productDetail/${idOfThing('stoneware-teapot')}`)
  await doubleTap(button(page, 'Save'))
  await expect(button(page, 'Remove from saved')).toBeVisible()
})

test('a double tap takes one step of a wizard, in either direction', async ({ page, visit }) => {
  await visit('/components/wizard')
  await doubleTap(button(page, 'Start a wizard'))
  await press(page, 'Finish step 1')
  await press(page, 'Finish step 2')
  await doubleTap(button(page, 'Back'))
  await expect(button(page, 'Finish step 2')).toBeVisible()
})

test('a double tap does not fall through an overlay that it closes', async ({ page, signIn }) => {
  // The overlay is gone at once, and a product lies beneath its button.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await signIn('theo')
  await expect(page.getByRole('button', { name: /, \$\d/ }).first()).toBeVisible()
  await press(page, 'Open menu')
  await doubleTap(button(page, 'Close menu'))
  await press(page, 'Filter')
  await expect(page).toHaveURL('/')
})

test('Back counts although its screen’s code arrives while the mouse is down', async ({ page, visit }) => {
  onlyInBrowsers('scripts that load later')
  await visit()
  const code = await holdRequests(page, '/ForgotPassword-*.js')
  await openRoute(page, 'forgetPassword')
  await button(page, 'Back').hover()
  await page.mouse.down()
  await code.release()
  await expect(field(page, 'Email')).toBeVisible()
  await page.mouse.up()
  await expect(button(page, 'Filter')).toBeVisible()
})
