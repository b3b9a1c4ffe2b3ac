import type { Page } from '@playwright/test'
import { people } from '../server/features/accounts/demoPeople'
import { expect, openRoute, openTab, press, questionOnReload, test, toast } from './harness'
import { button, dialog, heading } from './locators'
import { onlyInBrowsers, onPhone } from './phones'
import { logInAs } from './steps/loginPage'

const seesTabs = (page: Page) => expect(page.getByRole('button', { name: 'Open menu' })).toBeVisible()

/** The harness comes to the app from this page. */
const hasLeft = (page: Page) => expect(page).toHaveURL('/nothing.txt')

/** Until somebody touches the page, its history stays as they have brought it. */
async function touch(page: Page) {
  await expect(button(page, 'Back')).toBeVisible()
  await page.keyboard.press('Shift')
  if (!onPhone()) await page.waitForFunction(() => history.state?.step > 0)
}

async function openFromMenu(page: Page, entry: string, title = entry) {
  await press(page, 'Open menu')
  await press(page, entry)
  await expect(heading(page, title)).toBeVisible()
}

test('Back returns from a category, then to the tab before, and only then leaves the site', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  await openTab(page, 'Marketplace')
  await press(page, 'Categories')
  await press(page, 'Kitchen')
  await expect(heading(page, 'Kitchen')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Marketplace')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Home')).toBeVisible()
  await page.goBack()
  await hasLeft(page)
})

test('Back closes a sheet, then the dialog below it, and closes the menu', async ({ page, signIn }) => {
  await signIn('theo')
  await openTab(page, 'Marketplace')
  await press(page, 'Filter')
  await page.getByRole('button', { name: /^Sort/ }).click()
  await expect(page.getByText('Price Low To High')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Price Low To High')).toBeHidden()
  await expect(dialog(page, 'Filter')).toBeVisible()
  await page.goBack()
  await expect(dialog(page, 'Filter')).toBeHidden()

  await press(page, 'Open menu')
  await expect(button(page, 'Your store page')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Your store page')).toBeHidden()
  await seesTabs(page)
})

test('Back closes a pop-up without choosing, and keeps its screen', async ({ page, signIn }) => {
  await signIn('theo')
  await openFromMenu(page, 'Profile', people.theo.first_name)
  await press(page, 'Logout')
  await expect(dialog(page, 'Logout')).toBeVisible()
  await page.goBack()
  await expect(dialog(page, 'Logout')).toBeHidden()
  await expect(heading(page, people.theo.first_name)).toBeVisible()
  await page.goBack()
  await seesTabs(page)
})

test('no Back is wasted after a reload', async ({ page, signIn }) => {
  await signIn('theo')
  await openFromMenu(page, 'Profile', people.theo.first_name)
  await press(page, 'Reset Password')
  await expect(page.getByRole('textbox').first()).toBeVisible()
  await page.reload()
  await seesTabs(page)
  await page.goBack()
  await hasLeft(page)
})

test('no Back is wasted on screens that their arrow has closed', async ({ page, signIn }) => {
  await signIn('theo')
  await openFromMenu(page, 'Help')
  await press(page, 'Back')
  await seesTabs(page)
  await page.goBack()
  await hasLeft(page)
})

test('Back leads from a link to the tabs, also after a reload', async ({ page, signIn }) => {
  for (const link of ['/productDetail/1', '/CommunitiesView/9']) {
    await signIn('theo', link)
    await touch(page)
    await page.reload()
    await expect(page.getByRole('button', { name: 'Back' })).toBeVisible()
    await expect(page).toHaveURL(link)
    await page.goBack()
    await seesTabs(page)
    await expect(page).toHaveURL('/')
  }
})

for (const link of ['/', '/productDetail/1'])
  test(`whoever comes to ${link} and touches nothing leaves by Back`, async ({ page }) => {
    onlyInBrowsers('a history')
    await page.goto('/nothing.txt')
    await page.goto(link)
    await expect(button(page, 'Back')).toBeVisible()
    await page.goBack()
    await hasLeft(page)
  })

test('a Back that comes while the app is still starting is answered', async ({ page, signIn }) => {
  onlyInBrowsers('a history')
  await signIn('theo', '/productDetail/1')
  await touch(page)
  // The app has drawn nothing by then.
  await page.addInitScript(() => addEventListener('DOMContentLoaded', () => history.back()))
  await page.reload()
  await seesTabs(page)
  await expect(page).toHaveURL('/')
})

test('Forward does not bring back the login form', async ({ page, visit }) => {
  await visit()
  await page.getByRole('tab', { name: 'Community' }).click()
  await logInAs(page, 'theo')
  await seesTabs(page)

  await page.goForward()
  await openFromMenu(page, 'Help')
  await page.goBack()
  await seesTabs(page)
  await page.goForward()
  await seesTabs(page)
  await expect(page.getByLabel('Email address')).toHaveCount(0)
})

test('repeated Backs close one screen each and add nothing to the history', async ({ page, signIn }) => {
  await signIn('theo')
  for (const name of ['Marketplace', 'Community', 'Event', 'Pages']) await page.getByRole('tab', { name }).click()
  // Browsers skip the entries of a page that adds one without a tap, so the next Back would leave the site.
  await page.evaluate(() => {
    history.pushState = () => reportError(new Error('An entry was added without a tap.'))
  })
  for (const name of ['Event', 'Community', 'Marketplace', 'Home']) {
    await page.goBack()
    await expect(page.getByRole('tab', { name })).toHaveAttribute('aria-selected', 'true')
  }
})

test('a first visitor can leave without giving a zip code', async ({ page }) => {
  await page.goto('/nothing.txt')
  await page.goto('/')
  await page.getByLabel('Zipcode', { exact: true }).fill('787')
  await press(page, 'Back')
  await expect(page.getByText('Please save location.')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Location')).toBeHidden()
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
  await page.goBack()
  await hasLeft(page)
})

test('a second Back counts, whether or not the app has answered the first', async ({ page, signIn }) => {
  onlyInBrowsers('a history')
  await signIn('theo')
  for (const capture of [true, false]) {
    for (const name of ['Marketplace', 'Community', 'Event']) await page.getByRole('tab', { name }).click()
    await page.evaluate((capture) => {
      addEventListener('popstate', () => history.back(), { once: true, capture })
      history.back()
    }, capture)
    await expect(page.getByRole('tab', { name: 'Marketplace' })).toHaveAttribute('aria-selected', 'true')
  }

  await page
    .getByRole('button', { name: /, \$\d/ })
    .first()
    .click()
  await expect(page).toHaveURL(/productDetail/)
  await page.goBack()
  await seesTabs(page)
})

test('a wizard steps back, then asks once, and leaves when told to', async ({ page, visit }) => {
  await visit('/components/wizard')
  for (const label of ['Start a wizard', 'Finish step 1', 'Finish step 2']) await press(page, label)
  await press(page, 'Back')
  await expect(page.getByText('Finish step 2')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Finish step 1')).toBeVisible()

  await page.goBack()
  await expect(dialog(page, 'Discard')).toBeVisible()
  await page.goBack()
  await expect(dialog(page, 'Discard')).toBeHidden()
  await press(page, 'Back')
  await press(page, 'YES')
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
  await expect(dialog(page, 'Discard')).toBeHidden()
})

test('a reload asks, as Back does, before it gives up what was written', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'FeedAdd')
  const story = page.getByRole('textbox').filter({ visible: true }).first()
  await story.click()
  await story.fill('The kiln is')
  expect(await questionOnReload(page)).toBe('beforeunload')
  await expect(story).toHaveText('The kiln is')

  // A logout in another tab says what is lost here, unless the browser only keeps this page asleep. Nobody may hold it up.
  const other = await page.context().newPage()
  await other.goto('/')
  await openFromMenu(other, 'Profile', people.theo.first_name)
  const question = dialog(other, 'Logout')
  const happens = (event: string) =>
    page.evaluate((event) => dispatchEvent(new PageTransitionEvent(event, { persisted: true })), event)
  await happens('pagehide')
  await press(other, 'Logout')
  await expect(question.getByText('Are you sure you want to logout ?', { exact: true })).toBeVisible()
  await press(other, 'NO')
  await happens('pageshow')
  await press(other, 'Logout')
  await expect(question).toContainText('What you have begun will be lost, in other tabs too.')
  await press(other, 'YES')
  await expect(button(page, 'Log in')).toBeVisible()
})

test('Back presses a pop-up’s way out, and no other button', async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'Alert')
  await page.goBack()
  await expect(toast(page)).toHaveText('Kept.')

  await press(page, 'Alert')
  await press(page, 'YES')
  await expect(toast(page)).toHaveText('Discarded.')
})

test('Back on a success card goes on as “Done” does', async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'SuccessCard')
  await page.goBack()
  await expect(toast(page)).toHaveText('Done.')
})

test('a Back that comes while a sheet closes does not drop what was chosen in it', async ({ page, visit }) => {
  onlyInBrowsers('a history')
  await visit('/components/overlays')
  await press(page, 'ActionSheet')
  await page.getByRole('button', { name: 'Delete Listing' }).evaluate((choice: HTMLElement) => {
    choice.click()
    history.back()
  })
  await expect(dialog(page, 'Discard')).toBeVisible()
})
