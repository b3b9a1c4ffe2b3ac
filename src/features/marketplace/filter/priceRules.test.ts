import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { priceRules } from './priceRules'

test.each([
  ['', '', 'Minimum price cannot be empty'],
  ['.', '5', 'Minimum price cannot be empty'],
  ['5', '', 'Maximum price cannot be empty'],
  ['20', '3', 'Min cannot be greater than max.'],
  ['20', '0', 'Min cannot be greater than max.'],
  ['0', '20', undefined],
  ['20', '20.0', undefined],
  ['0.5', '5', undefined],
])('a price from "%s" to "%s"', (priceMin, priceMax, problem) => {
  expect(firstFailing(priceRules({ priceMin, priceMax }))).toBe(problem)
})
