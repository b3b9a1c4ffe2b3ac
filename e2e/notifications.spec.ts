import type { Page } from '@playwright/test'
import { pressInConsole } from '../server/console/testing'
import { people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { expect, expectAccessible, openRoute, press, pushesReach, tapPush, test } from './harness'
import { button, field, group, heading, shown } from './locators'

/** A URL that starts the app like a tap on a push message. */
const tapOn = (data: Record<string, string>) => `/?push=${encodeURIComponent(JSON.stringify({ data }))}`

test('the notification list can be reloaded after a failure', async ({ page, signIn }) => {
  await page.route('**/notificationList', (route) => route.fulfill({ json: { status: false, data: [] } }))
  await signIn('theo', tapOn({ type: 'CHAT' }))
  await expect(page).toHaveURL('/')
  await page.getByRole('tab', { name: 'Notification' }).click()
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible()

  await page.unroute('**/notificationList')
  const retry = page.getByRole('button', { name: 'Retry' })
  // Rarely, news make the list load again by itself at this very moment.
  await retry.click({ timeout: 5000 }).catch(() => expect(retry).toBeHidden())
  await expect(page.getByRole('button', { name: /Someone saved your teapot/ })).toBeVisible()
  await expectAccessible(page)
})

test.describe('west of Greenwich', () => {
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('a notification of the evening has the date of that evening', async ({ page, signIn, backend }) => {
    backend.db.run(`UPDATE notification SET datetime = '2024-03-05 02:30:00'`)
    await signIn('theo', tapOn({ type: 'CHAT' }))
    await page.getByRole('tab', { name: 'Notification' }).click()
    await expect(shown(page, '04/03/2024').first()).toBeVisible()
  })
})

test('a push message appears as a banner that opens its target, once no dialog lies over it', async ({
  page,
  signIn,
  backend,
}) => {
  await Promise.all([pushesReach(page), signIn('theo')])
  await press(page, 'Create')

  const { user_id } = people.theo
  const data = { type: 'SELLER_FOLLOW', id: people.amara.user_id }
  backend.outbox.push({ user_id, payload: { title: 'A new follower', body: 'Amara follows your store.', data } })
  const banner = page.getByRole('button', { name: 'A new follower, Amara follows your store.' })
  await banner.waitFor()
  await page.waitForTimeout(6500)
  await page.goBack()
  await banner.click()
  await expect(page).toHaveURL(`/SellerProductsList/${people.amara.user_id}`)
  await expect(page.getByRole('alert')).toBeHidden()
})

test('seven tabs of one browser all get answers and pushes, also once the first is closed', async ({
  page,
  context,
  signIn,
  backend,
}) => {
  test.slow()
  await Promise.all([pushesReach(page), signIn('theo')])
  const others: Page[] = []
  for (let count = 1; count < 7; count++) {
    const tab = await context.newPage()
    await tab.goto('/')
    await expect(button(tab, 'Open menu')).toBeVisible()
    others.push(tab)
  }
  const expectInEach = async (tabs: Page[], title: string) => {
    backend.outbox.push({ user_id: people.theo.user_id, payload: { title, body: 'Good morning.', data: {} } })
    await Promise.all(tabs.map((tab) => expect(shown(tab, title)).toBeVisible()))
  }

  await expectInEach([page, ...others], 'To all')
  await Promise.all([others[0]!.waitForResponse('**/push/stream?*'), page.close()])
  await expectInEach(others, 'To those that are left')
})

test('a push about a community opens above a post that is being written', async ({ page, signIn, backend }) => {
  await Promise.all([pushesReach(page), signIn('ben')])
  await press(page, 'Post')
  await field(page, 'Title').fill('Half a thought')

  const { id, name } = communities.makers
  const data = { type: 'COMMUNITY_DETAILS', id }
  const body = 'Your request to join has been approved.'
  backend.outbox.push({ user_id: people.ben.user_id, payload: { title: name, body, data } })
  await tapPush(page, body)
  await expect(heading(page, name)).toBeVisible()
  await page.goBack()
  await expect(field(page, 'Title')).toHaveText('Half a thought')
})

test('the reviewer’s word shows in the list of one’s own things that is open', async ({ page, signIn, backend }) => {
  await Promise.all([pushesReach(page), signIn('theo')])
  await openRoute(page, 'FeedListScreen')
  const post = group(page, theosPosts.pending.title)
  await expect(post).toContainText('Pending')
  await pressInConsole(backend, 'Approve a record', `post ${theosPosts.pending.id}`)
  await expect(post).toContainText('Approved')
})
