import { expect, test } from 'vitest'
import { toUtcFromLocal } from '@/toolkit/rules/dates'
import type { DeliveryOption, DeliveryTiming } from '../types'
import { addressLine, liesIn } from './addresses'
import { itemFields, productAsItem, readItems } from './items'
import { freshOptions, restoredOptions, selectionField, selectionOf, toggled } from './options'
import { readDoorToDoor } from './readDoorToDoor'
import { areSameTimes, fromTiming, timingTexts, toTiming } from './timings'

const option = (type: DeliveryOption['type'], value: string) => ({
  option_id: type,
  option_name: '',
  option_title: '',
  type,
  value,
})
const catalogue = [option('stairs', ''), option('number', '1,5'), option('nooption', ''), option('radio', 'Side,Back')]
const valuesOf = (options: DeliveryOption[]) => options.map(({ type, value }) => [type, value])

test('only the stairs are ticked at first, and every tick starts from the first value', () => {
  const fresh = freshOptions(catalogue)
  expect(selectionOf(fresh)).toEqual([option('stairs', '1')])
  expect(valuesOf(selectionOf(fresh.map(toggled)))).toEqual([
    ['number', '1'],
    ['nooption', null],
    ['radio', 'Side'],
  ])
  expect(toggled(toggled({ ...fresh[0]!, myvalue: '4' })).myvalue).toBe('1')
})

test('a selection comes back in the order of the catalogue, without what that no longer has', () => {
  const kept = [option('radio', 'Back'), option('dropdown', 'Gone'), option('number', '3')]
  expect(valuesOf(selectionOf(restoredOptions(catalogue, kept)))).toEqual([
    ['number', '3'],
    ['radio', 'Back'],
  ])
})

test('no catalogue is sent as nothing, and nothing ticked as an empty list', () =>
  expect([selectionField([]), selectionField(restoredOptions(catalogue, []))]).toEqual(['', '[]']))

test('photos of the same name still find their own items', () => {
  const withPhotos = (...uris: string[]) => ({ ...productAsItem('Sofa'), photo: uris.map((uri) => ({ uri })) })
  const { json, files } = itemFields([withPhotos('a/1.jpg', 'b/1.jpg'), withPhotos(), withPhotos('c/1.jpg')])
  const found = readItems(json).map(({ photo }) => photo.map(({ uri }) => files.find(({ name }) => name === uri)?.uri))
  expect(found).toEqual([['a/1.jpg', 'b/1.jpg'], [], ['c/1.jpg']])
  expect(JSON.parse(json)[1].photo).toBe('')
})

test.each(['', null, { d2d_items: '', d2d_options: '{', seller_time: '{}' }] as const)('%j is no delivery', (record) =>
  expect(readDoorToDoor(record)).toMatchObject({
    id: '',
    items: [],
    options: [],
    timings: [],
    sellerTime: null,
    d2d_miles: '0',
  }),
)

test('a time without its UTC stamps is read by the local clock', () =>
  expect(timingTexts({ date: '2024-03-05', time: '14:30' })).toEqual({ date: 'Tue 5, Mar, 2024', time: '02:30 pm' }))

test('a time that was chosen further east keeps its day when it is sent again', () => {
  const [date_utc, time_utc] = ['2024-03-04 23:00:00', '2024-03-05 09:00:00'].map((local) => toUtcFromLocal(local))
  const again = toTiming(fromTiming({ date: '2024-03-05', time: '10:00', date_utc, time_utc }))
  expect(again).toMatchObject({ date: '2024-03-05', time: '09:00', time_utc })
})

test.each([
  ['12 Main St, New York, NY, USA', true],
  ['12 Main St, newyork, NY, USA', true],
  ['12 Main St, New York, Ny, USA', false],
  ['12 Main St, Albany, NY, USA', false],
  ['New York, NY', null],
])('"%s" lies in New York: %s', (address, verdict) =>
  expect(liesIn(address, { city_name: 'New York', state_name: 'NY' })).toBe(verdict),
)

test('an address is written with what it has', () =>
  expect([
    addressLine('3A', 'Elm St', '07040'),
    addressLine('', 'Elm St', '07040'),
    addressLine('', '', '07040'),
  ]).toEqual(['3A - Elm St - 07040', 'Elm St - 07040', '']))

const at = (time: string) => ({ date: '2030-01-05', time })
const [ten, noon, two] = [at('10:00'), at('12:00'), at('14:00')]

test.each<[string, DeliveryTiming[], DeliveryTiming[], boolean]>([
  ['left alone', [ten, noon], [ten, noon], true],
  ['without the one that has passed', [ten, noon], [noon], true],
  ['moved', [noon], [two], false],
  ['one fewer', [noon, two], [noon], false],
  ['one more', [ten], [ten, noon], false],
])('at eleven, an order’s times %s', (_, before, offered, areSame) =>
  expect(areSameTimes(before, offered, Date.parse('2030-01-05T11:00:00'))).toBe(areSame),
)
