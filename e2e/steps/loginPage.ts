/** What a person does on the login form. */
import type { Page } from '@playwright/test'
import { emailOf, people } from '../../server/features/accounts/demoPeople'
import type { TestBackend } from '../../server/testing'
import { expect, press } from '../harness'
import { field, shown } from '../locators'

export async function logIn(page: Page, email: string, password: string) {
  await field(page, 'Email address').fill(email)
  await field(page, 'Password').fill(password)
  await page.getByRole('checkbox').check()
  await press(page, 'Log In')
}

/** Presses what has a code mailed, and gives that code. The screen that asks for it may stand there before it is sent. */
export async function codeAfter(page: Page, name: string, { outbox, codeFor }: TestBackend, email: string) {
  const before = outbox.list().length
  await press(page, name)
  await expect.poll(() => outbox.list().length).toBeGreaterThan(before)
  return codeFor(email)
}

/** From the screen that asks a guest to log in or sign up, with the code from the email. Comes back to where it began. */
export async function signUp(page: Page, { codeFor }: Pick<TestBackend, 'codeFor'>, name: string, email: string) {
  await press(page, 'Sign up')
  await field(page, 'Username').fill(name)
  await field(page, 'Email').fill(email)
  await field(page, 'Password').fill('her first password')
  await page.getByRole('checkbox').filter({ visible: true }).check()
  await press(page, 'Sign Up')
  await shown(page, 'Please check your email').waitFor()
  await field(page, 'Code').fill(codeFor(email))
}

/** From the screen that asks a guest to log in or sign up. */
export async function logInAs(page: Page, name: 'amara' | 'theo' | 'ben') {
  await press(page, 'Login')
  await logIn(page, emailOf(name), people[name].password)
}
