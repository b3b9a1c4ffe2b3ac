import { expect, test } from 'vitest'
import { readDealDetails } from './readDeal'

test.each([2, '2'])('a deal is sold out by its status, in whatever form it comes: %o', (status) => {
  const sent = { start_date: '2020-01-01', exp_date: '2099-01-01', exp_after_days: 9, status: status as number }
  expect(readDealDetails(sent).unsold).toBe('This deal is sold out.')
})
