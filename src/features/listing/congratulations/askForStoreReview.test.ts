import { expect, test } from 'vitest'
import { isReviewDue } from './askForStoreReview'

test.each([
  ['0000-00-00 00:00:00', true],
  ['2026-03-02 23:59:00', true],
  ['2026-03-03 00:00:00', false],
  ['2026-06-01 10:00:00', true],
  ['2020-01-01', false],
  ['2020-13-45 10:00:00', false],
  [undefined, false],
])('last asked at %s, a review is due on March 31 at 5 in the morning: %s', (lastAsked, isDue) => {
  expect(isReviewDue(lastAsked, Date.parse('2026-03-31T05:00:00Z'))).toBe(isDue)
})
