import type { Page } from '@playwright/test'
import { feedcategoriesApi, locationApi } from '@/core/api/endpoints'
import { plainText } from '@/toolkit/rules/richText'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { demoVideo } from '../server/photos/demoVideo'
import type { TestBackend } from '../server/testing'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, select, test, toast } from './harness'
import { button, control, dialog, field, heading, shown } from './locators'
import { setTime } from './phones'
import { savedCard } from './steps/feePage'
import { logInAs } from './steps/loginPage'
import { addMedia } from './steps/wizardPage'

const { FEED_ADD_FEED, FEED_DETAIL, FEED_FETCH_USER_FEED } = feedcategoriesApi

const goingLive = 'Your post will go live shortly!'

async function write(page: Page, text: string) {
  await field(page, 'Title').click()
  await page.keyboard.press('ControlOrMeta+A')
  await page.keyboard.type(text)
}

async function beginPost(page: Page, text = '') {
  await press(page, 'Post')
  await expect(heading(page, 'Create post')).toBeVisible()
  if (text) await write(page, text)
}

/** The card of one's own post, by its text. */
const ownPost = (page: Page, text: string) => page.getByRole('group', { name: text }).filter({ visible: true })

async function choose(page: Page, text: string, action: 'Edit' | 'Share Community' | 'Delete') {
  await ownPost(page, text).getByRole('button', { name: 'Post options' }).click()
  await press(page, action)
}

/** Presses a button of the alert that is shown. */
const answer = (page: Page, name: 'Yes' | 'No') => dialog(page).getByRole('button', { name }).click()

const postsOf = async (backend: TestBackend, name: 'amara' | 'theo') =>
  (await backend.post(FEED_FETCH_USER_FEED, backend.signIn(name))).data!

/** Their latest one in full, of which that list has little. */
async function newestOf(backend: TestBackend, name: 'amara') {
  const { story_id } = (await postsOf(backend, name))[0]!
  return (await backend.post(FEED_DETAIL, { ...backend.signIn(name), story_id })).data!
}

const feedOf = async (backend: TestBackend, name: 'amara' | 'ben') =>
  (await backend.post(feedcategoriesApi.FEED_FETCH_FEED, { ...backend.signIn(name), zipcode: '07040', following: '0' }))
    .data!

test('Amara writes a post with media, keywords and a tag, edits it four ways, and deletes it', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const text = 'Two pots of basil too many'
  const newest = () => newestOf(backend, 'amara')
  const mediaCount = async () => (await newest()).path_images.length

  await signIn('amara')
  await beginPost(page, text)
  await expectAccessible(page)
  await addMedia(page, 'products/amphora.webp', 'products/honey-jar.webp')
  await addMedia(page, demoVideo.file)

  await press(page, 'Tag it')
  await field(page, 'Keywords').fill('seed swap,')
  await field(page, 'Keywords').fill('basil')
  await page.keyboard.press('Enter')
  await expect(button(page, 'Remove seed swap')).toBeVisible()
  const [listing] = (await backend.post(feedcategoriesApi.FEED_PRODUCT_LIST, backend.signIn('amara'))).data!
  await press(page, listing!.Product_name)
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please select 1 Button.')
  await select(page, 'Button', 'View Product')
  await expectAccessible(page)
  await press(page, 'Save')

  await press(page, 'Post')
  await page.getByRole('radio', { name: 'Everyone' }).click()
  await press(page, 'Share Now')
  await expect(toast(page)).toHaveText(goingLive)
  await expect.poll(mediaCount).toBe(3)
  const { story_id, button_name, product_id, post_type_id } = await newest()
  expect([button_name, post_type_id]).toEqual(['View Product', '2'])
  const isFound = async () => {
    const answer = await backend.post(feedcategoriesApi.FEED_DETAIL, { ...backend.signIn('ben'), story_id })
    return answer.status
  }
  expect(await isFound()).toBe(true)
  expect((await feedOf(backend, 'ben')).find((row) => row.story_id === story_id)?.path_images).toHaveLength(3)

  await openRoute(page, 'FeedListScreen')
  await expect(ownPost(page, text)).toContainText('Approved')
  await expectAccessible(page)

  const edit = async (change: () => Promise<void>, count: number) => {
    await choose(page, text, 'Edit')
    await expect(heading(page, 'Edit post')).toBeVisible()
    await expect(field(page, 'Title')).toHaveText(text)
    await change()
    await press(page, 'Post')
    await press(page, 'Skip')
    await expect(heading(page, 'My Posts')).toBeVisible()
    await expect.poll(mediaCount).toBe(count)
    expect(await newest()).toMatchObject({ story_id, button_name, product_id, post_type_id })
  }
  await edit(async () => {}, 3)
  await edit(() => press(page, 'Remove photo 1'), 2)
  await edit(() => addMedia(page, 'products/mixing-bowl.webp'), 3)
  await edit(async () => {
    for (let left = 3; left; left--) await page.getByRole('button', { name: /^Remove (photo|video) 1/ }).click()
  }, 0)
  await expect(ownPost(page, text)).toContainText('No Image Available')

  await choose(page, text, 'Delete')
  await answer(page, 'No')
  await choose(page, text, 'Delete')
  await answer(page, 'Yes')
  await expect(ownPost(page, text)).toHaveCount(0)
  expect(await isFound()).toBe(false)
})

test('nothing that was written is lost by a refusal, a lost answer or a lost connection, and one post comes of it, as it was sent last', async ({
  page,
  signIn,
  backend,
  context,
}) => {
  const text = 'Lost glove on Oak Road'
  await signIn('amara')
  const before = (await postsOf(backend, 'amara')).length
  await beginPost(page)
  await press(page, 'Post')
  // Its toast is gone in a second.
  await expect(shown(page, 'Title cannot be empty.').first()).toBeVisible()
  await write(page, text)

  await page.route(
    `**${FEED_ADD_FEED}`,
    (route) => route.fulfill({ json: { status: false, message: 'Not right now.', data: [] } }),
    { times: 1 },
  )
  await press(page, 'Post')
  await expect(toast(page)).toHaveText('Not right now.')

  await context.setOffline(true)
  await press(page, 'Post')
  await expect(toast(page)).toContainText('Network error')
  await context.setOffline(false)

  await loseNextAnswer(page, FEED_ADD_FEED)
  await press(page, 'Post')
  await expect(toast(page)).toContainText('Network error')
  await expect(field(page, 'Title')).toHaveText(text)
  await write(page, `${text}, brown leather`)

  await button(page, 'Post').dblclick()
  await expect(button(page, 'Share Now')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Create post')).toHaveCount(0)
  const after = await postsOf(backend, 'amara')
  expect(after).toHaveLength(before + 1)
  expect(after[0]!.title).toContain('brown leather')
})

test('a post that has arrived without an answer gets its photo, although it was given up', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await beginPost(page, 'Plums for everybody')
  await addMedia(page, 'products/honey-jar.webp')
  await loseNextAnswer(page, FEED_ADD_FEED)
  await press(page, 'Post')
  await expect(toast(page)).toContainText('Network error')
  await press(page, 'Back')
  await answer(page, 'Yes')
  await expect(toast(page).filter({ hasText: 'Post added successfully.' })).toBeVisible()
  await expect
    .poll(async () => (await postsOf(backend, 'amara'))[0])
    .toMatchObject({
      title: expect.stringContaining('Plums'),
      path_images: [expect.anything()],
    })
})

test('an edit that was left leaves nothing in the next new post, and Back asks before it gives up what was written', async ({
  page,
  signIn,
}) => {
  const { forMakers } = theosPosts
  await signIn('theo')
  await openRoute(page, 'FeedListScreen')
  await choose(page, forMakers.title, 'Edit')
  await expect(field(page, 'Title')).toHaveText(forMakers.title)
  await press(page, 'Back')

  await press(page, 'New post')
  await expect(heading(page, 'Create post')).toBeVisible()
  await expect(field(page, 'Title')).toHaveText('')
  await write(page, 'Half a thought')
  await press(page, 'Back')
  await answer(page, 'No')
  await expect(dialog(page)).toBeHidden()
  await expect(field(page, 'Title')).toHaveText('Half a thought')
  await page.goBack()
  await answer(page, 'Yes')
  await expect(heading(page, 'My Posts')).toBeVisible()
})

test('a new post above an edit begins empty, and the edit below begins anew', async ({ page, signIn, backend }) => {
  await signIn('theo')
  const { story_id, title } = (await postsOf(backend, 'theo'))[0]!
  await openRoute(page, 'FeedAdd', { story_id })
  await expect(field(page, 'Title')).toHaveText(plainText(title))
  await openRoute(page, 'FeedAdd')
  await expect(heading(page, 'Create post')).toBeVisible()
  await expect(field(page, 'Title')).toHaveText('')
  await press(page, 'Back')
  await expect(heading(page, 'Edit post')).toBeVisible()
  await expect(field(page, 'Title')).toHaveText(plainText(title))
})

test('a keyword counts without the return key', async ({ page, signIn }) => {
  await signIn('amara')
  await beginPost(page)
  await press(page, 'Tag it')
  const keywords = field(page, 'Keywords')
  await keywords.fill('basil,')
  await keywords.fill('seed swap')
  await expect(button(page, 'Remove basil')).toBeVisible()
  await press(page, 'Save')
  await press(page, 'Tag it')
  await expect(button(page, 'Remove basil')).toBeVisible()
  await expect(button(page, 'Remove seed swap')).toBeVisible()

  for (const word of ['sage', 'mint', 'dill', 'chives', 'thyme', 'sorrel']) await keywords.fill(`${word},`)
  await keywords.fill('lovage')
  await expect(keywords).toHaveAccessibleDescription('Maximum 8 tags are allowed.')
  await press(page, 'Remove dill')
  await expect(keywords).toHaveAccessibleDescription('')
  await press(page, 'Save')
  await press(page, 'Tag it')
  await expect(button(page, 'Remove lovage')).toBeVisible()
})

test('a post with a link says of what type it is, and the tag step shows what the post has', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await beginPost(page, 'Read this over breakfast')
  await press(page, 'Tag it')
  await press(page, 'URL')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Url cannot be empty.')
  await field(page, 'Enter URL').fill('abc')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter valid add Url.')
  await field(page, 'Enter URL').fill('www.breakfast.example')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please select 1 category.')
  await select(page, 'Select Category', 'Website')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please select 1 Button.')
  await select(page, 'Select Category, Website', 'News')
  await press(page, 'Save')
  await expect(heading(page, 'Create post')).toBeVisible()

  await press(page, 'Tag it')
  await expect(button(page, 'URL')).toHaveAttribute('aria-pressed', 'true')
  await expect(field(page, 'Enter URL')).toHaveValue('www.breakfast.example')
  await press(page, 'Back')
  await press(page, 'Post')
  await press(page, 'Skip')
  await expect(heading(page, 'My Posts')).toBeVisible()
  expect(await newestOf(backend, 'amara')).toMatchObject({ add_url: '1', link: 'www.breakfast.example' })
})

test('a tag that has gone is marked, and covers no other button', async ({ page, signIn, backend }) => {
  const [listing] = (await backend.post(feedcategoriesApi.FEED_PRODUCT_LIST, backend.signIn('amara'))).data!
  await signIn('amara')
  await beginPost(page, 'Who wants it?')
  await press(page, 'Tag it')
  await press(page, listing!.Product_name)
  await select(page, 'Button', 'View Product')
  await press(page, 'Save')
  backend.db.run('UPDATE product SET deleted_at = ? WHERE product_id = ?', new Date(), listing!.product_id)
  await press(page, 'Post')
  // In the toast, and below the button.
  await expect(page.getByText(`“${listing!.Product_name}” no longer exists.`)).toHaveCount(2)
  await press(page, 'Change location')
  await expect(heading(page, 'Location')).toBeVisible()
})

test('what can’t be loaded for the tag step takes nothing else along, and is asked for again', async ({
  page,
  signIn,
  backend,
}) => {
  const [listing] = (await backend.post(feedcategoriesApi.FEED_PRODUCT_LIST, backend.signIn('amara'))).data!
  await signIn('amara')
  await beginPost(page)
  for (const path of [feedcategoriesApi.FEED_CATEGORY_LIST, feedcategoriesApi.FEED_DEALS_LIST]) {
    await page.route(`**${path}`, (route) => route.fulfill({ json: { status: false, message: '', data: [] } }))
  }
  await press(page, 'Tag it')
  await expect(button(page, listing!.Product_name)).toBeVisible()
  await press(page, 'Profile')
  await press(page, 'Reset')
  await press(page, listing!.Product_name)
  await page.unrouteAll()
  await press(page, 'Retry')
  await expect(button(page, 'Retry')).toHaveCount(0)
  // What was chosen without the types gets its own, with its buttons.
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please select 1 Button.')
  await expect(shown(page, 'Select Button').first()).toBeVisible()
})

test('Theo schedules a post, which waits for its time, and boosts another for free and then for money', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const text = 'Studio open next spring'
  await signIn('theo')
  await beginPost(page, text)
  await press(page, 'Schedule')
  await setTime(dialog(page).getByLabel('Date'), '2099-03-20')
  await select(page, 'Timezone', 'America/New_York')
  await dialog(page).getByRole('button', { name: 'Save' }).click()
  await press(page, 'Post')
  await press(page, 'Skip')
  await expect(ownPost(page, text)).toContainText('Scheduled')
  const { story_id } = (await postsOf(backend, 'theo')).find(({ title }) => title.includes(text))!
  const status = async () =>
    (await backend.post(feedcategoriesApi.FEED_DETAIL, { ...backend.signIn('amara'), story_id })).status
  expect(await status()).toBe(false)
  backend.db.update('post', { post_id: story_id }, { due_at: new Date() })
  expect(await status()).toBe(true)

  const glaze = 'A glaze that stays where you put it'
  const isFirst = async () => (await feedOf(backend, 'amara'))[0]!.title.includes(glaze)
  expect(await isFirst()).toBe(false)
  const boost = () =>
    ownPost(page, glaze)
      .getByRole('button', { name: /^Boost/ })
      .click()
  await boost()
  await expect(toast(page)).toHaveText('Your post has been boosted.')
  expect(await isFirst()).toBe(true)
  await boost()
  await expect(dialog(page)).toContainText('Boost your item')
  await dialog(page).getByRole('button', { name: 'Boost' }).click()
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(dialog(page)).toContainText('Your Item has been boosted.')
})

test('the shortcuts lead to empty forms, and a place that is unknown keeps the post', async ({ page, signIn }) => {
  await signIn('amara')
  await beginPost(page, 'Where am I?')
  await page.route(`**${locationApi.VERIFY_ZIPCODE}`, (route) =>
    route.fulfill({ json: { status: false, message: 'Zipcode Not Verify', data: [] } }),
  )
  await press(page, 'Post')
  await expect(toast(page)).toHaveText('Please select your location.')
  // A phone's keyboard leaves no room for it.
  await field(page, 'Title').blur()
  await press(page, 'Hide what else to post')
  await expect(button(page, 'Craft an event')).toHaveCount(0)
  await press(page, 'Show what else to post')
  await press(page, 'Craft an event')
  await expect(heading(page, 'Create post')).toHaveCount(0)
  await page.goBack()
  await expect(field(page, 'Title')).toHaveText('Where am I?')
})

test('Theo takes a post out of its community, and then everybody can open it', async ({ page, signIn, backend }) => {
  const { id: story_id, title } = theosPosts.forMakers
  const isFound = async () =>
    (await backend.post(feedcategoriesApi.FEED_DETAIL, { ...backend.signIn('ben'), story_id })).status
  expect(await isFound()).toBe(false)

  await signIn('theo')
  await openRoute(page, 'FeedListScreen')
  await choose(page, title, 'Share Community')
  await expect(control(page, 'radio', 'Only Community')).toBeChecked()
  await shown(dialog(page), 'Maplewood Makers').click()
  await expect(control(page, 'checkbox', 'Maplewood Makers')).not.toBeChecked()
  await control(page, 'checkbox', 'Seed and Plant Swap').check()
  await control(page, 'radio', 'Everyone').click()
  await press(page, 'Share Now')
  await expect(toast(page)).toHaveText(goingLive)
  expect(await isFound()).toBe(true)
  await expect(heading(page, 'My Posts')).toBeVisible()
})

test('a guest who opens the composer by its link logs in, and then writes there', async ({ page, visit }) => {
  await visit()
  await openRoute(page, 'FeedAdd')
  await logInAs(page, 'theo')
  await expect(heading(page, 'Create post')).toBeVisible()
})
