import { authApi } from '@/core/api/endpoints'
import { expect, holdRequests, openRoute, test } from './harness'
import { button } from './locators'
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
