/*
 * Checks the cleaned search text and the lookup that uses it.
 */
import { expect, test } from 'vitest'
import { holdsTyped, searchWords } from './searchWords'

// A blank goes only before another blank or the end, so one leading blank stays.
test.each([
  ['red guitar', 'red guitar'],
  ['  red   guitar  ', ' red guitar'],
  ['   ', ''],
])('"%s" searches for "%s"', (typed, words) => {
  expect(searchWords(typed)).toBe(words)
})

test.each([
  ['', true],
  [' HOME  & ', true],
  ['garden ', true],
  ['homegarden', false],
])('"Home & Garden" is found by "%s": %s', (typed, isFound) => {
  expect(holdsTyped(typed)('Home & Garden')).toBe(isFound)
})
