import type { Page } from '@playwright/test'
import { authApi, settingsApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { expect, press, pushesReach, test } from './harness'
import { heading } from './locators'
import { onlyInBrowsers } from './phones'

test.use({ tab: 'Marketplace' })

const seesTabs = (page: Page) => expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()

async function openHelp(page: Page) {
  await press(page, 'Open menu')
  await press(page, 'Help')
}

test('a crash stays inside its screen, which offers a retry and a way back', async ({ page, signIn, crashes }) => {
  await signIn('theo')
  await openHelp(page)
  await expect(heading(page, 'Help')).toBeVisible()
  // The next screen can't draw its title.
  const unreadable = { success: true, status: true, data: { help_page_id: '1', page_name: {} } }
  await page.route('**/getHelpPageDetail*', (route) => route.fulfill({ json: unreadable }))
  await page
    .getByRole('button', { name: /^[A-Z].{8}/ })
    .first()
    .click()
  await expect(page.getByText('Something went wrong.')).toBeVisible()
  expect(crashes.splice(0)).toHaveLength(1)

  await press(page, 'Retry')
  await expect.poll(() => crashes.splice(0)).toHaveLength(1)
  await press(page, 'Back')
  await expect(heading(page, 'Help')).toBeVisible()
})

test('a crash stays inside its overlay, which can be closed', async ({ page, backend, openAs, crashes }) => {
  const { data } = await backend.post(authApi.GET_PROFILE, backend.signIn('theo'))
  // The menu can't turn this count into a text. The right one isn't to arrive in its place.
  await page.route(`**${authApi.GET_PROFILE}`, (route) => route.abort())
  await openAs({ ...data, followers: { toString: null } } as never, '/')
  await press(page, 'Open menu')
  await expect(page.getByRole('dialog', { name: 'Menu' })).toContainText('Something went wrong.')
  expect(crashes.splice(0)).toHaveLength(1)
  await press(page, 'Close')
  await press(page, 'Categories')
  await expect(heading(page, 'Choose a Category')).toBeVisible()
})

test('a screen has its header while it loads, and asks for its script again after a failure', async ({
  page,
  signIn,
}) => {
  onlyInBrowsers('scripts that load later')
  let fail = () => {}
  const failure = new Promise<void>((resolve) => (fail = resolve))
  await page.route('**/Help-*.js', (route) => failure.then(() => route.abort()))
  await signIn('theo')
  await openHelp(page)
  await press(page, 'Back')
  await seesTabs(page)

  await openHelp(page)
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible()
  // While the server seems to be down, nothing is tried again by itself.
  await page.route(`**${settingsApi.SETTINGS}`, (route) => route.abort())
  fail()
  await expect(page.getByText('Please Check your connection.')).toBeVisible()
  await page.unroute('**/Help-*.js')
  await press(page, 'Retry')
  await expect(heading(page, 'Help')).toBeVisible()
})

test('a push banner that crashes leaves the app standing, and the next one shows', async ({
  page,
  signIn,
  backend,
  crashes,
}) => {
  await Promise.all([pushesReach(page), signIn('theo')])
  const send = (body: unknown) =>
    backend.outbox.push({ user_id: people.theo.user_id, payload: { title: 'News', body: body as string, data: {} } })

  send({ unreadable: true })
  await expect.poll(() => crashes.splice(0)).toHaveLength(1)
  await seesTabs(page)

  // Nobody tells when the app listens again.
  await expect(async () => {
    send('All is well.')
    await expect(page.getByText('All is well.')).toBeVisible({ timeout: 1000 })
  }).toPass()
})

test('the viewer asks for its script again after a failure, and Back closes it', async ({ page, visit }) => {
  onlyInBrowsers('scripts that load later')
  await page.route('**/MediaPages-*.js', (route) => route.abort())
  await visit('/components/records')
  await page.getByRole('button', { name: /^Photo 1 of/ }).click()
  const viewer = page.getByRole('dialog', { name: 'Photos' })
  await expect(viewer.getByText('Please Check your connection.')).toBeVisible()

  await page.unroute('**/MediaPages-*.js')
  await viewer.getByRole('button', { name: 'Retry' }).click()
  await expect(viewer.getByRole('img', { name: 'Photo 1' })).toBeVisible()
  await page.goBack()
  await expect(viewer).toBeHidden()
  await expect(heading(page, 'Components')).toBeVisible()
})
