/*
 * Tests the product page's endpoints through a running test backend: the owner's actions, reviews,
 * views, the wishlist and reports. Requests go through the helper that signs a neighbour in, and
 * the database is touched directly only to set up a state or to look at what was stored. Most
 * cases use Theo's teapot; the bowl stands in where combinations or a second product are needed.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { productApi, wishlistApi } from '@/core/api/endpoints'
import type { ProductVariant } from '@/features/product/types'
import { samplePicture, startTestBackend, type TestBackend } from '../../../testing'
import type { Neighbour } from '../../accounts/demoPeople'

let server: TestBackend
// A new backend for each test keeps changed stock, reviews and views out of the next one. With
// void the hook resolves to nothing instead of the backend.
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

/** Both are Theo's. The bowl has combinations. */
const [teapot, bowl] = ['1001', '1002']

/**
 * The given fields come last, so a test can replace the teapot's id with another.
 */
const as = <Path extends string>(name: Neighbour, path: Path, fields: Parameters<TestBackend['post']>[1] = {}) =>
  server.post(path, { ...server.signIn(name), product_id: teapot, ...fields })

/**
 * Writes the row directly, past the rules for status changes, so a test can start from any status
 * and stock.
 */
const put = (product_status: string, quantity: string) =>
  server.db.run(
    'UPDATE product SET product_status = ?, quantity = ? WHERE product_id = ?',
    product_status,
    quantity,
    teapot,
  )

describe('the owner', () => {
  // Each request below asks for a quantity of 1. From 4 with stock 3 to 5, the stock stays 3,
  // while from 6 with stock 3 it becomes 1. From 5 to 5 is a repeated request, which succeeds and
  // changes nothing.
  test.each([
    // Status and stock before, the status asked for, and the stock after it, or null if it is refused.
    ['1', '3', '4', '3'],
    ['4', '3', '5', '3'],
    ['4', '0', '5', '1'],
    ['4', '3', '6', '3'],
    ['6', '3', '5', '1'],
    ['5', '3', '5', '3'],
    ['1', '0', '3', '0'],
    ['1', '3', '3', null],
    ['1', '3', '5', null],
    ['3', '0', '6', null],
    ['4', '3', '1', null],
    ['0', '0', '3', null],
    ['0', '3', '5', null],
    ['2', '3', '4', null],
    ['2', '0', '3', null],
  ])('takes status %s with stock %s to %s: stock %s', async (from, stock, to, after) => {
    put(from, stock)
    const { status } = await as('theo', productApi.UPDATE_PRODUCT_STATUS, { product_status: to, quantity: 1 })
    expect(status).toBe(after !== null)
    // After a refusal both status and stock must still be what put wrote.
    expect((await as('theo', productApi.PRODUCT_DETAIL)).data).toMatchObject({
      product_status: status ? to : from,
      quantity: after ?? stock,
    })
  })

  test('gives new stock to the listing’s own combinations only', async () => {
    const variants = async () =>
      JSON.parse(
        (await as('theo', productApi.PRODUCT_DETAIL, { product_id: bowl })).data!.new_variants,
      ) as ProductVariant[]
    // The endpoint reads update_variants as JSON text, so the list is encoded here.
    const change = (product_status: string, updates: object[] = []) =>
      as('theo', productApi.UPDATE_PRODUCT_STATUS, {
        product_id: bowl,
        product_status,
        update_variants: JSON.stringify(updates),
      })
    const [first, ...others] = await variants()
    const renewed = { ...first, price: '9.50', quantity: '7' }

    expect(await change('3')).toMatchObject({ status: false })
    await change('6')
    // The first update is valid, but the id of the second is not among the bowl's. The whole
    // request is refused, and the next line proves that the first update wasn't stored either.
    expect(await change('5', [renewed, { ...renewed, varient_id: '77' }])).toMatchObject({ status: false })
    expect(await variants()).toEqual([first, ...others])
    // The id alone finds the combination, so the fields may be empty. The step to 5 is still open
    // because the refused request left the status at 6.
    await change('5', [{ ...renewed, fields: [] }])
    expect(await variants()).toEqual([renewed, ...others])
    // The price of 9.50 is now the lowest, kept as 950 cents.
    expect(server.db.get('SELECT lowest_cents FROM product WHERE product_id = ?', bowl)).toEqual({ lowest_cents: 950 })
  })

  test('gives a reason for a sold listing only', async () => {
    // The text is stored only with the reason that allows free text, so finding it in the row also
    // shows that 3 is that reason.
    const reason = { mark_sold_reason: '3', other_reason: 'A gift' }
    expect(await as('theo', productApi.MARK_STATUS, reason)).toMatchObject({ status: false })
    put('6', '1')
    await as('theo', productApi.MARK_STATUS, reason)
    expect(server.db.all('SELECT * FROM product_sold_reason')).toMatchObject([reason])
  })

  test('deletes a reviewed listing from search and wishlists, but its row stays', async () => {
    // Status 0 doesn't offer deletion, so the first attempt has to fail.
    put('0', '1')
    expect(await as('theo', productApi.DELETE_PRODUCT)).toMatchObject({ status: false })
    put('1', '1')
    // In this order: Amara's wishlist, the search, and the owner's own view of the page.
    const places = async () => [
      (await as('amara', wishlistApi.WISHLIST)).data?.some(({ prodict_id }) => prodict_id === teapot),
      !!(await server.post(productApi.SEARCH_PRODUCT, { keyword: 'stoneware teapot' })).data?.length,
      (await as('theo', productApi.PRODUCT_DETAIL)).status,
    ]
    expect(await places()).toEqual([true, true, true])
    await as('theo', productApi.DELETE_PRODUCT)
    expect(await places()).toEqual([false, false, false])
    // A second deletion stands for a request whose answer was lost, and gets a success again.
    expect(await as('theo', productApi.DELETE_PRODUCT)).toMatchObject({ status: true })
    expect(server.db.get('SELECT 1 FROM product WHERE product_id = ?', teapot)).toBeDefined()
  })

  test.each([productApi.UPDATE_PRODUCT_STATUS, productApi.MARK_STATUS, productApi.DELETE_PRODUCT])(
    'is the only one who may call %s',
    async (path) => {
      put('6', '1')
      // One set of fields serves all three paths, and status 6 would let the owner do the first
      // two. The refusal is therefore about the account, which the message confirms.
      const { message } = await as('amara', path, { product_status: '5', mark_sold_reason: '1' })
      expect(message).toBe('This belongs to another account.')
    },
  )
})

test('a review that is sent again after a lost answer has its photos once, as it was sent last, beside all others', async () => {
  // Each call sends two photos, so the counts below rise in steps of two.
  const review = (description: string, attempt: object) =>
    as('ben', productApi.PRODUCT_ADD_REVIEW, {
      type: '1',
      description,
      'image[]': [samplePicture(), samplePicture()],
      ...attempt,
    })
  const photos = async (...sent: Parameters<typeof review>) => JSON.parse((await review(...sent)).data!.images).length
  await photos('Nice', {})
  const own = { attempt_id: 'one' }
  const first = await review('Drips', own)
  expect(await review('Drips', own)).toEqual(first)
  // The review had 2 photos, and attempt one made it 4. The same attempt with another text takes
  // its own 2 away and adds 2 again, so it stays at 4.
  expect(await photos('Drips a bit', own)).toBe(4)
  // A new attempt adds to what is there: 4 and 2 make 6.
  expect(await photos('', { attempt_id: 'two', unanswered_ids: 'one' })).toBe(6)
})

test('a person has one review of a product, which later ones add to', async () => {
  const review = (fields: object) => as('ben', productApi.PRODUCT_ADD_REVIEW, { type: '1', ...fields })
  const photos = (count: number) => ({ 'image[]': Array.from({ length: count }, () => samplePicture()) })

  // In turn: not a half star, above five stars, an unknown type, and one photo more than the three
  // that are accepted below.
  for (const wrong of [{ rating: 3.3 }, { rating: 5.5 }, { type: '3' }, photos(4)]) {
    expect(await review(wrong)).toMatchObject({ status: false })
  }
  const { data: first } = await review({ rating: 3.5, description: 'Drips', ...photos(3) })
  await as('theo', productApi.PRODUCT_ADD_REVIEW, { type: '2', description: 'My favourite' })
  // A rating of 0 means no stars were given, so the earlier 3.5 stays, and so does the text that
  // this request leaves out.
  expect((await review({ rating: 0, ...photos(1) })).data).toMatchObject({ rating: '3.5', description: 'Drips' })
  await review({ rating: 5, description: 'My own fault' })

  // The list is oldest first, so the two new reviews are at its end. Ben's still comes before
  // Theo's although it was changed later, because an update keeps the time of creation.
  const [bens, theos] = (await server.post(productApi.PRODUCT_REVIEW_LIST, { product_id: teapot })).data!.slice(-2)
  expect(bens).toMatchObject({ id: first?.id, username: 'Ben Okafor', rating: '5', description: 'My own fault' })
  expect(theos).toMatchObject({ username: 'Theo Lindqvist', rating: '0' })
  const images = JSON.parse(bens!.images) as { image: string }[]
  // Three photos from the first request and one from the second.
  expect(images).toHaveLength(4)
  expect((await fetch(server.address + bens!.path + images[3]!.image)).status).toBe(200)
})

test.each([productApi.PRODUCT_REVIEW_LIST, productApi.PRODUCT_ADD_REVIEW, productApi.REPORT_PRODUCT, wishlistApi.ADD])(
  '%s doesn’t reach a listing that is under review',
  async (path) => {
    put('0', '1')
    // The fields satisfy each of the four paths, so the refusal comes from the listing's status.
    const { message } = await as('ben', path, { type: '1', report_reason: 'ITEM is fake.' })
    expect(message).toBe('This listing is no longer available, or only for members.')
  },
)

test('a view counts once a day for a device, and never for the owner', async () => {
  // Rows of devices whose id begins with visitor- are left out, so that only the views made here
  // count.
  const views = () => server.db.all("SELECT * FROM product_view WHERE device_id NOT LIKE 'visitor-%'").length
  const viewAsGuest = () => server.post(productApi.PRODUCT_ANALYTICS, { product_id: teapot, device_id: 'a' })
  await viewAsGuest()
  await as('amara', productApi.PRODUCT_ANALYTICS, { device_id: 'a' })
  await as('amara', productApi.PRODUCT_ANALYTICS, { device_id: 'b' })
  await as('theo', productApi.PRODUCT_ANALYTICS, { device_id: 'c' })
  // The guest on device a and Amara on b count. Amara on a is the same device on the same day, and
  // Theo owns the teapot.
  expect(views()).toBe(2)
  // Moving the stored views back a day lets device a count again, as it would tomorrow.
  server.db.run(`UPDATE product_view SET day = date(day, '-1 day')`)
  await viewAsGuest()
  expect(views()).toBe(3)
})

test('the wishlist has each product once, newest first', async () => {
  // The teapot is added twice in a row and must still appear once, ahead of the bowl.
  for (const product_id of [bowl, teapot, teapot]) await as('ben', wishlistApi.ADD, { product_id })
  expect((await as('ben', wishlistApi.WISHLIST)).data).toMatchObject([{ prodict_id: teapot }, { prodict_id: bowl }])
  expect((await as('ben', wishlistApi.REMOVE)).data).toEqual({ product_id: teapot })
  // Ben's removal leaves Amara's entry for the same teapot alone.
  expect((await as('amara', wishlistApi.WISHLIST)).data?.[0]).toMatchObject({ prodict_id: teapot })
})

test('the console lists each report once', async () => {
  const report = { report_reason: 'ITEM is fake.', description: 'It is plastic.' }
  expect(await as('theo', productApi.REPORT_PRODUCT, report)).toMatchObject({ status: false })
  await as('ben', productApi.REPORT_PRODUCT, report)
  await as('ben', productApi.REPORT_PRODUCT, report)
  const { lists } = await (await fetch(`${server.address}/console/overview`)).json()
  // The entries are compared as a whole array, so a second row for the repeated report would fail
  // the test.
  expect(lists).toContainEqual({
    title: 'Reported listings',
    entries: [expect.objectContaining({ text: 'ITEM is fake. It is plastic.', person: 'Ben Okafor' })],
  })
})
