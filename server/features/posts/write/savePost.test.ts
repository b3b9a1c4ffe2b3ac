/*
 * Sends new posts, edits and deletions to a running backend and checks what it refuses, who may do
 * what, and what is stored in the end. Each test gets its own backend and starts from the same
 * small valid post, changing only what it is about.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { tagHasGone } from '@/features/posts/rules/writing'
import { startTestBackend, type TestBackend } from '../../../testing'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { postTypes } from './postTypes'

let backend: TestBackend
beforeEach(async () => {
  backend = await startTestBackend()
  // Registered for each test as it starts, so the backend is closed even when the test fails.
  onTestFinished(() => backend.close())
})

const { FEED_ADD_FEED, FEED_EDIT_DATA, FEED_FETCH_DATA, FEED_DELETE, FEED_FETCH_USER_FEED } = feedcategoriesApi
/**
 * Enough for a post to be accepted; the tests spread their own fields over it.
 */
const plain = { title: '<div>Hello</div>', zipcode: '07040' }

/**
 * Finds a product of this person with status "1", or undefined if there is none.
 */
const listingOf = (name: Neighbour) =>
  backend.db.get<{ product_id: string }>(
    "SELECT product_id FROM product WHERE user_id = ? AND product_status = '1'",
    people[name].user_id,
  )?.product_id

// Each case spoils the valid post in one respect. Those with a link climb step by step: no link, a
// malformed one, a good one without a type, then a type without a button. The case after them has
// both, but the button belongs to another type.
test.each([
  ['Title cannot be empty.', { title: '<div><br></div>' }],
  ['Maximum title length is 5000.', { title: 'a'.repeat(5001) }],
  ['Maximum 8 tags are allowed.', { tags: '1,2,3,4,5,6,7,8,9' }],
  ['Please select your location.', { zipcode: '00000' }],
  ['Url cannot be empty.', { add_url: '1' }],
  ['Please enter valid add Url.', { add_url: '1', link: 'abc' }],
  ['Please select 1 category.', { add_url: '1', link: 'www.abc.com' }],
  ['Please select 1 Button.', { add_url: '1', link: 'www.abc.com', post_type_id: postTypes.website.type_id }],
  ['Please select 1 Button.', { post_type_id: postTypes.job.type_id, button_id: postTypes.deal.buttons[0].button_id }],
  ['A post can have one tag at most.', { tag_store: '1', tag_job: '1' }],
  [tagHasGone, { tag_event: '1', event_id: '999' }],
])('“%s” is the answer to %j', async (message, fields) => {
  const answer = await backend.post(FEED_ADD_FEED, { ...backend.signIn('amara'), ...plain, ...fields })
  expect(answer).toMatchObject({ status: false, message })
})

test('a post tags only what belongs to its author', async () => {
  const fields = { ...backend.signIn('amara'), ...plain, tag_product: '1', product_id: listingOf('theo') }
  expect((await backend.post(FEED_ADD_FEED, fields)).status).toBe(false)
  // Differs from the refused request only in whose product it is, so the refusal above must be due
  // to the owner.
  const own = await backend.post(FEED_ADD_FEED, { ...fields, product_id: listingOf('amara') })
  expect(own.status).toBe(true)
})

test('nobody else can load, change or delete a post', async () => {
  const amara = backend.signIn('amara')
  const { story_id } = (await backend.post(FEED_ADD_FEED, { ...amara, ...plain })).data!
  // Has a valid title and zipcode too, so that an edit cannot fail for lack of them.
  const stranger = { ...backend.signIn('ben'), ...plain, story_id }
  for (const path of [FEED_FETCH_DATA, FEED_EDIT_DATA, FEED_DELETE]) {
    expect((await backend.post(path, stranger)).status, path).toBe(false)
  }
  // The post is still there with its old title, so the refused edit and deletion have changed
  // nothing.
  expect((await backend.post(FEED_FETCH_USER_FEED, amara)).data?.[0]).toMatchObject({ story_id, title: plain.title })
})

test('a post that was deleted takes along what people have added to it', async () => {
  const amara = backend.signIn('amara')
  const { story_id } = (await backend.post(FEED_ADD_FEED, { ...amara, ...plain })).data!
  const ben = backend.signIn('ben')
  await backend.post(feedcategoriesApi.LIKE_FEED, { ...ben, story_id, story_like: '1' })
  await backend.post(feedcategoriesApi.FEED_SAVE, { ...ben, story_id, saved: '1' })
  await backend.post(feedcategoriesApi.FEED_COMMENT_ADD, { ...ben, story_id, comment: 'Nice', status: '1' })
  // Looks only in tables that name the post by item_id. The 2 rows are the like and the comment;
  // the save is kept elsewhere and not counted.
  const rowsAbout = () =>
    ['feed_like', 'comment'].flatMap((table) => backend.db.all(`SELECT 1 FROM ${table} WHERE item_id = ?`, story_id))
  expect(rowsAbout()).toHaveLength(2)

  expect((await backend.post(FEED_DELETE, { ...amara, story_id })).status).toBe(true)
  expect(rowsAbout()).toHaveLength(0)
  // Deleting it again gets the same refusal as a post that is hidden.
  const again = await backend.post(FEED_DELETE, { ...amara, story_id })
  expect(again).toMatchObject({ status: false, message: 'This post is no longer available, or only for members.' })
})

test('a script in a title is stored as nothing', async () => {
  const amara = backend.signIn('amara')
  const title = '<div>Hi <b onclick="x()">all</b><script>alert(1)</script><img src=x onerror=alert(1)></div>'
  await backend.post(FEED_ADD_FEED, { ...amara, ...plain, title })
  // The bold text stays but loses its onclick, the script goes together with the text inside it,
  // and the image goes as a whole.
  expect((await backend.post(FEED_FETCH_USER_FEED, amara)).data?.[0]?.title).toBe('<div>Hi <b>all</b></div>')
})
