/*
 * Checks the rules for one more tag against stored texts, empty ones included.
 */
import { expect, test } from 'vitest'
import { firstFailing } from './firstFailing'
import { tagRules, tagsOf } from './tags'

// The comma after 7 adds no tag. With eight, "1" breaks both rules and the limit's message comes
// first.
test.each([
  ['', 'blue', undefined],
  [null, 'blue', undefined],
  [undefined, 'blue', undefined],
  [[] as never, 'blue', undefined],
  ['blue', 'Blue', undefined],
  ['red,blue', 'blue', 'Already added tag.'],
  ['1,2,3,4,5,6,7,', '8', undefined],
  ['1,2,3,4,5,6,7,8', '1', 'Maximum 8 tags are allowed.'],
])('adding to %j the tag %j: %s', (stored, tag, message) => {
  expect(firstFailing(tagRules(tagsOf(stored), tag))).toBe(message)
})
