import type { Page } from '@playwright/test'
import { dealList } from '../../server/features/deals/demo/dealList'
import { expect, openTab, press, test } from '../harness'
import { button, dialog, heading, shown } from '../locators'
import { joinedTile } from '../steps/communityPage'
import { openDeals, showTab } from '../steps/dealPage'
import { orderPage } from '../steps/orderPage'
import { hubRows, hubTab, openHub } from '../steps/ordersHubPage'

/** Presses a button of the console for each order that waits for it. */
async function doForAll(console: Page, label: string) {
  const orders = console.getByRole('combobox', { name: label }).getByRole('option')
  const action = console.getByRole('button', { name: label })
  await expect(action).toBeEnabled()
  for (let left = await orders.count(); left > 1; left--) {
    await action.click()
    await expect(orders).toHaveCount(left - 1)
  }
  await action.click()
  await expect(action).toBeDisabled()
}

test('whoever dealt with a person who has left still opens it all', async ({
  page: theo,
  signIn,
  secondBrowser,
  newBrowser,
  baseURL,
}) => {
  test.slow()
  const administration = await newBrowser()
  await administration.goto(`${baseURL}/console`)
  await heading(administration, 'Administration').click()
  // Only then an account can go.
  await doForAll(administration, 'Cancel an order')
  const [amara] = await Promise.all([secondBrowser('amara'), signIn('theo')])
  // Nor does somebody leave whose vouchers can still be used.
  await openDeals(amara)
  await showTab(amara, 'My Deals')
  await press(amara, dealList.firstBowl.name)
  await press(amara, 'Redeem Deal')
  await press(amara, 'Redeem All')
  await press(amara, 'CONFIRM REDEEM')
  await expect(button(amara, 'Redeem Deal')).toBeHidden()
  await press(amara, 'Back')
  await openTab(amara, 'Home')

  await press(theo, 'Open menu')
  await press(theo, 'Profile')
  await press(theo, 'Delete Account')
  await dialog(theo, 'Delete').getByRole('button', { name: 'Delete', exact: true }).click()
  await expect(button(theo, 'Login')).toBeVisible()

  await openHub(amara, 'Purchases')
  for (const name of ['Clay honey jar', 'Garden urn', 'Noodle bowls']) {
    await hubRows(amara, name).first().click()
    await expect(orderPage(amara)).toBeVisible()
    await expect(shown(amara, 'Deleted user')).toBeVisible()
    if (name === 'Clay honey jar') {
      await press(amara, 'Order Again')
      await expect(shown(amara, 'This listing is no longer available, or only for members.')).toBeVisible()
      await press(amara, 'Back')
    }
    await press(amara, 'Back')
  }
  await hubTab(amara, 'Sold').click()
  await hubRows(amara, /./).first().click()
  await expect(shown(amara, 'Deleted user').first()).toBeVisible()
  await press(amara, 'Back')
  await press(amara, 'Back')

  await openTab(amara, 'Home')
  await amara.getByRole('button', { name: /^Chat/ }).filter({ visible: true }).click()
  await amara
    .getByRole('button', { name: /Deleted user/ })
    .filter({ visible: true })
    .first()
    .click()
  await expect(shown(amara, 'This account no longer exists.')).toBeVisible()
  await press(amara, 'Back')
  await amara.getByRole('tab', { name: 'Notification' }).click()
  await amara.getByRole('tab', { name: 'Your Offers' }).click()
  await press(amara, 'Buying')
  await amara
    .getByRole('button', { name: /^Noodle bowls/ })
    .filter({ visible: true })
    .click()
  await expect(shown(amara, 'Deleted user')).toBeVisible()
  await expect(button(amara, 'MAKE NEW OFFER')).toHaveCount(0)
  await press(amara, 'Back')
  await press(amara, 'Back')

  await openDeals(amara)
  await showTab(amara, 'My Deals')
  await press(amara, dealList.firstBowl.name)
  await expect(heading(amara, 'Your Items')).toBeVisible()
  await press(amara, 'Back')

  await openTab(amara, 'Community')
  await joinedTile(amara, 'Maplewood Makers').click()
  await expect(heading(amara, 'Maplewood Makers')).toBeVisible()
  await press(amara, 'Back')
  await openTab(amara, 'Event')
  await amara.getByRole('tab', { name: 'GOING' }).click()
  await expect(shown(amara, 'Hosted by Theo Lindqvist')).toHaveCount(0)
})
