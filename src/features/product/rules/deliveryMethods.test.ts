import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import type { AppSettingsRecord } from '@/core/types'
import { aProduct, vendorsAllowing } from '../testing'
import type { ProductDetails } from '../types'
import { deliveryMethods, homeDelivery, homeDeliveryPrice, readDeliveryCharge, shipsByCarrier } from './deliveryMethods'

const allOn = { shipping: '1', dropoff_pickup: '1', d2d_delivery: '1' }
const at = (...codes: string[]) => ({ vendors: vendorsAllowing(...codes) })
const truck = { goesByTruck: true }

test.each<[string, Partial<ProductDetails>, AppSettingsRecord | null, string[]]>([
  ['everything', { ships: 'nationwide', ...at('1') }, allOn, ['Shipping', 'Pick Up', 'Delivery']],
  ['no settings yet', { ships: 'nationwide', ...at('1'), ...truck }, null, []],
  ['shipping nearby', { ships: 'locally' }, allOn, ['Shipping']],
  ['free shipping of what does not ship', { shipsFree: true }, allOn, []],
  ['all switches off', { ships: 'nationwide', ...at('1'), driver: 'van' }, {}, []],
  ['no drop-off point', at(), allOn, []],
  ['points that serve only trucks', at('0', '2'), allOn, ['Pick Up']],
  ['a truck, which needs no switch', truck, {}, ['Delivery']],
  ['door to door', { driver: 'van' }, allOn, ['Delivery']],
  ['a car', { driver: 'car' }, allOn, ['Delivery']],
])('the methods with %s', (_, details, settings, names) =>
  expect(deliveryMethods(aProduct(details), settings && readSettings(settings)).map(({ name }) => name)).toEqual(names),
)

test.each([
  [at('1', '2'), 'shop', ['1']],
  [{ ...at('1', '2'), ...truck }, 'truck', ['2']],
  [{ ...at('1'), ...truck }, 'truck', ['1']],
  [truck, 'truck', []],
])('home delivery %#', (details, by, codes) =>
  expect(homeDelivery(aProduct(details))).toEqual({ by, vendors: vendorsAllowing(...codes) }),
)

test.each([
  [{}, '0', '4.99'],
  [{}, '1', '0'],
  [{}, 1, '0'],
  [{ ...truck, delivery_price: '45.00' }, '1', '45.00'],
])('the price of home delivery %#', (details, free_delivery, price) =>
  expect(homeDeliveryPrice(aProduct(details), readDeliveryCharge({ delivery_charge: '4.99', free_delivery }))).toBe(
    price,
  ),
)

test('listings ship by carrier from phase 2.0 on', () =>
  expect(['1.4', '1.5', '2.0', '3.0'].filter((phase) => shipsByCarrier({ phase }))).toEqual(['2.0', '3.0']))
