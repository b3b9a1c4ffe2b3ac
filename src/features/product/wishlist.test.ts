import { beforeEach, expect, test } from 'vitest'
import { wishlistApi } from '@/core/api/endpoints'
import { endSession } from '@/core/session/session'
import { startApp, type TestApp } from '@/testing/startApp'
import { loadWishlist, setSaved } from './wishlist'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('ben')
})

const ids = () => app.state().wishlist.wishlistProductIds
const markOf = (id: string) => app.state().records.changes[`product ${id}`]
const isMarked = (id: string) => markOf(id)?.known.saved?.value

test('every save counts, whichever answer comes first', async () => {
  const held = app.holdNext(wishlistApi.ADD)
  const first = app.dispatch(setSaved('1001', true))
  await held.ready
  expect(markOf('1001')?.wanted.saved?.on).toBe(true)
  await app.dispatch(setSaved('1002', true))
  held.release()
  await first
  expect(['1001', '1002'].map(isMarked)).toEqual([true, true])
  await app.dispatch(loadWishlist())
  expect(ids()).toEqual(['1002', '1001'])

  app.dispatch(endSession())
  expect(ids()).toEqual([])
})

test('a load that a removal has overtaken brings nothing back', async () => {
  await app.dispatch(setSaved('1001', true))
  const held = app.holdNext(wishlistApi.WISHLIST)
  const late = app.dispatch(loadWishlist())
  await held.ready
  await app.dispatch(setSaved('1001', false))
  held.release()
  await late
  expect(isMarked('1001')).toBe(false)
})

test('a refused save or removal and a failed load change nothing', async () => {
  await app.backend.post(wishlistApi.ADD, { ...app.backend.signIn('ben'), product_id: '1001' })
  await app.dispatch(loadWishlist())

  await app.dispatch(setSaved('404', true))
  expect(app.toasts).toEqual(['This listing is no longer available, or only for members.'])
  expect(markOf('404')).toEqual({ known: {}, wanted: {} })

  app.setOnline(false)
  await app.dispatch(setSaved('1001', false))
  await app.dispatch(loadWishlist())
  expect(ids()).toEqual(['1001'])
  expect(isMarked('1001')).toBeUndefined()
})

test.each([true, false])('a removal on another device shows after the next load (%s)', async (status) => {
  await app.dispatch(setSaved('1001', true))
  await expect.poll(ids, { timeout: 10_000 }).toEqual(['1001'])
  await app.backend.post(wishlistApi.REMOVE, { ...app.backend.signIn('ben'), product_id: '1001' })
  app.answerNext(wishlistApi.WISHLIST, { status, message: 'No Data Found', data: [] })
  await app.dispatch(loadWishlist())
  expect(isMarked('1001')).toBe(false)
})
