import { expect, test } from 'vitest'
import type { ShippoAddress, ShippoAddressRecord } from '../types'
import { addedDeliveryAmount, amountToPay, mayAddDelivery } from './addedDelivery'
import { addressLineOf, isSameAddress } from './addresses'
import { lengthRules, longestAddressLine } from './addressRules'
import { bankFields, bankValues } from './bankForm'
import { maskedAccount } from './maskedAccount'
import { shipmentOf } from './shipment'

const entered: ShippoAddress = {
  shippo_name: 'Amara',
  shippo_street1: ' 12 oak st ',
  shippo_street2: '',
  shippo_city: 'MAPLEWOOD',
  shippo_state: 'NJ',
  shippo_zipcode: '07040',
  shippo_country: 'US',
  shippo_email: '',
}
const checked: ShippoAddressRecord = {
  object_id: '1',
  is_complete: true,
  name: 'A. Reyes',
  street1: '12 Oak St',
  city: 'Maplewood',
  state: 'NJ',
  zip: '07040-1234',
  country: 'US',
}

test.each([
  ['case, blanks, the name and the extension', {}, true],
  ['how they lack a second line', { street2: null as never }, true],
  ['the street', { street1: '12 Oak Ave' }, false],
  ['the second line', { street2: 'Apt 2' }, false],
  ['the zip code', { zip: '07079' }, false],
  ['being found', { is_complete: false }, false],
])('two addresses that differ in %s', (_, changes, isSame) => {
  expect(isSameAddress(entered, { ...checked, ...changes })).toBe(isSame)
})

test('an address in one line has no empty part', () => {
  expect(addressLineOf({ ...checked, street2: ' ' })).toBe('12 Oak St, Maplewood, NJ - 07040')
  expect(addressLineOf({ ...checked, street2: ' Apt 2' })).toBe('12 Oak St, Apt 2, Maplewood, NJ - 07040')
})

test('a line that the server would not take is refused at its field', () => {
  const longest = 'x'.repeat(longestAddressLine)
  const address = { name: longest, addressLine1: `${longest} `, addressLine2: `${longest}x`, city: null }
  expect(lengthRules(address).flatMap(([holds, , field]) => (holds ? [] : field))).toEqual(['addressLine2'])
})

const unsent = { shipping_carrier: '', tracking_no: '', tracking_url: '', label_url: '', transaction_id: '' }
const marked = { shipping_carrier: 'UPS', tracking_no: '1Z' }
const labelled = { ...marked, tracking_url: 't', label_url: 'l', transaction_id: 'x' }

test.each([
  ['seller', '7', '2.0', false, {}, 'mayBuyLabel showsAddress'],
  ['seller', '7', '3.0', false, {}, 'mayBuyLabel showsAddress'],
  ['buyer', '7', '3.0', false, {}, 'showsAddress'],
  ['seller', '7', '3.0', false, labelled, 'showsAddress showsTracking'],
  ['seller', '1', '3.0', false, {}, ''],
  ['buyer', '1', '3.0', false, labelled, 'showsAddress'],
  ['seller', '7', '3.0', true, {}, 'mayMarkShipped showsAddress'],
  ['seller', '7', '1.4', false, marked, 'mayMarkShipped showsAddress'],
  ['buyer', '7', '1.5', false, {}, 'showsAddress'],
  ['buyer', '8', '1.5', false, marked, 'showsAddress showsCarrier'],
  ['seller', '7', '1.0', false, {}, ''],
])('the %s of a parcel in status %s, phase %s, free %s, with %o', (role, order_status, phase, free, sent, expected) => {
  const order = { order_type: '1', order_status, ...unsent, ...sent }
  const shipment = Object.entries(shipmentOf(order, { phase, shipsFree: free }, role === 'seller'))
  expect(shipment.flatMap(([name, holds]) => (holds ? name : [])).join(' ')).toBe(expected)
})

const truck = { goesByTruck: true, delivery_price: '25.00' }
const pickUp = {
  order_type: '2',
  order_status: '4',
  refund_status: '0',
  home_delivery: '',
  home_delivery_name: '',
  home_delivery_location: '',
  home_delivery_zipcode: '',
  vendor: { delivery_allowed: '1' },
}

test.each([
  [{}, true],
  [{ order_status: '6' }, false],
  [{ order_type: '1' }, false],
  [{ refund_status: '1' }, false],
  [{ home_delivery_zipcode: '07079' }, false],
  [{ vendor: { delivery_allowed: '2' } }, false],
  [{ vendor: { delivery_allowed: '0' }, product: truck }, true],
])('home delivery for a pick-up order with %o: %s', (changes, may) => {
  expect(mayAddDelivery({ ...pickUp, ...changes })).toBe(may)
})

test('a truck has its own price, unless the shop delivers for free', () => {
  expect(addedDeliveryAmount(null, '4.99')).toBe('4.99')
  expect(addedDeliveryAmount(truck, '4.99')).toBe('25.00')
  expect(addedDeliveryAmount(truck, '0')).toBe('0')
  expect(amountToPay({ deliveryAmount: '20', tax: '8' })).toBe('21.60')
})

test.each([
  ['123456789', '*****6789'],
  ['6789', '6789'],
  [null, ''],
])('the account %s shows as %s', (number, shown) => expect(maskedAccount(number)).toBe(shown))

test('a birth date goes back as it came, and a chosen one at local noon', () => {
  const onFile = { bank_acc_name: 'Ben', account_no: '1234', routing_no: '1', birthdate: '1990-03-07 00:00:00' }
  expect(bankFields(bankValues(onFile), onFile)).toEqual(onFile)

  const { birthdate } = bankFields({ ...bankValues(onFile), birth_date: '1991-07-04' }, onFile)
  expect(new Date(`${birthdate}Z`)).toEqual(new Date(1991, 6, 4, 12))
})
