import type { Page } from '@playwright/test'
import type { PushKind } from '@/features/notifications/types'
import type { RootNavigation } from '@/navigation/RootNavigation'
import type { RouteName } from '@/navigation/routes'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { theosJobs } from '../server/features/jobs/demo/jobTexts'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import type { TestBackend } from '../server/testing'
import { expect, openRoute, openTab, press, pushesReach, tapPush, test } from './harness'
import { button, dialog, field, heading } from './locators'
import { codeAfter, logIn, logInAs } from './steps/loginPage'
import { openOrder } from './steps/orderPage'
import { filterBy, openHub } from './steps/ordersHubPage'

type Route = Parameters<typeof RootNavigation.navigate>

interface Form {
  begin: (page: Page) => Promise<void>
  /** The field that is written into, and that the edit of another record has too. */
  label: string
  /** The push about Theo's own record of that kind. */
  push: [kind: PushKind, id: string]
  edit: Route
  /** The steps from the edit's first screen to the field. */
  steps?: string[]
}

const begin =
  (name: RouteName, ...steps: string[]) =>
  async (page: Page) => {
    await openRoute(page, name)
    for (const step of steps) await page.getByRole('button', { name: new RegExp(`^${step}(,|$)`) }).click()
  }

const [listing, deal, event] = [idOfThing('stoneware-teapot'), idOfDeal('shelfCoupon'), idOfEvent('We open the kiln')]
const { id: post } = theosPosts.pending
const { id: job } = theosJobs.pending
const { id: community } = communities.makers

const forms: Record<string, Form> = {
  listing: {
    begin: begin('addDetail1', 'Art & Handmade', 'Ceramics'),
    label: 'Title',
    push: ['PRODUCT_DETAILS', listing],
    edit: ['addDetail2', { product_id: listing }],
  },
  post: {
    begin: begin('FeedAdd'),
    label: 'Title',
    push: ['FEED_DETAILS', post],
    edit: ['FeedAdd', { story_id: post }],
  },
  deal: {
    begin: begin('CreateDeals'),
    label: 'Deals title*',
    push: ['DEALS_DETAILS', deal],
    edit: ['CreateDeals', { deals_id: deal }],
  },
  event: {
    begin: begin('CreateEventPage'),
    label: 'Event title*',
    push: ['EVENT_DETAILS', event],
    edit: ['CreateEventPage', { event_id: event }],
  },
  job: {
    begin: begin('FindJob', 'Next', 'Food & Drink'),
    label: 'Job Title',
    push: ['JOB_DETAILS', job],
    edit: ['JobCategory', { job_id: job }],
    steps: ['Next'],
  },
  community: {
    begin: begin('CommunityCategory', 'Garden & Nature'),
    label: 'Community name*',
    push: ['COMMUNITY_DETAILS', community],
    edit: ['CommunityCategory', { Community_id: community }],
    steps: ['Next'],
  },
}

const valueOf = (page: Page, label: string) =>
  field(page, label).evaluate((element) => (element as HTMLInputElement).value ?? element.textContent)

for (const [kind, { begin, label, push, edit, steps = [] }] of Object.entries(forms)) {
  test(`${kind}: what is being written outlives a push and the edit of another`, async ({ page, signIn, backend }) => {
    await Promise.all([pushesReach(page), signIn('theo')])
    await begin(page)
    await field(page, label).fill('Half a thought')

    const [type, id] = push
    const payload = { title: 'News', body: 'Look here.', data: { type, id } }
    backend.outbox.push({ user_id: people.theo.user_id, payload })
    await tapPush(page, 'Look here.')
    await expect(field(page, label)).toBeHidden()

    await openRoute(page, ...edit)
    for (const name of steps) await press(page, name)
    await expect.poll(() => valueOf(page, label)).not.toMatch(/^(Half a thought)?$/)
    // Nothing was changed there, so no Back asks.
    for (let screens = steps.length + 2; screens > 0; screens--) await press(page, 'Back')
    await expect.poll(() => valueOf(page, label)).toBe('Half a thought')
  })
}

/** Forms without an id of their own, or with another one, that a page above opens once more. */
const openedAgain: Record<string, { begin: (page: Page) => Promise<void>; label: string; again: Route }> = {
  'a post': { ...forms.post!, again: ['FeedAdd', { communityId: community }] },
  'a community': { ...forms.community!, again: ['CommunityCategory', { isFromExploreView: true }] },
  'an inquiry': {
    begin: (page) => openRoute(page, 'ContactUsForm', { isFrom: 'ProductDetail', seller_id: '102', type_id: '1002' }),
    label: 'Detail inquiry',
    again: ['ContactUsForm', { isFrom: 'ProductDetail', seller_id: '103', type_id: '1003' }],
  },
  'the place of a post': {
    begin: async (page) => {
      await forms.post!.begin(page)
      await press(page, 'Change location')
    },
    label: 'Zipcode',
    again: ['getCurrentLocation', { isFromHome: true }],
  },
}

for (const [name, { begin, label, again }] of Object.entries(openedAgain)) {
  test(`${name} is left alone by a page that opens the same form for another`, async ({ page, signIn }) => {
    await signIn('theo')
    await begin(page)
    await field(page, label).fill('021')
    await openRoute(page, 'Wishlist')
    await openRoute(page, ...again)
    await press(page, 'Back')
    await expect(heading(page, 'Saved')).toBeVisible()
    await press(page, 'Back')
    await expect.poll(() => valueOf(page, label)).toBe('021')
  })
}

/** The page lies below these forms, and a push that leads there must not close them. */
const begunOnPage: Record<string, { push: [kind: PushKind, id: string]; begin: (page: Page) => Promise<void> }> = {
  'the change of a delivery': {
    push: ['ORDER_DETAILS', idOfOrder('freshDoorToDoor')],
    begin: async (page) => {
      await openOrder(page, idOfOrder('freshDoorToDoor'))
      await press(page, 'EDIT DELIVERY')
    },
  },
  'a home delivery': {
    push: ['ORDER_DETAILS', idOfOrder('forPaidDelivery')],
    begin: async (page) => {
      await openOrder(page, idOfOrder('forPaidDelivery'))
      await press(page, 'HOME DELIVERY')
      await press(page, 'ADD ADDRESS')
    },
  },
}

for (const [name, { push, begin }] of Object.entries(begunOnPage)) {
  test(`${name} outlives a push about what it began on`, async ({ page, signIn, backend }) => {
    await Promise.all([pushesReach(page), signIn('amara')])
    await begin(page)
    await field(page, 'Zipcode').fill('0704')
    const [type, id] = push
    const payload = { title: 'News', body: 'Look here.', data: { type, id } }
    backend.outbox.push({ user_id: people.amara.user_id, payload })
    await tapPush(page, 'Look here.')
    await expect(field(page, 'Zipcode')).toBeHidden()
    await press(page, 'Back')
    await expect(field(page, 'Zipcode')).toHaveValue('0704')
  })
}

/** Sends what is being written once the server has ended its login, until the app asks for another. */
async function loseLogin(page: Page, backend: TestBackend, sendButton: string) {
  backend.db.run('DELETE FROM session')
  // Another request may notice it first, and open the login.
  await button(page, sendButton)
    .click({ timeout: 3000 })
    .catch(() => {})
  await expect(button(page, 'Login')).toBeVisible()
}

/** What somebody may do between the end of a login and the next one. */
const waysToLogIn: Record<string, (page: Page, backend: TestBackend) => Promise<void>> = {
  'at once': (page) => logInAs(page, 'theo'),
  async 'after Back, which asks first'(page) {
    await page.goBack()
    await press(page, 'STAY')
    await logInAs(page, 'theo')
  },
  async 'with a new password'(page, backend) {
    const [email, password] = [emailOf('theo'), 'new password']
    await press(page, 'Login')
    await press(page, 'Forgot Password ?')
    await field(page, 'Email').fill(email)
    const code = await codeAfter(page, 'Continue', backend, email)
    await field(page, 'Code').fill(code)
    await field(page, 'New password').fill(password)
    await field(page, 'Confirm new password').fill(password)
    await press(page, 'Change Password')
    await logIn(page, email, password)
  },
  async 'after a link to the page below'(page) {
    await openRoute(page, 'FeedDetailScreen', { feed_id: post })
    await logInAs(page, 'theo')
    await expect(heading(page, 'Post')).toBeVisible()
    await press(page, 'Back')
  },
  async 'in another tab'(page) {
    const other = await page.context().newPage()
    await other.goto('/')
    await openTab(other, 'Community')
    await logInAs(other, 'theo')
  },
  async 'after another tab has asked whether to give it up'(page) {
    const other = await page.context().newPage()
    await other.goto('/')
    await openTab(other, 'Community')
    await press(other, 'Close')
    await press(other, 'STAY')
    await logInAs(page, 'theo')
  },
}

for (const [way, logInAgain] of Object.entries(waysToLogIn)) {
  test(`a post outlives the login of whoever writes it and logs in again ${way}`, async ({ page, signIn, backend }) => {
    await signIn('theo')
    await openRoute(page, 'FeedDetailScreen', { feed_id: post })
    await openRoute(page, 'FeedAdd', { story_id: post })
    await expect.poll(() => valueOf(page, 'Title')).not.toBe('')
    await field(page, 'Title').fill('Half a thought')
    await loseLogin(page, backend, 'Post')
    await logInAgain(page, backend)
    await expect(field(page, 'Title')).toHaveText('Half a thought')
    await press(page, 'Post')
    await expect(button(page, 'Skip')).toBeVisible()
    const saved = backend.db.get<{ name: string }>('SELECT name FROM post WHERE post_id = ?', post)
    expect(saved?.name).toBe('Half a thought')
  })
}

test('a review outlives the login of whoever writes it, for its own order alone', async ({ page, signIn, backend }) => {
  const comment = field(page, 'Comments').first()
  await signIn('amara')
  await openHub(page)
  await filterBy(page, 'Complete')
  await press(page, `ADD REVIEW(S) & TIP: VO-00${idOfOrder('driverArrived')}`)
  await comment.fill('Half a thought')
  await loseLogin(page, backend, 'SUBMIT REVIEW & TIP')
  await logInAs(page, 'amara')
  await expect(comment).toHaveValue('Half a thought')
  await press(page, 'LATER')
  await press(page, `ADD REVIEW(S): VO-00${idOfOrder('collected')}`)
  await expect(comment).toHaveValue('')
})

test('an edit of one’s profile outlives the login', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await openRoute(page, 'editProfileScreen')
  await field(page, 'About').fill('Half a thought')
  await loseLogin(page, backend, 'Save changes')
  await logInAs(page, 'theo')
  await expect(field(page, 'About')).toHaveValue('Half a thought')
})

test('Back leads from a search, and from lists without their tabs, to the post below', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'FeedAdd')
  await field(page, 'Title').fill('Half a thought')
  await openRoute(page, 'DealsList')
  await press(page, 'Back')
  await openRoute(page, 'searchScreen', { keyword: 'tea' })
  await press(page, 'Back')
  await expect(field(page, 'Title')).toHaveText('Half a thought')
})

test('a dialog is there again, although what a push has opened lies below its page', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'productDetail', { product_id: listing })
  await openRoute(page, 'SellerProductsList', { sellerId: people.theo.user_id })
  await press(page, 'Review')
  await expect(dialog(page, 'Rate')).toBeVisible()
  await openRoute(page, 'productDetail', { product_id: listing })
  await expect(dialog(page, 'Rate')).toBeHidden()
  await press(page, 'Back')
  await expect(dialog(page, 'Rate')).toBeVisible()
})

test('a question stays with the page that it is about, although a push leads to one below', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  await openRoute(page, 'productDetail', { product_id: listing })
  await openRoute(page, 'productDetail', { product_id: idOfThing('honey-jar') })
  await press(page, 'Listing options')
  await press(page, 'Delete Listing')
  await expect(dialog(page, 'Delete listing')).toBeVisible()
  await openRoute(page, 'productDetail', { product_id: listing })
  await expect(dialog(page, 'Delete listing')).toBeHidden()
  await press(page, 'Back')
  await expect(dialog(page, 'Delete listing')).toBeVisible()
  await press(page, 'NO')
  await expect(heading(page, 'Clay honey jar with dipper')).toBeVisible()
})

test('a question stays with its page, although a push leads to another tab', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'CommunitiesView', { communityId: community })
  await openTab(page, 'Home')
  await openRoute(page, 'profile')
  await press(page, 'Logout')
  await expect(dialog(page, 'Logout')).toBeVisible()
  await openRoute(page, 'CommunitiesView', { communityId: community })
  await expect(dialog(page, 'Logout')).toBeHidden()
})
