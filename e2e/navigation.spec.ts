import type { Page } from '@playwright/test'
import { expect, expectAccessible, press, test } from './harness'
import { button, dialog, heading } from './locators'

const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const isShown = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')

test('the menu closes when one of its entries is opened, and stays closed after going back', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  const menu = button(page, 'Your store page')
  await press(page, 'Open menu')
  // The feed below has such a button too.
  await dialog(page, 'Menu').getByRole('button', { name: 'Jobs' }).click()
  await isShown(page, 'Home')
  await expect(menu).toBeHidden()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible()
  await expect(menu).toBeHidden()
})

test('each entry of the menu and of the create menu leads where it says', async ({ page, signIn }) => {
  await signIn('ben')
  const leadsTo = async (menu: string, entry: string, title: string) => {
    await press(page, menu)
    await dialog(page).getByRole('button', { name: entry, exact: true }).click()
    await expect(heading(page, title), entry).toBeVisible()
    await page.goBack()
    await expect(heading(page, 'Home')).toBeVisible()
  }
  await leadsTo('Open menu', 'Profile', 'Ben Okafor')
  await leadsTo('Open menu', 'Saved', 'Saved')
  await leadsTo('Open menu', 'Jobs', 'Jobs')
  await leadsTo('Open menu', 'Deals', 'Deals')
  await leadsTo('Open menu', 'Your Page', 'Pages')
  await leadsTo('Open menu', 'Join Provela', 'Verify Your Identity')
  await leadsTo('Open menu', 'Go Premium', 'Join Vicinora\nPremium')
  await leadsTo('Open menu', 'Help', 'Help')

  await leadsTo('Create', 'Post', 'Create post')
  await leadsTo('Create', 'Create Event', 'Create Event')
  await leadsTo('Create', 'Add Business', 'Create your page')
  await leadsTo('Create', 'Sell Item', 'Post an Item')
})

test('pressing a tab opens its first screen, and going back opens the previous tab', async ({ page, signIn }) => {
  await signIn('theo')
  await tab(page, 'Marketplace').click()
  await press(page, 'Categories')
  await press(page, 'Kitchen')
  await expect(page.getByRole('heading', { name: 'Kitchen' })).toBeVisible()
  await tab(page, 'Event').click()
  await tab(page, 'Marketplace').click()
  await expect(page.getByRole('heading', { name: 'Kitchen' })).toBeHidden()
  await page.goBack()
  await isShown(page, 'Event')
})

test('a link to a community opens in its tab, from which users can go back', async ({ page, signIn }) => {
  await signIn('theo', '/app/CommunitiesView/9')
  await expect(page).toHaveURL('/CommunitiesView/9')
  await isShown(page, 'Community')
  await expectAccessible(page)
  await tab(page, 'Community').click()
  await expect(page).toHaveURL('/')

  await page.goto('/CommunitiesView/9')
  await press(page, 'Back')
  await isShown(page, 'Home')
})
