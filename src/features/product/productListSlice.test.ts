import { expect, test } from 'vitest'
import { addProductReview, fetchProductReviewList, productReducer } from './productListSlice'
import type { ReviewRecord } from './types'

const review = (id: string, rating: string): ReviewRecord => ({ id, rating, user_id: '1', description: '' })
const add = (state: ReturnType<typeof productReducer>, data: ReviewRecord | null, status = true) =>
  productReducer(state, addProductReview.success({ res: { status, data }, param: {}, navParams: {} }))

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
    productReducer(undefined, fetchProductReviewList.success({ res: { status, data }, param: {}, navParams: {} }))
  expect(read(false, null).productReviewList).toBeNull()
  expect(read(true, []).productReviewList).toEqual([])
})
