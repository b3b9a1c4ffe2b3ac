import { expect, test } from 'vitest'
import { quantitiesUpTo } from './quantities'

test.each([
  ['3', ['1', '2', '3']],
  ['', []],
])('a limit of "%s" offers %j', (limit, expected) => {
  expect(quantitiesUpTo(limit)).toEqual(expected)
})

test('however much a business allows, the list stays short enough to draw', () => {
  expect(quantitiesUpTo('999999')).toHaveLength(100)
})
