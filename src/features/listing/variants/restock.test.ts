import { expect, test } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { changeStatus } from '@/features/product/changeStatus'
import { productDetails } from '@/features/product/productDetails'
import { startApp } from '@/testing/startApp'
import { stockedIn } from '../../../../server/features/product/demo/stockedIn'
import { findProduct, updateProduct } from '../../../../server/features/product/products'
import { combinationsOf, sheetOf, withNextRow } from './variantSheet'

test('a restock may add a combination of the listing’s own values, but no new value', async () => {
  const app = await startApp()
  const stored = () => findProduct(app.backend.db, '1404')!
  const soldOut = stockedIn(
    '1404',
    ['Width', 'Glaze'],
    [
      [['6', 'Red'], 18, 0],
      [['9', 'Blue'], 27, 0],
    ],
  )
  updateProduct(app.backend.db, stored(), soldOut)
  await app.logIn('theo')
  const sheet = sheetOf(stored().new_variants)
  const amounts = { quantity: '3', price: '20' }

  const invented = { ...sheet, rows: [{ key: 2, values: ['12', 'Red'], ...amounts }] }
  expect(await app.dispatch(changeStatus('1404', '5', combinationsOf(invented)))).toMatchObject({ ok: false })

  await app.dispatch(changeStatus('1404', '5', combinationsOf(withNextRow(sheet, amounts))))
  expect(stored().new_variants).toMatchObject([
    { varient_id: '14041', quantity: '0' },
    { varient_id: '14042', quantity: '0' },
    { varient_id: expect.any(String), fields: [{ value: '6' }, { value: 'Blue' }], quantity: '3', price: '20.00' },
  ])
})

test('a listing that a buyer’s cancellation has put on sale again shows so to the seller who restocks it', async () => {
  const app = await startApp()
  const setStatus = (status: string) =>
    app.backend.db.update('product', { product_id: '1001' }, { product_status: status })
  setStatus('3')
  await app.logIn('theo')
  await app.dispatch(productDetails.load('1001'))
  setStatus('1')
  expect(await app.dispatch(changeStatus('1001', '5'))).toMatchObject({ ok: false })
  expect(productDetails.find(app.state(), '1001')).toMatchObject({ product_status: '1' })
})

test('a listing that can’t be read once it is marked loads again wherever it shows', async () => {
  const app = await startApp()
  await app.logIn('theo')
  app.loseNext(productApi.PRODUCT_DETAIL)
  expect(await app.dispatch(changeStatus('1001', '6'))).toMatchObject({ ok: true })
  expect(app.state().records.createdAt).toHaveProperty('product')
})
