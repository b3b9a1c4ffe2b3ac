import { expect, test } from 'vitest'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { endSession } from '@/core/session/session'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { startApp, type TestApp } from '@/testing/startApp'
import { fetchBuyProducts, setBuyOrdersListFilter } from './productListSlice'
import { fetchSellerOrderList, setSellerOrderListFilter } from './sellerOrderSlice'

/** Answers the next request to a path once the returned function is called. */
function answerLater(app: TestApp, path: string, data: unknown) {
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  app.intercept(path, () => released.then(() => Response.json({ status: true, data })))
  return release
}

test.each([
  ['before', [0, 1]],
  ['after', [1, 0]],
])('the purchases of an earlier filter are dropped if they arrive %s those of the chosen one', async (_, order) => {
  const app = await startApp()
  const requests = ['earlier', 'chosen'].map((filter) => {
    app.dispatch(setBuyOrdersListFilter(filter))
    return {
      release: answerLater(app, productApi.USER_BUY_PRODUCTS, [{ id: filter }]),
      outcome: app.dispatch(fetchBuyProducts({ filter })),
    }
  })
  for (const [step, index] of order.entries()) {
    requests[index]?.release()
    await requests[index]?.outcome
    const hasArrived = step >= order.indexOf(1)
    expect(app.state().productList.buyProductList).toEqual(hasArrived ? [{ id: 'chosen' }] : [])
  }
})

test('the same question asked twice is answered by whichever comes first, but never by the older after the newer', async () => {
  const app = await startApp()
  const [first, second, third] = ['1', '2', '3'].map((id) => {
    const release = answerLater(app, productApi.USER_BUY_PRODUCTS, [{ id }])
    const outcome = app.dispatch(fetchBuyProducts({ filter: '' }))
    return () => (release(), outcome.then(() => app.state().productList.buyProductList))
  })
  expect(await first?.()).toEqual([{ id: '1' }])
  expect(await third?.()).toEqual([{ id: '3' }])
  expect(await second?.()).toEqual([{ id: '3' }])
})

test('a failed refresh keeps the rows and the badges, and a logout drops them', async () => {
  const app = await startApp()
  await app.logIn('theo')
  const refresh = () =>
    Promise.all([app.dispatch(getOrderBadgeCounts()), app.dispatch(fetchSellerOrderList({ filter: '1' }))])
  const shown = () => [app.state().badgeCounts.sellerOrders, app.state().sellerOrder.orderList.length]
  app.dispatch(setSellerOrderListFilter('1'))
  await refresh()
  const [pending] = shown()
  expect(pending).toBeGreaterThan(0)

  app.loseNext(OrdersApi.PENDING_BADGE_COUNTS)
  app.loseNext(OrdersApi.SELLER_ORDERS)
  await refresh()
  expect(shown()).toEqual([pending, pending])

  const late = refresh()
  app.dispatch(endSession())
  await late
  expect(shown()).toEqual([0, 0])
})
