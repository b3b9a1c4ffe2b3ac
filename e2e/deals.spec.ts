import { DEALS_APIS } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { dealList, idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfPurchase } from '../server/features/deals/demo/demoPurchases'
import { changeSetting } from '../server/features/shell/settings'
import { day } from '../server/time'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { beside, button, control, dialog, field, heading, shown } from './locators'
import { chooseCard, chosenCard } from './steps/checkoutPage'
import { chooseEvenings, openDeal, openDeals, showTab, tick } from './steps/dealPage'

test.use({ timezoneId: 'America/New_York' })

test('Amara narrows the deals, searches them and saves one, which stands under “Saved” after a reload too', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await openDeals(page)
  const bread = button(page, dealList.breadForAMonth.name)
  await expect(bread).toBeVisible()
  await expectAccessible(page)

  await press(page, 'Health & Beauty')
  await expect(button(page, dealList.newHaircut.name)).toBeVisible()
  await expect(bread).toBeHidden()
  await press(page, 'Categories')
  await dialog(page, 'Category').getByPlaceholder('Search ..').fill('drink')
  await dialog(page, 'Category').getByRole('button', { name: 'Food & Drink' }).click()
  await expect(bread).toBeVisible()

  // A search looks through all categories, and brings up what it has found.
  await showTab(page, 'Saved')
  await page.getByPlaceholder('Search Deal').filter({ visible: true }).fill('haircut')
  await page.keyboard.press('Enter')
  await expect(button(page, dealList.newHaircut.name)).toBeVisible()
  await expect(bread).toBeHidden()

  await press(page, `Save: ${dealList.newHaircut.name}`)
  await expect(button(page, `Remove from saved: ${dealList.newHaircut.name}`)).toBeVisible()
  await showTab(page, 'Saved')
  await button(page, dealList.newHaircut.name).click()
  await expect(heading(page, dealList.newHaircut.name)).toBeVisible()
  // The search box is empty on return, so nothing is searched for any more.
  await page.goBack()
  await showTab(page, 'All')
  await expect(bread).toBeVisible()
  await page.reload()
  await openDeals(page)
  await showTab(page, 'Saved')
  await expect(button(page, dealList.newHaircut.name)).toBeVisible()
})

test('Amara copies a coupon’s code and uses it once', async ({ page, signIn, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn('amara')
  await openDeal(page, 'shelfCoupon')
  await press(page, 'Copy')
  await expect(toast(page)).toHaveText('Copy Discount Code.')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(dealList.shelfCoupon.coupon.code)
  await expectAccessible(page)

  await press(page, 'Redeem')
  await press(page, 'USE OFFER')
  await expect(shown(page, 'Used')).toBeVisible()
  await page.reload()
  await openDeal(page, 'shelfCoupon')
  await expect(shown(page, 'Used')).toBeVisible()
})

test('three vouchers are paid with a new card, and redeemed one by one', async ({ page, signIn, backend }) => {
  test.slow()
  await signIn('amara')
  await openDeal(page, 'firstBowl')
  await press(page, 'Buy Now')
  await expect(toast(page)).toHaveText('Please select one option.')
  await control(page, 'checkbox', 'Four evenings, $160.00').click()
  await press(page, 'Buy Now')
  await expect(toast(page)).toHaveText('Please select quantity.')
  await expectAccessible(page)
  await control(page, 'checkbox', 'Four evenings, $160.00').click()

  await chooseEvenings(page)
  await expect(beside(page, 'Pay Amount')).toHaveText('$ 167.00')
  await expect(beside(page, 'Price x 3')).toHaveText('$ 167.00')
  await expect(beside(page, 'You Saved')).toHaveText('$ 63.00')
  await press(page, 'Place Order')
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await chooseCard(page, '5555555555554444')
  await expectAccessible(page)
  await press(page, 'Place Order')

  await expect(heading(page, 'Your Items')).toBeVisible()
  await expect(shown(page, dealList.firstBowl.name)).toBeVisible()
  await expect(beside(page, 'Pay Amount :-')).toHaveText('$ 167.00')
  await expect(beside(page, 'Quantity :-')).toHaveText('3')
  expect(backend.chargesOf('amara')).toEqual([{ amount: 16700, refunded: 0, last4: '4444' }])
  await expectAccessible(page)

  await press(page, 'Redeem Deal')
  await press(page, 'Redeem: One evening for one, 1')
  await press(page, 'CONFIRM REDEEM')
  await expect(shown(page, 'Partially Redeemed')).toBeVisible()
  await expect(button(page, 'Cancel Deal')).toBeHidden()
  await press(page, 'Redeem Deal')
  await expectAccessible(page)
  await press(page, 'Redeem All')
  await press(page, 'CONFIRM REDEEM')
  await expect(button(page, 'Redeem Deal')).toBeHidden()
  await expect(shown(page, 'Redeemed')).toHaveCount(3)

  // Back leads to the deal, not to the checkout.
  await press(page, 'Back')
  await expect(heading(page, dealList.firstBowl.name)).toBeVisible()
})

test('a single choice is paid with the saved card and given back in full', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await openDeals(page)
  await press(page, dealList.coffeeAndCake.name)
  await control(page, 'radio', 'On a weekday, $16.50').click()
  await control(page, 'radio', 'At the weekend, $19.80').click()
  await press(page, 'Buy Now')
  await chooseCard(page)
  await press(page, 'Place Order')
  await expect(button(page, 'Cancel Deal')).toBeVisible()

  await press(page, 'Back')
  await press(page, 'Back')
  await showTab(page, 'My Deals')
  // One of the purchases before it was given back, too.
  await expect(shown(page, 'Canceled')).toHaveCount(1)
  await button(page, dealList.coffeeAndCake.name).first().click()
  await press(page, 'Cancel Deal')
  await press(page, 'CANCEL ORDER')
  await expect(shown(page, 'Canceled')).toBeVisible()
  await expect(button(page, 'Redeem Deal')).toBeHidden()
  expect(backend.chargesOf('amara')).toEqual([{ amount: 1980, refunded: 1980, last4: '4242' }])

  await press(page, 'Back')
  await expect(shown(page, 'Canceled')).toHaveCount(2)
  await press(page, dealList.coffeeAndCake.name)
  await expect(heading(page, 'Your Items')).toBeVisible()
  await expect(shown(page, 'Canceled')).toBeVisible()
})

test('a purchase of which the server says only that it is done stands among the others', async ({
  page,
  signIn,
  backend,
}) => {
  await page.route(`**${DEALS_APIS.DEALS_BUY}`, async (route) =>
    route.fulfill({ response: await route.fetch(), json: { status: true, data: [] } }),
  )
  await signIn('ben')
  await openDeal(page, 'coffeeAndCake')
  await control(page, 'radio', 'On a weekday, $16.50').click()
  await press(page, 'Buy Now')
  await chooseCard(page, '4242424242424242')
  await press(page, 'Place Order')
  await expect(page.getByRole('tab', { name: 'My Deals', selected: true })).toBeVisible()
  await press(page, dealList.coffeeAndCake.name)
  await expect(heading(page, 'Your Items')).toBeVisible()
  expect(backend.chargesOf('ben')).toHaveLength(1)
})

test('a deal that ends while its page is open can no longer be bought', async ({ page, signIn }) => {
  await page.clock.install()
  await signIn('ben')
  await openDeal(page, 'coffeeAndCake')
  await expect(button(page, 'Buy Now')).toBeVisible()
  // Timers hold no more than 24 days.
  for (let days = 0; days <= 60; days += 20) await page.clock.fastForward(20 * day)
  await expect(button(page, 'Buy Now')).toBeHidden()
  await expect(shown(page, 'This deal has ended.')).toBeVisible()
})

test('a declined card leaves Amara at the checkout, and a lost answer and a double tap cost her once', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('amara')
  await chooseEvenings(page)
  await chooseCard(page, '4000000000009995')
  await press(page, 'Place Order')
  await expect(toast(page)).toHaveText('Your card has insufficient funds.')
  await expect(beside(page, 'Pay Amount')).toHaveText('$ 167.00')
  await expect(chosenCard(page)).toBeVisible()

  await chooseCard(page)
  await loseNextAnswer(page, DEALS_APIS.DEALS_BUY)
  await press(page, 'Place Order')
  await press(page, 'STAY')
  await button(page, 'Place Order').dblclick()
  await expect(heading(page, 'Your Items')).toBeVisible()
  expect(backend.chargesOf('amara')).toHaveLength(1)
  const bought = backend.db.all(
    'SELECT 1 FROM deal_purchase WHERE deals_id = ? AND user_id = ?',
    idOfDeal('firstBowl'),
    people.amara.user_id,
  )
  // The other one is a demo purchase.
  expect(bought).toHaveLength(2)
})

test('whoever has lost the answer for the last voucher can still get to it', async ({ page, signIn, backend }) => {
  test.slow()
  await signIn('ben')
  await openDeal(page, 'pizzaForTwo')
  await tick(page, 'Two pizzas and a salad, $31.20', '1')
  await press(page, 'Buy Now')
  await chooseCard(page, '4242424242424242')
  await loseNextAnswer(page, DEALS_APIS.DEALS_BUY)
  await press(page, 'Place Order')
  await press(page, 'STAY')

  // The checkout asks for the price again when he returns from his cards, and there is no voucher left.
  const soldOut = page.waitForResponse(`**${DEALS_APIS.optionCalculation}`)
  await chosenCard(page).click()
  await press(page, 'Back')
  await soldOut
  await press(page, 'Place Order')
  await expect(heading(page, 'Your Items')).toBeVisible()
  expect(backend.chargesOf('ben')).toHaveLength(1)
})

test('a lost answer counts as known only once the purchase is in sight, not when a hidden tab has loaded it', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const buy = async (quantity: string) => {
    await press(page, dealList.firstBowl.name)
    await tick(page, 'One evening for one, $45.00', quantity)
    await press(page, 'Buy Now')
    await chooseCard(page, '4242424242424242')
  }
  await signIn('ben')
  await openDeals(page)
  await showTab(page, 'My Deals')
  await showTab(page, 'All')
  await buy('1')
  await loseNextAnswer(page, DEALS_APIS.DEALS_BUY)
  await press(page, 'Place Order')
  await press(page, 'STAY')
  await press(page, 'Back')
  await press(page, 'EXIT')
  const loaded = page.waitForResponse(`**${DEALS_APIS.MY_DEALS}`)
  await press(page, 'Back')
  await loaded
  await buy('2')
  await press(page, 'Place Order')
  await expect(dialog(page, 'Once more?')).toBeVisible()
  expect(backend.chargesOf('ben')).toHaveLength(1)
})

test('Back asks before it leaves the checkout, which shows another price, or that the deal has sold out', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('ben')
  await openDeal(page, 'pizzaForTwo')
  await tick(page, 'Two pizzas and a salad, $31.20', '1')
  await press(page, 'Buy Now')
  await expect(beside(page, 'Pay Amount')).toHaveText('$ 31.20')
  await press(page, 'Back')
  await press(page, 'CANCEL')
  await expect(beside(page, 'Pay Amount')).toBeVisible()

  // A look at the deal doesn't end the checkout either.
  await page.getByRole('button', { name: /^Two pizzas and a salad, Quantity/ }).click()
  await expect(heading(page, dealList.pizzaForTwo.name)).toBeVisible()
  await press(page, 'Back')
  await expect(beside(page, 'Pay Amount')).toBeVisible()

  // Its owner changes the price meanwhile, and then somebody else takes the last one.
  await chooseCard(page, '4242424242424242')
  backend.db.run("UPDATE deal_option SET buyer_amount = '35.00' WHERE deals_id = ?", idOfDeal('pizzaForTwo'))
  await press(page, 'Place Order')
  await expect(beside(page, 'Pay Amount')).toHaveText('$ 35.00')
  backend.db.run('UPDATE deal_option SET sold = maximum_sell WHERE deals_id = ?', idOfDeal('pizzaForTwo'))
  await press(page, 'Place Order')
  await expect(shown(page, '“Two pizzas and a salad” is sold out.')).toHaveCount(1)
  await expect(button(page, 'Place Order')).toBeDisabled()
  expect(backend.chargesOf('ben')).toEqual([])

  await press(page, 'Back')
  await expect(heading(page, dealList.pizzaForTwo.name)).toBeVisible()
  await expect(button(page, 'Buy Now')).toBeHidden()
})

test('a deal’s link opens it for Ben, its owner sees the visit, and a purchase is nobody else’s', async ({
  page,
  signIn,
  secondBrowser,
}) => {
  await signIn('ben', `/DealsDetails/${idOfDeal('shelfCoupon')}`)
  await expect(heading(page, dealList.shelfCoupon.name)).toBeVisible()
  await openRoute(page, 'BuyDealsDetail', { deals_id: idOfPurchase('fresh') })
  await expect(shown(page, 'This purchase is no longer available.')).toBeVisible()

  const theos = await secondBrowser('theo')
  await openDeal(theos, 'shelfCoupon')
  await press(theos, 'Insights')
  await expect(beside(theos, 'Viewed')).toHaveText(/^[1-9]\d*$/)
  await expect(button(theos, 'Redeem')).toBeHidden()
})

test('without on-demand deliveries, the deals offer none', async ({ page, signIn, backend }) => {
  changeSetting(backend.db, 'on_demand_delivery', '0')
  await signIn('amara')
  await openDeals(page)
  await expect(button(page, 'Give Deal')).toBeVisible()
  await expect(button(page, 'Truck Delivery')).toBeHidden()
  await expect(field(page, 'Search Deal')).toBeVisible()
})
