import { followApi } from '@/core/api/endpoints'
import { expect, expectAccessible, openTab, press, test } from './harness'
import { button, heading, shown } from './locators'
import { onlyInBrowsers } from './phones'
import { recordRequests } from './recordRequests'
import { openStore } from './steps/pagesPage'

test('Ben follows Theo, who follows him back and unfollows him again', async ({ page, signIn }) => {
  await signIn('ben')
  await press(page, 'Open menu')
  await press(page, '0 Following')
  await expect(shown(page, 'No Following')).toBeVisible()
  await expectAccessible(page)
  // The menu is still open under the list.
  await page.goBack()
  await press(page, 'Close menu')

  await openTab(page, 'Pages')
  await openStore(page, 'Lindqvist Stoneware')
  await press(page, 'Follow: Theo Lindqvist')
  await press(page, '11 Follower')
  // In the lists of somebody else there is nothing to press but the people.
  await expect(heading(page, 'Connections')).toBeVisible()
  await expect(shown(page, 'Ben Okafor')).toBeVisible()
  await expect(page.getByRole('button', { name: /follow/i }).filter({ visible: true })).toHaveCount(0)
  await press(page, 'Marcus Bell')
  await expect(heading(page, 'Marcus Bell')).toBeVisible()
  await page.goBack()
  await expect(shown(page, 'Ben Okafor')).toBeVisible()

  await signIn('theo')
  const lists = recordRequests(page, new RegExp(followApi.FOLLOWING_LIST))
  await press(page, 'Open menu')
  await press(page, '11 Followers')
  await press(page, 'Follow: Ben Okafor')
  await expect(button(page, 'Following: Ben Okafor')).toBeVisible()
  await expectAccessible(page)
  await openTab(page, 'Following')
  await press(page, 'Unfollow: Ben Okafor')
  await expect(shown(page, 'Ben Okafor')).toHaveCount(0)
  await expect(button(page, 'Unfollow: Lucia Ferraro')).toBeVisible()
  // At its first visit, and once after the change there. Out of sight, it would wait.
  await expect.poll(() => lists.length).toBeGreaterThanOrEqual(2)
  await openTab(page, 'Followers')
  await expect(button(page, 'Follow: Ben Okafor')).toBeVisible()
  await page.goBack()
  await expect(button(page, '5 Following')).toBeVisible()
  expect(lists).toHaveLength(2)
})

test('a list that fails to load says so, and not that it is empty', async ({ page, signIn }) => {
  await page.route(`**${followApi.FOLLOWER_LIST}`, (route) =>
    route.fulfill({ json: { status: false, message: 'Not now.' } }),
  )
  await signIn('theo')
  await press(page, 'Open menu')
  await press(page, '10 Followers')
  await expect(shown(page, 'Not now.').last()).toBeVisible()
  await expect(shown(page, 'No Followers')).toHaveCount(0)
  await openTab(page, 'Following')
  await expect(button(page, 'Unfollow: Lucia Ferraro')).toBeVisible()
})

test('a row can go while a busy browser still measures the others', async ({ page, signIn }) => {
  onlyInBrowsers('sizes that come late')
  await signIn('theo')
  await press(page, 'Open menu')
  await button(page, '5 Following').waitFor()
  await page.evaluate(() => {
    const { setTimeout } = window
    Object.assign(window, { setTimeout: (work: () => void, after = 0) => setTimeout(work, after || 1000) })
  })
  await press(page, '5 Following')
  await press(page, 'Unfollow: Lucia Ferraro')
  await expect(button(page, 'Unfollow: Lucia Ferraro')).toHaveCount(0)
  // This comes as late as the sizes.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)))
})
