import type { Locator, Page } from '@playwright/test'
import { communityApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { communityCategories } from '../server/features/communities/categories'
import { communities } from '../server/features/communities/demoCommunities'
import type { TestBackend } from '../server/testing'
import { scroll } from './gestures'
import {
  expect,
  expectAccessible,
  loseNextAnswer,
  openRoute,
  openTab,
  press,
  pushesReach,
  routeInFront,
  select,
  test,
  toast,
} from './harness'
import { button, control, dialog, field, heading, shown } from './locators'
import { recordRequests } from './recordRequests'
import { chooseCities, communityCard, joinedTile, openCommunity, openOwn, searchFor } from './steps/communityPage'
import { addCard } from './steps/feePage'
import { addLogo } from './steps/jobPage'
import { logInAs } from './steps/loginPage'

test.use({ tab: 'Community' })

const makers = communities.makers.name
/** What Theo has posted there, for everybody and for members alone. */
const kiln = 'The kiln is open, and nothing cracked'
const hidden = 'Witness cones to spare, for makers only'

const foundedBy = ({ db }: TestBackend, name: 'amara' | 'theo') =>
  db.all<{ group_name: string }>('SELECT * FROM community WHERE create_by = ?', people[name].user_id)

test('Ben finds a community to join at once, and one whose founder reads his answers first', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('ben')
  await expect(shown(page, 'Join Your First Community')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'DISCOVER')
  await expect(communityCard(page, 'Dogs of Maplewood')).toBeVisible()
  await expectAccessible(page)

  await press(page, 'Music')
  await expect(communityCard(page, 'Porch Strings')).toBeVisible()
  await expect(communityCard(page, 'Dogs of Maplewood')).toHaveCount(0)
  await press(page, 'All categories')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select category.')
  await page.getByRole('button', { name: 'Garden & Nature' }).filter({ visible: true }).click()
  await expectAccessible(page)
  await press(page, 'Next')
  await expect(communityCard(page, 'Wild Lawn Project')).toBeVisible()
  await expect(communityCard(page, 'Porch Strings')).toHaveCount(0)

  await press(page, 'All')
  await searchFor(page, 'zebra')
  await expect(shown(page, 'No search data found')).toBeVisible()
  await searchFor(page, 'plant')
  await press(page, 'Join: Seed and Plant Swap')
  await expect(button(page, 'Following: Seed and Plant Swap')).toBeVisible()

  await searchFor(page, 'makers')
  await press(page, `Join: ${makers}`)
  const questions = dialog(page, 'Answer Questions')
  await questions.getByRole('textbox', { name: 'What do you make?' }).fill('  ')
  await expectAccessible(page)
  await questions.getByRole('button', { name: 'Join' }).click()
  await expect(toast(page)).toHaveText('Please fill all required fields!')
  await questions.getByRole('textbox', { name: 'What do you make?' }).fill('Spoons of cherry wood')
  await questions.getByRole('button', { name: 'Join' }).click()
  await expect(button(page, `Pending: ${makers}`)).toBeDisabled()
  await openCommunity(page, makers)
  await expect(shown(page, kiln)).toBeVisible()
  await expect(shown(page, hidden)).toHaveCount(0)

  const decide = async (list: string, verdict: 'Approve' | 'Reject') => {
    await signIn('theo')
    await openOwn(page, makers)
    await press(page, 'Analytic')
    if (list !== 'Pending') await page.getByRole('tab', { name: list }).click()
    await press(page, `${list}: Ben Okafor`)
    await expect(dialog(page, 'Ben Okafor')).toContainText('1. Spoons of cherry wood')
    await expect(dialog(page, 'Ben Okafor')).toContainText('2. -')
    await expectAccessible(page)
    await press(page, verdict)
    await expect(dialog(page, 'Ben Okafor')).toBeHidden()
    await expect(button(page, `${list}: Ben Okafor`)).toHaveCount(0)
  }
  await decide('Pending', 'Approve')
  await press(page, 'Back')
  await expect(button(page, '8 members')).toBeVisible()

  await signIn('ben')
  await expectAccessible(page)
  await joinedTile(page, makers).click()
  await expect(shown(page, hidden)).toBeVisible()
  await press(page, '8 members')
  await expect(shown(page, 'Ben Okafor')).toBeVisible()

  await decide('Approved', 'Reject')
  await signIn('ben')
  await expect(joinedTile(page, 'Seed and Plant Swap')).toBeVisible()
  await expect(joinedTile(page, makers)).toHaveCount(0)
  await signIn('ben', `/CommunitiesView/${communities.makers.id}`)
  await expect(shown(page, kiln)).toBeVisible()
  await expect(button(page, 'Join')).toBeVisible()
  await expect(shown(page, hidden)).toHaveCount(0)
})

async function beginForm(page: Page, category: string) {
  await press(page, 'Create Community')
  await page.getByRole('button', { name: category }).filter({ visible: true }).click()
  await expect(heading(page, 'Community form')).toBeVisible()
}

/** All that a community needs, but for its name. */
async function fillForm(page: Page) {
  await addLogo(page, 'shops/garden-centre.webp')
  await press(page, 'More options')
  await chooseCountry(page)
}

async function chooseCountry(page: Page) {
  await press(page, 'Location*')
  await control(page, 'checkbox', 'United States').click()
  await dialog(page, 'Select Country').getByRole('button', { name: 'Save' }).click()
  await expect(dialog(page, 'Select Country')).toBeHidden()
}

test('Amara founds a community for two towns, and finds all of it again; others find it only there', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('amara')
  await beginForm(page, 'Garden & Nature')
  await press(page, 'Create Community')
  await expect(toast(page)).toHaveText('Please enter community name.')
  await field(page, 'Community name*').fill('Balcony Tomatoes')
  await press(page, 'Create Community')
  await expect(toast(page)).toHaveText('Please select image.')
  await addLogo(page, 'shops/garden-centre.webp')
  await press(page, 'Create Community')
  await expect(toast(page)).toHaveText('Please enter location.')
  await expect(button(page, 'Location*')).toHaveAccessibleDescription('Please enter location.')
  await expect(button(page, 'Location*')).toBeFocused()
  await chooseCountry(page)
  await expect(shown(page, 'Please enter location.')).toHaveCount(0)
  await chooseCities(page, 'Maplewood, NJ', 'South Orange, NJ')
  await page.getByRole('switch', { name: 'Auto-approve participant' }).click()
  await expectAccessible(page)

  await page.getByRole('tab', { name: 'Questionnaire' }).click()
  await page.getByRole('switch', { name: 'Questionnaire' }).click()
  await expect(field(page, 'Question 1')).toHaveAttribute('aria-invalid', 'false')
  await field(page, 'Question 1').fill('How sunny is it?')
  await press(page, 'Add Question')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('All fields must be filled.')
  await press(page, 'Back')
  await press(page, 'Create Community')
  await expect(toast(page)).toHaveText('All question fields must be filled.')
  await expect(field(page, 'Question 2')).toBeFocused()
  await field(page, 'Question 2').fill('Which floor?')
  await page.getByRole('group', { name: 'Question 2' }).getByRole('checkbox', { name: 'Required' }).click()
  await expectAccessible(page)
  await press(page, 'Save')

  await press(page, 'Description')
  await dialog(page).getByRole('textbox', { name: 'Description' }).pressSequentially('Small pots, see www.pots.example')
  await press(page, 'Submit')
  await expect(dialog(page)).toBeHidden()
  await field(page, 'Tag').fill('cherry tomatoes')
  await field(page, 'Tag').press('Enter')
  await expect(button(page, 'Remove cherrytomatoes')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Create Community')
  await press(page, 'Done')
  await expect(toast(page)).toHaveText('Community Added successfully.')
  await expect(button(page, 'Balcony Tomatoes')).toBeVisible()

  const [founded] = foundedBy(backend, 'amara') as Record<string, string>[]
  expect(founded).toMatchObject({ auto_approve: '1', is_questionnaire: '1', tag: '["cherrytomatoes"]' })
  await openRoute(page, 'MyCommunity')
  await press(page, 'Menu: Balcony Tomatoes')
  await press(page, 'Edit')
  await press(page, 'Food & Drink')
  await expect(field(page, 'Community name*')).toHaveValue('Balcony Tomatoes')
  await press(page, 'Edit Community')
  await press(page, 'Done')
  await expect(toast(page)).toHaveText('Community Edit successfully.')
  const [edited] = foundedBy(backend, 'amara')
  const { category_id } = communityCategories.food
  expect(edited).toEqual({ ...founded, category_id, image: expect.any(String) })

  await press(page, 'Menu: Balcony Tomatoes')
  await press(page, 'Inactive')
  await expect(dialog(page)).toBeHidden()
  await expect(shown(page, 'Inactive')).toBeVisible()
  await press(page, 'Menu: Balcony Tomatoes')
  await press(page, 'Active')
  await expect(dialog(page)).toBeHidden()
  await expect(shown(page, 'Active')).toBeVisible()
  await expectAccessible(page)

  await signIn('ben')
  await press(page, 'DISCOVER')
  await searchFor(page, 'tomatoes')
  await expect(communityCard(page, 'Balcony Tomatoes')).toBeVisible()
  await signIn('fiona')
  await openRoute(page, 'ExploreView', { type: '1' })
  await searchFor(page, 'tomatoes')
  await expect(shown(page, 'No search data found')).toBeVisible()
  await signIn('fiona', `/CommunitiesView/${founded?.community_id}`)
  await expect(heading(page, 'Balcony Tomatoes')).toBeVisible()
  await expect(page.getByRole('link', { name: 'www.pots.example' })).toBeVisible()
})

test('in a paid category Amara pays once, whatever happens on the way, and Theo, a member, never', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const saves = recordRequests(page, new RegExp(communityApi.COMMUNITY_ADD))
  await signIn('amara')
  await beginForm(page, 'Buy & Sell')
  await field(page, 'Community name*').fill('Stoop Sale Scouts')
  await fillForm(page)
  await press(page, 'Back')
  await press(page, 'Create Community')
  await expect(shown(page, '$ 4.99')).toBeVisible()
  await page.goBack()
  await expect(field(page, 'Community name*')).toHaveValue('Stoop Sale Scouts')
  expect(saves).toEqual([])

  const payWith = async (number: string) => {
    await press(page, 'Create Community')
    await addCard(page, number)
  }
  await payWith('4000000000000002')
  await expect(toast(page)).toContainText('declined')
  await expect(field(page, 'Community name*')).toHaveValue('Stoop Sale Scouts')
  await loseNextAnswer(page, communityApi.COMMUNITY_ADD)
  await payWith('4242424242424242')
  await expect(toast(page)).toBeVisible()
  await button(page, 'Create Community').dblclick()
  await addCard(page, '4242424242424242')
  await expect(shown(page, 'Success')).toBeVisible()

  // Back goes on as "Done" does.
  await page.goBack()
  await expect(button(page, 'Stoop Sale Scouts')).toBeVisible()
  expect(foundedBy(backend, 'amara')).toHaveLength(1)
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 499 }])

  await openRoute(page, 'MyCommunity')
  await press(page, 'Menu: Stoop Sale Scouts')
  await press(page, 'Edit')
  await press(page, 'Next')
  await select(page, 'Community*, Active', 'Deactivate')
  await press(page, 'Edit Community')
  // Nothing goes live, so no card says so.
  await expect(communityCard(page, 'Stoop Sale Scouts')).toBeVisible()
  expect(backend.chargesOf('amara')).toHaveLength(1)

  await signIn('theo')
  await beginForm(page, 'Buy & Sell')
  await field(page, 'Community name*').fill('Second-hand Kilns')
  await fillForm(page)
  await press(page, 'Back')
  await press(page, 'Create Community')
  await press(page, 'Done')
  await expect(button(page, 'Second-hand Kilns')).toBeVisible()
  expect(backend.chargesOf('theo')).toEqual([])
})

test('a community’s page leads to all that was shared there, and to its people and rules', async ({ page, signIn }) => {
  test.slow()
  const like = button(page, `Like: ${kiln}`)
  await signIn('amara')
  await expect(like).toHaveAttribute('aria-pressed', 'true')
  await joinedTile(page, makers).click()
  await like.click()
  await expectAccessible(page)
  await press(page, 'Back')
  await expect(like).toHaveAttribute('aria-pressed', 'false')
  await openTab(page, 'Home')
  await expect(like).toHaveAttribute('aria-pressed', 'false')
  await openTab(page, 'Community')
  await joinedTile(page, makers).click()

  const kinds = [
    ['Post', 'FeedDetailScreen'],
    ['Marketplace', 'productDetail'],
    ['Event', 'eventdetails'],
    ['Deals', 'DealsDetails'],
    ['Job', 'JobDetailScreen'],
  ] as const
  for (const [chip, route] of kinds) {
    if (chip === 'Deals' || chip === 'Job') {
      await press(page, chip === 'Deals' ? 'More' : 'Deals')
      await dialog(page).getByRole('button', { name: chip }).click()
      await expect(dialog(page)).toHaveCount(0)
      await expect(button(page, chip)).toBeVisible()
    } else await press(page, chip)
    await page
      .getByRole('button', { name: /^Open: / })
      .filter({ visible: true })
      .first()
      .click()
    await expect.poll(() => routeInFront(page)).toMatchObject({ name: route })
    await page.goBack()
    await expect(heading(page, makers)).toBeVisible()
  }

  await press(page, 'Post')
  await expect(shown(page, kiln)).toBeVisible()
  await scroll(page, 900)
  // From further down, this brings the first post up to the head that stays. A new one appears in its place.
  await press(page, 'Post')
  await press(page, 'New post')
  await field(page, 'Title').click()
  await page.keyboard.type('Clay for two')
  await press(page, 'Post')
  await expect(control(page, 'checkbox', makers)).toBeChecked()
  await press(page, 'Share Now')
  const topOf = async (item: Locator) => (await item.boundingBox())?.y ?? 0
  await expect
    .poll(async () => (await topOf(shown(page, 'Clay for two'))) - (await topOf(button(page, 'Post'))))
    .toBeGreaterThan(40)

  await press(page, '7 members')
  await field(page, 'Search for people').fill('HENRY')
  await expect(shown(page, 'Nadia Haddad')).toHaveCount(0)
  await press(page, 'Follow: Henry Doyle')
  await expect(button(page, 'Following: Henry Doyle')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Back')
  await press(page, 'Invite people')
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await press(page, 'Copy Link')
  await expect(toast(page)).toHaveText('Copied!')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`/${communities.makers.id}`)
  await expectAccessible(page)
  await press(page, 'Back')
  await press(page, 'More')
  await dialog(page).getByRole('button', { name: 'Rules' }).click()
  await expect(shown(page, 'Show work, not adverts')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Visit Community')
  await expect(heading(page, makers)).toBeVisible()
})

test('whoever is in no community is told so whatever they look for, and who returns to the list of all loads only that', async ({
  page,
  signIn,
}) => {
  const lists = recordRequests(page, new RegExp(`${communityApi.MY_COMMUNITY}$`))
  await signIn('ben')
  await press(page, 'Search for a Community')
  await expect(shown(page, 'Join Your First Community')).toBeVisible()
  await field(page, 'Search ..').fill('maple')
  await field(page, 'Search ..').press('Enter')
  await press(page, 'DISCOVER')
  await press(page, 'Music')
  await expect(communityCard(page, 'Porch Strings')).toBeVisible()
  expect(lists.filter(({ keyword }) => keyword === 'maple')).toEqual([])

  const before = lists.length
  await openCommunity(page, 'Porch Strings')
  await press(page, 'Back')
  await expect(communityCard(page, 'Dogs of Maplewood')).toBeVisible()
  expect(lists.slice(before).map(({ category_id }) => category_id)).not.toContain('7')
})

test('whoever answers questions from a narrowed list finds them as they were after a look elsewhere', async ({
  page,
  signIn,
}) => {
  const { runners, plants } = communities
  await signIn('ben')
  await openRoute(page, 'ExploreView', { type: '1' })
  await press(page, 'Sports & Outdoors')
  await press(page, `Join: ${runners.name}`)
  await field(page, 'How far do you usually run?').fill('Five miles')
  await openRoute(page, 'CommunitiesView', { communityId: plants.id })
  await expect(heading(page, plants.name)).toBeVisible()
  await press(page, 'Back')
  await expect(field(page, 'How far do you usually run?')).toHaveValue('Five miles')
})

test('what Theo shares from the list of his deals stands in the community on his return', async ({
  page,
  signIn,
  backend,
}) => {
  const deal = 'Throw your first bowl'
  backend.db.run("DELETE FROM community_share WHERE kind = 'deal'")
  await signIn('theo')
  await expect(shown(page, kiln)).toBeVisible()
  await openRoute(page, 'UserDealList')
  await press(page, `Share with community: ${deal}`)
  await control(page, 'checkbox', makers).click()
  await press(page, 'Share Now')
  await expect(dialog(page)).toBeHidden()
  await press(page, 'Back')
  await expect(shown(page, deal)).toBeVisible()
})

test('a community’s new name stands on all that is in it', async ({ page, signIn }) => {
  await signIn('theo')
  await expect(shown(page, makers)).not.toHaveCount(0)
  await openRoute(page, 'MyCommunity')
  await press(page, `Menu: ${makers}`)
  await press(page, 'Edit')
  await press(page, 'Arts & Crafts')
  await field(page, 'Community name*').fill('Clay and Kilns')
  await press(page, 'Edit Community')
  await press(page, 'Done')
  await press(page, 'Back')
  await expect(shown(page, 'Clay and Kilns')).not.toHaveCount(0)
  await expect(shown(page, makers)).toHaveCount(0)
})

test('the pages of a founder and of somebody who asks to join follow each other’s steps', async ({
  page,
  signIn,
  secondBrowser,
}) => {
  const [theo] = await Promise.all([secondBrowser('theo'), pushesReach(page), signIn('ben')])
  await expect(shown(page, 'Join Your First Community')).toBeVisible()
  await openRoute(page, 'CommunitiesView', { communityId: communities.makers.id })
  await openRoute(theo, 'CommunityAnalytic', { communityId: communities.makers.id })
  await expect(theo.getByRole('tab', { name: 'Pending Approval' })).toBeVisible()

  await press(page, 'Join')
  await field(page, 'What do you make?').fill('Spoons of cherry wood')
  await dialog(page, 'Answer Questions').getByRole('button', { name: 'Join' }).click()
  await press(theo, 'Pending: Ben Okafor')
  await press(theo, 'Approve')
  await expect(button(page, 'Following')).toBeVisible()
  await expect(shown(page, hidden)).toBeVisible()
  await press(page, 'Back')
  await expect(joinedTile(page, communities.makers.name)).toBeVisible()

  await openRoute(page, 'ExploreView', { type: '1', searchData: 'makers' })
  await expect(button(page, `Following: ${communities.makers.name}`)).toBeVisible()
  await theo.getByRole('tab', { name: 'Approved' }).click()
  await press(theo, 'Approved: Ben Okafor')
  await press(theo, 'Reject')
  await expect(button(page, `Join: ${communities.makers.name}`)).toBeVisible()
})

test('a guest with a link to a community logs in and sees it', async ({ page, visit }) => {
  await visit(`/CommunitiesView/${communities.plants.id}`)
  await logInAs(page, 'amara')
  await expect(heading(page, communities.plants.name)).toBeVisible()
  await expect(button(page, 'Following')).toBeVisible()
})

test('Back leads from one’s own community to one’s list, and from there not into a circle', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  await openOwn(page, makers)
  await press(page, 'Search')
  await press(page, 'All categories')
  await page.getByRole('button', { name: /^Music/ }).click()
  await press(page, 'Next')
  await expect(communityCard(page, 'Porch Strings')).toBeVisible()
  await page.goBack()
  await expect(heading(page, makers)).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Your Communities')).toBeVisible()
  await page.goBack()
  await expect(heading(page, makers)).toHaveCount(0)
  await expect(button(page, 'Search for a Community')).toBeVisible()
})

test('a new community above an edit begins empty, and the edit below begins anew', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'CommunityCategory', { Community_id: communities.makers.id })
  await press(page, 'Next')
  await expect(field(page, 'Community name*')).toHaveValue(makers)
  await page.goBack()
  await openRoute(page, 'CommunityCategory')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select category.')
  await page.goBack()
  await press(page, 'Next')
  await expect(field(page, 'Community name*')).toHaveValue(makers)
})

test('Home opens what can be discovered each time, without the category of an earlier visit', async ({
  page,
  signIn,
}) => {
  const isChosen = (name: string) => expect(button(page, name)).toHaveAttribute('aria-pressed', 'true')
  await signIn('amara')
  await openRoute(page, 'CommunityList', { category_id: '7' })
  await isChosen('Music')
  await press(page, 'All')
  await page.getByRole('tab', { name: 'My Communities' }).click()
  await openTab(page, 'Home')
  await page.getByRole('tab', { name: 'Explore' }).click()
  await isChosen('All')
  await openRoute(page, 'CommunityList', { category_id: '7' })
  await isChosen('Music')
})

test('the head of a community’s page stays on top, and a long description can still be read', async ({
  page,
  signIn,
  backend,
}) => {
  const end = 'Bring a chair.'
  const description = `<div>${'We meet behind the old school. '.repeat(60)}${end}</div>`
  backend.db.update('community', { community_id: communities.jazz.id }, { description })
  await signIn('amara', `/CommunitiesView/${communities.jazz.id}`)
  await button(page, 'Read More').first().click()
  const name = heading(page, communities.jazz.name)
  await scroll(page, 400)
  await expect(page.getByRole('button', { name: 'Event', exact: true }).filter({ visible: true })).toBeInViewport()
  await expect(name).toBeInViewport()
  await expectAccessible(page)

  // A list without rows is too short to scroll so far. It comes to rest once, and stays there.
  await press(page, 'More')
  await dialog(page).getByRole('button', { name: 'Job' }).click()
  await expect(shown(page, 'No data found')).toBeVisible()
  const changesInASecond = () =>
    page.evaluate(async () => {
      let count = 0
      const observer = new MutationObserver((records) => (count += records.length))
      observer.observe(document.body, { subtree: true, childList: true })
      await new Promise((resolve) => setTimeout(resolve, 1000))
      observer.disconnect()
      return count
    })
  await expect.poll(changesInASecond).toBe(0)
  await expect(page.getByText(end)).toBeVisible()
})
