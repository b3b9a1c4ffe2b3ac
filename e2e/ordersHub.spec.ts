import { OrdersApi, ReviewApis } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { people } from '../server/features/accounts/demoPeople'
import { demoBookingIds } from '../server/features/onDemandDelivery/demoBookings'
import { idOfOrder, type DemoOrder } from '../server/features/orders/demo/demoOrders'
import type { TestBackend } from '../server/testing'
import { swipe } from './gestures'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { recordRequests } from './recordRequests'
import { chooseCard } from './steps/checkoutPage'
import { savedCard } from './steps/feePage'
import { answer, openOrder } from './steps/orderPage'
import { filterBy, hubRows, hubTab, openHub } from './steps/ordersHubPage'

const numberOf = (order: DemoOrder) => `VO-00${idOfOrder(order)}`

const tipsCharged = ({ db }: TestBackend) => db.all("SELECT user_id, amount FROM payment WHERE type = 'tip'")

test('Theo filters, boosts, promotes and shares his listings', async ({ page, signIn }) => {
  test.slow()
  await signIn('theo')
  await openHub(page, 'Listings')
  await expect(hubRows(page, 'Under Review')).toBeVisible()
  await expectAccessible(page)

  await filterBy(page, 'Rejected')
  await expect(hubRows(page, /./)).toHaveAccessibleName(/^Old jug with a lead glaze, \$ .*Rejected$/)
  await expect(button(page, 'Share with community: Old jug with a lead glaze')).toBeVisible()
  await expect(page.getByRole('button', { name: /^(Boost|Promote)/ })).toHaveCount(0)

  const teapot = 'Hand-thrown stoneware teapot'
  await filterBy(page, 'Approved')
  await press(page, `Boost: ${teapot}`)
  await expect(toast(page)).toHaveText('Your listing has been boosted.')

  await press(page, `Promote: ${teapot}`)
  await dialog(page).getByRole('radio', { name: '7 Days, $7.99' }).click()
  await press(page, 'Save')
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(dialog(page)).toContainText('Your Item has been promoted.')
  await press(page, 'Done')

  await press(page, `Share with community: ${teapot}`)
  await dialog(page).getByRole('checkbox', { name: 'Maplewood Makers' }).click()
  await press(page, 'Share Now')
  await expect(toast(page)).toHaveText('Your Product will go live shortly.')

  await hubRows(page, teapot).click()
  await expect(heading(page, teapot)).toBeVisible()
  await expect(button(page, 'Buy Now')).toBeHidden()
})

test('a new account has three empty tabs, which a swipe changes too', async ({ page, signIn }) => {
  await signIn('ben')
  const lists = recordRequests(page, /productBuyList|productSaleList|getOrder$/)
  await openHub(page)
  for (const [visited, name] of (['Purchases', 'Listings', 'Sold'] as const).entries()) {
    await expect(hubTab(page, name)).toHaveAttribute('aria-selected', 'true')
    await expect(hubTab(page, name)).toHaveAccessibleName(name)
    await expect(shown(page, 'No Products To Display')).toBeVisible()
    expect(lists).toHaveLength(visited + 1)
    await expect(button(page, 'New listing')).toHaveCount(name === 'Listings' ? 1 : 0)
    await swipe(page, [320, 500], [60, 500])
  }
  await expectAccessible(page)
})

test('a route names the tab and its filter, and the badges follow an order', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await openRoute(page, 'notificationScreen', { jumpTo: 2, filter: '2' })
  await expect(hubRows(page, /./)).toHaveCount(2)
  await expect(hubRows(page, 'Pickup Failed')).toBeVisible()
  await expect(hubTab(page, 'Purchases')).toHaveAccessibleName('Purchases, 1 new')
  await expectAccessible(page)

  await pressInConsole(backend, 'Cancel an order', idOfOrder('boughtByTheo'))
  await hubTab(page, 'Purchases').click()
  await expect(hubTab(page, 'Purchases')).toHaveAccessibleName('Purchases')
  await expect(hubRows(page, numberOf('boughtByTheo'))).toContainText('Cancelled By Vicinora Admin')
})

test('Amara tips and reviews from her list, and what has arrived is not sent again', async ({
  page,
  signIn,
  backend,
}) => {
  const order = numberOf('driverArrived')
  await signIn('amara')
  await openHub(page)
  await filterBy(page, 'Complete')
  await press(page, `ADD REVIEW(S) & TIP: ${order}`)
  const driver = dialog(page, 'Review(s) & Tip Driver').getByRole('group', { name: '2. How was the driver?' })
  await driver.getByRole('radio', { name: '4 stars' }).click()
  await driver.getByRole('textbox').fill('Careful with the urn.')
  await field(page, 'Tip Driver').fill('-5')
  await expectAccessible(page)
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(toast(page)).toHaveText('Tip invalid.')

  const reviewsSent: string[] = []
  page.on('request', (request) => request.url().endsWith(ReviewApis.ADD_REVIEW) && reviewsSent.push(request.url()))
  await field(page, 'Tip Driver').fill('4.5')
  await loseNextAnswer(page, ReviewApis.ADD_TIP)
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(dialog(page, 'Tip Driver')).toBeVisible()
  await expect(field(page, 'Tip Driver')).toHaveValue('4.5')
  await button(page, 'SUBMIT TIP').dblclick()
  await expect(toast(page)).toHaveText('$4.50 Tip given.')
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByRole('button', { name: new RegExp(`^ADD .*${order}`) })).toBeHidden()

  expect(reviewsSent).toHaveLength(1)
  expect(tipsCharged(backend)).toEqual([{ user_id: '102', amount: 450 }])
  expect(backend.db.all('SELECT reviewee_id, star, comment FROM order_review')).toEqual([
    { reviewee_id: '301', star: 4, comment: 'Careful with the urn.' },
  ])
})

test('a delivered order asks its seller by itself, and shows the tip once it is given', async ({ page, signIn }) => {
  await signIn('theo')
  await openOrder(page, idOfOrder('driverArrived'))
  await field(page, 'Tip Driver').fill('3')
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByRole('group', { name: 'Order Summary' })).toContainText(/Tip.*3\.00/)

  await press(page, 'ADD REVIEW(S) & TIP')
  await expect(dialog(page)).toContainText('$3.00 Tip given.')
  await expect(field(page, 'Tip Driver')).toBeHidden()
  await dialog(page).getByRole('radio', { name: '5 stars' }).first().click()
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(toast(page)).toHaveText('Review added successfully.')
  await expect(page.getByRole('button', { name: /^ADD / })).toBeHidden()
})

test('a review that has arrived can’t be changed, and nothing asks for it any more', async ({ page, signIn }) => {
  const give = async (stars: string, answer: string) => {
    await dialog(page).getByRole('radio', { name: stars }).first().click()
    await press(page, 'SUBMIT REVIEW')
    await expect(toast(page)).toHaveText(answer)
  }
  const ask = button(page, `ADD REVIEW(S): ${numberOf('collected')}`)
  await signIn('amara')
  await openHub(page)
  await filterBy(page, 'Complete')
  await ask.click()
  await loseNextAnswer(page, ReviewApis.ADD_REVIEW)
  await give('4 stars', 'Network error.')
  await give('2 stars', 'You have already reviewed this order.')
  await expect(dialog(page)).toBeHidden()
  await expect(ask).toBeHidden()
})

test('Amara disputes an order, and the console settles it', async ({ page, signIn, backend }) => {
  const order = numberOf('freshDoorToDoor')
  await signIn('amara')
  await openHub(page)
  await hubRows(page, order).click()
  await press(page, 'Dispute Order')
  await expect(field(page, 'Contact Email')).toHaveValue('amara@vicinora.example')
  await press(page, 'REVIEW')
  await expect(toast(page)).toHaveText('Please enter your mobile number.')

  await field(page, 'Mobile number').pressSequentially('9735550142')
  await field(page, 'Description').fill('I was charged for two.')
  await page.getByRole('switch').click()
  await press(page, 'Select Problem')
  await dialog(page).getByRole('radio', { name: 'Incorrect amount charged' }).click()
  await expect(button(page, 'Select Problem, Incorrect amount charged')).toBeVisible()
  await expectAccessible(page)

  await press(page, 'REVIEW')
  await expect(dialog(page, 'Dispute Order')).toContainText(/973-555-0142.*Incorrect amount charged.*YES/)
  await expectAccessible(page)
  await loseNextAnswer(page, OrdersApi.ADD_DISPUTE)
  await press(page, 'SEND')
  await expect(toast(page)).toHaveText('Network error.')
  await page.goBack()
  await answer(page, 'NO')
  await press(page, 'REVIEW')
  await press(page, 'SEND')
  await expect(toast(page)).toHaveText('Dispute sent successfully.')
  await expect(shown(page, 'Dispute in progress')).toBeVisible()

  await pressInConsole(backend, 'Decide a dispute for the buyer', idOfOrder('freshDoorToDoor'))
  await page.goBack()
  await filterBy(page, 'Disputed')
  await expect(hubRows(page, order)).toContainText('Dispute Status- Refund to Buyer')
})

test('an on-demand delivery is tipped from its row with a first card, and disputed from its page', async ({
  page,
  signIn,
  backend,
}) => {
  const delivery = `VD-00${demoBookingIds.arrived}`
  const noCard = { payment_method_id: '', remember_card: '0' }
  backend.db.update('user', { user_id: people.amara.user_id }, noCard)
  await signIn('amara')
  await openHub(page)
  await filterBy(page, 'Complete')
  await press(page, `ADD REVIEW(S) & TIP: ${delivery}`)
  await field(page, 'Tip Driver').fill('4.5')
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await chooseCard(page, '4000000000000341')
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(toast(page)).toContainText('declined')
  await chooseCard(page, '5555555555554444')
  await expect(field(page, 'Tip Driver')).toHaveValue('4.5')
  await press(page, 'SUBMIT REVIEW & TIP')
  await expect(dialog(page)).toBeHidden()

  await hubRows(page, delivery).click()
  await expect(dialog(page)).toContainText('$4.50 Tip given.')
  await press(page, 'LATER')
  await press(page, 'Dispute Order')
  await field(page, 'Mobile number').pressSequentially('9735550142')
  await field(page, 'Description').fill('One box was crushed.')
  await expect(page.getByRole('switch')).toBeHidden()
  await press(page, 'Select Problem')
  await dialog(page).getByRole('radio', { name: 'Other reason' }).click()
  await press(page, 'REVIEW')
  await press(page, 'SEND')
  await expect(heading(page, 'Delivery Details')).toBeVisible()
  await expect(shown(page, 'Dispute in progress').first()).toBeVisible()
})

test('the badges are asked for again in another place, and for "Your Offers"', async ({ page, signIn }) => {
  const countsAfter = (step: () => Promise<unknown>) =>
    Promise.all([page.waitForResponse(`**${OrdersApi.PENDING_BADGE_COUNTS}`), step()])

  await countsAfter(() => signIn('theo'))
  await press(page, 'Maplewood, NJ 07040')
  await page.getByLabel('Zipcode').fill('78701')
  await countsAfter(() => press(page, 'Save Location'))
  await expect(button(page, 'Austin, TX 78701')).toBeVisible()
  await countsAfter(() => openRoute(page, 'chatScreen'))
  await countsAfter(() => page.getByRole('tab', { name: 'Your Offers' }).click())
})
