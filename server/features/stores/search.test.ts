/*
 * Checks through the endpoints which business pages a viewer finds and in what order, and how
 * bookmarks follow a page's status. `owners` turns each answer into the names of demo people, so
 * expectations read as lists of names. Tests change the database directly to set up a case, on a
 * backend of their own.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { BusinessApi, feedcategoriesApi, productApi } from '@/core/api/endpoints'
import type { ShopRecord } from '@/features/people/types'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { payDemoBoost } from '../boost/payDemoBoost'
import { idOfCategory, idOfPage } from '../business/demo/demoPages'

let server: TestBackend
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

const maplewood = people.amara.zipcode
/**
 * The defaults of each request: pages within 30 miles of Amara, not limited to followed people.
 */
const near = { zipcode: maplewood, miles: 30, type: 0 }

/**
 * Given fields override the defaults, and without a viewer the request is sent signed out.
 */
async function owners(fields: object, viewer?: Neighbour, path: string = productApi.SEARCH_SHOPS) {
  const { data } = await server.post(path, { ...near, ...fields, ...(viewer && server.signIn(viewer)) })
  return (data as unknown as ShopRecord[]).map(({ user_id }) =>
    (Object.keys(people) as Neighbour[]).find((name) => people[name].user_id === user_id)!,
  )
}
const follow = (follower: Neighbour, followed: Neighbour) =>
  server.db.run(
    'INSERT OR IGNORE INTO follow (follower_id, followed_id, created_at) VALUES (?, ?, ?)',
    people[follower].user_id,
    people[followed].user_id,
    new Date(),
  )

test('pages of ten rows hold each business once, the nearest first, and a boosted profile before all', async () => {
  const pages = [await owners({ page: 1 }), await owners({ page: 2 }), await owners({ page: 3 })]
  const all = pages.flat()
  expect(pages[0]).toHaveLength(10)
  expect(pages[1]?.length).toBeGreaterThan(0)
  expect(new Set(all).size).toBe(all.length)
  // The last one found lives in another zip code than the search, so when a boost brings it to the
  // top, the boost must have outweighed the distance.
  const last = all.at(-1)!
  expect(people[last].zipcode).not.toBe(maplewood)
  payDemoBoost(server.db, 'profile', people[last].user_id)
  expect((await owners({}))[0]).toBe(last)
  expect(await owners({ zipcode: '78701' })).toEqual([])
})

test('a page without a place of its own is found where its owner lives', async () => {
  const { user_id } = people.theo
  // Moving the owner has no effect while the page has a zip code of its own. Only once that is
  // cleared does the owner's place count, and the page then leaves the search around Maplewood.
  server.db.update('user', { user_id }, { zipcode: '78701' })
  expect(await owners({ zipcode: '78701' })).toEqual([])
  server.db.update('shop', { user_id }, { zipcode: '' })
  expect(await owners({ zipcode: '78701' })).toEqual(['theo'])
  expect(await owners({ search: 'stoneware' })).toEqual([])
})

test('a word is looked for in the name, the about text and the categories', async () => {
  expect(await owners({ search: 'stoneware' })).toEqual(['theo'])
  server.db.run('UPDATE user SET about_store = ? WHERE user_id = ?', 'I repair zithers.', people.theo.user_id)
  expect(await owners({ search: 'zithers' })).toEqual(['theo'])
  expect(await owners({ search: 'crafts' })).toContain('theo')
  expect(await owners({ search: 'crafts', category_id: idOfCategory('garden') })).toEqual(['theo'])
  // A keyword without any letters finds nothing, unlike an empty one, which doesn't filter.
  expect(await owners({ search: '!!' })).toEqual([])
})

test('the pages of followed people are found at any distance', async () => {
  // Clears whatever the demo data lets Amara follow, so that the first search has to be empty.
  server.db.run('DELETE FROM follow WHERE follower_id = ?', people.amara.user_id)
  expect(await owners({ type: 1 }, 'amara')).toEqual([])
  follow('amara', 'theo')
  // The zip code is far from Theo and the default of 30 miles is still sent, so this shows that
  // the distance is ignored.
  expect(await owners({ type: 1, zipcode: '78701' }, 'amara')).toEqual(['theo'])
  expect(await owners({ type: 1 })).toEqual([])
})

test('the feed’s search tells businesses from creators', async () => {
  const search = (type: string) => owners({ type, page: 0 }, undefined, feedcategoriesApi.FEED_SEARCH_DATA)
  const [businesses, creators] = [await search('business'), await search('creator')]
  expect(businesses).toContain('theo')
  expect(creators).toContain('hannah')
  // Nobody may turn up in both lists.
  expect(businesses.filter((owner) => creators.includes(owner))).toEqual([])
})

test('a page that isn’t approved is found, saved and listed by nobody but its owner', async () => {
  const theos = { shop_id: idOfPage('theo') }
  const save = (saved: 0 | 1) => server.post(BusinessApi.SAVE_SHOPS, { ...theos, saved, ...server.signIn('ben') })
  const saved = () => owners({}, 'ben', BusinessApi.GET_SAVE_SHOPS)
  expect((await save(1)).status).toBe(true)
  // The repeated save must not add a second entry, as the next line shows.
  await save(1)
  expect(await saved()).toEqual(['theo'])

  // Closes the page while the bookmark stays in the table: it is hidden from the list, but not
  // deleted.
  server.db.update('shop', theos, { status: '2' })
  expect(await saved()).toEqual([])
  expect(await owners({ search: 'stoneware' }, 'ben')).toEqual([])
  expect(await owners({ search: 'stoneware' }, 'theo')).toEqual(['theo'])
  expect((await save(1)).status).toBe(false)
  // Removes the bookmark while the page is closed. Opening the page again then proves that the
  // entry is gone and not just hidden.
  await save(0)
  server.db.update('shop', theos, { status: '1' })
  expect(await saved()).toEqual([])
})
