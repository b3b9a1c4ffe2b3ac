import { expect, onTestFinished, test, vi } from 'vitest'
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
  // Where browsers find no date, the phones' engine counts on: month 13 is the next January.
  const parse = vi.spyOn(Date, 'parse').mockImplementation((text) => {
    const [year, month, day] = text.split(/[-T]/).map(Number)
    return Date.UTC(year!, month! - 1, day)
  })
  onTestFinished(() => parse.mockRestore())
  expect(isReviewDue(lastAsked, Date.UTC(2026, 2, 31, 5))).toBe(isDue)
})
