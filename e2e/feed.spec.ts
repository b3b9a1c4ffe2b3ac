import type { Page } from '@playwright/test'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { idOfPost } from '../server/features/posts/demo/demoPosts'
import { scroll } from './gestures'
import { expect, expectAccessible, holdRequests, openRoute, openTab, press, test, toast } from './harness'
import { button, field, heading, shown, tiles } from './locators'
import { recordRequests } from './recordRequests'
import { cards, searchAll, searchFeed } from './steps/feedPage'
import { logInAs } from './steps/loginPage'

test.use({ tab: 'Home' })

const { FEED_FETCH_FEED, FEED_SEARCH_DATA } = feedcategoriesApi
const seedlings = 'Tomato seedlings, free to a good balcony'
const isChosen = (page: Page, tab: string) =>
  expect(page.getByRole('tab', { name: tab, exact: true })).toHaveAttribute('aria-selected', 'true')

test('a guest says where they are and stands on Home, where a like leads through the login and back', async ({
  page,
}) => {
  await page.goto('/')
  await page.getByLabel('Zipcode').fill('07040')
  await press(page, 'Save Location')
  await isChosen(page, 'Home')
  await expect(cards(page).first()).toHaveAccessibleName(`Open: ${seedlings}`)
  await expectAccessible(page)

  await press(page, `Like: ${seedlings}`)
  await logInAs(page, 'theo')
  await isChosen(page, 'Home')
  await expect(cards(page).first()).toBeVisible()
})

test('posts grow older while the app stays open', async ({ page, visit }) => {
  await page.clock.install()
  await visit()
  const age = shown(page, /^\d+ hours ago$/).first()
  const hours = parseInt(await age.innerText(), 10)
  await page.clock.fastForward('05:00:00')
  await expect(age).toHaveText(`${hours + 5} hours ago`)
})

test('"Post" leads a guest through the login into an empty post', async ({ page, visit }) => {
  await visit()
  await press(page, 'Post')
  await logInAs(page, 'amara')
  await expect(heading(page, 'Create post')).toBeVisible()
  await expect(field(page, 'Title')).toHaveText('')
})

test('the ways on from the top lead guests to the login', async ({ page, visit }) => {
  await visit()
  for (const name of ['Jobs', 'Deals', 'Spot and Share !']) {
    await press(page, name)
    await expect(button(page, 'Login')).toBeVisible()
    await page.goBack()
  }
  for (const name of ['Following', 'Explore']) {
    await openTab(page, name)
    await expect(button(page, 'Login')).toBeVisible()
    await page.goBack()
  }
})

test('the ways on from the top lead where they say', async ({ page, signIn }) => {
  await signIn('amara')
  await press(page, 'Jobs')
  await expect(heading(page, 'Jobs')).toBeVisible()
  await page.goBack()
  await press(page, 'Deals')
  await expect(heading(page, 'Deals')).toBeVisible()
  await page.goBack()
  await press(page, 'Spot and Share !')
  await expect(heading(page, 'Create post')).toBeVisible()
  await press(page, 'Back')
  await openTab(page, 'Explore')
  await isChosen(page, 'Community')
})

test('the name of the place can be read on a page that is enlarged by a third', async ({ page, visit }) => {
  await page.setViewportSize({ width: 293, height: 633 })
  await visit()
  expect(await shown(page, 'Maplewood').evaluate((name) => name.scrollWidth - name.clientWidth)).toBe(0)
})

test('each kind of row opens its own page', async ({ page, signIn, backend }) => {
  // Without posts between them, the others stand side by side.
  backend.db.run('DELETE FROM post')
  backend.db.run("UPDATE boost SET ends_at = ''")
  await signIn('ben')
  for (const [place, path] of ['productDetail', 'eventdetails', 'DealsDetails', 'JobDetailScreen'].entries()) {
    await cards(page).nth(place).click()
    await expect(page).toHaveURL(new RegExp(`/${path}/`))
    await page.goBack()
  }
})

test('a return to Home brings tab, rows and place in the list back, and asks only where something has changed', async ({
  page,
  signIn,
  backend,
}) => {
  const requests = recordRequests(page, /getStory$/)
  await signIn('amara')
  await openTab(page, 'Following')
  await expect(cards(page).first()).toBeVisible()
  await expect.poll(() => requests.map(({ following }) => following)).toEqual(['0', '1'])
  const first = button(page, (await cards(page).first().getAttribute('aria-label'))!)
  const place = await first.boundingBox()
  await scroll(page, 2500)
  await expect(button(page, `Open: ${seedlings}`)).toHaveCount(0)
  const seen = await cards(page).nth(1).getAttribute('aria-label')

  await openTab(page, 'Marketplace')
  await expect(tiles(page).first()).toBeVisible()
  await openTab(page, 'Home')
  await isChosen(page, 'Following')
  await expect(page.getByRole('button', { name: seen!, exact: true })).toBeVisible()
  expect(requests).toHaveLength(2)

  // The bar's own tab leads up.
  await openTab(page, 'Home')
  await expect(button(page, 'Maplewood, NJ 07040')).toBeInViewport()
  // So does the list's own, which also loads it again.
  await scroll(page, 500)
  await scroll(page, -300)
  await openTab(page, 'Following')
  await expect.poll(() => first.boundingBox()).toEqual(place)
  expect(requests).toHaveLength(3)
  await press(page, 'Maplewood, NJ 07040')
  await page.getByLabel('Zipcode').fill(people.marcus.zipcode)
  await press(page, 'Save Location')
  await expect.poll(() => requests.at(-1)).toMatchObject({ following: '1', zipcode: people.marcus.zipcode })
  await expect
    .poll(() => backend.db.get('SELECT zipcode FROM user WHERE user_id = ?', people.amara.user_id))
    .toEqual({ zipcode: people.marcus.zipcode })
})

test('what its owner deletes is gone from Home on return', async ({ page, signIn, backend }) => {
  backend.db.run('DELETE FROM post')
  backend.db.run("UPDATE boost SET ends_at = ''")
  const teapot = 'Open: Hand-thrown stoneware teapot'
  backend.db.run("UPDATE product SET created_at = ? WHERE product_id = '1001'", new Date())
  await signIn('theo')
  await button(page, teapot).click()
  await press(page, 'Listing options')
  await press(page, 'Delete Listing')
  await press(page, 'YES')
  await isChosen(page, 'For You')
  await expect(cards(page).first()).toBeVisible()
  await expect(button(page, teapot)).toHaveCount(0)
})

test('who follows nobody is told so, and a slow answer for that tab never shows under the other', async ({
  page,
  signIn,
}) => {
  await signIn('ben')
  await expect(cards(page).first()).toBeVisible()
  const following = await holdRequests(page, FEED_FETCH_FEED)
  await openTab(page, 'Following')
  await openTab(page, 'For You')
  await expect(cards(page).first()).toHaveAccessibleName(`Open: ${seedlings}`)
  await following.release()
  await expect(cards(page).first()).toHaveAccessibleName(`Open: ${seedlings}`)
  await openTab(page, 'Following')
  await expect(shown(page, /^You're not following anyone yet!/)).toBeVisible()
  await expectAccessible(page)
})

test('whoever begins to follow somebody finds their posts on return', async ({ page, signIn }) => {
  await signIn('ben')
  await openTab(page, 'Following')
  await expect(shown(page, /^You're not following anyone yet!/)).toBeVisible()
  await openRoute(page, 'FeedDetailScreen', { feed_id: idOfPost(seedlings) })
  await press(page, 'Follow: Ingrid Vale')
  await expect(button(page, 'Following: Ingrid Vale')).toBeVisible()
  await page.goBack()
  await expect(cards(page).first()).toBeVisible()
})

test('whoever logs in after somebody else begins with "For You"', async ({ page, signIn }) => {
  await signIn('amara')
  await openTab(page, 'Following')
  await isChosen(page, 'Following')
  await openRoute(page, 'profile')
  await press(page, 'Logout')
  await press(page, 'YES')
  await logInAs(page, 'theo')
  await openTab(page, 'Home')
  await isChosen(page, 'For You')
})

test('one search finds each kind of thing, with the cards that it has elsewhere', async ({ page, signIn }) => {
  const requests = recordRequests(page, /Feed\/search$/)
  // An existing server may send these along.
  const suggestion = {
    mobile_index_no: ['0'],
    story_suggestion_type: '2',
    title: 'Sponsored',
    story_suggested_json: '[]',
  }
  await page.route(`**${FEED_SEARCH_DATA}`, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), suggestionData: [suggestion] } })
  })
  await signIn('amara')
  await searchFeed(page, ' bread  ')
  await expect(cards(page).first()).toHaveAccessibleName('Open: From the oven at four')
  await expect(page.getByRole('button', { name: /^Lucia Ferraro Verified/ })).toBeVisible()
  await expect(shown(page, 'Sponsored')).toHaveCount(0)
  await expect(button(page, 'Post')).toHaveAttribute('aria-pressed', 'true')
  await expectAccessible(page)

  // A chip takes what stands in the box by then.
  await searchAll(page).fill('teapot')
  await press(page, 'Marketplace')
  await expect(tiles(page).first()).toHaveAccessibleName(/teapot/i)
  const firstPages = requests.filter((fields) => fields.page === '0')
  expect(firstPages.map(({ type, keyword }) => [type, keyword])).toEqual([
    ['story', ' bread'],
    ['marketplace', 'teapot'],
  ])

  for (const [chip, words, result] of [
    ['Deal', 'bread', 'Warm bread for a month'],
    ['Event', 'sourdough', 'Save: Sourdough, your questions live'],
    ['Job', 'baker', /^.*[Bb]aker.*, .*/],
    ['Community', 'plant', /[Pp]lant.*Members$/],
  ] as const) {
    await searchAll(page).fill(words)
    await press(page, chip)
    await expect(page.getByRole('button', { name: result }).filter({ visible: true }).first()).toBeVisible()
  }
  await searchFeed(page, 'unheard of')
  await expect(shown(page, 'No Feed To Display')).toBeVisible()
})

test('further pages keep the words of the first, and a late answer never shows under another chip', async ({
  page,
  signIn,
}) => {
  const requests = recordRequests(page, /Feed\/search$/)
  await signIn('amara')
  await searchFeed(page, 'a')
  await expect(cards(page).first()).toBeVisible()
  await searchAll(page).fill('bread')
  await expect(async () => {
    await scroll(page, 3000)
    expect(requests.length).toBeGreaterThan(1)
  }).toPass()
  expect(requests[1]).toMatchObject({ type: 'story', keyword: 'a', page: '1' })

  await scroll(page, -1000)
  await expect(button(page, 'Marketplace')).toBeInViewport()
  const held = await holdRequests(page, FEED_SEARCH_DATA, { times: 1 })
  await press(page, 'Marketplace')
  await expect.poll(() => held.count()).toBe(1)
  await press(page, 'Deal')
  await expect(button(page, 'Warm bread for a month')).toBeVisible()
  await held.release()
  await expect(button(page, 'Warm bread for a month')).toBeVisible()
  await expect(tiles(page)).toHaveCount(0)
})

test('a search ends with Back, with the tab of the bar, and with any return to Home', async ({ page, signIn }) => {
  await signIn('amara')
  const isOver = async () => {
    await expect(button(page, 'Spot and Share !')).toBeVisible()
    await expect(searchAll(page)).toHaveValue('')
    await isChosen(page, 'Following')
    await expect(cards(page).first()).toBeVisible()
  }
  const start = async () => {
    await searchFeed(page, 'bread')
    await expect(cards(page)).toHaveCount(1)
    await expect(button(page, 'Spot and Share !')).toBeHidden()
  }
  await openTab(page, 'Following')
  await start()
  await press(page, 'Back')
  await isOver()
  await start()
  await openTab(page, 'Home')
  await isOver()
  await start()
  await cards(page).first().click()
  await expect(heading(page, 'Post')).toBeVisible()
  await page.goBack()
  await isOver()
})

test('a boosted post moves up', async ({ page, signIn }) => {
  const kiln = 'The kiln is open, and nothing cracked'
  await signIn('theo')
  await expect(cards(page).first()).toBeVisible()
  await expect(button(page, `Open: ${kiln}`)).not.toBeInViewport()
  await openRoute(page, 'FeedListScreen')
  await page
    .getByRole('button', { name: new RegExp(`^Boost.*${kiln}`) })
    .filter({ visible: true })
    .click()
  await expect(toast(page)).toHaveText('Your post has been boosted.')
  await openTab(page, 'Home')
  await openTab(page, 'For You')
  await expect(button(page, `Open: ${kiln}`)).toBeInViewport()
})

test('chats and saved things are there for whoever starts on Home', async ({ page, signIn }) => {
  await signIn('amara')
  await expect(page.getByRole('button', { name: /^Chat, \d+ new$/ })).toBeVisible()
  await expect(button(page, 'Remove from saved: Steel city bike, three gears')).toBeVisible()
})

test('without a connection the feed says so, and comes by itself with it', async ({ page, signIn }) => {
  await page.route('**/api/**', (route) => route.abort())
  await signIn('ben')
  await expect(button(page, 'Retry')).toBeVisible()
  await expectAccessible(page)
  await page.unroute('**/api/**')
  await expect(cards(page).first()).toBeVisible({ timeout: 30_000 })
})
