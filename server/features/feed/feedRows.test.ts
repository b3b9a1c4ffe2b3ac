/*
 * Tests the feed and its search through the server's endpoints, with the demo data as the stock.
 * All tests share one backend, started once, and several change its rows for good: follows, a
 * published post, boosts, descriptions and a name. So their order matters, and a new test has to
 * reckon with what those above it have left behind. The helpers ask as a stranger unless they are
 * given a name to sign in with.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { kindOf } from '@/features/content/kinds'
import type { FeedSearchType } from '@/features/feed/types'
import type { PostRow } from '@/features/posts/types'
import { plainText } from '@/toolkit/rules/richText'
import { startTestBackend, type TestBackend } from '../../testing'
import { ago, day, fromNow } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { startBoost } from '../boost/boosts'
import { theosPosts } from '../posts/demo/demoPosts'

let server: TestBackend
// Vitest treats a function returned from beforeAll as a teardown, so "void" makes sure that
// nothing is returned.
beforeAll(async () => void (server = await startTestBackend()))
afterAll(() => server.close())

const { FEED_FETCH_FEED, FEED_SEARCH_DATA } = feedcategoriesApi
const maplewood = '07040'

/**
 * The fields are spread last, so a test can replace the zip code, also by an empty one.
 */
const feed = async (name?: Neighbour, fields = {}) => {
  const { data } = await server.post(FEED_FETCH_FEED, {
    zipcode: maplewood,
    ...(name && server.signIn(name)),
    ...fields,
  })
  return data ?? []
}
/**
 * A row without a type is a post, and a profile keeps its name, as it isn't looked up among the
 * codes of the feed.
 */
const kindOfRow = ({ type }: PostRow) => (type === 'profile' ? type : type ? kindOf('FeedItemType', type) : 'post')
/**
 * Titles come with markup, which has to go before they are compared with the plain ones.
 */
const titles = (rows: PostRow[]) => rows.map(({ title }) => title.replace(/<[^>]+>/g, ''))

test('after every third post another kind has its turn, and all rows have names of their own', async () => {
  const rows = await feed()
  // Boosted rows lead the feed, so the pattern of kinds begins only after them.
  const boosted = server.db.all("SELECT 1 FROM boost WHERE kind <> 'profile'").length
  // Four rounds of three posts and one other make the 16 rows: three posts and a product, three
  // posts and an event, then the same with a deal and a job.
  expect(rows.slice(boosted, boosted + 16).map(kindOfRow)).toEqual(
    ['product', 'event', 'deal', 'job'].flatMap((kind) => ['post', 'post', 'post', kind]),
  )
  expect(rows).toHaveLength(100)
  // A set drops duplicates, so 100 different values are left only if no two rows share one.
  for (const name of ['story_id', 'share_id'] as const) expect(new Set(rows.map((row) => row[name])).size).toBe(100)
  const posted = rows
    .slice(boosted)
    .filter((row) => kindOfRow(row) === 'post')
    .map(({ create_at }) => create_at)
  // Sorted as a copy, because sort and reverse would otherwise change the very list they are
  // compared with.
  expect(posted).toEqual([...posted].sort().reverse())
})

test('it comes from within 50 miles, or from anywhere without a place', async () => {
  const marcus = people.marcus.user_id
  const from = (rows: PostRow[]) => new Set(rows.map(({ user_id }) => user_id))
  // The same person is absent near Maplewood, present without a place, and the only one near his
  // own zip code.
  expect(from(await feed())).not.toContain(marcus)
  expect(from(await feed('ben', { zipcode: '' }))).toContain(marcus)
  expect([...from(await feed('ben', { zipcode: people.marcus.zipcode }))]).toEqual([marcus])
})

test('"Following" has what the followed have posted, from any distance, and nothing for who follows nobody', async () => {
  const follow = (follower: Neighbour, followed: Neighbour) =>
    server.db.run(
      'INSERT OR IGNORE INTO follow (follower_id, followed_id, created_at) VALUES (?, ?, ?)',
      people[follower].user_id,
      people[followed].user_id,
      ago(day),
    )
  // Has to come before ben's first follow below, which stays in the database.
  expect(await feed('ben', { following: 1 })).toEqual([])
  expect(await feed(undefined, { following: 1 })).toEqual([])
  // A bare `user_id` is nobody's word.
  expect(await feed(undefined, { following: 1, user_id: people.amara.user_id })).toEqual([])
  follow('ben', 'marcus')
  expect(new Set((await feed('ben', { following: 1 })).map(({ user_id }) => user_id))).toEqual(
    new Set([people.marcus.user_id]),
  )
})

test('what waits, was refused or is meant for members is kept from others, in the feed and in its search', async () => {
  const { forMakers, pending, rejected, scheduled } = theosPosts
  // Gives the titles of those of Theo's posts that this viewer gets to see, and fails if the feed
  // and the search disagree on one.
  const seenBy = async (name?: Neighbour) => {
    const search = { type: 'story', zipcode: maplewood, ...(name && server.signIn(name)) }
    // Each title is searched for by itself, so that none is missed because a page was full.
    const found = await Promise.all(
      Object.values(theosPosts).map(({ title }) => server.post(FEED_SEARCH_DATA, { ...search, keyword: title })),
    )
    const inSearch = titles(found.flatMap(({ data }) => data as PostRow[]))
    const inFeed = titles(await feed(name))
    return Object.values(theosPosts)
      .map(({ title }) => title)
      .filter((title) => {
        expect(inFeed.includes(title)).toBe(inSearch.includes(title))
        return inFeed.includes(title)
      })
  }
  expect(await seenBy()).toEqual([])
  expect(await seenBy('ben')).toEqual([])
  // Even signed in, Theo finds his waiting, refused and scheduled posts in neither place.
  expect(await seenBy('theo')).toEqual([forMakers.title])
  // Due now, the post may be seen by everyone. Its created_at moves too, which puts it among the
  // newest and so within the feed's 100 rows.
  server.db.run('UPDATE post SET due_at = ?, created_at = ? WHERE post_id = ?', new Date(), new Date(), scheduled.id)
  expect(await seenBy('ben')).toEqual([scheduled.title])
  // Makes sure that these two posts exist, since otherwise their absence above would prove
  // nothing.
  expect([pending, rejected].every(({ id }) => id)).toBe(true)
})

test('the latest boost of any kind leads, a profile with its picture and text, and none from far away', async () => {
  const { db } = server
  // The empty default stands in if the user has no row, as spreading undefined adds nothing.
  const { user_id, about_store } = {
    about_store: '',
    ...db.get<{ user_id: string; about_store: string }>(
      'SELECT user_id, about_store FROM user WHERE user_id = ?',
      people.theo.user_id,
    ),
  }
  const job = db.get<{ job_id: string }>(
    `SELECT job_id FROM job WHERE zipcode = ? AND admin_status = '1' AND due_at = ''`,
    maplewood,
  )!
  // The order of these calls is what is tested. Marcus is boosted last but lives too far away, so
  // Theo's profile leads and the job, boosted before it, comes second.
  startBoost(db, { kind: 'job', id: job.job_id }, 3)
  startBoost(db, { kind: 'profile', id: user_id! }, 3)
  startBoost(db, { kind: 'profile', id: people.marcus.user_id }, 3)
  const [first, second, third] = await feed()
  expect(first).toMatchObject({
    is_profile_boost: '1',
    user_id,
    caption: expect.stringContaining(about_store.slice(0, 10)),
  })
  expect(first?.path_images).toHaveLength(1)
  expect([second, third].map((row) => row && kindOfRow(row))).toEqual(['job', 'post'])
  // Clears all boosts of these two kinds, also any from the demo data, so that they don't lead in
  // later tests.
  db.run("DELETE FROM boost WHERE kind IN ('job', 'profile')")
})

test.each<[FeedSearchType, keyword: string, key: string]>([
  ['story', 'tomato', 'story_id'],
  ['marketplace', 'teapot', 'product_id'],
  ['deal', 'bread', 'deals_id'],
  ['event', 'jazz', 'event_id'],
  ['job', 'baker', 'id'],
])('a search for a %s finds "%s" in pages from 0', async (type, keyword, key) => {
  const search = async (fields: object) =>
    ((await server.post(FEED_SEARCH_DATA, { type, zipcode: maplewood, ...fields })).data ?? []) as unknown as Record<
      string,
      string
    >[]
  const found = await search({ keyword })
  expect(found.length).toBeGreaterThan(0)
  expect(found.length).toBeLessThan(20)
  // A product's id may be under prodict_id, so either name will do.
  expect(found.every((row) => row[key] ?? row.prodict_id)).toBe(true)
  // The name of an HTML tag has to find nothing, whatever the kind.
  expect(await search({ keyword: 'div' })).toEqual([])
  const [first, second] = [await search({ page: 0 }), await search({ page: 1 })]
  expect(first.length + second.length).toBeGreaterThan(15)
  // A second page may have rows only if the first is full, with 20.
  expect(first.length === 20 || !second.length).toBe(true)
  const ids = [...first, ...second].map((row) => row[key] ?? row.prodict_id)
  // No row may be on both pages.
  expect(new Set(ids).size).toBe(ids.length)
})

test('a buyer finds a deal with the latest purchase of it', async () => {
  const { db } = server
  // Takes the newest purchase of an approved deal that runs for at least another day, so that the
  // search still offers it.
  const bought = db.get<Record<'user_id' | 'deals_id' | 'deals_name' | 'order_id', string>>(
    `SELECT deal_purchase.user_id, deals_id, deals_name, order_id FROM deal_purchase JOIN deal USING (deals_id)
     WHERE exp_date > ? AND deals_status = '1' ORDER BY order_date DESC`,
    fromNow(day),
  )!
  // Turns the buyer's id back into the name that signIn wants.
  const buyer = (Object.keys(people) as Neighbour[]).find((name) => people[name].user_id === bought.user_id)!
  const find = async (fields = {}) =>
    (await server.post(FEED_SEARCH_DATA, { type: 'deal', keyword: bought.deals_name, ...fields })).data?.[0]
  expect(await find(server.signIn(buyer))).toMatchObject({ deals_id: bought.deals_id, order_id: bought.order_id })
  // For a stranger the field has to be missing altogether, not just empty.
  expect(await find()).not.toHaveProperty('order_id')
})

test('a listing’s description keeps its signs in a card', async () => {
  // Every product gets this text, so it doesn't matter which one the feed shows first. Its "<M>"
  // looks like a tag and would vanish if the card took it for markup.
  server.db.run("UPDATE product SET description = 'Size <M> & up'")
  const card = (await feed()).find((row) => kindOfRow(row) === 'product')
  expect(plainText(card!.caption)).toBe('Size <M> & up')
})

test('a name finds what its person has posted, for those who may see it', async () => {
  const { user_id } = people.theo
  const rename = (first_name: string) => server.db.update('user', { user_id }, { first_name })
  const search = async (type: FeedSearchType, keyword: string) =>
    ((await server.post(FEED_SEARCH_DATA, { type, zipcode: maplewood, keyword })).data ?? []) as PostRow[]
  rename('Théo O’Lindqvist')
  // The accent and the curly apostrophe are ignored, and "olind" is enough as the beginning of a
  // word.
  const posts = await search('story', 'theo olind')
  expect(new Set(posts.map((post) => post.user_id))).toEqual(new Set([user_id]))
  expect(titles(posts)).not.toContain(theosPosts.forMakers.title)
  // Neither capitals nor the order of the words make a difference.
  expect(await search('story', 'OLINDQVIST theo')).toEqual(posts)
  for (const type of ['marketplace', 'deal', 'event', 'business'] as const) {
    expect((await search(type, 'olindqvist')).length, type).toBeGreaterThan(0)
  }
  // One word fits the person and the other the product: each word may be met by either.
  expect(await search('marketplace', 'olindqvist teapot')).toHaveLength(1)

  rename('Ted')
  // The old name finds nothing at once, so names are looked up at the time of the search.
  expect(await search('story', 'olindqvist')).toEqual([])
})
