import type { Page } from '@playwright/test'
import { pressInConsole } from '../../server/console/testing'
import { people } from '../../server/features/accounts/demoPeople'
import { expect, openTab, press, tapPush, test } from '../harness'
import { beside, button, centsIn, dialog, field, heading, lineOf, shown, tiles } from '../locators'
import { centsToPay, chooseCard } from '../steps/checkoutPage'
import { signUp } from '../steps/loginPage'
import { search } from '../steps/marketplacePage'
import { expectMoneyToAddUp } from '../steps/money'
import { accept } from '../steps/offerPage'
import { answer } from '../steps/orderPage'
import { hubRows, openHub } from '../steps/ordersHubPage'
import { fillShippingAddress } from '../steps/shippingPage'

const teapot = 'Hand-thrown stoneware teapot'
const name = 'Nora Bellamy'
const email = 'nora@mail.example'

const dollars = (cents: number) => `$ ${(cents / 100).toFixed(2)}`

async function review(page: Page, about: string) {
  await expect(dialog(page, 'Review(s)')).toContainText(about)
  await dialog(page, 'Review(s)').getByRole('radio', { name: '5 stars' }).click()
  await answer(page, 'SUBMIT REVIEW')
}

/** Sends what the conversation suggests, once it stands there. */
async function sendSuggested(page: Page) {
  await expect(field(page, 'Type your message...')).not.toHaveValue('')
  await press(page, 'Send')
}

/** What the notification list says of the teapot, newest first. */
async function readNotices(page: Page) {
  await openTab(page, 'Home')
  await page.getByRole('button', { name: /^Chat(,|$)/ }).click()
  await page.getByRole('tab', { name: 'Notification' }).click()
  const notices = page.getByRole('button', { name: new RegExp(`^${teapot}`) }).filter({ visible: true })
  await expect(notices.first()).toContainText('The parcel was delivered.')
  return notices
}

test('Nora signs up for a teapot, haggles over it and gets it by post, and Theo is paid what he was promised', async ({
  page: nora,
  secondBrowser,
  backend,
}) => {
  test.slow()
  const theo = await secondBrowser('theo')
  await openHub(theo, 'Sold')
  await press(theo, 'Payout')
  const owed = await centsIn(beside(theo, 'Remaining Payout'))
  await press(theo, 'Back')

  await nora.goto('/')
  await field(nora, 'Zipcode').fill('07040')
  await press(nora, 'Save Location')
  await openTab(nora, 'Marketplace')
  await search(nora, 'teapot')
  await tiles(nora).and(nora.getByLabel(teapot)).click()
  await press(nora, 'Ask')
  await signUp(nora, backend, name, email)
  await expect(heading(nora, teapot)).toBeVisible()
  await press(nora, 'Ask')
  await sendSuggested(nora)

  await tapPush(theo, `Message from ${name}`)
  await theo.getByRole('button', { name: new RegExp(`^${name}`) }).click()
  await sendSuggested(theo)
  await expect(shown(nora, 'Yes, it is available')).toBeVisible()
  await press(theo, 'Back')
  const waiting = theo.getByRole('tab', { name: /^Your Offers, \d+ new/ })
  const before = Number((await waiting.getAttribute('aria-label'))?.replace(/\D/g, ''))

  await press(nora, 'Back')
  await press(nora, 'Make Offer')
  await press(nora, 'Shipping')
  await nora.getByPlaceholder('Offer Amount').filter({ visible: true }).fill('58')
  await press(nora, 'Next')
  await press(nora, 'Add shipping address')
  await fillShippingAddress(nora, '12 Oak St', name)
  await press(nora, 'Save')
  await chooseCard(nora, '4242424242424242')
  const toPay = await centsToPay(nora)
  await press(nora, 'Confirm Offer')
  await expect(shown(nora, 'Pending')).toBeVisible()

  // Both look at what the other one changes, and see it without leaving.
  await expect(waiting).toHaveAccessibleName(`Your Offers, ${before + 1} new`)
  await waiting.click()
  await theo.getByRole('button', { name: /teapot, \$ 58.00, Pending/ }).click()
  await accept(theo)
  await expect(shown(nora, 'Accepted')).toBeVisible()
  for (const page of [nora, theo]) await press(page, 'VIEW ORDER')
  expect(await centsIn(lineOf(nora, 'Order Summary', 'Pay'))).toBe(toPay)
  const promised = await centsIn(lineOf(theo, 'Order Summary', 'Your Estimated Payment'))
  const order_no = await beside(nora, 'Order Id').innerText()
  const { order_id } = backend.db.get<{ order_id: string }>('SELECT order_id FROM orders WHERE order_no = ?', order_no)!

  await pressInConsole(backend, 'Release an order', order_id)
  await press(theo, 'Generate Shipping Label')
  await press(theo, 'CONFIRM')
  await answer(theo, 'LATER')
  await expect(button(nora, 'Track Order')).toBeVisible()
  await pressInConsole(backend, 'Take a parcel', order_id)
  for (const page of [nora, theo]) await expect(shown(page, 'In Shipping')).toBeVisible()
  await pressInConsole(backend, 'Deliver a parcel', order_id)
  await review(nora, 'How was the seller?')
  await review(theo, 'How was the buyer?')

  await nora.goto('/')
  await openHub(nora, 'Purchases')
  await expect(hubRows(nora, order_no)).toContainText('Shipping Complete')
  await expect(hubRows(nora, order_no)).toContainText(`$ ${(toPay / 100).toFixed(2)}`)
  await press(nora, 'Payout')
  await nora.getByRole('tab', { name: 'You paid' }).click()
  await expect(beside(nora, 'Total Pay')).toHaveText(dollars(toPay))

  await theo.goto('/')
  await openHub(theo, 'Sold')
  await press(theo, 'Payout')
  await expect(beside(theo, 'Remaining Payout')).toHaveText(dollars(owed + promised))
  await pressInConsole(backend, 'Pay out a seller', people.theo.user_id)
  await press(theo, 'Back')
  await press(theo, 'Payout')
  await expect(beside(theo, 'Remaining Payout')).toHaveText('$ 0.00')
  await expect(shown(theo, `+ ${dollars(owed + promised)}`)).toBeVisible()

  for (const page of [nora, theo]) {
    await page.goto('/')
    await (await readNotices(page)).first().click()
    await expect(shown(page, order_no)).toBeVisible()
  }
  expectMoneyToAddUp(backend)
})
