import type { Page } from '@playwright/test'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { people } from '../server/features/accounts/demoPeople'
import { deleteItem } from '../server/features/content/deleteItem'
import { idOfPost, theosPosts } from '../server/features/posts/demo/demoPosts'
import { storedPost, updatePost } from '../server/features/posts/posts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import {
  expect,
  expectAccessible,
  loseNextAnswer,
  openRoute,
  press,
  routeInFront,
  tapPush,
  test,
  toast,
} from './harness'
import { beside, button, dialog, field, heading, shown } from './locators'
import { onPhone } from './phones'
import { logInAs } from './steps/loginPage'

const pan = 'This pan has outlived two kitchens'
const gone = 'This post is no longer available, or only for members.'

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
  // A phone has a window of its own for that.
  if (!onPhone()) await expect(toast(page)).toContainText('Copied.')
  await expect(button(page, `Like: ${pan}`)).toHaveAttribute('aria-pressed', 'true')
  await expect(page.getByLabel('14 likes').filter({ visible: true }).first()).toBeVisible()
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
  // A push may say the same, with nothing below it.
  await expect(beside(page, 'It is, and it is hot.')).toContainText('Reply')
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

test('the link of a post leads a guest through the login, and closing that leaves it', async ({ page, visit }) => {
  const path = `/FeedDetailScreen/${idOfPost(pan)}`
  await visit(path)
  await press(page, 'Close')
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

test('a post that is open learns what others do: on return, and from a push about it', async ({
  page,
  signIn,
  backend,
}) => {
  const comment = (text: string) =>
    backend.post(feedcategoriesApi.FEED_COMMENT_ADD, {
      ...backend.signIn('theo'),
      story_id: idOfPost(pan),
      comment: text,
    })
  const asked: string[] = []
  page.on('request', (request) => void (request.url().endsWith(feedcategoriesApi.FEED_DETAIL) && asked.push('')))

  await signIn('amara', '/components/posts')
  await openCards(page, 'Amara')
  await press(page, `Comments: ${pan}`)
  await expect(button(page, 'Follow: Amara Reyes')).toBeVisible()
  expect(asked).toHaveLength(1)

  const answers = button(page, 'Reply: Theo Lindqvist')
  await expect(answers).toHaveCount(1)
  await press(page, 'Buy Now')
  await expect(page).toHaveURL(`/productDetail/${idOfThing('cast-iron-pan')}`)
  await comment('I would take both.')
  // The push about it slides over the header's arrow.
  await page.goBack()
  await expect(answers).toHaveCount(2)
  await expect(shown(page, '4 Comments')).toBeVisible()
  expect(asked).toHaveLength(2)

  await comment('And the eggs.')
  await tapPush(page, 'And the eggs.')
  await expect(answers).toHaveCount(3)
  await expect(shown(page, '5 Comments')).toBeVisible()
})

test('a comment whose answers get lost stands there once, however often it is sent', async ({ page, signIn }) => {
  await signIn('theo', `/FeedDetailScreen/${idOfPost(pan)}`)
  const box = field(page, 'Write a comment')
  const lose = (path: string = feedcategoriesApi.FEED_COMMENT_ADD) => loseNextAnswer(page, path)

  await lose()
  await box.fill('I would take both.')
  await press(page, 'Send')
  await expect(box).toHaveValue('')
  await expect(shown(page, 'I would take both.')).toHaveCount(1)
  await expect(toast(page)).toBeHidden({ timeout: 1000 })

  await lose()
  await lose()
  await box.fill('And the eggs.')
  await press(page, 'Send')
  await expect(shown(page, 'And the eggs.')).toBeVisible()
  await expect(box).toHaveValue('And the eggs.')
  await press(page, 'Send')
  await expect(box).toHaveValue('')
  await expect(shown(page, 'And the eggs.')).toHaveCount(1)
  await expect(shown(page, '5 Comments')).toBeVisible()

  await lose(feedcategoriesApi.FEED_COMMENT_DEL)
  await lose(feedcategoriesApi.FEED_COMMENT_DEL)
  await press(page, 'Delete: And the eggs.')
  await dialog(page).getByRole('button', { name: 'Delete' }).click()
  await expect(shown(page, '4 Comments')).toBeVisible()
  await expect(shown(page, 'And the eggs.')).toHaveCount(0)
})

test('a post that was deleted meanwhile says so, once', async ({ page, signIn, backend }) => {
  await signIn('ben', '/components/posts')
  await openCards(page, 'Amara')
  backend.db.transaction(() => deleteItem(backend, { kind: 'post', id: idOfPost(pan) }))
  await press(page, `Comments: ${pan}`)
  await expect(shown(page, gone)).toBeVisible()
  await expect(field(page, 'Write a comment')).toBeHidden()
  await expect(toast(page)).toBeHidden()
})

test('the button of a post leads to what it is about', async ({ page, signIn }) => {
  await signIn('amara')
  for (const [label, title, route] of [
    ['Get Deal', 'From the oven at four', 'DealsDetails'],
    ['View Event', 'Bring a chair, and something warm to put on', 'eventdetails'],
    ['Apply Now', 'Your old tapes are not lost', 'JobDetailScreen'],
    ['Visit Store', 'What the field gives this week', 'SellerProductsList'],
  ] as const) {
    await openRoute(page, 'FeedDetailScreen', { feed_id: idOfPost(title) })
    await press(page, label)
    await expect.poll(async () => (await routeInFront(page)).name).toBe(route)
  }
})

test('a card’s button asks guests to log in, and opens a web address with the post behind it', async ({
  page,
  context,
  signIn,
  visit,
  backend,
}) => {
  const kiln = 'The kiln is open, and nothing cracked'
  const id = idOfPost(kiln)
  await visit('/components/posts')
  await openCards(page, 'Theo')
  await press(page, `Buy Now: ${kiln}`)
  await expect(button(page, 'Login')).toBeVisible()

  updatePost(backend.db, storedPost(backend.db, id)!, {
    tag_kind: '',
    tag_id: '',
    link: `${backend.address}/nothing.txt`,
  })
  await signIn('amara', '/components/posts')
  await openCards(page, 'Theo')
  const opened = () => context.waitForEvent('page')
  const [first] = await Promise.all([opened(), press(page, `Buy Now: ${kiln}`)])
  await expect(first).toHaveURL('/nothing.txt')
  await expect(page).toHaveURL(`/FeedDetailScreen/${id}`)

  const [second] = await Promise.all([opened(), press(page, 'Buy Now')])
  await expect(second).toHaveURL('/nothing.txt')
  await expect(heading(page, 'Post')).toBeVisible()
})
