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

/** For the load that follows a save by itself. */
const patiently = { timeout: 10_000 }

const ids = () => app.state().wishlist.wishlistProductIds
const rows = () => app.state().wishlist.wishlist.map(({ product_id }) => product_id)
const markOf = (id: string) => app.state().records.changes[`savedProduct ${id}`]

test('every save counts, whichever answer comes first, and brings its row', async () => {
  const held = app.holdNext(wishlistApi.ADD)
  const first = app.dispatch(setSaved('1001', true))
  await held.ready
  expect(markOf('1001')?.wanted.saved?.on).toBe(true)
  await app.dispatch(setSaved('1002', true))
  held.release()
  await first
  expect([...ids()].sort()).toEqual(['1001', '1002'])
  await expect.poll(() => app.state().wishlist.isLoadingWishlist, patiently).toBe(false)
  expect(rows()).toEqual(['1002', '1001'])

  await app.dispatch(setSaved('1002', false))
  expect([ids(), rows()]).toEqual([['1001'], ['1001']])

  app.dispatch(endSession())
  expect(ids()).toEqual([])
})

test('a load that a removal has overtaken brings nothing back', async () => {
  const held = app.holdNext(wishlistApi.WISHLIST)
  await app.dispatch(setSaved('1001', true))
  await held.ready
  await app.dispatch(setSaved('1001', false))
  held.release()
  await expect.poll(() => app.state().wishlist.isLoadingWishlist, patiently).toBe(false)
  expect([ids(), rows()]).toEqual([[], []])
})

test('a refused save or removal and a failed load change nothing', async () => {
  await app.backend.post(wishlistApi.ADD, { ...app.backend.signIn('ben'), product_id: '1001' })
  await app.dispatch(loadWishlist())

  await app.dispatch(setSaved('404', true))
  expect(app.toasts).toEqual(['This listing is no longer available.'])
  expect(markOf('404')).toEqual({ known: {}, wanted: {} })

  app.setOnline(false)
  await app.dispatch(setSaved('1001', false))
  await app.dispatch(loadWishlist())
  expect([ids(), rows()]).toEqual([['1001'], ['1001']])
})

test('a removal on another device shows after the next load', async () => {
  await app.dispatch(setSaved('1001', true))
  await expect.poll(rows, patiently).toEqual(['1001'])
  await app.backend.post(wishlistApi.REMOVE, { ...app.backend.signIn('ben'), product_id: '1001' })
  await app.dispatch(loadWishlist())
  expect(markOf('1001')?.known.saved?.value).toBe(false)
})
