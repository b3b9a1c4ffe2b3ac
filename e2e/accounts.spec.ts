import type { Page } from '@playwright/test'
import { authApi, subscriptionApi } from '@/core/api/endpoints'
import { demoLogins, people } from '../server/features/accounts/demoPeople'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, holdRequests, openRoute, press, sliceOf, test, toast } from './harness'
import { button, heading, shown } from './locators'
import { addCard, savedCard } from './steps/feePage'
import { logIn, logInAs } from './steps/loginPage'

const email = 'nora@mail.example'

const fill = (page: Page, label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text)
const sees = (page: Page, text: string) => expect(page.getByText(text)).toBeVisible()

/** The error is told by a toast and stands at its field, which has the focus. */
async function isBlamed(page: Page, label: string, error: string) {
  const field = page.getByLabel(label, { exact: true }).filter({ visible: true })
  await expect(toast(page)).toHaveText(error)
  await expect(field).toHaveAccessibleDescription(error)
  await expect(field).toBeFocused()
}

const seesTabs = (page: Page) => expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()

/** A wrong code of the same length. */
const otherThan = (code: string) => String((Number(code) + 1) % 10_000).padStart(4, '0')

/** Visits the app for the first time, chooses a place and opens a tab that requires an account. */
async function openLogin(page: Page) {
  await page.goto('/')
  await fill(page, 'Zipcode', '07040')
  await press(page, 'Save Location')
  await page.getByRole('tab', { name: 'Community' }).click()
  await sees(page, 'Need Help?')
}

async function openProfile(page: Page) {
  await press(page, 'Open menu')
  await press(page, 'Profile')
}

/** Checks that a secret is neither in the URL nor in the browser's history or storage. */
async function keepsNothingOf(page: Page, secret: RegExp) {
  const kept = await page.evaluate(() => JSON.stringify([location.href, history.state, { ...localStorage }]))
  expect(kept).toContain('access_token')
  expect(kept).not.toMatch(secret)
}

test('users sign up with a code and stay logged in', async ({ page, backend }) => {
  await openLogin(page)
  await press(page, 'Sign up')
  await fill(page, 'Username', 'Nora')
  await fill(page, 'Email', 'amara@vicinora.example')
  await fill(page, 'Password', 'first password')
  await press(page, 'Sign Up')
  await expect(toast(page)).toHaveText('Please agree to our terms and conditions.')
  await page.getByRole('checkbox').click()
  await press(page, 'Sign Up')
  await isBlamed(page, 'Email', 'Email already registered. Please continue with login.')
  await fill(page, 'Email', email)
  await press(page, 'Sign Up')

  await sees(page, 'Please check your email')
  await fill(page, 'Code', otherThan(backend.codeFor(email)))
  await isBlamed(page, 'Code', 'Invalid OTP. Please try again.')
  await expect(page.getByLabel('Code', { exact: true })).toHaveValue('')
  await fill(page, 'Code', backend.codeFor(email))
  await sees(page, 'Welcome to Vicinora.')
  await seesTabs(page)

  await page.reload()
  await press(page, 'Open menu')
  await sees(page, 'Nora')
  await keepsNothingOf(page, /first password/)
})

test('the cross leaves a sign-up that has begun', async ({ page }) => {
  await openLogin(page)
  await press(page, 'Sign up')
  await fill(page, 'Username', 'Nora')
  await press(page, 'Close')
  await seesTabs(page)
})

test('users change their password and log in with the new one', async ({ page, signIn }) => {
  const email = 'amara@vicinora.example'
  const { password } = demoLogins.find(({ identity }) => identity === email)!
  await signIn('amara')
  await openProfile(page)
  await press(page, 'Reset Password')
  await fill(page, 'Password', 'not the first')
  await fill(page, 'New password', 'second password')
  await fill(page, 'Confirm new password', 'second password')
  await press(page, 'Reset Password')
  await isBlamed(page, 'Password', 'Old password is incorrect.')
  await fill(page, 'Password', password)
  const change = await holdRequests(page, authApi.CHANGE_PASSWORD)
  await press(page, 'Reset Password')
  await expect(page.getByLabel('Loading')).toHaveCount(1)
  await change.release()

  await sees(page, 'Welcome to Vicinora')
  await logIn(page, email, password)
  await isBlamed(page, 'Password', 'Incorrect email or password.')
  await logIn(page, email, 'second password')
  // Where they were: nothing that was open is lost.
  await expect(heading(page, people.amara.first_name)).toBeVisible()
  await keepsNothingOf(page, /second password/)
})

test('users reset a forgotten password with a code', async ({ page, signIn, backend }) => {
  const email = 'amara@vicinora.example'
  await signIn('amara')
  await openProfile(page)
  await press(page, 'Logout')
  await press(page, 'YES')
  await press(page, 'Login')
  await press(page, 'Forgot Password ?')
  await fill(page, 'Email', 'nobody@mail.example')
  await press(page, 'Continue')
  await isBlamed(page, 'Email', 'No account has this email address.')
  await fill(page, 'Email', email)
  await press(page, 'Continue')
  await sees(page, 'Enter Verification Code')
  await fill(page, 'Code', otherThan(backend.codeFor(email)))
  await fill(page, 'New password', 'new password')
  await fill(page, 'Confirm new password', 'new password')
  await press(page, 'Change Password')

  // The new password is kept. Only the code has to be entered again.
  await isBlamed(page, 'Code', 'Invalid OTP. Please try again.')
  await expectAccessible(page)
  await press(page, 'RESEND NEW OTP')
  await sees(page, 'OTP resent successfully.')
  await fill(page, 'Code', backend.codeFor(email))
  await sees(page, 'Password reset successfully.')
  await logIn(page, email, 'new password')
  await seesTabs(page)

  await keepsNothingOf(page, /new password/)
})

test('a code is still asked for after a visit elsewhere, and entered while offline it is kept and can be sent again', async ({
  page,
  context,
  backend,
}) => {
  await openLogin(page)
  await press(page, 'Sign up')
  await fill(page, 'Username', 'Nora')
  await expectAccessible(page)
  await fill(page, 'Email', email)
  await fill(page, 'Password', 'first password')
  await page.getByRole('checkbox').click()
  await press(page, 'Sign Up')
  await sees(page, 'Please check your email')
  await expectAccessible(page)

  // As by a link in the mail program, where they look for the code.
  await openRoute(page, 'searchScreen', { keyword: 'tea' })
  await press(page, 'Back')
  await sees(page, 'Please check your email')

  await context.setOffline(true)
  const code = backend.codeFor(email)
  await fill(page, 'Code', code)
  await sees(page, 'Network error.')
  await expect(page.getByLabel('Code', { exact: true })).toHaveValue(code)
  await context.setOffline(false)
  await press(page, 'Verify Now')
  await seesTabs(page)
})

test('a link for resetting the password leads to the request for a code', async ({ page }) => {
  await page.goto('/user/resetpassword/id=102')
  await sees(page, 'Enter your email below to receive your Verification Code')
  await expectAccessible(page)
})

test('guests can read the terms and the help before logging in', async ({ page }) => {
  await openLogin(page)
  await expectAccessible(page)
  await page.getByRole('link', { name: 'Terms of Service' }).click()
  await sees(page, 'Whoever cheats, threatens or sells what is forbidden loses the account.')
  await press(page, 'Back')
  await press(page, 'Need Help?')
  await press(page, 'Privacy Policy')
  await expect(page.getByRole('heading', { name: 'Privacy policy' })).toBeVisible()
})

test.describe('a new e-mail address', () => {
  test.beforeEach(async ({ page, signIn }) => {
    await signIn('amara')
    // In the place of the profile editor.
    await openRoute(page, 'Help')
    await sees(page, 'About Vicinora')
    const mailed = page.waitForResponse(`**${authApi.SEND_NEW_EMAIL_OTP}`)
    await openRoute(page, 'EditEmailOTP', { email })
    await mailed
  })

  const savedAddress = (page: Page) =>
    expect.poll(() => page.evaluate(() => JSON.parse(localStorage['persist:root']).user.userData.email))

  test('is taken with its code, which a late refusal of another does not erase', async ({ page, backend }) => {
    await expectAccessible(page)
    // On another device.
    backend.db.update('user', { user_id: people.amara.user_id }, { first_name: 'Amara Soto' })
    const changes = await holdRequests(page, authApi.EDIT_PROFILE)
    const code = backend.codeFor(email)
    await fill(page, 'Code', otherThan(code))
    await fill(page, 'Code', code)
    await changes.release()
    await expect(toast(page)).toHaveText('Invalid OTP. Please try again.')
    await expect(page.getByLabel('Code', { exact: true })).toHaveValue(code)

    await press(page, 'Verify Now')
    await seesTabs(page)
    await savedAddress(page).toBe(email)
    expect((await sliceOf(page, 'user')).userData).toMatchObject({ first_name: 'Amara Soto' })
  })

  test('that is confirmed after its screen was left closes no other', async ({ page, backend }) => {
    const changes = await holdRequests(page, authApi.EDIT_PROFILE)
    await fill(page, 'Code', backend.codeFor(email))
    await press(page, 'Back')
    await changes.release()
    await savedAddress(page).toBe(email)
    await expect(page.getByRole('heading', { name: 'Help' })).toBeVisible()
  })
})

test('a sign-up can ask for a phone number and a zip code on its way', async ({ page }) => {
  await openLogin(page)
  await press(page, 'Sign up')
  await fill(page, 'Username', 'Nora')
  await fill(page, 'Email', email)
  await fill(page, 'Password', 'first password')
  await page.getByRole('checkbox').click()
  await press(page, 'Sign Up')
  await sees(page, 'Please check your email')

  await openRoute(page, 'SecureAccScreen')
  await fill(page, 'Mobile', '555010012')
  await press(page, 'Send OTP')
  await isBlamed(page, 'Mobile', 'Enter valid mobile number.')

  await openRoute(page, 'SetLocationScreen')
  await fill(page, 'Zipcode', '00000')
  await press(page, 'Confirm Zipcode')
  await isBlamed(page, 'Zipcode', 'Enter valid zipcode.')
  await fill(page, 'Zipcode', '07079')
  onlyInChromium('the fields of requests')
  const registration = page.waitForRequest(`**${authApi.REGISTER}`)
  await press(page, 'Confirm Zipcode')
  expect((await registration).postData()).toMatch(/nora@mail\.example.*07079/s)

  await press(page, 'Back')
  await fill(page, 'Mobile', '5550100123')
  await press(page, 'Send OTP')
  await sees(page, 'Please check your email')
})

test('whoever logs in where another login has ended finds nothing of theirs, not even the card', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await openRoute(page, 'GoPremium')
  await press(page, 'Go Premium')
  await expect(savedCard(page)).toBeVisible()
  await page.route(
    `**${subscriptionApi.CREATE_SUBSCRIPTION}`,
    async (route) => {
      backend.db.run('DELETE FROM session')
      await route.continue()
    },
    { times: 1 },
  )
  await addCard(page, '5555555555554444')
  await logInAs(page, 'ben')
  // The page that asked for the login is the same for everybody.
  await expect(heading(page, 'Join Vicinora Premium')).toBeVisible()
  await expect(shown(page, people.amara.first_name)).toHaveCount(0)
  await press(page, 'Go Premium')
  await expect(button(page, 'Add new card')).toBeVisible()
  await expect(savedCard(page)).toHaveCount(0)
  expect(backend.chargesOf('ben')).toEqual([])
})
