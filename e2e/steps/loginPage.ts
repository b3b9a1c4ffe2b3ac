/** What a person does on the login form. */
import type { Page } from '@playwright/test'
import { emailOf, people } from '../../server/features/accounts/demoPeople'
import { press } from '../harness'

export async function logIn(page: Page, email: string, password: string) {
  const field = (label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true })
  await field('Email address').fill(email)
  await field('Password').fill(password)
  await page.getByRole('checkbox').check()
  await press(page, 'Log In')
}

/** From the screen that asks a guest to log in or sign up. */
export async function logInAs(page: Page, name: 'amara' | 'theo' | 'ben') {
  await press(page, 'Login')
  await logIn(page, emailOf(name), people[name].password)
}
