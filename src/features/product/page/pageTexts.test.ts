import { expect, test } from 'vitest'
import { readSettings, type Settings } from '@/core/session/rules'
import { readProductDetails } from '../readProduct'
import type { ProductRecord } from '../types'
import { deliveryLines, postedText } from './pageTexts'

test.each([
  ['0', 'Today MAPLEWOOD, NJ'],
  ['1', '1 day ago MAPLEWOOD, NJ'],
  ['12', '12 days ago MAPLEWOOD, NJ'],
  ['3 weeks ago', '3 weeks ago MAPLEWOOD, NJ'],
  ['Last spring', 'Last spring MAPLEWOOD, NJ'],
  ['', 'MAPLEWOOD, NJ'],
])('posted %j', (posted_ago, text) => expect(postedText({ posted_ago, location: 'Maplewood, NJ' })).toBe(text))

const allOn = readSettings({ shipping: '1', dropoff_pickup: '1', d2d_delivery: '1', d2d_minimum_delivery_amount: '15' })
const ships = { ship_nationwise: '1', location: 'Millburn, NJ' }
const shippoDetail = { minimum_shipping_price: '7.40', shippo_city: 'Union', shippo_state: 'NJ' }
const delivered = { dropoff: '1', dropoff_location: '[{"delivery_allowed":"1"}]' }
const pickUp = 'Pickup from preferred vicinora locations'
const doorToDoor = 'Door to Door Local Home Delivery available'

const linesOf = (record: Partial<ProductRecord>, settings: Settings | null = allOn, charge: string | null = null) =>
  deliveryLines(readProductDetails({ product_id: '1', ...record })!, settings, charge).map(({ text }) => text)

test.each<[Partial<ProductRecord>, string[]]>([
  [{}, []],
  [{ ...ships, phase: '1.5', shipping: '6.00', shippoDetail }, ['Ships from Millburn, NJ for $6.00']],
  [{ ...ships, phase: '1.4', shipping: '0' }, ['Ships from Millburn, NJ']],
  [{ ...ships, phase: '3.0', shipping: '6.00', shippoDetail }, ['Ships from Union, NJ from $7.40']],
  [{ ...ships, phase: '3', shippoDetail }, ['Ships from Union, NJ from $7.40']],
  [{ ...ships, phase: '2.0', shipping_free: '1', shippoDetail }, ['Ships from Union, NJ from $7.40 for Free']],
  [{ ...delivered, dropoff: '0' }, []],
  [{ truck_delivery: '1', delivery_price: '45.00' }, ['Home Delivery for $45.00']],
  [{ ...delivered, vicinora_d_to_d: '1' }, [`${doorToDoor} from $15`, pickUp]],
  [{ vicinora_d_to_d: '2', car_delivery_price: '120.00' }, [`${doorToDoor} from $120.00`]],
])('the ways of delivery of %j', (record, lines) => expect(linesOf(record)).toEqual(lines))

test('the lines follow the settings and the charge', () => {
  expect(linesOf({ vicinora_d_to_d: '1' }, readSettings({ d2d_delivery: '1' }))).toEqual([`${doorToDoor}.`])
  expect(linesOf({ ...delivered, ...ships }, readSettings({ shipping: '1' }))).toEqual(['Ships from Millburn, NJ'])
  expect(linesOf({ truck_delivery: '1', ...ships }, null)).toEqual(['Home Delivery'])
  expect(linesOf(delivered, allOn, '4.99')).toEqual(['Home Delivery for $4.99', pickUp])
  expect(linesOf(delivered, allOn, '0')).toEqual(['Home Delivery for Free', pickUp])
})
