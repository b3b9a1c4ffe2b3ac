import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { detailRules, offerRules } from './dealFormRules'

const deal = {
  name: 'Brunch for two',
  category: { category_id: '1' },
  start_date: '2026-03-01 00:00:00',
  end_date: '2026-03-01 23:59:59',
  business_website: '',
  type: '2',
  venue_location: '12 Main St',
  zipcode: '07040',
}
const online = { type: '1', venue_location: 'https://brunch.example', zipcode: '' }

test.each<[change: Partial<typeof deal>, problem: string | undefined]>([
  [{}, undefined],
  [{ name: ' ' }, 'Please enter deal name'],
  [{ start_date: '' }, 'Please select start date of your deal'],
  [{ end_date: '' }, 'Please select end date of your deal'],
  [{ end_date: '2026-02-28 23:59:59' }, 'A deal can’t end before it starts'],
  [{ business_website: 'brunch' }, 'Please enter valid link of your business website.'],
  [{ venue_location: ' ' }, 'Please enter venue address.'],
  [{ zipcode: '0704' }, 'Please enter valid zipcode.'],
  [{ type: '3', zipcode: '' }, 'Please enter valid zipcode.'],
  [online, undefined],
  [{ ...online, venue_location: ' ' }, 'Please add link of your deal.'],
  [{ ...online, venue_location: 'brunch' }, 'Please enter valid link of your deal.'],
])('a deal with %j', (change, problem) => {
  expect(firstFailing(detailRules({ ...deal, ...change }, { hasMedia: true }))).toBe(problem)
})

const option = { option_title: 'Brunch', regular_price: '40', maximum_sell: '10' }
const offer = {
  service_type: '3',
  option_array: [option],
  limit_pur_per_person: '',
  discount_code: '',
  discount_type: '1',
  discount_value: '',
}
const voucher = { service_type: '1', limit_pur_per_person: '2' }

test.each<[change: Partial<typeof offer>, problem: string | undefined]>([
  [{}, undefined],
  [{ discount_code: 'TEN' }, 'Please enter discount value'],
  [{ discount_value: '10' }, 'Please enter discount code'],
  [{ service_type: '2' }, 'Please enter discount code'],
  [{ service_type: '2', discount_code: 'TEN', discount_value: '.' }, 'Please enter discount value'],
  [{ discount_code: 'TEN', discount_value: '100.5' }, 'The discount can’t be more than 100 %'],
  [{ discount_code: 'TEN', discount_value: '100.5', discount_type: '2' }, undefined],
  [voucher, undefined],
  [{ ...voucher, limit_pur_per_person: '' }, 'Please enter limit purchase per person field'],
  [{ ...voucher, option_array: [option, { ...option, maximum_sell: '' }] }, 'Please enter all Purchase Voucher fields'],
  [{ ...voucher, option_array: [{ ...option, regular_price: '.' }] }, 'Please enter all Purchase Voucher fields'],
])('an offer with %j', (change, problem) => {
  expect(firstFailing(offerRules({ ...offer, ...change }))).toBe(problem)
})
