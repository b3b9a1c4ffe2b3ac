import type { Page } from '@playwright/test'
import { PremiumTabApi, sellerApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { insertProduct } from '../server/features/product/products'
import { scroll, swipe } from './gestures'
import { expect, expectAccessible, openRoute, press, routeInFront, test, toast } from './harness'
import { button, dialog, heading, shown } from './locators'
import { recordRequests } from './recordRequests'
import { logInAs } from './steps/loginPage'

const storeOf = (name: keyof typeof people) => `/SellerProductsList/${people[name].user_id}`

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).filter({ visible: true })

const lists = /\/(sellerProductList|customTabPostlist|seller(Event|Deals|Job|Feed)List)/

test('each tab loads when it is first chosen, and its things open their pages', async ({ page, signIn }) => {
  const asked = recordRequests(page, lists)
  await signIn('amara', storeOf('theo'))
  await expect(shown(page, 'Lindqvist Stoneware')).toBeVisible()
  await expectAccessible(page)
  expect(asked).toEqual([])

  for (const [name, thing, route] of [
    ['Workshop', 'Open: A glaze that stays where you put it', 'FeedDetailScreen'],
    ['Store', 'Hand-thrown stoneware teapot, $64', 'productDetail'],
    ['Event', /^We open the kiln/, 'eventdetails'],
    ['Feed', 'Open: The kiln is open, and nothing cracked', 'FeedDetailScreen'],
    ['Deals', 'Throw your first bowl', 'DealsDetails'],
    ['Jobs', /^Potter for the second wheel/, 'JobDetailScreen'],
  ] as const) {
    await tab(page, name).click()
    const row = page.getByRole('button', { name: thing, exact: true }).filter({ visible: true }).first()
    await expect(row).toBeVisible()
    await expectAccessible(page)
    await row.click()
    await expect.poll(async () => (await routeInFront(page)).name).toBe(route)
    await page.goBack()
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')
  }
  expect(asked.filter((fields) => fields.page !== '2')).toHaveLength(6)
})

test('a cancelled event says so among those of its host', async ({ page, signIn }) => {
  await signIn('amara', storeOf('oliver'))
  await tab(page, 'Event').click()
  await expect(page.getByRole('button', { name: /^Night ride round the reservoir.* - CANCELED$/ })).toBeVisible()
})

test('following and rating show on the page at once, and a refused rating changes nothing', async ({
  page,
  signIn,
}) => {
  await signIn('amara', storeOf('theo'))
  // The header and the card of the business page.
  const following = page.getByRole('button', { name: /^Following: / }).filter({ visible: true })
  await expect(following).toHaveCount(2)
  await expect(button(page, '10 Follower')).toBeVisible()
  await following.first().click()
  await expect(following).toHaveCount(0)
  await expect(button(page, '9 Follower')).toBeVisible()

  const rating = (stars: string) => page.getByRole('img', { name: `${stars} of 5 stars` })
  const rate = async (stars: string) => {
    await press(page, 'Review')
    await dialog(page, 'Rate').getByRole('radio', { name: stars, exact: true }).click()
    await press(page, 'Submit Review')
  }
  await expect(rating('4.8')).toBeVisible()
  await press(page, 'Review')
  await press(page, 'Submit Review')
  await expect(toast(page)).toHaveText('Please choose your stars.')
  await press(page, 'Close')
  await page.route(
    `**${PremiumTabApi.ADD_USERS_RATTING}`,
    (route) => route.fulfill({ json: { status: false, message: 'Not now.' } }),
    { times: 1 },
  )
  await rate('0.5 stars')
  await expect(toast(page)).toHaveText('Not now.')
  await expect(rating('4.8')).toBeVisible()
  await rate('4.5 stars')
  await expect(toast(page)).toHaveText('Review added successfully.')
  await expect(rating('4.7')).toBeVisible()
})

test('on their own page, sellers boost it, and neither rate nor write to themselves', async ({ page, signIn }) => {
  await signIn('theo', storeOf('theo'))
  await expect(button(page, 'Boost')).toBeVisible()
  await expect(button(page, 'Review')).toHaveCount(0)
  await expect(button(page, 'Contact us')).toHaveCount(0)

  // From the members of a community, they see it as others do.
  const follow = button(page, 'Follow: Theo Lindqvist')
  await expect(follow).toBeEnabled()
  await openRoute(page, 'Members', { communityId: communities.makers.id })
  await shown(page, '@Theo Lindqvist').click()
  await expect(follow).toBeDisabled()
})

test('a guest who follows a link to a store logs in and lands there', async ({ page, visit, backend }) => {
  await visit(`${backend.address}/Home/sellerStoreShare/${people.theo.user_id}`)
  await logInAs(page, 'amara')
  await expect(heading(page, 'Theo Lindqvist')).toBeVisible()
  await expect(page).toHaveURL(storeOf('theo'))
})

test('each store on the way back has its own rows and its own tab', async ({ page, signIn }) => {
  await signIn('amara', storeOf('theo'))
  await tab(page, 'Store').click()
  await press(page, 'Hand-thrown stoneware teapot, $64')
  await press(page, 'Lucia Ferraro')
  await tab(page, 'Deals').click()
  await expect(heading(page, 'Lucia Ferraro')).toBeVisible()

  await page.goBack()
  await expect(button(page, 'Buy Now')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Theo Lindqvist')).toBeVisible()
  await expect(tab(page, 'Store')).toHaveAttribute('aria-selected', 'true')
  await expect(button(page, 'Hand-thrown stoneware teapot, $64')).toBeVisible()
})

test('a seller without a business page opens on the products, whose pages scroll with the header', async ({
  page,
  signIn,
  backend,
}) => {
  const add = (place: number) =>
    insertProduct(backend.db, {
      product_id: `brick-${place}`,
      user_id: people.ben.user_id,
      name: `Brick ${place}`,
      price: '3',
      product_status: '1',
      category_id: '2',
      zipcode: '07079',
      created_at: `2026-01-01 10:${10 + place}:00`,
    })
  for (let place = 0; place < 33; place++) add(place)
  const asked = recordRequests(page, lists)
  await signIn('amara', storeOf('ben'))
  await expect(tab(page, 'Store')).toHaveAttribute('aria-selected', 'true')
  await expect(button(page, 'Brick 32, $3')).toBeInViewport()
  // The second page may be on its way already.
  const firstPages = () => asked.filter((fields) => fields.page === '1').length
  expect(firstPages()).toBe(1)

  // Pulling down asks for the seller and the open tab again.
  const profiles = recordRequests(page, new RegExp(sellerApi.GET_PROFILE))
  add(33)
  await swipe(page, [100, 120], [100, 300])
  await expect(button(page, 'Brick 33, $3')).toBeInViewport({ ratio: 1 })
  expect([firstPages(), profiles.length]).toEqual([2, 1])

  await expect(async () => {
    await scroll(page, 1500)
    await expect(shown(page, 'You are all caught up !!')).toBeInViewport({ timeout: 300 })
  }).toPass()
  await expect(button(page, 'Brick 0, $3')).toBeInViewport()
  await expect(tab(page, 'Store')).not.toBeInViewport()
  expect(asked.some((fields) => fields.page === '2')).toBe(true)
})

test('a post that leads to the store on whose page it stands opens that above', async ({ page, signIn }) => {
  await signIn('amara', storeOf('priya'))
  await tab(page, 'Feed').click()
  await press(page, 'Visit Store: Four coats came in, four coats went out')
  await expect(tab(page, 'About')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(tab(page, 'Feed')).toHaveAttribute('aria-selected', 'true')
})

test('another tab leaves the page where it is scrolled to', async ({ page, signIn }) => {
  await signIn('amara', storeOf('theo'))
  await tab(page, 'Store').click()
  await button(page, 'Hand-thrown stoneware teapot, $64').waitFor()
  const top = async () => Math.round((await tab(page, 'Store').boundingBox())!.y)
  const scrolled = (await top()) - 250
  await scroll(page, 250)
  await expect.poll(top).toBe(scrolled)
  // A click would have to wait for the strip, and might scroll the page meanwhile.
  await tab(page, 'Feed').press('Enter')
  await expect(button(page, 'Open: The kiln is open, and nothing cracked')).toBeInViewport()
  expect(await top()).toBe(scrolled)
})
