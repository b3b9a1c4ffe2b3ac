/*
 * Runs the marketplace endpoints against a test backend with its demo data: search, suggestions,
 * paging, distance, prices, the locally made entry and the slides. The tests share one server, to
 * which beforeAll adds three products with awkward names, statuses or prices. Many expectations
 * count on the demo data too, so a changed demo product can break them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { categoriesApi, productApi, slidersApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { people } from '../accounts/demoPeople'
import { insertProduct } from '../product/products'

let server: TestBackend

beforeAll(async () => {
  server = await startTestBackend()
  const product = { user_id: people.ben.user_id, product_status: '1', category_id: '2', zipcode: '07079' }
  // What is given in more comes last and so replaces the shared values, such as the status of the
  // product below.
  const add = (name: string, price: string, more = {}) =>
    insertProduct(server.db, {
      ...product,
      product_id: server.db.newId(),
      created_at: '2020-01-01 00:00:00',
      name,
      price,
      ...more,
    })
  add(`100% wool "rug", O'Neill_s`, '950')
  // Has to stay hidden: the search for "approval" below expects nothing.
  add('Waiting for approval', '1', { product_status: '0' })
  // Its own price of 0 must not count. The cheapest version, 61.25, is what the price test looks
  // for.
  add('Lamp in two sizes', '0', {
    new_variants: ['77.50', '61.25'].map((price) => ({
      varient_id: '1',
      product_id: '1',
      price,
      quantity: '1',
      fields: [],
    })),
  })
})

afterAll(() => server.close())

const list = async (fields: object) => (await server.post(productApi.PRODUCT_LIST, { all: 1, ...fields })).data ?? []
const search = async (keyword: string) =>
  (await server.post(productApi.SEARCH_PRODUCT, { all: 1, keyword })).data?.map(({ name }) => name)

/**
 * Has to be the same text as the name added in beforeAll.
 */
const rug = `100% wool "rug", O'Neill_s`

test.each([
  ['wool 100%', [rug]],
  [`O'NEILL "rug"`, [rug]],
  ['café chairs', []],
  ['lamp two', ['Lamp in two sizes', 'Two-seat sofa with reading lamp']],
  ['w%l rug', []],
  ['%', []],
  [`' OR 1=1 --`, []],
  ['approval', []],
])('searching %s finds what has words that begin so', async (keyword, names) => {
  // Sorted by name, so the order of the answer doesn't matter here; the expected names have to
  // stand in that order too.
  expect((await search(keyword))?.sort()).toEqual(names)
})

test('an empty search finds everything', async () => {
  // 50 is one full page, not the number of products.
  expect(await search(' ')).toHaveLength(50)
})

test('suggestions begin with the names that begin alike', async () => {
  // The blanks around the word must not count, and a name that starts with it comes before names
  // that hold it later.
  const { data } = await server.post(productApi.PRODUCT_SEARCH_AUTOCOMPLETE, { keyword: ' lamp ' })
  expect(data?.map(({ name }) => name)).toEqual([
    'Lamp in two sizes',
    'Green velvet sofa, lamp included',
    'Two-seat sofa with reading lamp',
  ])
})

test('pages of 50 hold each product once; a page that is no whole number is refused', async () => {
  const ids: string[] = []
  let page = 1
  // Ends at the first empty page, so it would run on forever if the server ignored the page.
  for (let rows = await list({ page }); rows.length; rows = await list({ page })) {
    // A page with fewer than 50 rows has to be the last one.
    expect(rows.length === 50 || (await list({ page: page + 1 })).length === 0).toBe(true)
    ids.push(...rows.map(({ prodict_id }) => String(prodict_id)))
    page++
  }
  expect(ids.length).toBeGreaterThan(150)
  // A product that turned up on two pages would make the set smaller than the list.
  expect(new Set(ids).size).toBe(ids.length)
  for (const odd of ['0', '-1', '1.5', '2; DROP TABLE product']) {
    expect((await server.post(productApi.PRODUCT_LIST, { page: odd })).message).toMatch(/^The page /)
  }
})

test('near means miles between zip codes; only what is mailed comes from farther away', async () => {
  const sellers = async (fields: object) =>
    new Set((await list({ unit: 'miles', ...fields })).map(({ zipcode }) => zipcode))
  // Filter 2 is the order by rising price.
  const maplewood = { zipcode: '07040', filter: 2 }
  expect(await sellers({ ...maplewood, all: undefined, local: 1, radius: 1 })).toEqual(new Set(['07040']))
  expect(await sellers({ ...maplewood, all: undefined, local: 1, radius: 100, category_id: '13' })).toEqual(new Set())
  // The same search as above without the local tab: the one place left lies beyond the 100 miles,
  // so its products are there because they are mailed.
  expect(await sellers({ ...maplewood, radius: 100, category_id: '13' })).toEqual(new Set([people.marcus.zipcode]))
  const fromCambridge = await list({ zipcode: people.marcus.zipcode, radius: 5, unit: 'miles' })
  expect(fromCambridge.every(({ shipping }) => shipping === '1')).toBe(true)
})

test('prices sort and filter as amounts, by the cheapest version', async () => {
  const amounts = async (fields: object) =>
    (await list(fields)).map(({ price, new_variants }) =>
      Math.min(
        ...(new_variants
          ? JSON.parse(new_variants).map((one: { price: string }) => Number(one.price))
          : [Number(price)]),
      ),
    )
  const rising = await amounts({ filter: 2 })
  // Sorts a copy, because sort changes the array in place and rising would then be compared with
  // itself.
  expect(rising).toEqual([...rising].sort((a, b) => a - b))
  const falling = await amounts({ filter: 3 })
  expect(falling[0]).toBe(12500)
  // Both ends belong to the range: 61.25 is found with a maximum of 61.25.
  expect(await amounts({ filter: 2, min_price: '61', max_price: '61.25' })).toEqual([61.25])
  // "constructor" is a name that plain objects inherit, so a careless lookup by key would find it.
  for (const filter of ['name; DROP TABLE product', 'constructor']) {
    expect((await server.post(productApi.PRODUCT_LIST, { filter })).message).toBe('The filter is not valid.')
  }
})

test('the locally made entry gathers such things of all categories, and can’t be sold into', async () => {
  const categories = async (fields: Record<string, number>) =>
    (await server.post(categoriesApi.CATEGORY_LIST, fields)).data ?? []
  // The entry is found by its filter, so the test doesn't depend on its id.
  const entry = (await categories({ without_access_token: 0 })).find(({ filter }) => filter === '4')
  const found = await list({ category_id: entry?.category_id, filter: 4 })
  expect(new Set(found.map(({ category_name }) => category_name))).toEqual(
    new Set(['Art & Handmade', 'Garden', 'Food']),
  )
  // Asked with this field, which is spelled otherwise than the one above, the list has no entry
  // with a filter.
  expect((await categories({ wihtout_access_token: 1 })).some(({ filter }) => filter)).toBe(false)
})

test('the slides of the home page can be asked for and counted, by guests too', async () => {
  // A plain fetch without any sign-in, as a guest would send it.
  const answer = await fetch(`${server.address}/api${slidersApi.HOME_SLIDER}`)
  const { data } = await answer.json()
  expect(data).toContainEqual(expect.objectContaining({ title: 'Warm bread from seven' }))
  const { slider_id } = data[0]
  expect(await server.post(slidersApi.SLIDER_VIEW_COUNT_INCREASE, { slider_id })).toMatchObject({ status: true })
  // The column starts at 0, so one call makes it 1.
  expect(server.db.get('SELECT views FROM slide WHERE slider_id = ?', slider_id)).toEqual({ views: 1 })
  expect(await server.post(slidersApi.SLIDER_VIEW_COUNT_INCREASE, { slider_id: '1' })).toMatchObject({ status: false })
})
