import { expect, test } from 'vitest'
import { changeStatus } from '@/features/product/changeStatus'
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
