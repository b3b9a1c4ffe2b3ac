import { authApi } from '@/core/api/endpoints'
import { expect, holdRequests, openRoute, press, test } from './harness'
import { button, dialog } from './locators'
import { onlyInBrowsers } from './phones'

test.use({ tab: 'Marketplace' })
test.beforeEach(() => onlyInBrowsers('a focus that keys move'))

test('the menu takes the focus, keeps it and gives it back', async ({ page, signIn }) => {
  await signIn('theo')
  await button(page, 'Open menu').press('Enter')
  const focusInMenu = page.getByRole('dialog', { name: 'Menu' }).locator(':focus')
  for (let stops = 0; stops < 16; stops++) {
    await expect(focusInMenu).toHaveCount(1)
    await page.keyboard.press('Tab')
  }
  await page.keyboard.press('Escape')
  await expect(button(page, 'Open menu')).toBeFocused()
})

test('a field that is touched as soon as a dialog has gone keeps the focus', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'CustomTabForm')
  const title = page.getByLabel('Title', { exact: true })
  await title.waitFor()
  await press(page, 'Help')
  await dialog(page).waitFor()
  await title.evaluate((field) => {
    const changes = new MutationObserver(() => {
      if (document.querySelector('[role=dialog]')) return
      changes.disconnect()
      field.focus()
    })
    changes.observe(document.body, { childList: true, subtree: true })
  })
  await press(page, 'Close Personalized Tab Benefits')
  await expect(dialog(page)).toBeHidden()
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)))
  await expect(title).toBeFocused()
})

test('a new screen starts at its heading, and Back returns to the control that opened it', async ({ page, signIn }) => {
  await signIn('theo')
  await button(page, 'Categories').press('Enter')
  await expect(page.getByRole('heading', { name: 'Choose a Category' })).toBeFocused()
  await page.goBack()
  await expect(button(page, 'Categories')).toBeFocused()
})

test('a screen that opens while the menu is still closing gets the focus too', async ({ page, signIn }) => {
  await signIn('theo')
  await button(page, 'Open menu').press('Enter')
  await button(page, 'Your store page').press('Enter')
  await expect(page.getByRole('heading').first()).toBeFocused()

  await page.goBack()
  await expect(button(page, 'Your store page')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Open menu')).toBeFocused()
})

test('a button has the focus again once it is no longer busy', async ({ page, visit }) => {
  await visit()
  await openRoute(page, 'forgetPasswordOTP', { email: 'amara@vicinora.example', user_id: '102' })
  const codes = await holdRequests(page, authApi.FORGOT_PASSWORD)
  const resend = button(page, 'RESEND NEW OTP')
  await resend.press('Enter')
  await expect(resend).not.toBeFocused()
  await codes.release()
  await expect(resend).toBeFocused()
})
