import { followApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { expect, expectAccessible, holdRequests, press, test, toast } from './harness'
import { button } from './locators'
import { logInAs } from './steps/loginPage'

test('following changes every card and row of a person and both counts, and a refusal changes them back', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('ben', '/components/people')
  const [follow, following] = [button(page, 'Follow: Theo Lindqvist'), button(page, 'Following: Theo Lindqvist')]
  async function expectFollowed(isFollowed: boolean) {
    await expect(isFollowed ? following : follow).toHaveCount(3)
    await expect(page.getByText(`${isFollowed ? 11 : 10} Followers`)).toBeVisible()
    await expect(page.getByText(`You follow ${isFollowed ? 1 : 0}`)).toBeVisible()
  }
  await follow.first().waitFor()
  await expectFollowed(false)

  const held = await holdRequests(page, followApi.ADD_FOLLOW)
  await follow.first().dblclick()
  await expectFollowed(true)
  await held.release()
  expect(backend.outbox.list()).toMatchObject([{ push: { user_id: people.theo.user_id } }])

  await page.route(`**${followApi.UNFOLLOW}`, (route) =>
    route.fulfill({ json: { status: false, message: 'Not now.' } }),
  )
  await following.last().click()
  await expect(toast(page)).toHaveText('Not now.')
  await expectFollowed(true)

  // The menu also learns of a follower who has come since the login.
  await backend.post(followApi.ADD_FOLLOW, { ...backend.signIn('theo'), follow_user_id: people.ben.user_id })
  await page.goto('/')
  await press(page, 'Open menu')
  await expect(button(page, '2 Followers')).toBeVisible()
  await expect(button(page, '1 Following')).toBeVisible()
})

test("a guest reads a seller's hours, and reaches the store through the login", async ({ page, visit }) => {
  await visit('/components/people')
  await press(page, 'More: Opening hours')
  await expect(page.getByRole('dialog')).toContainText('Monday :Open 24 hours')
  await expectAccessible(page)
  await press(page, 'Close')

  await press(page, 'View Store')
  await logInAs(page, 'amara')
  await expect(page).toHaveURL(`/SellerProductsList/${people.theo.user_id}`)
  await page.goBack()
  await press(page, 'Contact us')
  await expect(page.getByRole('heading', { name: 'Contact us' })).toBeVisible()
})

for (const gate of ['Login instead', 'Login above']) {
  test(`"${gate}": closing the login ends on the screen before`, async ({ page, visit }) => {
    await visit('/components/people')
    await press(page, gate)
    await expect(button(page, 'Login')).toBeVisible()
    await page.goBack()
    await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible()
    await expect(page.getByText('useLoginGate')).toHaveCount(0)
  })
}

test('a screen with the login above it goes on after the login', async ({ page, visit }) => {
  await visit('/components/people')
  await press(page, 'Login above')
  await logInAs(page, 'amara')
  await expect(page.getByText('Let in: Amara Reyes')).toBeVisible()
})
