import { beforeEach, expect, test } from 'vitest'
import { OrdersApi } from '@/core/api/endpoints'
import { endSession } from '@/core/session/session'
import { startApp, type TestApp } from '@/testing/startApp'
import { getOrderBadgeCounts } from './badgeCounts'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

const sold = () => app.state().badgeCounts.sellerOrders

test('an answer counts unless that to a newer request has come before it', async () => {
  const [first, second, third] = [1, 2, 3].map((sellerOrder) => {
    let release = () => {}
    const released = new Promise<void>((resolve) => (release = resolve))
    const answer = () => Response.json({ status: true, data: { sellerOrder } })
    app.intercept(OrdersApi.PENDING_BADGE_COUNTS, () => released.then(answer))
    const outcome = app.dispatch(getOrderBadgeCounts())
    return () => (release(), outcome.then(sold))
  })
  expect(await first?.()).toBe(1)
  expect(await third?.()).toBe(3)
  expect(await second?.()).toBe(3)
})

test('a failed refresh keeps the badges; a refusal that finds nothing drops them, and so does a logout', async () => {
  await app.dispatch(getOrderBadgeCounts())
  const pending = sold()
  expect(pending).toBeGreaterThan(0)

  app.loseNext(OrdersApi.PENDING_BADGE_COUNTS)
  await app.dispatch(getOrderBadgeCounts())
  expect(sold()).toBe(pending)

  app.answerNext(OrdersApi.PENDING_BADGE_COUNTS, { status: false, message: 'No Data Found', data: [] })
  await app.dispatch(getOrderBadgeCounts())
  expect(sold()).toBe(0)

  const late = app.dispatch(getOrderBadgeCounts())
  app.dispatch(endSession())
  await late
  expect(sold()).toBe(0)
})
