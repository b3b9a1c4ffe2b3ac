import type { Page } from '@playwright/test'
import { authApi } from '@/core/api/endpoints'
import { demoLogins } from '../server/features/accounts/demoPeople'
import { expect, expectAccessible, holdRequests, press, test, toast } from './harness'
import { setTime } from './phones'

const { identity, password } = demoLogins[0]!
const refusal = 'Incorrect email or password.'

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true })

/** Sooner than a toast leaves by itself. */
const atOnce = { timeout: 1500 }

async function fillLogin(page: Page, password: string) {
  // Phones add a blank to an address that they complete.
  await field(page, 'Email address').fill(`${identity} `)
  await field(page, 'Password').fill(password)
  await page.getByRole('checkbox').check()
}

test.describe('the login form', () => {
  test.beforeEach(async ({ page, visit }) => {
    await visit()
    await page.getByRole('tab', { name: 'Community' }).click()
    await press(page, 'Login')
  })

  test('a failed check is told, marks its field and brings it into view, until the next edit', async ({ page }) => {
    // As little as a keyboard leaves of a small phone.
    await page.setViewportSize({ width: 320, height: 330 })
    const email = field(page, 'Email address')
    // The same error calls for its field again.
    for (let attempt = 0; attempt < 2; attempt++) {
      await press(page, 'Log In')
      await expect(toast(page)).toHaveText('Email cannot be empty.')
      await expect(email).toBeFocused()
      await expect(email).toBeInViewport({ ratio: 1 })
    }
    await expect(email).toHaveAttribute('aria-invalid', 'true')
    await expect(email).toHaveAccessibleDescription('Email cannot be empty.')

    await email.fill(identity)
    await expect(page.getByText('Email cannot be empty.')).toHaveCount(0, atOnce)
    await expect(email).toHaveAttribute('aria-invalid', 'false')

    await field(page, 'Password').fill(password)
    await field(page, 'Password').press('Enter')
    await expect(page.getByRole('checkbox')).toBeFocused()
    await expect(page.getByRole('checkbox')).toHaveAccessibleDescription('Please agree to our terms and conditions.')
    await expectAccessible(page)
  })

  test('a refusal marks its field, keeps what was typed and does not follow into the app', async ({ page }) => {
    await fillLogin(page, 'not the password')
    await press(page, 'Log In')
    await expect(toast(page)).toHaveText(refusal)
    await expect(field(page, 'Password')).toHaveAccessibleDescription(refusal)
    await expect(field(page, 'Password')).toHaveValue('not the password')

    await field(page, 'Password').fill(password)
    await press(page, 'Log In')
    await expect(page.getByText(refusal)).toHaveCount(0, atOnce)
    await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
  })

  test('an error stays behind with its screen', async ({ page }) => {
    await press(page, 'Log In')
    await expect(toast(page)).toBeVisible()
    await press(page, 'Forgot Password ?')
    await expect(toast(page)).toHaveCount(0, atOnce)
  })

  test('a lost connection is no field’s fault, and the next attempt takes back its toast', async ({
    page,
    context,
  }) => {
    await fillLogin(page, password)
    await context.setOffline(true)
    await press(page, 'Log In')
    await expect(toast(page)).toHaveText('Network error.')
    await expect(page.locator('[aria-invalid=true]')).toHaveCount(0)

    await context.setOffline(false)
    await press(page, 'Log In')
    await expect(toast(page)).toHaveCount(0, atOnce)
  })

  test('a form is sent once at a time, and a late refusal leaves a corrected field alone', async ({ page }) => {
    const logins = await holdRequests(page, authApi.LOGIN)
    await fillLogin(page, 'not the password')
    await page.getByRole('button', { name: 'Log In', exact: true }).dblclick()
    await field(page, 'Password').press('Enter')
    await field(page, 'Password').fill(password)
    await logins.release()

    await expect(toast(page)).toHaveText(refusal)
    await expect(field(page, 'Password')).toHaveValue(password)
    await expect(field(page, 'Password')).toHaveAttribute('aria-invalid', 'false')
    expect(logins.count()).toBe(1)
  })

  test('a form that was left while it was being sent leads nowhere', async ({ page }) => {
    const codes = await holdRequests(page, authApi.FORGOT_PASSWORD)
    await press(page, 'Forgot Password ?')
    await field(page, 'Email').fill(identity)
    await press(page, 'Continue')
    await press(page, 'Back')
    await codes.release()

    await fillLogin(page, password)
    await press(page, 'Log In')
    await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
  })

  test('a form that was covered while it was being sent goes on when it is back in front', async ({ page }) => {
    const codes = await holdRequests(page, authApi.OTP)
    await press(page, 'Sign up')
    const shown = (label: string) => field(page, label).filter({ visible: true })
    await shown('Username').fill('Nora')
    await shown('Email').fill('nora@mail.example')
    await shown('Password').fill(password)
    await page.getByRole('checkbox').check()
    await press(page, 'Sign Up')
    await page.getByRole('link', { name: 'Terms & Conditions' }).click()
    await codes.release()

    await expect(toast(page)).toBeVisible()
    await expect(page.getByRole('heading', { name: 'Terms of service' })).toBeVisible()
    await page.goBack()
    await expect(page.getByText('Please check your email')).toBeVisible()
    await page.goBack()
    await expect(shown('Username')).toHaveValue('Nora')
  })
})

test('a draft is edited in place, and a mark goes when another form mends its cause', async ({ page, visit }) => {
  await visit('/components/forms')
  const title = field(page, 'Job title')
  await title.fill('Bar')
  await title.press('ArrowLeft')
  await title.pressSequentially('ke')
  await expect(title).toHaveValue('Baker')

  const ways = page.getByRole('button', { name: /^How people will apply/ })
  await press(page, 'Post job')
  await expect(ways).toHaveAccessibleDescription('Please say how people will apply.')
  await ways.click()
  await press(page, 'Save ways')
  await expect(field(page, 'Job website')).toBeFocused()
  await field(page, 'Job phone').fill('5550100')
  await press(page, 'Save ways')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(ways).toHaveAttribute('aria-invalid', 'false')

  await press(page, 'Post job')
  await expect(toast(page)).toHaveText('Posted: Baker, 5550100')
  await expect(title).toHaveValue('')
})

test('every kind of field comes into view and takes the focus with its error', async ({ page, visit }) => {
  await visit('/components/forms')
  const focused = page.locator(':focus')
  const asksFor = async (error: string, name?: string) => {
    await press(page, 'Save event')
    await expect(toast(page)).toHaveText(error)
    await expect(focused).toBeInViewport({ ratio: 1 })
    if (!name) return
    await expect(focused).toHaveAccessibleName(name)
    await expect(focused).toHaveAccessibleDescription(error)
  }

  await asksFor('Please enter a name.', 'Event name')
  await focused.fill('Street fair')
  await asksFor('Please select a kind.', 'Kind')
  await focused.press('Enter')
  await page.getByText('Concert').click()
  await asksFor('Please select a day.', 'Day')
  await setTime(focused, '2030-07-05')
  await asksFor('Please select the entry.', 'Free')
  await focused.press('Space')
  await asksFor('Please rate the place.')
  await focused.getByRole('radio', { name: '4 stars' }).click()
  await asksFor('Please enter the code.', 'Code')
  await focused.fill('1234')
  await asksFor('Please agree to the house rules.', 'I agree to the house rules')
  await focused.press('Space')
  await asksFor('Please add a photo.', 'Upload Image')
})
