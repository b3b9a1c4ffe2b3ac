import type { Page } from '@playwright/test'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { people } from '../server/features/accounts/demoPeople'
import { idOfPost, theosPosts } from '../server/features/posts/demo/demoPosts'
import { updatePost, storedPost } from '../server/features/posts/posts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, expectAccessible, press, tapPush, test, toast } from './harness'
import { button, field, heading, shown } from './locators'
import { logInAs } from './steps/loginPage'

const pan = 'This pan has outlived two kitchens'
const gone = 'This post is no longer available.'

/** The cards of a neighbour's posts, among the samples. */
async function openCards(page: Page, author: 'Amara' | 'Theo' | 'Ingrid') {
  if (author !== 'Ingrid') await press(page, author)
  await expect(page.getByRole('button', { name: /^Like: / }).first()).toBeVisible()
}

test('Ben likes, saves, shares and comments a post, card and page agree, and Amara answers from the push', async ({
  page,
  signIn,
  backend,
  secondBrowser,
}) => {
  const amara = await secondBrowser('amara')
  await signIn('ben', '/components/posts')
  await openCards(page, 'Amara')
  await expectAccessible(page)

  await press(page, `Like: ${pan}`)
  await press(page, `Save: ${pan}`)
  await press(page, `Share: ${pan}`)
  await expect(toast(page)).toContainText('Copied.')
  await expect(button(page, `Like: ${pan}`)).toHaveAttribute('aria-pressed', 'true')
  await expect(page.getByLabel('14 likes').first()).toBeVisible()
  await expect(shown(page, '2 Shares').first()).toBeVisible()

  await press(page, `Comments: ${pan}`)
  await expect(heading(page, 'Post')).toBeVisible()
  await expect(button(page, 'Like')).toHaveAttribute('aria-pressed', 'true')
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await expect(page.getByLabel('14 likes').filter({ visible: true })).toBeVisible()
  await expectAccessible(page)

  await press(page, 'Comments')
  await expect(field(page, 'Write a comment')).toBeFocused()
  await page.keyboard.type('Is it still there?')
  await press(page, 'Send')
  await expect(shown(page, 'Pending')).toBeVisible()
  await expect(shown(page, '3 Comments')).toBeVisible()
  expect(backend.outbox.list().filter(({ push }) => push)).toEqual([])

  const { comment_id } = backend.db.get<{ comment_id: string }>(
    "SELECT comment_id FROM comment WHERE text LIKE 'Is it%'",
  )!
  await pressInConsole(backend, 'Publish a comment', comment_id)
  await tapPush(amara, 'Ben Okafor commented on your post')
  await press(amara, 'Reply: Ben Okafor')
  await amara.keyboard.type('It is, and it is hot.')
  await amara.keyboard.press('Enter')
  await expect(shown(amara, '5 Comments')).toBeVisible()

  await press(page, 'Like')
  await press(page, 'Back')
  await expect(button(page, `Like: ${pan}`)).toHaveAttribute('aria-pressed', 'false')
  await expect(page.getByLabel('13 likes').first()).toBeVisible()
  await press(page, `Comments: ${pan}`)
  await expect(shown(page, 'It is, and it is hot.')).toBeVisible()
})

test('a refused like goes back, on the card and on its page', async ({ page, signIn, backend }) => {
  await signIn('ben', '/components/posts')
  await openCards(page, 'Amara')
  await page.route(`**${feedcategoriesApi.LIKE_FEED}`, (route) =>
    route.fulfill({ json: { status: false, message: 'No.' } }),
  )
  await press(page, `Like: ${pan}`)
  await expect(toast(page)).toContainText('No.')
  await expect(button(page, `Like: ${pan}`)).toHaveAttribute('aria-pressed', 'false')
  await expect(page.getByLabel('13 likes').first()).toBeVisible()
  expect(backend.db.get('SELECT 1 FROM feed_like WHERE user_id = ?', people.ben.user_id)).toBeUndefined()
})

test('the link of a post leads a guest through the login, and Back from there leaves it', async ({ page, visit }) => {
  const path = `/FeedDetailScreen/${idOfPost(pan)}`
  await visit(path)
  await expect(button(page, 'Login')).toBeVisible()
  await page.goBack()
  await expect(page).not.toHaveURL(path)
  await expect(heading(page, 'Post')).toBeHidden()

  await visit(path)
  await logInAs(page, 'theo')
  await expect(shown(page, pan)).toBeVisible()
  await expect(page).toHaveURL(path)
})

test('the link of a post that is not for everybody says so', async ({ page, signIn }) => {
  await signIn('ben', `/FeedDetailScreen/${theosPosts.forMakers.id}`)
  await expect(shown(page, gone)).toBeVisible()
  await expect(field(page, 'Write a comment')).toBeHidden()
  await signIn('amara', `/FeedDetailScreen/${theosPosts.forMakers.id}`)
  await expect(shown(page, theosPosts.forMakers.title)).toBeVisible()
})

test('a title with a script in it runs nothing', async ({ page, signIn, backend, crashes }) => {
  const id = idOfPost(pan)
  const attack = '<img src=x onerror="harm()"><script>harm()</script><a href="javascript:harm()">Press</a> me'
  updatePost(backend.db, storedPost(backend.db, id)!, { title: attack, caption: attack })
  await signIn('ben', '/components/posts')
  await openCards(page, 'Amara')
  await press(page, 'Comments: Press me')
  await expect(heading(page, 'Post')).toBeVisible()
  await shown(page, 'Press me').first().click()
  expect(crashes).toEqual([])
})

test('the button of a post opens what it is tagged with, for people who are logged in', async ({
  page,
  signIn,
  visit,
}) => {
  await visit('/components/posts')
  await openCards(page, 'Theo')
  await press(page, 'Buy Now: The kiln is open, and nothing cracked')
  await expect(button(page, 'Login')).toBeVisible()

  await signIn('amara', '/components/posts')
  await openCards(page, 'Theo')
  await press(page, 'Buy Now: The kiln is open, and nothing cracked')
  await expect(page).toHaveURL(`/productDetail/${idOfThing('stoneware-teapot')}`)
})
