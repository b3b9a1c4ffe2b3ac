import type { Page } from '@playwright/test'
import { OfferApi } from '@/core/api/endpoints'
import { chatKey } from '@/features/chat/chatKey'
import { paths } from '@/features/chat/paths'
import { TestConversation } from '@/testing/TestConversation'
import { people } from '../server/features/accounts/demoPeople'
import { idOfOffer } from '../server/features/offers/demoOffers'
import { orderedListings } from '../server/features/orders/demo/listings'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import type { TestBackend } from '../server/testing'
import { expect, expectAccessible, holdRequests, openRoute, press, routeInFront, tapPush, test, toast } from './harness'
import { button, dialog, field, heading, lineOf, shown } from './locators'
import { centsToPay, chooseCard, choosePickUp, priceRow } from './steps/checkoutPage'
import { logInAs } from './steps/loginPage'
import { accept, chooseReason, openOffer } from './steps/offerPage'

const amount = (page: Page) => page.getByPlaceholder('Offer Amount').filter({ visible: true })
const rowOf = (page: Page, name: RegExp) => page.getByRole('button', { name }).filter({ visible: true })
const charged = ({ db }: TestBackend) =>
  db.get<{ cents: number }>('SELECT total(amount) AS cents FROM payment_charge')!.cents

test('an offer is rejected, made again and accepted, and only then charged', async ({
  page: amara,
  signIn,
  secondBrowser,
  backend,
}) => {
  test.slow()
  const product_id = idOfThing('stoneware-teapot')
  backend.db.run('DELETE FROM offer')
  const before = charged(backend)
  const [theo] = await Promise.all([secondBrowser('theo'), signIn('amara', `/productDetail/${product_id}`)])
  await openRoute(theo, 'chatScreen', { jumpTo: 2 })
  await expect(shown(theo, 'No Products To Display')).toBeVisible()
  await expect(button(theo, 'Selling')).toBeVisible()

  await press(amara, 'Make Offer')
  await press(amara, 'Pick Up')
  await amount(amara).fill('45')
  await expectAccessible(amara)
  await press(amara, 'Next')
  await choosePickUp(amara)
  await chooseCard(amara)
  await press(amara, 'Confirm Offer')

  await tapPush(theo, 'Amara Reyes offers you $45.00.')
  await expect(heading(theo, 'Buyer Information')).toBeVisible()
  await expect(heading(theo, 'Drop Off Location:')).toBeVisible()
  await expect(button(theo, 'Contact us')).toBeHidden()
  await expectAccessible(theo)
  await press(theo, 'Back')
  await expect(button(theo, 'Selling, new')).toBeVisible()
  await expectAccessible(theo)

  await expect(button(amara, 'CANCEL OFFER')).toBeVisible()
  await openRoute(amara, 'productDetail', { product_id })
  await press(amara, 'Your Offer')
  await expect(lineOf(amara, 'Order', 'Order Total')).toHaveText('$ 49.58')
  await expectAccessible(amara)

  await rowOf(theo, /teapot, \$ 45.00, Pending/).click()
  await press(theo, 'REJECT')
  await press(theo, 'Yes')
  await expect(shown(theo, 'Select a reason.')).toBeVisible()
  await expectAccessible(theo)
  await chooseReason(theo, 'Offered price is low')
  await press(theo, 'Yes')

  await tapPush(amara, 'has rejected your offer.')
  await expect(rowOf(theo, /teapot, \$ 45.00, Rejected/)).toBeVisible()
  await expect(button(theo, 'Selling')).toBeVisible()
  await expect(shown(amara, 'Offered price is low')).toBeVisible()
  await press(amara, 'MAKE NEW OFFER')
  await expect(button(amara, 'Pick Up')).toHaveAttribute('aria-pressed', 'true')
  await amount(amara).fill('58')
  await press(amara, 'Next')
  await chooseCard(amara)
  const cents = await centsToPay(amara)
  await press(amara, 'Confirm Offer')

  await tapPush(theo, 'Amara Reyes offers you $58.00.')
  expect(charged(backend)).toBe(before)
  await accept(theo)
  await tapPush(amara, 'has accepted your offer.')
  expect(charged(backend)).toBe(before + cents)
  const { order_no } = backend.db.get<{ order_no: string }>(
    'SELECT order_no FROM orders WHERE product_id = ?',
    product_id,
  )!
  for (const page of [theo, amara]) {
    await press(page, 'VIEW ORDER')
    await expect(shown(page, order_no)).toBeVisible()
  }
})

test('an offer made anew for a parcel has its address filled in, and checked before it is priced', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await openOffer(page, idOfOffer('rejected'))
  await press(page, 'MAKE NEW OFFER')
  await amount(page).fill('90')
  await press(page, 'Next')
  await chooseCard(page)
  await press(page, 'Confirm Offer')
  await expect(toast(page)).toHaveText('Please check your address.')
  await press(page, 'Add shipping address')
  await expect(field(page, 'Address Line 1')).toHaveValue('18 Baker St')
  await expect(field(page, 'City')).toHaveValue('Maplewood')
  await press(page, 'Save')
  await expect(priceRow(page, 'Shipping')).toBeVisible()
  const cents = await centsToPay(page)
  await press(page, 'Confirm Offer')
  await expect(button(page, 'CANCEL OFFER')).toBeVisible()
  await expect(lineOf(page, 'Order', 'Order Total')).toHaveText(`$ ${(cents / 100).toFixed(2)}`)
})

test('offers that have ended, lack their stock or have a failing card charge nothing', async ({
  page,
  signIn,
  backend,
}) => {
  const before = charged(backend)
  await signIn('theo')
  const [unread, waiting] = [new TestConversation(backend, 'theo', 'ben').allUnreadOf('theo'), 4]
  await expect(button(page, `Chat, ${unread + waiting} new`)).toBeVisible()
  await openOffer(page, idOfOffer('pending'))
  backend.db.update('offer', { offer_id: idOfOffer('pending') }, { created_at: '2020-01-01 00:00:00' })
  await press(page, 'ACCEPT')
  await expect(toast(page)).toHaveText('Offer status changed. Please try again.')
  await expect(shown(page, 'Expired')).toBeVisible()
  await expect(button(page, 'ACCEPT')).toBeHidden()

  await openOffer(page, idOfOffer('failingCard'))
  await accept(page)
  await expect(toast(page)).toHaveText('Offer not accepted.')
  await expect(shown(page, 'Pending')).toBeVisible()

  await openRoute(page, 'chatScreen', { jumpTo: 2 })
  await rowOf(page, /\$ 100.00, Pending/).click()
  await accept(page)
  await expect(page.getByText('Item is sold out or quantity unavailable.')).toBeVisible()
  await press(page, 'YES')
  await expect(rowOf(page, /\$ 100.00, Cancelled/)).toBeVisible()
  expect(charged(backend)).toBe(before)
})

test('an offer that ends while its seller gives a reason can’t be rejected any more', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo')
  await openOffer(page, idOfOffer('pending'))
  await press(page, 'REJECT')
  await chooseReason(page, 'Offered price is low')
  backend.db.update('offer', { offer_id: idOfOffer('pending') }, { created_at: '2020-01-01 00:00:00' })
  await press(page, 'Yes')
  await expect(toast(page)).toHaveText('Offer status changed. Please try again.')
  await expect(dialog(page)).toBeHidden()
  await expect(shown(page, 'Expired')).toBeVisible()
})

test('an offer that is rejected late closes its own page, and Back goes on', async ({ page, signIn }) => {
  await signIn('theo')
  await openOffer(page, idOfOffer('pending'))
  await press(page, 'REJECT')
  await chooseReason(page, 'Offered price is low')
  const rejection = await holdRequests(page, OfferApi.REJECT_OFFER)
  await press(page, 'Yes')
  await openRoute(page, 'Wishlist')
  await rejection.release()
  await press(page, 'Back')
  await expect(page.getByRole('tab').first()).toBeVisible()
})

test('a buyer has one pending offer on a product, until it is cancelled', async ({ page, signIn }) => {
  const product_id = idOfThing('honey-jar')
  await signIn('ben', `/productDetail/${product_id}`)
  await expect(button(page, 'Your Offer')).toBeVisible()
  await openRoute(page, 'MakeOffer', { product_id })
  await press(page, 'Next')
  await expect(page.getByText('You have already made an Offer for this product.')).toBeVisible()
  await press(page, 'VIEW OFFER')
  await expect(button(page, 'CANCEL OFFER')).toBeVisible()
  await press(page, 'Back')
  await press(page, 'Back')
  await press(page, 'EXIT')

  await press(page, 'Your Offer')
  await press(page, 'CANCEL OFFER')
  await press(page, 'YES')
  await expect(button(page, 'Make Offer')).toBeVisible()

  await openRoute(page, 'chatScreen', { jumpTo: 2 })
  await expect(shown(page, 'No Products To Display')).toBeVisible()
  await press(page, 'Buying')
  await expect(rowOf(page, /honey jar.*, \$ 28.26, Cancelled/)).toBeVisible()
})

test('door to door is an offer too, so the buy step sends who has one pending to another method', async ({
  page,
  signIn,
}) => {
  await signIn('ben', `/productDetail/${orderedListings.urn.product_id}`)
  await expect(button(page, 'Your Offer')).toBeVisible()
  await press(page, 'Buy Now')
  await press(page, 'Delivery')
  await press(page, 'Next')
  await expect(page.getByText('Please select different method if available to continue.')).toBeVisible()
})

test('the seller of a door-to-door offer chooses a time, agrees, and gives a card and a number', async ({
  page,
  signIn,
}) => {
  const isRefused = async (message: string) => {
    await press(page, 'ACCEPT')
    await expect(toast(page)).toHaveText(message)
  }
  await signIn('theo')
  await openRoute(page, 'chatScreen')
  await openOffer(page, idOfOffer('doorToDoor'))
  await expect(heading(page, 'Delivery item(s)')).toBeVisible()
  await expect(heading(page, 'Add Card')).toBeHidden()
  await isRefused('Please select a delivery time.')
  await rowOf(page, /^Select, /)
    .nth(1)
    .click()
  await isRefused("Please agree to buyer's helper request.")
  await press(page, 'Agree')
  await isRefused('Please add a card for checkout.')
  await chooseCard(page)
  await isRefused('Please enter your mobile number.')
  await field(page, 'Mobile').pressSequentially('9735550100')
  await expectAccessible(page)
  // A push may lead to a screen that lies below.
  await openRoute(page, 'chatScreen')
  await expect(heading(page, 'Chats')).toBeVisible()
  await page.goBack()
  await accept(page)

  await expect(heading(page, 'Selected Delivery Time')).toBeVisible()
  await expect(shown(page, '973-555-0100')).toBeVisible()
  await expect(button(page, 'VIEW ORDER')).toBeVisible()
})

test('without a way of delivery the offer is a chat message, and a guest returns to the product', async ({
  page,
  visit,
  backend,
}) => {
  const product_id = idOfThing('green-sofa')
  const [sellerId, buyerId] = [people.marta.user_id, people.amara.user_id]
  const room = chatKey({ productId: product_id, sellerId, buyerId })
  await visit(`/productDetail/${product_id}`)
  await press(page, 'Make Offer')
  await logInAs(page, 'amara')
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'productDetail' })

  await press(page, 'Make Offer')
  await amount(page).fill('321')
  await press(page, 'SEND OFFER')
  await expect(toast(page)).toHaveText('Offered amount should be lower than or equal to product price.')
  await expectAccessible(page)

  const block = (value: string[] | null) => backend.chat.write([{ path: paths.blocked(buyerId).split('/'), value }])
  block([sellerId])
  await amount(page).fill('280')
  await press(page, 'SEND OFFER')
  await expect(toast(page)).toHaveText('You have blocked this chat. Unblock to send message.')
  await expect(amount(page)).toHaveValue('280')

  block(null)
  backend.db.run('DELETE FROM session')
  await press(page, 'SEND OFFER')
  await logInAs(page, 'amara')
  await expect(amount(page)).toHaveValue('280')
  await press(page, 'SEND OFFER')
  await expect(dialog(page)).toBeHidden()
  await expect(toast(page)).toContainText('Your Offer message has been sent to seller.')
  expect(Object.values(backend.chat.read(['CHATROOMS', room, 'MESSAGES']) ?? {}).at(-1)).toMatchObject({
    text: expect.stringMatching(/^I would like to buy .*sofa.* for \$280$/i),
    user: { _id: buyerId },
  })

  backend.db.update('product', { product_id }, { quantity: '0' })
  await page.reload()
  await expect(shown(page, 'Out Of Stock')).toBeVisible()
  await expect(button(page, 'Make Offer')).toBeHidden()
})
