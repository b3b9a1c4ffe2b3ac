import type { Page } from '@playwright/test'
import { authApi, settingsApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { expect, openRoute, press, pushesReach, test } from './harness'
import { field, heading } from './locators'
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

const undrawable = { toString: null }

/** Puts something into the store that can't be drawn. */
const breakStore = (page: Page, type: string, payload: object) =>
  page.evaluate((action) => Reflect.get(globalThis, 'store').dispatch(action), { type, payload })

test('a crash stays inside its overlay, which can be closed', async ({ page, signIn, crashes }) => {
  // The right record isn't to arrive in its place.
  await page.route(`**${authApi.GET_PROFILE}`, (route) => route.abort())
  await signIn('theo')
  await seesTabs(page)
  await breakStore(page, 'user/changeUser', { followers: undrawable })
  await press(page, 'Open menu')
  await expect(page.getByRole('dialog', { name: 'Menu' })).toContainText('Something went wrong.')
  expect(crashes.splice(0)).toHaveLength(1)
  await press(page, 'Close')
  await press(page, 'Categories')
  await expect(heading(page, 'Choose a Category')).toBeVisible()
})

test('where the first screen of a tab crashes again, another try forgets what it couldn’t draw', async ({
  page,
  signIn,
  crashes,
}) => {
  await page.route(`**${authApi.GET_PROFILE}`, (route) => route.abort())
  await signIn('theo')
  await seesTabs(page)
  await breakStore(page, 'user/changeUser', { first_name: undrawable })
  await press(page, 'Retry')
  await expect(page.getByRole('tab')).toHaveCount(0)
  crashes.splice(0)
  await press(page, 'Retry')
  await seesTabs(page)
  await expect(page.getByText('Something went wrong.')).toHaveCount(0)
})

test('a crash of all screens brings them back with what was being written', async ({ page, signIn, crashes }) => {
  await signIn('theo')
  await openRoute(page, 'CreateDeals')
  await field(page, 'Deals title*').fill('Second cup free')
  await page.evaluate((key) => {
    const { getRootState, reset } = Reflect.get(globalThis, 'navigationRef')
    const { routes, ...state } = getRootState()
    reset({ ...state, routes: [...routes, { name: 'profile', key }], index: routes.length })
  }, undrawable)
  await expect.poll(() => crashes.splice(0).length).toBeGreaterThan(0)
  await press(page, 'Retry')
  await expect(field(page, 'Deals title*')).toHaveValue('Second cup free')
  await press(page, 'Back')
  await press(page, 'YES')
  await seesTabs(page)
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
  await expect(page.getByText('Please check your connection.')).toBeVisible()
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
  await expect(viewer.getByText('Please check your connection.')).toBeVisible()

  await page.unroute('**/MediaPages-*.js')
  await viewer.getByRole('button', { name: 'Retry' }).click()
  await expect(viewer.getByRole('img', { name: 'Photo 1' })).toBeVisible()
  await page.goBack()
  await expect(viewer).toBeHidden()
  await expect(heading(page, 'Components')).toBeVisible()
})
