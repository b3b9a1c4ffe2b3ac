/*
 * Checks the list of communities by posting to its endpoint against the planted demo data: which
 * communities a person gets, in what order, with what membership and how they fall into pages.
 * Each test has a backend of its own, started before it and closed after it. The expected arrays
 * stand in the order of the names, because the endpoint sorts by name and the comparison counts
 * order.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { communityCategories } from './categories'
import { communities } from './demoCommunities'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const list = async (who: Neighbour, fields: Record<string, string>) =>
  (await backend.post(communityApi.MY_COMMUNITY, { ...backend.signIn(who), ...fields })).data ?? []

const { makers, market, gifts, plants, runners, yardSales, fair } = communities
const crafts = communityCategories.crafts.category_id

/** The ids on all pages, of those communities that the tests name. */
async function listed(who: Neighbour, fields: Record<string, string>) {
  const pages = [await list(who, fields), await list(who, { ...fields, page: '2' })]
  const known = Object.values(communities).map(({ id }) => id)
  // The demo data holds other communities too. Their ids are dropped here, so the expected arrays
  // hold as long as the named ones fall on the first two pages.
  return pages.flat().flatMap(({ id }) => (known.some((one) => one === id) ? id : []))
}

test.each<[string, Neighbour, Record<string, string>, { id: string }[]]>([
  [
    'the own ones, also one that sleeps, without awaited',
    'theo',
    { type: '0', category_id: '0' },
    [gifts, makers, market, plants, fair],
  ],
  ['none for a newcomer', 'ben', { type: '0' }, []],
  ['by a part of the name', 'theo', { type: '0', keyword: 'MAK' }, [makers]],
  ['by words in any order', 'theo', { type: '0', keyword: 'regulars saturday' }, [market]],
  ['no patterns', 'theo', { type: '0', keyword: '%' }, []],
  ['by category', 'theo', { type: '1', category_id: crafts }, [gifts, makers]],
  ['those of the state and the town', 'ben', { type: '1' }, [gifts, makers, runners, market, plants, yardSales]],
  ['those of the state only', 'fiona', { type: '1' }, [gifts, runners, market, yardSales]],
  ['none in another state, whatever the form says', 'marcus', { type: '1', state_id: 'NJ' }, []],
])('the list of communities: %s', async (_, who, fields, expected) => {
  expect(await listed(who, fields)).toEqual(expected.map(({ id }) => id))
})

// Runners has four members and three applicants, so the count must be 4. Ben has no membership row
// at all and gets "2", the same as somebody rejected.
test('a row tells the asker’s membership, and counts members only', async () => {
  const rowOf = async (who: Neighbour) => (await list(who, { type: '1', keyword: runners.name }))[0]
  expect(await rowOf('theo')).toMatchObject({ community_join: '0', tot_member_count: '4', is_questionnaire: '1' })
  expect(await rowOf('amara')).toMatchObject({ community_join: '1' })
  expect(await rowOf('ben')).toMatchObject({ community_join: '2' })
})

test('communities of the whole country come 20 a page', async () => {
  // "all" is neither "state" nor "city", so the ELSE branch of the place condition matches
  // everybody in the US and the empty lists are not read.
  const location = JSON.stringify([{ country_id: 'US', selectedOption: 'all', states: [], cities: [] }])
  const before = (await list('marcus', { type: '1' })).length
  const common = { create_by: '101', group_name: 'Twin', category_id: crafts, location, created_at: new Date() }
  for (let count = 0; count < 23; count++)
    backend.db.insert('community', { ...common, community_id: backend.db.newId() })
  const pages = [await list('marcus', { type: '1' }), await list('marcus', { type: '1', page: '2' })]
  expect(pages.map(({ length }) => length)).toEqual([20, 3 + before])
  // The twins share one name, so only the community_id in the sort order keeps a row from coming
  // on both pages or on none.
  expect(new Set(pages.flat().map(({ id }) => id)).size).toBe(23 + before)
})
