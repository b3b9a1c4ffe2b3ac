import { expect, test } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { startApp, type TestApp } from '@/testing/startApp'
import { addProductReview, fetchProductReviewList, productReducer } from './productListSlice'
import type { ReviewRecord } from './types'

const review = (id: string, rating: string): ReviewRecord => ({ id, rating, user_id: '1', description: '' })
const written = { product_id: '12', rating: 5, description: '', type: '1' }
const add = (state: ReturnType<typeof productReducer>, data: ReviewRecord | null, status = true) =>
  productReducer(state, addProductReview.success({ res: { status, data }, param: written, navParams: {} }))

test('a saved review is added or replaces its earlier version, a refused one changes nothing', () => {
  const empty = productReducer(undefined, { type: '' })
  const one = add(empty, review('5', '3'))
  expect(one.productReviewList).toEqual([review('5', '3')])
  expect(add(one, review('6', '4')).productReviewList).toEqual([review('5', '3'), review('6', '4')])
  expect(add(one, review('5', '1')).productReviewList).toEqual([review('5', '1')])
  expect(add(one, review('7', '1'), false)).toEqual(one)
  expect(add(one, null)).toEqual(one)
})

test('reviews that failed to load are unknown, not empty', () => {
  const read = (status: boolean, data: ReviewRecord[] | null) =>
    productReducer(undefined, fetchProductReviewList.success({ res: { status, data }, param: written, navParams: {} }))
  expect(read(false, null).productReviewList).toBeNull()
  expect(read(true, []).productReviewList).toEqual([])
})

const { PRODUCT_REVIEW_LIST, PRODUCT_ADD_REVIEW } = productApi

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
])('the reviews of an earlier product are dropped if they arrive %s those of the open one', async (_, order) => {
  const app = await startApp()
  const requests = ['earlier', 'open'].map((product_id) => ({
    release: answerLater(app, PRODUCT_REVIEW_LIST, [{ id: product_id }]),
    outcome: app.dispatch(fetchProductReviewList({ product_id })),
  }))
  for (const [step, index] of order.entries()) {
    requests[index]?.release()
    await requests[index]?.outcome
    const hasArrived = step >= order.indexOf(1)
    expect(app.state().productList).toMatchObject({
      productReviewList: hasArrived ? [{ id: 'open' }] : null,
      isLoadingProductReviewList: !hasArrived,
    })
  }
})

test('the same question asked twice is answered by whichever comes first, but never by the older after the newer', async () => {
  const app = await startApp()
  const [first, second, third] = ['1', '2', '3'].map((id) => {
    const release = answerLater(app, PRODUCT_REVIEW_LIST, [{ id }])
    const outcome = app.dispatch(fetchProductReviewList({ product_id: '12' }))
    return () => (release(), outcome.then(() => app.state().productList.productReviewList))
  })
  expect(await first?.()).toEqual([{ id: '1' }])
  expect(await third?.()).toEqual([{ id: '3' }])
  expect(await second?.()).toEqual([{ id: '3' }])
})

test('every review that was added counts, whichever answer comes first', async () => {
  const app = await startApp()
  const add = (id: string) => {
    const release = answerLater(app, PRODUCT_ADD_REVIEW, { id })
    const outcome = app.dispatch(addProductReview({ ...written, description: id }))
    return () => (release(), outcome)
  }
  const [first, second] = [add('1'), add('2')]
  await second()
  await first()
  expect(app.state().productList.productReviewList).toEqual([{ id: '2' }, { id: '1' }])
})
