import { expect, test } from 'vitest'
import { shouldProductGoUnderReview } from './underReview'

const stored = { name: 'Vase', description: 'Blue', location: 'Maplewood, NJ', image: ['a', 'b'], product_status: '1' }

test.each([
  ['a blank after the title', { name: 'Vase ' }, true],
  ['another letter case', { description: 'blue' }, true],
  ['another place', { location: 'Newark, NJ' }, true],
  ['no place', { location: '' }, false],
  ['the pictures in another order', { image: ['b', 'a'] }, true],
  ['a picture less', { image: ['a'] }, true],
  ['no pictures', { image: [] }, false],
])('an edit with %s', (_, changes, isReviewed) =>
  expect(shouldProductGoUnderReview({ ...stored, ...changes }, stored)).toBe(isReviewed),
)

test('saved unchanged, it depends on the state', () => {
  const isReviewed = (product_status: string) => shouldProductGoUnderReview(stored, { ...stored, product_status })
  expect(['0', '1', '2', '3', '4', '5', '6'].filter(isReviewed)).toEqual(['0', '3', '4', '6'])
})
