import { expect, test } from 'vitest'
import { parseJSONList, parseJSONSafely, parseObjectToArray } from './json'
import { isGiven } from './presence'

test.each([
  ['[1,2]', [1, 2]],
  ['null', null],
  ['{"a": 1', {}],
  ['', {}],
  [{ a: 1 }, {}],
  [undefined, {}],
])('%j reads as %j', (text, value) => expect(parseJSONSafely(text)).toEqual(value))

test('a list is a list whatever its field holds', () => {
  expect(['[1]', [1]].map(parseJSONList)).toEqual([[1], [1]])
  expect(['null', '{}', '"ab"', 'x', null].map(parseJSONList)).toEqual([[], [], [], [], []])
  expect(parseObjectToArray({ 1: 'b', 0: 'a', x: 'c' })).toEqual(['a', 'b', 'c'])
})

test.each([
  [false, [null, undefined, '', 0, false, [], [''], [null]]],
  [true, ['0', '  ', NaN, true, [0], {}]],
])('present: %s', (present, values) => {
  for (const value of values) expect(isGiven(value), JSON.stringify(value)).toBe(present)
})
