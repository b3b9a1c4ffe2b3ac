import { expect, test } from 'vitest'
import { extraChargeSums } from './extraChargeSums'

test('charges and refunds are added up apart, and other kinds not at all', () => {
  const entries = Object.entries({ 2: '1.25', 4: '6.50', 5: '2', 9: '100' })
  const sums = extraChargeSums(entries.map(([type, extra_charge]) => ({ type, extra_charge })))
  expect(sums).toEqual({ charge: 7.75, refund: 2 })
})
