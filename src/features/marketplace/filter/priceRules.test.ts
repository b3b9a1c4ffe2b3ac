import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { priceRules } from './priceRules'

test.each([
  ['', '', 'Minimum price cannot be empty'],
  ['.', '5', 'Minimum price cannot be empty'],
  ['5', '', 'Maximum price cannot be empty'],
  ['0', '5', 'Minimum price cannot be 0'],
  ['5', '0', 'Maximum price cannot be 0'],
  ['20', '3', 'Min cannot be greater than max.'],
  ['10', '10.0', 'Min cannot be same as max.'],
  ['0.0', '5', undefined],
  ['0.5', '5', undefined],
])('a price from "%s" to "%s"', (priceMin, priceMax, problem) => {
  expect(firstFailing(priceRules({ priceMin, priceMax }))).toBe(problem)
})

test.each([
  ['0', '20', undefined],
  ['20', '20', undefined],
  ['', '20', 'Minimum price cannot be empty'],
  ['20', '0', 'Min cannot be greater than max.'],
])('what is wanted as typed, from "%s" to "%s"', (priceMin, priceMax, problem) => {
  expect(firstFailing(priceRules({ priceMin, priceMax }, true))).toBe(problem)
})
