import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import type { AppSettingsRecord } from '@/core/types'
import { aProduct, vendorsAllowing } from '../testing'
import type { ProductDetails } from '../types'
import { deliveryMethods, homeDelivery, homeDeliveryPrice, readDeliveryCharge, shipsByCarrier } from './deliveryMethods'

const allOn = { shipping: '1', dropoff_pickup: '1', d2d_delivery: '1' }
const at = (...codes: string[]) => ({ dropoff: '1', vendors: vendorsAllowing(...codes) })
const truck = { truck_delivery: '1' }

test.each<[string, Partial<ProductDetails>, AppSettingsRecord | null, string[]]>([
  ['everything', { ship_nationwise: '1', ...at('1') }, allOn, ['Shipping', 'Pick Up', 'Delivery']],
  ['no settings yet', { ship_nationwise: '1', ...at('1'), ...truck }, null, []],
  ['the other code for shipping', { ship_nationwise: '2' }, allOn, ['Shipping']],
  ['free shipping of what does not ship', { ship_nationwise: '0', shipping_free: '1' }, allOn, []],
  ['all switches off', { ship_nationwise: '1', ...at('1'), vicinora_d_to_d: '1' }, {}, []],
  ['drop-off points that the seller has switched off', { ...at('1'), dropoff: '0' }, allOn, []],
  ['no drop-off point', at(), allOn, []],
  ['points that serve only trucks', at('0', '2'), allOn, ['Pick Up']],
  ['a truck, which needs no switch', truck, {}, ['Delivery']],
  ['door to door', { vicinora_d_to_d: '1' }, allOn, ['Delivery']],
  ['a car', { vicinora_d_to_d: '2' }, allOn, ['Delivery']],
])('the methods with %s', (_, details, settings, names) =>
  expect(deliveryMethods(aProduct(details), settings && readSettings(settings)).map(({ name }) => name)).toEqual(names),
)

test.each([
  [at('1', '2'), '1', ['1']],
  [{ ...at('1', '2'), ...truck }, '3', ['2']],
  [{ ...at('1'), ...truck }, '3', ['1']],
  [{ ...at('2'), dropoff: '0', ...truck }, '3', []],
])('home delivery %#', (details, type, codes) =>
  expect(homeDelivery(aProduct(details))).toEqual({ type, vendors: vendorsAllowing(...codes) }),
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
