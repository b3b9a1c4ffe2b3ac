import type { Page } from '@playwright/test'
import { authApi, communityApi, feedcategoriesApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { communities } from '../server/features/communities/demoCommunities'
import { theosJobs } from '../server/features/jobs/demo/jobTexts'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { hiddenListings } from '../server/features/sharing/demoHiddenListings'
import { expect, expectAccessible, holdRequests, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { button, field, heading, shown } from './locators'
import { addCard, savedCard } from './steps/feePage'
import { chooseCategory, fillJob } from './steps/jobPage'
import { logInAs } from './steps/loginPage'
import { search } from './steps/marketplacePage'

test.use({ tab: 'Marketplace' })

const teapot = 'Hand-thrown stoneware teapot'

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Listing Visibility & Share' })
const tick = (page: Page, name: string) => sheet(page).getByRole('checkbox', { name })
const audience = (page: Page, name: string) => sheet(page).getByRole('radio', { name })

async function chooseListing(page: Page, name: string) {
  await page.getByRole('button', { name: /^Listing to share/ }).click()
  await page.getByRole('radio', { name }).click()
  await expect(page.getByRole('button', { name: `Listing to share, ${name}` })).toBeVisible()
}

async function shareNow(page: Page) {
  await press(page, 'Share Now')
  await expect(page.getByText('It was shared.')).toBeVisible()
}

async function expectFound(page: Page, name: string, isFound: boolean) {
  await search(page, name)
  await expect(page.getByRole('heading', { name: 'Search results' })).toBeAttached()
  const result = isFound ? page.getByRole('button', { name }) : page.getByText("We couldn't find item(s) you searched.")
  await expect(result.filter({ visible: true })).toBeVisible()
}

test('a listing for one community is found by its members only, until it is for everyone again', async ({
  page,
  signIn,
  visit,
}) => {
  test.slow()
  await signIn('theo', '/components/sharing')
  await chooseListing(page, teapot)
  await press(page, 'Share it')
  await expect(audience(page, 'Everyone')).toBeChecked()
  await audience(page, 'Only Community').click()
  await tick(page, 'Maplewood Makers').click()
  await expectAccessible(page)
  await shareNow(page)

  await signIn('amara')
  await expectFound(page, teapot, true)
  await signIn('ben')
  await expectFound(page, teapot, false)

  await signIn('theo', '/components/sharing')
  await chooseListing(page, teapot)
  await press(page, 'Share it')
  await expect(audience(page, 'Only Community')).toBeChecked()
  await tick(page, 'Maplewood Makers').uncheck()
  await expect(shown(page, 'Choose a community. For now, it is only for members of “Maplewood Makers”.')).toBeVisible()
  await audience(page, 'Everyone').click()
  await shareNow(page)
  await visit()
  await expectFound(page, teapot, true)
})

test('the sheet searches, explains itself, and shares into the tab alone', async ({ page, signIn, backend }) => {
  test.slow()
  await signIn('theo', '/components/sharing')
  await chooseListing(page, teapot)
  await press(page, 'Share it as a new one')
  await expect(audience(page, 'Only Community')).toBeChecked()
  await sheet(page).getByLabel('Search..').fill('swap')
  await page.keyboard.press('Enter')
  await expect(tick(page, 'Maplewood Makers')).toBeHidden()
  await expect(tick(page, 'Seed and Plant Swap')).toBeVisible()
  await sheet(page).getByRole('button', { name: 'Help' }).click()
  await expect(page.getByText('You can change your selection anytime.')).toBeVisible()
  await expectAccessible(page)
  await page.goBack()
  await expect(page.getByText('You can change your selection anytime.')).toBeHidden()
  await page.goBack()
  await expect(page.getByText('The sheet was left by Back.')).toBeVisible()

  const setMembership = (isOn: '0' | '1') => backend.db.run('UPDATE user SET is_subscription = ?', isOn)
  await press(page, 'Share it')
  await tick(page, 'Workshop').check()
  setMembership('0')
  await press(page, 'Share Now')
  await expect(tick(page, 'Workshop')).toHaveCount(0)
  await press(page, 'Share Now')
  await expect(page.getByText('Nothing was chosen.')).toBeVisible()

  setMembership('1')
  await press(page, 'Share it')
  await tick(page, 'Workshop').check()
  await shareNow(page)
  expect(backend.db.all('SELECT kind FROM tab_share WHERE item_id = ?', '1001')).toHaveLength(1)
  expect(backend.db.all('SELECT kind FROM community_share WHERE item_id = ?', '1001')).toHaveLength(0)
  await press(page, 'Open its page')
  await expect(page).toHaveURL('/productDetail/1001')
})

test('a community that goes to sleep after it was ticked can be unticked, although a search hides it', async ({
  page,
  signIn,
  backend,
}) => {
  const { makers, plants } = communities
  const isForEveryone = shown(page, 'Choose a community. For now, it is for everyone.')
  await signIn('theo', '/components/sharing')
  await chooseListing(page, teapot)
  await press(page, 'Share it as a new one')
  await expect(isForEveryone).toBeVisible()
  await tick(page, makers.name).click()
  await expect(isForEveryone).toHaveCount(0)
  backend.db.update('community', { community_id: makers.id }, { status: '0' })
  await field(page, 'Search..').fill('swap')
  await field(page, 'Search..').press('Enter')
  await expect(tick(page, makers.name)).toHaveCount(0)
  await tick(page, plants.name).click()
  await press(page, 'Share Now')
  await expect(toast(page)).toContainText('Please untick it.')
  await tick(page, makers.name).click()
  await shareNow(page)
})

test('a paid share keeps its ticks through Back, another price, a declined card and a lost answer, and is charged once', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const charges = () => backend.chargesOf('theo').map(({ amount }) => amount)
  const askForPayment = async () => {
    await expect(tick(page, 'Saturday Market Regulars')).toBeChecked()
    await expect(tick(page, 'Maplewood Makers')).toBeChecked()
    await press(page, 'Share Now')
    await expect(page.getByRole('heading', { name: 'Community Share Pay' })).toBeVisible()
  }
  const payWithSavedCard = async () => {
    await savedCard(page).click()
    await page.getByRole('button', { name: 'Confirm Payment' }).dblclick()
  }

  await signIn('theo', '/components/sharing')
  await chooseListing(page, teapot)
  await press(page, 'Share it as a new one')
  await tick(page, 'Saturday Market Regulars').check()
  await tick(page, 'Maplewood Makers').check()
  await askForPayment()
  await page.goBack()

  backend.db.run('UPDATE community SET share_cents = 400 WHERE share_cents = 300')
  await askForPayment()
  await payWithSavedCard()
  await expect(toast(page)).toHaveText('The price has changed. Please check it and try again.')

  await askForPayment()
  await expect(shown(page, '$ 4.00')).toBeVisible()
  await addCard(page, '4000000000009995')
  await expect(toast(page)).toContainText('insufficient funds')
  expect(charges()).toEqual([])

  await askForPayment()
  await loseNextAnswer(page, communityApi.SHARE_POST_COMMUNITY)
  await payWithSavedCard()
  await expect(toast(page)).toContainText(/Network error/i)

  await askForPayment()
  await payWithSavedCard()
  await expect(page.getByText('It was shared.')).toBeVisible()
  expect(charges()).toEqual([400])

  await press(page, 'Share it')
  await expect(tick(page, 'Saturday Market Regulars')).toBeChecked()
  await audience(page, 'Everyone').click()
  await shareNow(page)
  expect(charges()).toHaveLength(1)
})

/** By the button of the community's page. */
async function writeIn(page: Page, communityId: string, words: string) {
  await openRoute(page, 'CommunitiesView', { communityId })
  await press(page, 'New post')
  await field(page, 'Title').click()
  await page.keyboard.type(words)
  await press(page, 'Post')
  await expect(sheet(page)).toBeVisible()
}

/** All is saved by then. */
async function reloadUnasked(page: Page) {
  const questions: string[] = []
  page.on('dialog', (dialog) => {
    questions.push(dialog.type())
    void dialog.accept()
  })
  await page.reload()
  expect(questions).toEqual([])
}

const waysOut: Record<string, (page: Page) => Promise<unknown>> = {
  'is skipped': (page) => press(page, 'Skip'),
  'is left by Back': (page) => page.goBack(),
  'never ends': reloadUnasked,
}

for (const [way, leave] of Object.entries(waysOut)) {
  test(`what is written in a community is for its members, also if the sheet ${way}`, async ({
    page,
    signIn,
    secondBrowser,
    backend,
  }) => {
    const words = 'Who waters my begonias?'
    await signIn('amara')
    await writeIn(page, communities.makers.id, words)
    await expect(tick(page, 'Maplewood Makers')).toBeChecked()
    await expect(shown(page, 'For now, it is only for members of “Maplewood Makers”.')).toBeVisible()
    await leave(page)
    await expect(sheet(page)).toBeHidden()

    const member = await secondBrowser('theo')
    await openRoute(member, 'CommunitiesView', { communityId: communities.makers.id })
    await expect(shown(member, words)).toBeVisible()
    const feed = { zipcode: '07040', following: '0' } as const
    const find = async (asked: object) =>
      (await backend.post(feedcategoriesApi.FEED_FETCH_FEED, { ...feed, ...asked })).data
    const has = async (asked: object) => JSON.stringify(await find(asked)).includes(words)
    expect([await has(backend.signIn('theo')), await has(backend.signIn('ben')), await has({})]).toEqual([
      true,
      false,
      false,
    ])
  })
}

test('a job that is begun from the form of a community’s post is for its members, too', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'CommunitiesView', { communityId: communities.makers.id })
  await press(page, 'New post')
  await press(page, 'Post a Job')
  await press(page, 'Next')
  await chooseCategory(page, 'Food & Drink')
  await fillJob(page, 'Kiln hand')
  await press(page, 'Submit')
  await press(page, 'Done')
  await expect(tick(page, 'Maplewood Makers')).toBeChecked()
  await expect(shown(page, 'For now, it is only for members of “Maplewood Makers”.')).toBeVisible()
})

test('what is written in a paid community is for everyone, until its writer pays for it', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo')
  await writeIn(page, communities.market.id, 'Who has a spare awning?')
  await expect(shown(page, 'For now, it is for everyone.')).toBeVisible()
  await expect(tick(page, 'Saturday Market Regulars')).toBeChecked()
  await press(page, 'Share Now')
  await expect(shown(page, '$ 3.00')).toBeVisible()
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(toast(page)).toHaveText('Your post will go live shortly!')
  expect(backend.chargesOf('theo').map(({ amount }) => amount)).toEqual([300])
})

/** Each kind of form ends in its own way. */
const sentForms: Record<string, (page: Page) => Promise<void>> = {
  post: async (page) => {
    await openRoute(page, 'FeedAdd', { story_id: theosPosts.pending.id })
    await press(page, 'Post')
  },
  job: async (page) => {
    await openRoute(page, 'JobCategory', { job_id: theosJobs.pending.id })
    await press(page, 'Next')
    await press(page, 'Submit')
    await press(page, 'Done')
  },
}

for (const [kind, send] of Object.entries(sentForms)) {
  test(`a ${kind} that is shared late closes its own form, and none that was begun meanwhile`, async ({
    page,
    signIn,
  }) => {
    await signIn('theo')
    await send(page)
    await tick(page, 'Maplewood Makers').click()
    const share = await holdRequests(page, communityApi.SHARE_POST_COMMUNITY)
    await press(page, 'Share Now')
    await openRoute(page, 'CreateDeals')
    await field(page, 'Deals title*').fill('Half a thought')
    await share.release()
    await expect(field(page, 'Deals title*')).toHaveValue('Half a thought')
    await press(page, 'Back')
    await press(page, 'YES')
    await expect(page.getByRole('tab').first()).toBeVisible()
  })
}

test('a reload asks nothing once a form of several pages is saved', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'JobCategory', { job_id: theosJobs.pending.id })
  await press(page, 'Next')
  await field(page, 'Job Title').fill('Kiln hand')
  await press(page, 'Submit')
  await expect(button(page, 'Done')).toBeVisible()
  await reloadUnasked(page)
})

test('while an item’s shares can’t be loaded, the sheet offers only to try again or to skip', async ({
  page,
  signIn,
}) => {
  await signIn('theo', '/components/sharing')
  await chooseListing(page, hiddenListings.forMakers.name)
  await page.route(`**${communityApi.GET_COMMMUNITY_IDS}`, (route) =>
    route.fulfill({ json: { status: false, message: '', data: [] } }),
  )
  await press(page, 'Share it')
  await expect(sheet(page).getByRole('button', { name: 'Retry' })).toBeVisible()
  await expect(sheet(page).getByRole('button', { name: 'Share Now' })).toBeHidden()
  await page.unrouteAll()
  await sheet(page).getByRole('button', { name: 'Retry' }).click()
  await expect(tick(page, 'Maplewood Makers')).toBeChecked()
  await sheet(page).getByRole('button', { name: 'Skip' }).click()
  await expect(page.getByText('Sharing was skipped.')).toBeVisible()
})

test('a guest who opens the link of a members-only listing can log in to see it', async ({ page, visit }) => {
  const { name, product_id } = hiddenListings.forMakers
  await visit(`/productDetail/${product_id}`)
  await expect(shown(page, 'This is no longer available, or only for members.')).toBeVisible()
  await press(page, 'Log in')
  await logInAs(page, 'amara')
  await expect(heading(page, name)).toBeVisible()
})

test('a scheduled listing is found once the reviewer has made it due', async ({ page, visit, backend }) => {
  const { name, product_id } = hiddenListings.scheduled
  await visit()
  await expectFound(page, name, false)

  await pressInConsole(backend, 'Make a scheduled record due now', `product ${product_id}`)
  await visit()
  await expectFound(page, name, true)
})

test('a share link of the local back-end opens its screen', async ({ page, signIn, backend }) => {
  const { data } = await backend.post(authApi.GET_PROFILE, backend.signIn('theo'))
  expect(data?.store_link).toBe(`${backend.address}/Home/sellerStoreShare/101`)
  await signIn('amara', data?.store_link)
  await expect(page).toHaveURL('/SellerProductsList/101')
})
