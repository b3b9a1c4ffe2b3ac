import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { pageRules, type PageDraft } from './pageRules'
import { closedWeek, timeOf, weekOf } from './week'

const page: PageDraft = {
  buisnessTime: closedWeek(),
  shopName: 'Oak Road Bakery',
  Address: '2',
  addresstxt: '12 Oak Rd',
  store_category: ['70002'],
  Email: '',
  zipcode: '07040',
  cityid: '1',
  stateid: '2',
  Website: '',
  fb_messanger: '',
  profileType: '1',
}

const halfSet = closedWeek()
Object.assign(halfSet[1]!, { isOpen: true, time: [{ openTime: '09:00 AM', closeTime: '' }] })

test.each<[change: Partial<PageDraft>, problem: string | undefined]>([
  [{}, undefined],
  [{ buisnessTime: halfSet, shopName: '' }, 'Please fill in all time slots for Monday.'],
  [{ shopName: '' }, 'Business Name cannot be empty'],
  [{ addresstxt: '' }, 'Address cannot be empty.'],
  [{ Address: '3', addresstxt: '' }, 'Address cannot be empty.'],
  [{ Address: '1', addresstxt: '', zipcode: '', cityid: '', stateid: '' }, undefined],
  [{ Address: false, addresstxt: '', zipcode: '', cityid: '', stateid: '' }, undefined],
  [{ store_category: [] }, 'Category cannot be empty'],
  [{ Email: 'ana.de-la_cruz@oak-road.example' }, undefined],
  [{ Email: 'ana@oak.e' }, 'Enter valid email address.'],
  [{ Email: 'ana..b@oak.example' }, 'Enter valid email address.'],
  // A careless pattern tries this for years.
  [{ Email: 'a'.repeat(5000) }, 'Enter valid email address.'],
  [{ zipcode: '' }, 'Zipcode cannot be empty.'],
  [{ cityid: '' }, 'Enter valid zipcode.'],
  [{ Website: 'bakery' }, 'Enter valid Website.'],
  [{ fb_messanger: 'bakery' }, 'Enter valid Facebook Messenger.'],
  [{ profileType: '' }, 'Profile type can not be empty.'],
])('a page with %j', (change, problem) => {
  expect(firstFailing(pageRules({ ...page, ...change }))).toBe(problem)
})

test('a week travels as JSON and comes back unchanged; without any hours it is sent as nothing', () => {
  expect(weekOf(timeOf(halfSet))).toEqual(halfSet)
  expect(weekOf(halfSet)).toEqual(halfSet)
  expect(timeOf(closedWeek())).toBe('')
  const bare = { day: 'Monday', isOpen: true }
  expect(weekOf(JSON.stringify([bare]))).toEqual([{ ...bare, is24Hour: false, time: [] }])
})

test.each(['', 'null', null, 'nine to five', '[]', '[{"time":"Mon-Fri 9-5"}]'])(
  '%j stands for a closed week',
  (time) => {
    expect(weekOf(time)).toEqual(closedWeek())
  },
)
