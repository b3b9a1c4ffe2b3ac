import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { titleRules } from './itemRules'

test.each([
  ['   ', 'Title cannot be empty.'],
  ['TV', 'Minimum title length is 3.'],
  [' a ', undefined],
])('the title %j: %s', (title, message) => {
  expect(firstFailing(titleRules(title))).toBe(message)
})
