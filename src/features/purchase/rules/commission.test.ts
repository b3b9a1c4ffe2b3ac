import { expect, test } from 'vitest'
import { commissionFields } from './commission'

const bands = [
  { min_price: '0', max_price: '100', percentage: '10', flate_rate: '2' },
  { min_price: '100', max_price: '120', percentage: '5', flate_rate: '1' },
]

test.each([
  [15, 'flate_rate', '10', '2', '13.00'],
  [1.5, 'flate_rate', '10', '2', '0'],
  [20, 'percentage', '10', '2.00', '18.00'],
  [100, 'percentage', '10', '10.00', '90.00'],
  [150, '', '', '', ''],
])('the commission on %d', (price, comm_type, comm_per, commission, comm_after_amount) =>
  expect(commissionFields(price, bands)).toEqual({ comm_type, comm_per, commission, comm_after_amount }),
)

test('without bands there are no fields', () => expect(commissionFields(15, [])).toEqual({}))
