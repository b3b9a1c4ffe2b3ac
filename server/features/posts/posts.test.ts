/*
 * Puts questions to a running backend, mostly through its endpoints, about who may see a post and
 * what likes, saves, views, shares, comments, boosts and deletion do to it. The hooks start a
 * backend before each test and close it after, and within a test the steps build on each other, so
 * their order matters. Expected numbers such as 18 likes come from the demo posts, so a change to
 * those has to be followed here. Where no request leads to a state, a test writes to the database
 * directly.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { boostIsEnable, feedcategoriesApi, followApi } from '@/core/api/endpoints'
import { codeOf } from '@/features/content/kinds'
import type { FeedView, PostCommentRecord } from '@/features/posts/types'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { publishComment } from '../content/comments'
import { deleteItem } from '../content/deleteItem'
import { storedKind } from '../content/kinds'
import { idOfThing } from '../product/demo/demoProducts'
import { idOfPost, theosPosts } from './demo/demoPosts'
import { countViews } from './marks'
import { postRow } from './postRow'

let server: TestBackend

beforeEach(async () => {
  server = await startTestBackend()
})

afterEach(() => server.close())

const seedlings = idOfPost('Tomato seedlings, free to a good balcony')
/**
 * The same answer is expected for a hidden post and for an id that no post has, so a refusal does
 * not tell which of the two it was.
 */
const gone = { status: false, message: 'This post is no longer available, or only for members.' }

/**
 * Resolves to the whole answer, a refusal included, so callers can check status and message as
 * well as data.
 */
const open = (name: Neighbour, story_id = seedlings) =>
  server.post(feedcategoriesApi.FEED_DETAIL, { ...server.signIn(name), story_id })
/**
 * Sends the state that is wanted, not a toggle: with on left out it asks for a like, with false
 * for none.
 */
const like = (name: Neighbour, story_id: string, on = true) =>
  server.post(feedcategoriesApi.LIKE_FEED, { ...server.signIn(name), story_id, story_like: on ? '1' : '0' })

/**
 * Fields that go along with every request to FEED_ANALYTICS below. Tests spread it first and then
 * override what they are about, so the order within those objects matters.
 */
const view: FeedView = {
  story_id: seedlings,
  device_id: 'd',
  zipcode: '07040',
  feed_type: '',
  category_type: '0',
  button: '',
  button_type: '3',
  button_name: '',
}

test('a post’s page has its text, media, counts and author', async () => {
  // Flags and counts travel as strings. A product_id of "0" means that no product is tagged, and
  // story_like is about the viewer, here Amara, not about the post alone.
  expect((await open('amara')).data).toMatchObject({
    story_id: seedlings,
    title: '<div>Tomato seedlings, free to a good balcony</div>',
    path_images: [expect.stringContaining('seedling-pot'), expect.anything(), expect.anything()],
    like_count: '18',
    story_like: '1',
    comment_count: '14',
    share_count: '3',
    saved: '0',
    follow: '1',
    sellerDetails: { seller_id: people.ingrid.user_id },
    product_id: '0',
  })
})

test('who may not see a post can neither open, like, save nor comment it, nor read its comments', async () => {
  const { pending, rejected, scheduled, forMakers } = theosPosts
  // The first four exist but are hidden from Ben, each for a different reason; the last is an id
  // without a post.
  for (const { id: story_id } of [pending, rejected, scheduled, forMakers, { id: '39999' }]) {
    const ben = server.signIn('ben')
    expect(await open('ben', story_id)).toMatchObject(gone)
    expect(await like('ben', story_id)).toMatchObject(gone)
    expect(await server.post(feedcategoriesApi.FEED_SAVE, { ...ben, story_id, saved: '1' })).toMatchObject(gone)
    expect(await server.post(feedcategoriesApi.FEED_COMMENT_LIST, { ...ben, story_id })).toMatchObject(gone)
    const comment = { ...ben, story_id, comment: 'Hello', status: '1', replay_id: '' }
    expect(await server.post(feedcategoriesApi.FEED_COMMENT_ADD, comment)).toMatchObject(gone)
  }
  // The counterpart of the loop: a member of the community opens its post, and an author opens his
  // own while it is pending. Without these two, a backend that refuses everybody would pass.
  expect((await open('amara', forMakers.id)).status).toBe(true)
  expect((await open('theo', pending.id)).status).toBe(true)
})

test('a seller’s posts are for everybody, but only their author finds those that wait', async () => {
  const listed = async (name?: Neighbour) => {
    // Without a name the spread adds nothing, so the request goes out as that of a visitor who is
    // not signed in.
    const fields = { seller_id: people.theo.user_id, ...(name && server.signIn(name)) }
    const { data } = await server.post(feedcategoriesApi.SELLER_FEED_LIST_DATA, fields)
    const ids = data!.map(({ story_id }) => story_id)
    // One boolean for each of Theo's posts, in the order in which theosPosts declares them. The
    // arrays expected below depend on that order, with the community post last.
    return Object.values(theosPosts).map(({ id }) => ids.includes(id))
  }
  expect(await listed()).toEqual([false, false, false, false])
  expect(await listed('amara')).toEqual([false, false, false, true])
  expect(await listed('theo')).toEqual([true, true, true, true])
})

test('likes and stars are states, so that a repeat changes nothing', async () => {
  await like('ben', seedlings)
  await like('ben', seedlings)
  // Two likes in a row take the count from 18 to 19, not to 20, and taking the like back returns
  // it to 18.
  expect((await open('ben')).data).toMatchObject({ story_like: '1', like_count: '19' })
  await like('ben', seedlings, false)
  expect((await open('ben')).data).toMatchObject({ story_like: '0', like_count: '18' })

  const ben = server.signIn('ben')
  const save = (saved: '0' | '1') => server.post(feedcategoriesApi.FEED_SAVE, { ...ben, story_id: seedlings, saved })
  const saved = async () => (await server.post(feedcategoriesApi.SAVED_FEED_DATA, ben)).data!.map((row) => row.story_id)
  await save('1')
  await save('1')
  // Saved twice, listed once: the table allows one row for a person and a post.
  expect(await saved()).toEqual([seedlings])
  await save('0')
  expect(await saved()).toEqual([])
})

test('a product in the feed has likes of its own, and the star of the wishlist', async () => {
  const item = { kind: 'product', id: idOfThing('stoneware-teapot') } as const
  const { user_id } = people.ben
  // Read anew on each call, so that the second call sees what the requests in between have
  // changed.
  const row = () => postRow(server.db, item, 'FeedItemType', user_id)!
  const { story_id, share_id, type, feed_type } = row()
  expect([type, feed_type]).toEqual([codeOf('FeedItemType', 'product'), '2'])
  await like('ben', story_id)
  // The star goes by the share_id of the row, where the like above went by its story_id. For a
  // product it ends up in the wishlist table, which the last line reads directly.
  await server.post(feedcategoriesApi.FEED_SAVE, { ...server.signIn('ben'), share_id, saved: '1' })
  expect(row()).toMatchObject({ story_like: '1', like_count: '1', saved: '1' })
  expect(server.db.get('SELECT product_id FROM wishlist WHERE user_id = ?', user_id)).toEqual({ product_id: item.id })
})

test('every kind has a card, in the feed and in communities', () => {
  for (const kind of ['event', 'deal', 'job', 'product'] as const) {
    const { table, id } = storedKind(kind)
    // Takes the oldest item of the kind. Names of tables and columns cannot be bound as values, so
    // they are put into the text; both come from storedKind.
    const [item] = server.db.all<{ id: string }>(`SELECT ${id} AS id FROM ${table} ORDER BY created_at LIMIT 1`)
    for (const list of ['FeedItemType', 'SharePostType'] as const) {
      const row = postRow(server.db, { kind, id: item!.id }, list)!
      expect(row).toMatchObject({ type: codeOf(list, kind), id: item!.id })
      expect([row.title, row.sellerDetails.seller_name].every(Boolean)).toBe(true)
    }
  }
  // Checked apart from the loop because a profile goes by the id of a user, and only for the feed.
  const profile = postRow(server.db, { kind: 'profile', id: people.theo.user_id }, 'FeedItemType')
  expect(profile).toMatchObject({ is_profile_boost: '1', caption: expect.stringContaining('Stoneware') })
})

test('a tag that is gone, or hidden from the viewer, takes its button with it', async () => {
  const id = idOfPost('The kiln is open, and nothing cracked')
  const product_id = idOfThing('stoneware-teapot')
  expect((await open('ben', id)).data).toMatchObject({ tag_product: '1', product_id, button_name: 'Buy Now' })
  // Hides the product while the post keeps its tag. The row is worked out for each viewer, so Ben
  // loses tag and button, while Theo still gets the tag.
  server.db.run("UPDATE product SET product_status = '0' WHERE product_id = ?", product_id)
  expect((await open('ben', id)).data).toMatchObject({ tag_product: '0', product_id: '0', button_name: '' })
  expect((await open('theo', id)).data).toMatchObject({ tag_product: '1' })
})

test('a view counts once for each person but the author, and every share counts', async () => {
  // Clears the views that are already there, so that the count below starts from zero.
  server.db.run('DELETE FROM post_view')
  for (const name of ['ben', 'ben', 'marta', 'ingrid'] as const) {
    await server.post(feedcategoriesApi.FEED_ANALYTICS, { ...server.signIn(name), ...view, view: '1' })
  }
  // Ben's second view and that of Ingrid, the author, add nothing, which leaves Ben and Marta.
  expect(countViews(server.db, seedlings)).toBe(2)
  await server.post(feedcategoriesApi.FEED_ANALYTICS, {
    ...server.signIn('ben'),
    ...view,
    view: '1',
    button: '1',
    button_type: '2',
  })
  // Names Ben by his user_id alone, without signing in. The count goes from 3 to 4 and not to 5,
  // so of these two requests one is counted.
  await server.post(feedcategoriesApi.FEED_ANALYTICS, {
    ...view,
    view: '1',
    button: '1',
    button_type: '2',
    user_id: people.ben.user_id,
  })
  expect((await open('ben')).data).toMatchObject({ share_count: '4' })
})

test('a comment is told of once it is published, and never to its own writer', async () => {
  const comment = async (name: Neighbour, text: string, replay_id = '') => {
    const fields = { ...server.signIn(name), story_id: seedlings, comment: text, status: '1', replay_id }
    return (await server.post(feedcategoriesApi.FEED_COMMENT_ADD, fields)).data!.comment_data
  }
  // Flattens the outbox to person, text and data of each push, and leaves out entries without one.
  const told = () =>
    server.outbox
      .list()
      .flatMap(({ push }) => (push ? [[push.user_id, push.payload.body, push.payload.data] as const] : []))
  const opens = { type: 'FEED_DETAILS', id: seedlings }

  const waiting: PostCommentRecord = await comment('ben', 'Hello')
  // Ben's comment waits with status "0", and until it is published nobody hears of it.
  expect([waiting.status, told()]).toEqual(['0', []])
  publishComment.run(server, waiting.story_comment_id)
  expect(told()).toEqual([[people.ingrid.user_id, 'Hello', opens]])

  // Ingrid is both the author of the post and the writer of this answer, so Ben alone is told. The
  // length of 2 rules out a further push to her.
  await comment('ingrid', 'Welcome!', waiting.story_comment_id)
  expect(told()).toContainEqual([people.ben.user_id, 'Welcome!', opens])
  expect(told()).toHaveLength(2)
})

test('who has left the community of a post no longer hears what is answered there', async () => {
  const { id: story_id } = theosPosts.forMakers
  const comment = (name: Neighbour, replay_id = '') =>
    server.post(feedcategoriesApi.FEED_COMMENT_ADD, {
      ...server.signIn(name),
      story_id,
      comment: 'Hello',
      status: '1',
      replay_id,
    })
  const { data } = await comment('amara')
  server.db.run('DELETE FROM membership WHERE user_id = ?', people.amara.user_id)
  // Answering Amara would normally reach her, but her membership is gone by now. The one push left
  // is that for her own comment, which went to Theo.
  await comment('theo', data!.comment_data.story_comment_id)
  expect(server.outbox.list().map(({ push }) => push?.user_id)).toEqual([people.theo.user_id])
})

test('a comment that is sent again after a lost answer stands there once', async () => {
  const fields = { story_id: seedlings, comment: 'Hello', status: '1', replay_id: '', attempt_id: 'one' }
  const send = () => server.post(feedcategoriesApi.FEED_COMMENT_ADD, { ...server.signIn('theo'), ...fields })
  // The second request starts after the first has been answered. Both carry the same attempt_id,
  // so the second gets the first answer again, with no second row or notice.
  expect(await send()).toEqual(await send())
  expect(server.db.all("SELECT 1 FROM comment WHERE text = 'Hello'")).toHaveLength(1)
  expect(server.outbox.list()).toHaveLength(1)
})

test('a member boosts a post for free once, and nobody boosts another’s', async () => {
  const boost = (name: Neighbour, story_id: string) =>
    server.post(boostIsEnable.STORY_BOOST, { ...server.signIn(name), story_id, is_subscription: '1' })
  const own = idOfPost('The kiln is open, and nothing cracked')
  expect(await boost('theo', seedlings)).toMatchObject({ status: false })
  expect(await boost('theo', own)).toMatchObject({ status: true, message: 'Your post has been boosted.' })
  // The second try for the same post is refused with a message that goes on to say when the next
  // free boost is possible.
  expect((await boost('theo', own)).message).toMatch(/^You can boost for free again on/)
})

test('a deleted post leaves nothing behind', async () => {
  await server.post(followApi.ADD_FOLLOW, { ...server.signIn('ben'), follow_user_id: people.ingrid.user_id })
  server.db.transaction(() => deleteItem(server, { kind: 'post', id: seedlings }))
  expect(await open('amara')).toMatchObject(gone)
  // Likes and shares name their item by kind and id without a foreign key, so no cascade removes
  // them and deleteItem has to.
  for (const table of ['comment', 'feed_like', 'feed_share']) {
    expect(server.db.all(`SELECT 1 FROM ${table} WHERE kind = 'post' AND item_id = ?`, seedlings)).toEqual([])
  }
})
