import { expect, test } from 'vitest'
import { aProduct, combinations } from '@/features/product/testing'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { offerRules } from './offerRules'

const anyAmount = aProduct()
const from30 = aProduct({ min_offer_amount: '30' })
const percentOff = aProduct({ min_offer_amount: '30', variants: combinations(['S', '10.30', '1']) })

test.each([
  ['', anyAmount, '55', 'cannot be empty'],
  ['.', anyAmount, '55', 'cannot be empty'],
  ['0.00', anyAmount, '55', 'cannot be 0'],
  ['0.01', anyAmount, '55', null],
  ['29.99', from30, '55', 'lower than minimum'],
  ['30', from30, '55', null],
  ['55', from30, '55.00', null],
  ['55.01', from30, '55', 'equal to product price'],
  ['7.20', percentOff, '10.30', 'lower than minimum'],
  ['7.21', percentOff, '10.30', null],
])('an offer of "%s" (%#)', (amount, product, price, problem) =>
  expect(firstFailing(offerRules(amount, product, price))).toEqual(
    problem ? expect.stringContaining(problem) : undefined,
  ),
)
