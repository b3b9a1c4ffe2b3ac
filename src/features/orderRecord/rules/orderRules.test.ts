import { expect, test } from 'vitest'
import type { Role } from '../types'
import { whyNotCancel } from './mayCancel'
import { handOverOf, orderRules } from './orderRules'

const untouched = { refund_status: '0', private_vendor: '0' }
const kinds = {
  'pick-up': { order_type: '2', home_delivery: '' },
  'own place': { order_type: '2', home_delivery: '', private_vendor: '1' },
  'added delivery': { order_type: '2', home_delivery: '1' },
  'home delivery': { order_type: '3', home_delivery: '3' },
  truck: { order_type: '3', home_delivery: '4' },
  'door to door': { order_type: '3', home_delivery: '5' },
  car: { order_type: '3', home_delivery: '6' },
  'refunded driver': { order_type: '3', home_delivery: '5', refund_status: '1' },
  shipping: { order_type: '1', home_delivery: '' },
  'refunded shipping': { order_type: '1', home_delivery: '', refund_status: '1' },
}

type Kind = keyof typeof kinds
const orderOf = (kind: Kind, order_status: string) => ({ ...untouched, ...kinds[kind], order_status })

const shownTo = (role: Role, kind: Kind, status: string) =>
  Object.entries(orderRules(orderOf(kind, status), role))
    .flatMap(([name, isShown]) => (isShown && name !== 'dispute' ? name : []))
    .join(' ')

test.each<[Kind, string, buyer: string, seller: string]>([
  ['pick-up', '1', 'cancel dropOff', 'cancel dropOff'],
  ['pick-up', '3', 'dropOff', 'cancel dropOff'],
  ['pick-up', '6', 'review dropOff', 'cancel review dropOff'],
  ['own place', '3', 'dropOff', 'cancel readyForPickUp dropOff'],
  ['own place', '4', 'dropOff', 'cancel dropOff'],
  ['added delivery', '10', 'homeAddress', 'dropOff'],
  ['home delivery', '3', 'homeAddress', 'cancel dropOff'],
  ['truck', '11', 'review homeAddress', 'cancel review'],
  ['car', '1', 'cancel editDelivery homeAddress', 'cancel'],
  ['door to door', '1', 'cancel editDelivery', 'cancel dropOff'],
  ['door to door', '23', 'cancelDelivery', 'cancel dropOff'],
  ['door to door', '28', 'review', 'review dropOff'],
  ['door to door', '32', 'cancelledDeliveryNote', 'cancel handOver dropOff'],
  ['refunded driver', '32', 'cancelledDeliveryNote', 'cancel handOver dropOff'],
  ['refunded driver', '9', '', 'dropOff'],
  ['shipping', '7', '', 'cancel'],
  ['shipping', '8', '', ''],
  ['refunded shipping', '1', '', ''],
])('the controls of a %s order in status %s', (kind, status, buyer, seller) => {
  expect([shownTo('buyer', kind, status), shownTo('seller', kind, status)]).toEqual([buyer, seller])
})

test.each<[Kind, string, Role, RegExp]>([
  ['shipping', '7', 'buyer', /only its seller can cancel it\. Please write them a message\.$/],
  ['door to door', '22', 'buyer', /write them a message, or cancel the delivery alone\.$/],
  ['refunded driver', '32', 'buyer', /write them a message\.$/],
  ['shipping', '8', 'buyer', /can’t be cancelled at this point/],
  ['shipping', '8', 'seller', /can’t be cancelled at this point/],
  ['refunded shipping', '7', 'buyer', /refunded only once/],
])('why a %s order in status %s can’t be cancelled by its %s', (kind, status, role, text) => {
  expect(whyNotCancel(orderOf(kind, status), role)).toMatch(text)
})

test.each<[Kind, string, buyer: string | null, seller: string | null]>([
  ['pick-up', '1', null, null],
  ['pick-up', '3', null, 'DropOff'],
  ['pick-up', '4', 'PickUp', 'DropOff'],
  ['pick-up', '6', null, null],
  ['door to door', '22', null, null],
  ['door to door', '23', 'DropOff', 'PickUp'],
  ['door to door', '27', 'DropOff', 'PickUp'],
  ['door to door', '28', null, null],
])('the codes of a %s order in status %s', (kind, status, buyer, seller) => {
  const order = orderOf(kind, status)
  expect([handOverOf(order, 'buyer'), handOverOf(order, 'seller')]).toEqual([buyer, seller])
})
