import { expect, test } from 'vitest'
import { categoriesApi } from '@/core/api/endpoints'
import type { CategoryAttribute, CategoryRecord } from '@/features/marketplace/types'
import type { ProductRecord } from '@/features/product/types'
import { startApp } from '@/testing/startApp'
import { insertProduct } from '../../../../server/features/product/products'
import { emptyDraft } from '../addProductSlice'
import { fetchLimitCategories, subCategoriesOf } from './requests'
import { withCategory } from './withCategory'

const cat_attibute = [
  { filter_id: 'colour', type: 'dropdown', value: '[]' },
  { filter_id: 'note', type: 'text', value: '' },
  { filter_id: 'age', type: 'range', value: '0;16' },
] as CategoryAttribute[]
const red = { filter_id: 'colour', value_id: '4', value: 'Red' }
const anyAge = { filter_id: 'age', value_id: '', value: '0;16' }

test.each([
  ['a new listing starts its attributes afresh', null, { filter_id: 'colour', value_id: null, value: null }],
  ['an edit keeps the values that both have', {} as ProductRecord, red],
])('in another category, %s', (_, edit_product_data, colour) => {
  const productAttributes = [{ filter_id: 'size', value_id: '1', value: 'XS' }, red]
  const draft = { ...emptyDraft, edit_product_data, productAttributes, subCategory: { id: '801', name: 'Women' } }
  expect(withCategory(draft, { cat_attibute } as CategoryRecord)).toMatchObject({
    subCategory: null,
    productAttributes: [colour, anyAge],
  })
})

test.each([
  { status: true, data: '' },
  { status: false },
  { status: false, message: 'Sub category not found', data: [] },
])('a category below which an existing server has none, and answers %j, is no dead end', async (answer) => {
  const app = await startApp()
  app.answerNext(categoriesApi.SUB_CATEGORY_LIST, answer)
  expect((await subCategoriesOf('7').ask()).data).toEqual([])
  expect(app.toasts).toEqual([])
})

test('the limit counts active listings, is told with its refusal, and spares members', async () => {
  const app = await startApp()
  const { db } = app.backend
  const { user_id } = await app.logIn('ben')
  const category_id = '12'
  const list = (product_status: string, deleted_at: string | null = null) =>
    insertProduct(db, {
      product_id: db.newId(),
      name: 'Car',
      price: '900',
      zipcode: '07040',
      created_at: '2026-01-01 00:00:00',
      user_id,
      category_id,
      product_status,
      deleted_at,
    })

  for (const status of ['0', '4', '2', '3', '6']) list(status)
  list('1', '2026-01-02 00:00:00')
  expect(await fetchLimitCategories({ category_id })).toMatchObject({ ok: true })

  list('5')
  expect(await fetchLimitCategories({ category_id })).toMatchObject({ ok: false, data: 3 })
  expect(await fetchLimitCategories({ category_id: '13' })).toMatchObject({ ok: true, data: 10 })

  db.run("UPDATE user SET is_subscription = '1' WHERE user_id = ?", user_id)
  expect(await fetchLimitCategories({ category_id })).toMatchObject({ ok: true })
})
