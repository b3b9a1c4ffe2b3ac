// An existing marketplace server gives no more than it promises. `src/leanServer.test.ts` saves all kinds of forms there.
import { feedcategoriesApi, productApi } from '@/core/api/endpoints'
import { leanAnswer } from '@/testing/leanAnswer'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { button, dialog, shown } from './locators'
import { recordRequests } from './recordRequests'
import { chooseCard, choosePickUp, toPickUpCheckout } from './steps/checkoutPage'
import { filterBy, hubRows, openHub } from './steps/ordersHubPage'

test.beforeEach(({ page }) =>
  page.route('**/api/**', async (route) => {
    const response = await route.fetch()
    const path = new URL(route.request().url()).pathname.replace(/^.*?\/api\/\w+/, '')
    await route.fulfill({ response, json: leanAnswer(path, await response.json()) })
  }),
)
// Some are still on their way at the end.
test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }))

test('the feed opens each kind of thing by its own id', async ({ page, signIn, backend }) => {
  const feed = { zipcode: '07040', following: '0', ...backend.signIn('amara') } as const
  const { data } = await backend.post(feedcategoriesApi.FEED_FETCH_FEED, feed)
  const paths = {
    '': 'FeedDetailScreen',
    '1': 'productDetail',
    '2': 'eventdetails',
    '3': 'DealsDetails',
    '11': 'JobDetailScreen',
  }
  await page.setViewportSize({ width: 390, height: 12_000 })
  await signIn('amara')
  for (const [type, path] of Object.entries(paths)) {
    const { id, title } = data!.find((row) => (row.type ?? '') === type && row.is_profile_boost !== '1')!
    await button(page, `Open: ${title.replace(/<[^>]+>/g, '')}`).click()
    await expect(page).toHaveURL(new RegExp(`/${path}/${id}$`))
    if (!type) await expect(shown(page, 'Reply').first()).toBeVisible()
    await page.goBack()
  }
})

test('a newcomer’s lists are empty, and not at fault', async ({ page, signIn }) => {
  await signIn('ben')
  const lists = {
    FeedListScreen: 'No Feed To Display',
    usereventlist: 'Events coming soon',
    UserDealList: 'Deal coming soon',
    MyJobList: 'No Job data found',
    MyCommunity: 'No Communities data found',
    Payout: 'No Payouts Yet.',
  } as const
  for (const [route, words] of Object.entries(lists)) {
    await openRoute(page, route as keyof typeof lists)
    await expect(shown(page, words).first()).toBeVisible()
    await expect(toast(page)).toBeHidden()
  }
})

test('after a lost answer, nothing is bought or asked again by itself', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await chooseCard(page)
  const requests = recordRequests(page, new RegExp(`${productApi.ORDER}$`))
  await loseNextAnswer(page, productApi.ORDER)
  await press(page, 'Order')
  await expect(dialog(page, 'Network Issue')).toContainText('Now you will be redirected to home.')
  await expect(button(page, 'STAY')).toBeHidden()
  await press(page, 'OK')
  await expect(page.getByRole('tab').first()).toBeVisible()
  // So long, it would have asked what became of it.
  await page.waitForTimeout(1500)
  expect(requests).toHaveLength(1)
  expect(backend.chargesOf('amara')).toHaveLength(1)
})

test('orders, offers and payments are known by their codes, though these are numbers', async ({ page, signIn }) => {
  await signIn('amara')
  await openHub(page)
  await expect(hubRows(page, 'Pending in Air').first()).toBeVisible()
  await filterBy(page, 'Complete')
  await expect(page.getByRole('button', { name: /^ADD REVIEW/ }).first()).toBeVisible()
  await openRoute(page, 'Payout')
  await page.getByRole('tab', { name: 'You paid' }).click()
  await expect(shown(page, 'Refund').first()).toBeVisible()
  await openRoute(page, 'productDetail', { product_id: idOfThing('noodle-bowls') })
  await expect(button(page, 'Your Offer')).toBeVisible()
})
