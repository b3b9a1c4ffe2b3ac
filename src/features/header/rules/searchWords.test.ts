import { expect, test } from 'vitest'
import { searchWords } from './searchWords'

test.each([
  ['red guitar', 'red guitar'],
  ['  red   guitar  ', ' red guitar'],
  ['   ', ''],
])('"%s" searches for "%s"', (typed, words) => {
  expect(searchWords(typed)).toBe(words)
})
