import { beforeEach, expect, test } from 'vitest'
import { categoriesApi, productApi } from '@/core/api/endpoints'
import { startApp, type TestApp } from '@/testing/startApp'
import { videoListingId } from '../../../../server/features/product/demo/demoVideoListing'
import { changeDraft, emptyDraft } from '../addProductSlice'
import { editListing } from '../editListing'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

test('an edit replaces all of an earlier draft, and holds a video that has no still', async () => {
  app.backend.db.run("UPDATE product SET video_thumbs = '[]' WHERE product_id = ?", videoListingId)
  app.dispatch(changeDraft({ shipping_weight: '9', childCategory: { id: '20101', name: 'Sofas' } }))

  expect(await app.dispatch(editListing(videoListingId))).toBe(true)
  expect(app.state().addProduct).toMatchObject({
    category: { name: 'Art & Handmade' },
    subCategory: { name: 'Ceramics' },
    childCategory: null,
    shipping_weight: '',
    uploadImage: [{ stored: true }, { stored: true, video: true }],
  })
})

test.each<[string, string, () => void, string]>([
  ['is sold', '1404', () => {}, 'Cannot edit when product is sold please mark available to edit.'],
  ['is another’s', '1001', () => app.logIn('amara'), 'This listing can’t be edited.'],
  ['is gone', '999999', () => {}, 'This listing is no longer available, or only for members.'],
  ['comes without its category', '1001', () => app.loseNext(categoriesApi.CATEGORY_LIST), 'Network error.'],
])('a listing that %s is not opened, and says so', async (_, product_id, prepare, words) => {
  await prepare()
  expect(await app.dispatch(editListing(product_id))).toBe(false)
  expect(app.toasts).toEqual([words])
  expect(app.state().addProduct).toEqual(emptyDraft)
})

const asNumber = (_: string, value: unknown) => (String(Number(value)) === value ? Number(value) : value)
const asNull = (_: string, value: unknown) => (value === '' ? null : value)

test.each([
  { fault: 'numbers don’t arrive as texts', asSent: asNumber },
  { fault: 'empty texts don’t arrive', asSent: asNull },
])('a listing whose $fault is edited like any other', async ({ asSent }) => {
  app.backend.db.update(
    'product',
    { product_id: videoListingId },
    { name: '1984', ship_nationwise: '1', shipping_free: '1' },
  )
  await app.dispatch(editListing(videoListingId))
  const { edit_product_data: _, category, ...draft } = app.state().addProduct
  expect(draft).toMatchObject({ productTitle: '1984', shipping_free: true })

  for (const path of [productApi.PRODUCT_DETAIL, categoriesApi.CATEGORY_LIST, categoriesApi.SUB_CATEGORY_LIST])
    app.intercept(path, async (pass) => Response.json(JSON.parse(await (await pass()).text(), asSent)))
  expect(await app.dispatch(editListing(videoListingId))).toBe(true)
  expect(app.state().addProduct).toMatchObject({
    ...draft,
    category: { category_id: category?.category_id, extra_attibute: category?.extra_attibute },
  })
})
