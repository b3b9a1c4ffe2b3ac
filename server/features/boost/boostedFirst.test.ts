import { afterEach, beforeEach, expect, test } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { theosPosts } from '../posts/demo/demoPosts'
import { boostedFirst } from './boostedFirst'
import { startBoost } from './boosts'

let server: TestBackend
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

const idOf = (name: string) =>
  server.db.get<{ id: string }>('SELECT product_id AS id FROM product WHERE name LIKE ?', `%${name}%`)!.id
const boost = (id: string) => startBoost(server.db, { kind: 'product', id }, 3)
const ids = async (fields = {}, path: string = productApi.PRODUCT_LIST) =>
  ((await server.post(path, fields)).data as { prodict_id: string }[]).map(({ prodict_id }) => prodict_id)

test('boosted listings lead lists and searches, the latest boost first', async () => {
  const [bike, teapot, jar] = ['city bike', 'stoneware teapot', 'honey jar'].map(idOf) as [string, string, string]
  expect((await ids())[0]).toBe(bike)
  boost(teapot)
  boost(jar)
  expect((await ids()).slice(0, 3)).toEqual([jar, teapot, bike])
  boost(teapot)
  expect((await ids({ filter: '1' })).slice(0, 3)).toEqual([teapot, jar, bike])
  expect((await ids({ keyword: 'honey' }, productApi.SEARCH_PRODUCT))[0]).toBe(jar)
})

test('a boost gets past no filter, distance or review, and ends', async () => {
  const bike = idOf('city bike')
  expect(await ids({ max_price: '20' })).not.toContain(bike)
  expect(await ids({ zipcode: '02139', radius: 5, local: '1' })).not.toContain(bike)
  expect(await ids({ keyword: 'teapot' }, productApi.SEARCH_PRODUCT)).not.toContain(bike)
  expect((await ids({ filter: '2' }))[0]).not.toBe(bike)

  server.db.run("UPDATE product SET product_status = '0' WHERE product_id = ?", bike)
  expect(await ids()).not.toContain(bike)
  server.db.run("UPDATE product SET product_status = '1' WHERE product_id = ?", bike)
  server.db.run("UPDATE boost SET ends_at = datetime('now', '-1 second')")
  expect((await ids())[0]).not.toBe(bike)
})

test('the boost of a post that waits to go live begins with that', () => {
  const { id } = theosPosts.scheduled
  startBoost(server.db, { kind: 'post', id }, 3)
  const sql =
    "SELECT ends_at, datetime(due_at, '+3 days') AS due FROM boost JOIN post ON post_id = item_id WHERE post_id = ?"
  const { ends_at, due } = server.db.get<Record<'ends_at' | 'due', string>>(sql, id)!
  expect(ends_at).toBe(due)
})

test.each([0, 2, 3, 6, 7])('with %i boosts, pages of three hold each listing once', (count) => {
  const { db } = server
  db.run("UPDATE boost SET ends_at = ''")
  const all = db.all<{ id: string }>('SELECT product_id AS id FROM product ORDER BY 1 LIMIT 12').map(({ id }) => id)
  const plain = all.slice(0, all.length - count)
  const boosted = all.slice(plain.length)
  boosted.forEach(boost)

  const pages = [0, 3, 6, 9, 12].flatMap((offset) =>
    boostedFirst<{ product_id: string }>(db, 'product', {
      where: ['product_id <= ?', all.at(-1)],
      order: 'product_id',
      limit: 3,
      offset,
    }),
  )
  expect(pages.map(({ product_id }) => product_id)).toEqual([...boosted.reverse(), ...plain])
})
