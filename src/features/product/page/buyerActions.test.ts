import { beforeEach, expect, test, vi } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { fetchSettings } from '@/core/session/settingsSlice'
import { startApp, type TestApp } from '@/testing/startApp'
import { productDetails } from '../productDetails'
import type { ProductDetails } from '../types'
import { buyProduct, makeOffer } from './buyerActions'

let app: TestApp
let teapot: ProductDetails
const navigation = { navigate: vi.fn(), goBack: vi.fn() }

beforeEach(async () => {
  app = await startApp()
  await app.dispatch(fetchSettings())
  teapot = (await app.dispatch(productDetails.load('1001')))!
  app.requests.length = 0
  navigation.navigate.mockClear()
  navigation.goBack.mockClear()
})

const roads = [
  { goto: 'productDetail2Screen', action: buyProduct },
  { goto: 'MakeOffer', action: makeOffer },
]

test.each(roads)('the way to $goto takes a login and one fresh read', async ({ goto, action }) => {
  await app.dispatch(action(teapot, navigation))
  await app.logIn('amara')
  await app.dispatch(action(teapot, navigation))

  expect(navigation.navigate.mock.calls).toEqual([
    ['loginScreen', { goto, gotoParams: { product_id: '1001' } }],
    [goto, { product_id: '1001' }],
  ])
  expect(app.requests.map(({ path }) => path)).toEqual([productApi.PRODUCT_DETAIL])
})

test.each(roads)('the way to $goto needs a status and a stock, and an answer that says so', async ({ action }) => {
  await app.logIn('amara')
  app.loseNext(productApi.PRODUCT_DETAIL)
  await app.dispatch(action(teapot, navigation))
  expect(navigation.goBack).not.toHaveBeenCalled()

  for (const change of [`product_status = '4'`, `product_status = '1', quantity = '0'`]) {
    app.backend.db.run(`UPDATE product SET ${change} WHERE product_id = '1001'`)
    await app.dispatch(action(teapot, navigation))
  }
  expect(navigation.goBack).toHaveBeenCalledTimes(2)
  expect(app.toasts.slice(1)).toEqual(Array(2).fill('Currently not available for sale.'))
  expect(navigation.navigate).not.toHaveBeenCalled()
})

test('the owner is only told why not', async () => {
  await app.logIn('theo')
  for (const action of [buyProduct, makeOffer]) await app.dispatch(action(teapot, navigation))
  expect(app.toasts).toEqual(['Cannot buy your own product.', 'Cannot make offer for your own product.'])
  expect([app.requests, navigation.navigate.mock.calls]).toEqual([[], []])
})
