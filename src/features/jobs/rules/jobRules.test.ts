import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { amountFilter } from './amountFilter'
import { applyBar } from './applyBar'
import { filterDataArray, narrowedFields } from './filters'
import { jobRules, payRules, zipCodeLabel, type CheckedJob } from './jobRules'

const job: CheckedJob = {
  jobTitle: 'Baker',
  jobCategory: '1',
  shiftType: '1',
  workType: '2',
  employmentType: '1',
  jobZipCode: '07040',
  city: 'Maplewood',
  website: '',
  phoneNumber: '9735550100',
  email: '',
  companyWebsite: '',
  pay: 'Fixed amount',
  fixAmount: '',
  minRange: '',
  maxRange: '',
  rateType: '',
}
const remote = { workType: '1', jobZipCode: '', city: '' }

test.each<[string | undefined, Partial<CheckedJob>]>([
  [undefined, {}],
  ['Please enter job title.', { jobTitle: '  ', jobCategory: '' }],
  ['Please select category.', { jobCategory: '', shiftType: '' }],
  ['Please select shift type.', { shiftType: '', workType: '' }],
  ['Please select work type.', { workType: '', employmentType: '' }],
  ['Please enter zip code.', { jobZipCode: '', city: '', employmentType: '' }],
  ['Please enter zip code.', { jobZipCode: '070', city: '' }],
  [undefined, remote],
  ['Please enter zip code.', { ...remote, jobZipCode: '070' }],
  ['Please select employment type.', { employmentType: '', phoneNumber: '' }],
  ['Please provide at least one how people will apply detail.', { phoneNumber: '' }],
  ['Please enter valid email address.', { email: 'amara@home', website: 'nowhere' }],
  [undefined, { email: 'jobs.team-a@corner-shop.example.com', phoneNumber: '' }],
  ['Please enter valid email address.', { email: 'two..dots@shop.example' }],
  ['Please enter valid website link.', { website: 'nowhere', companyWebsite: 'nowhere' }],
  ['Please enter valid company website link.', { companyWebsite: 'nowhere', fixAmount: '1' }],
  ['Please select rate type.', { fixAmount: '12' }],
])('%s', (problem, changes) => {
  expect(firstFailing(jobRules({ ...job, ...changes }))).toBe(problem)
})

test('a long address that is none is refused at once', () => {
  const email = `${'a'.repeat(5000)}!`
  const start = performance.now()
  expect(firstFailing(jobRules({ ...job, email }))).toBe('Please enter valid email address.')
  expect(performance.now() - start).toBeLessThan(200)
})

const none = { fixAmount: '', minRange: '', maxRange: '', rateType: '' }

test.each<[string | undefined, Partial<CheckedJob>]>([
  [undefined, {}],
  ['Please select rate type.', { fixAmount: '20' }],
  ['Please enter fix amount.', { rateType: '1' }],
  ['Please enter fix amount.', { pay: 'Pay Range', rateType: '1' }],
  ['Please enter max amount.', { pay: 'Pay Range', rateType: '1', minRange: '20' }],
  ['Please enter min amount.', { pay: 'Pay Range', rateType: '1', maxRange: '20' }],
  [undefined, { pay: 'Pay Range', rateType: '1', minRange: '30', maxRange: '20' }],
])('pay: %s', (problem, changes) => {
  expect(firstFailing(payRules({ pay: 'Fixed amount', ...none, ...changes }))).toBe(problem)
})

test.each([
  ['12.345', '12.34'],
  ['12..5', '12.5'],
  ['$1,200.50', '1200.50'],
  ['1.2.3', '1.23'],
  ['12.', '12.'],
  ['ten', ''],
])('of "%s" an amount keeps "%s"', (typed, kept) => {
  expect(amountFilter(typed)).toBe(kept)
})

test.each([
  ['wpe', 'Apply Now', ['phone', 'email']],
  ['wp', 'Apply Now', ['phone']],
  ['we', 'Apply Now', ['email']],
  ['w', 'Apply Now', []],
  ['pe', 'Email to apply', ['phone']],
  ['p', 'Call to apply', []],
  ['e', 'Email to apply', []],
  ['', undefined, undefined],
])('the apply bar of a job with "%s"', (ways, label, others) => {
  const has = (way: string) => (ways.includes(way) ? 'given' : '')
  const bar = applyBar({ website: has('w'), phone: has('p'), email: has('e') })
  expect([bar?.label, bar?.others]).toEqual([label, others])
})

test('filters are numbered through the groups, and each narrows the field of its group', () => {
  const labels = filterDataArray.map(({ label, value }) => `${value} ${label}`)
  expect(labels).toHaveLength(16)
  expect(labels).toEqual(
    expect.arrayContaining([
      '0 All',
      '1 Remote',
      '4 Optional',
      '5 Full-time',
      '8 Night Shift',
      '11 Flexible',
      '15 Yearly',
    ]),
  )
  expect(narrowedFields(['0', '99'])).toEqual([])
  expect(narrowedFields(['0', '3', '1', '15'])).toEqual([
    { field: 'worktype', values: ['1', '3'] },
    { field: 'rate', values: ['4'] },
  ])
})

test('the zip code is optional where nobody has to come', () => {
  expect(['', '1', '2', '3', '4'].map(zipCodeLabel)).toEqual([
    'Job ZIP code (optional)',
    'Company ZIP code (optional)',
    'Job ZIP code',
    'Job ZIP code',
    'Job ZIP code (optional)',
  ])
})
