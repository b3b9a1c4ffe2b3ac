import { expect, test } from 'vitest'
import { offsetToShow } from './offsetToShow'

/** A page below its header, scrolled by 500. */
const scrolled = { page: { top: 100, bottom: 800 }, contentTop: -400 }

test.each([
  ['in plain view', 300, undefined, undefined],
  ['under the header', 80, undefined, 456],
  ['at the very start', -390, undefined, 0],
  ['where the toast stands', 700, undefined, 1076],
  ['behind the keyboard', 500, 480, 876],
])('a field %s', (_, top, keyboardTop, offset) => {
  expect(offsetToShow({ top, bottom: top + 76 }, { ...scrolled, keyboardTop })).toBe(offset)
})
