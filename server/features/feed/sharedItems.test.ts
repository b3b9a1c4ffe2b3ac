import { afterEach, beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { SharePostType } from '@/features/sharing/types'
import { startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { hiddenListings } from '../sharing/demoHiddenListings'
import { setShares } from '../sharing/shares'
import { communities } from '../communities/demoCommunities'

let backend: TestBackend
beforeEach(async () => {
  backend = await startTestBackend()
  backend.db.run('DELETE FROM community_share')
})
afterEach(() => backend.close())

const { makers, plants, yardSales } = communities
const forMakers = hiddenListings.forMakers.product_id

const ids = ({ data }: { data?: { id: string }[] | object | null }) => Array.isArray(data) && data.map(({ id }) => id)

const inCommunity = async (who: Neighbour, community_id: string, type: SharePostType = '4') =>
  ids(
    await backend.post(communityApi.COMMUNITY_TYPE_WISE_POST, {
      ...backend.signIn(who),
      community_id,
      type,
      page: '1',
    }),
  )

const inAll = async (who: Neighbour, fields: Record<string, string> = {}) =>
  backend.post(communityApi.ALL_POST_LIST, { ...backend.signIn(who), type: '0', page: '1', ...fields })

test('what is for members only shows to them alone, the latest share first', async () => {
  setShares(backend.db, { kind: 'product', id: '1001' }, [makers.id], false)
  backend.db.run("UPDATE community_share SET created_at = '2020-01-01 00:00:00'")
  setShares(backend.db, { kind: 'product', id: forMakers }, [makers.id], true)
  expect(await inCommunity('amara', makers.id)).toEqual([forMakers, '1001'])
  expect(await inCommunity('ben', makers.id)).toEqual(['1001'])
})

test('what was scheduled arrives in its communities with its date, also if that changes', async () => {
  const { scheduled } = hiddenListings
  setShares(backend.db, { kind: 'product', id: scheduled.product_id }, [makers.id], true)
  setShares(backend.db, { kind: 'product', id: '1001' }, [makers.id], false)
  backend.db.run("UPDATE community_share SET created_at = '2026-01-02 00:00:00' WHERE item_id = '1001'")
  const fallDue = async (date: string) => {
    backend.db.update('product', { product_id: scheduled.product_id }, { due_at: date, created_at: date })
    return inCommunity('amara', makers.id)
  }
  expect(await fallDue('2026-01-03 00:00:00')).toEqual([scheduled.product_id, '1001'])
  expect(await fallDue('2026-01-01 00:00:00')).toEqual(['1001', scheduled.product_id])
})

test('an item that is in several communities comes once, and names one of them', async () => {
  setShares(backend.db, { kind: 'product', id: '1001' }, [makers.id, plants.id, yardSales.id], false)
  const answer = await inAll('amara')
  expect(ids(answer)).toEqual(['1001'])
  expect(answer.data?.[0]).toMatchObject({ type: '4', community_name: expect.any(String) })
  expect(ids(await inAll('ben'))).toEqual([])
  expect(ids(await inAll('ben', { type: '1' }))).toEqual(['1001'])
  for (const keyword of ['teapot', 'theo']) expect(ids(await inAll('amara', { keyword }))).toEqual(['1001'])
  expect(ids(await inAll('amara', { keyword: 'zebra' }))).toEqual([])
})

test('a community no longer offers what is over or sold, and a search finds only the latter', async () => {
  const { db } = backend
  const share = (kind: 'product' | 'event' | 'deal', id: string) => setShares(db, { kind, id }, [makers.id], false)
  share('product', '1001')
  for (const { id } of db.all<{ id: string }>('SELECT event_id AS id FROM event')) share('event', id)
  for (const { id } of db.all<{ id: string }>('SELECT deals_id AS id FROM deal')) share('deal', id)
  const offered = () => Promise.all((['2', '3', '4'] as const).map((type) => inCommunity('amara', makers.id, type)))
  expect(await offered()).not.toContainEqual([])

  db.run('UPDATE product SET product_status = ?', productSetStatus.Sold)
  for (const table of ['event', 'deal']) db.run(`UPDATE ${table} SET ends_at = '2020-01-01 00:00:00'`)
  expect(await offered()).toEqual([[], [], []])
  expect(ids(await inAll('amara', { keyword: 'theo' }))).toEqual(['1001'])
})
