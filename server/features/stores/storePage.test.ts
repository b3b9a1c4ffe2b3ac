/*
 * Each test gets a backend of its own and reads a seller's page through the API only: the profile,
 * the product list and the premium tab. Where a test needs a special state, it writes that
 * straight into the server's database and then asks the endpoints again. The fixed ids and Theo's
 * tab come from the data that the backend starts with.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { PremiumTabApi, productApi, sellerApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { insertProduct } from '../product/products'

let server: TestBackend
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

const seller_id = people.theo.user_id
const profile = async () => (await server.post(sellerApi.GET_PROFILE, { seller_id })).data!

test("a seller's products come in pages of 30, the newest first, and with what has been sold", async () => {
  // Counting from 10 keeps two digits throughout, so the same number serves as the minute:
  // "new-10" is from 10:10 and "new-44" from 10:44.
  const ids = Array.from({ length: 35 }, (_, place) => `new-${10 + place}`)
  for (const [place, product_id] of ids.entries()) {
    insertProduct(server.db, {
      product_id,
      user_id: people.ben.user_id,
      name: 'Brick',
      price: '1',
      category_id: '2',
      zipcode: '07079',
      product_status: place === 34 ? '6' : '1',
      created_at: `2026-01-01 10:${10 + place}:00`,
    })
  }
  const page = async (number: number) => {
    const fields = { seller_id: people.ben.user_id, page: number }
    return (await server.post(productApi.SELLER_PRODUCT_LIST, fields)).data!.map(({ prodict_id }) => prodict_id)
  }
  // "new-44" is the one with product_status '6'. It has to lead the list, so the test also fails
  // when such products are left out.
  const newestFirst = ids.toReversed()
  // 35 products make a page of 30 and one of 5. A page past the end is an empty list, not an
  // error. The exact match also needs Ben to have no other products listed.
  expect([await page(1), await page(2), await page(3)]).toEqual([newestFirst.slice(0, 30), newestFirst.slice(30), []])
})

/** The ids that somebody is sent of Theo's products and of his premium tab. */
async function seenBy(name?: Neighbour) {
  // Without a name this is undefined, and spreading undefined adds no fields: the requests then go
  // out as from somebody who is not signed in.
  const viewer = name && server.signIn(name)
  const { tab_id } = await profile()
  const products = await server.post(productApi.SELLER_PRODUCT_LIST, { ...viewer, seller_id })
  const items = await server.post(PremiumTabApi.GTE_CUSTOME_TAB_POST_DATA, { ...viewer, tab_id })
  return [...products.data!.map(({ prodict_id }) => prodict_id), ...items.data!.map(({ id }) => id)]
}

test('what is held back, or meant for a community, is missing for others', async () => {
  const [heldBack, forMakers, postForMakers, inTab] = ['1402', '1701', '30904', '30018']
  const shown = async (name?: Neighbour) => {
    const seen = await seenBy(name)
    // Filtering the four known ids, rather than the answer, fixes the order and ignores whatever
    // else Theo has.
    return [heldBack, forMakers, postForMakers, inTab].filter((id) => seen.includes(id))
  }
  expect(await shown()).toEqual([inTab])
  expect(await shown('ben')).toEqual([inTab])
  expect(await shown('amara')).toEqual([forMakers, postForMakers, inTab])
  expect(await shown('theo')).toEqual([heldBack, forMakers, postForMakers, inTab])
})

test('a premium tab holds cards of every kind, and nothing once it is off or its owner is no longer a member', async () => {
  const { tab_id } = await profile()
  const items = async () => (await server.post(PremiumTabApi.GTE_CUSTOME_TAB_POST_DATA, { tab_id })).data!
  // This is the order of sharing, the latest first, and not that of the type numbers.
  expect((await items()).map(({ type }) => type)).toEqual(['1', '2', '4', '3', '5'])

  // Each condition is switched back on before the next goes off, so that an empty tab can be
  // blamed on one of them alone.
  for (const [off, on] of [
    [`premium_tab SET status = '0'`, `premium_tab SET status = '1'`],
    [`user SET is_subscription = '0'`, `user SET is_subscription = '1'`],
  ]) {
    server.db.run(`UPDATE ${off}`)
    expect(await items()).toEqual([])
    server.db.run(`UPDATE ${on}`)
  }
})

test('a person has one rating of a seller, in halves of a star, and none of themselves', async () => {
  const rate = (name: Neighbour, ratting: string | number) =>
    server.post(PremiumTabApi.ADD_USERS_RATTING, { ...server.signIn(name), seller_id, ratting })
  const summary = async () => {
    const { rating, total_review } = await profile()
    return [rating, total_review]
  }
  // Ratings that Theo starts with would shift the averages below.
  server.db.run('DELETE FROM rating_of_person WHERE user_id = ?', seller_id)

  await rate('amara', 4.5)
  expect(await summary()).toEqual(['4.5', '1'])
  await rate('ben', 0)
  // A zero counts as a rating: (4.5 + 0) / 2 is 2.25, shown as 2.3.
  expect(await summary()).toEqual(['2.3', '2'])
  await rate('ben', '3.5')
  // Ben's second rating replaces his first, so the count stays at 2 and the average is (4.5 + 3.5)
  // / 2 = 4.
  expect(await summary()).toEqual(['4', '2'])

  // In turn: not a half step, above 5, below 0, and no number.
  for (const odd of ['4.2', '5.5', '-1', 'five']) expect(await rate('ben', odd)).toMatchObject({ status: false })
  expect(await rate('theo', 5)).toMatchObject({ status: false, message: 'You can not rate yourself.' })
  expect(await summary()).toEqual(['4', '2'])
})
