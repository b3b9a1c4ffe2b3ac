import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import { aProduct, combinations, vendorsAllowing } from '@/features/product/testing'
import type { ProductDetails } from '@/features/product/types'
import { noPurchase } from '../buyNowSlice'
import type { ChangedOrder, Purchase, ShippoRateRecord } from '../types'
import { fitToProduct } from './fitToProduct'

const settings = readSettings({ shipping: '1', dropoff_pickup: '1' })
const rate = { rate: '6.20' } as ShippoRateRecord
const shipped = { orderType: '1', addressLine1: '12 Oak St', tax: '6', shippoShippingDetails: rate } as const
const byCarrier = { ships: 'nationwide', phase: '3.0' } as const
const atShop = { orderType: '2', pickUpLocation: ['1'], tax: '6' } as const satisfies Partial<Purchase>
const [toHomes] = vendorsAllowing('1')
const noShop = { pickUpLocation: [], tax: '' }
const [small, blue] = combinations(['S red', '10', '1'], ['S blue', '12', '5'])
const oldVariants = { title: 'Length', values: ['short'] }

test.each<[string, Partial<Purchase>, Partial<ProductDetails>, Partial<Purchase>]>([
  ['all that fits stays', { ...shipped, quantity: 3 }, byCarrier, {}],
  ['no more pieces than are left', { ...atShop, quantity: 5 }, { vendors: [toHomes!] }, { quantity: 3 }],
  ['nor of a variant', { multipleVariant: ['S', 'red'], quantity: 2 }, { variants: [small!, blue!] }, { quantity: 1 }],
  ['a count stays when all are sold', { quantity: 2 }, { quantity: '0' }, {}],
  ['a rate is for a quantity', { ...shipped, quantity: 5 }, byCarrier, { quantity: 3, shippoShippingDetails: null }],
  ['free shipping has none', shipped, { ...byCarrier, shipsFree: true }, { shippoShippingDetails: null }],
  ['nor has a flat price', shipped, { ...byCarrier, phase: '1.5' }, { shippoShippingDetails: null }],
  [
    'a way that is gone is chosen anew, and the address is kept',
    shipped,
    { vendors: [toHomes!] },
    { orderType: '0', shippoShippingDetails: null },
  ],
  ['a shop that is gone', atShop, { vendors: vendorsAllowing('0') }, noShop],
  ['a value that is gone', { multipleVariant: ['S', 'red'] }, { variants: [blue!] }, { multipleVariant: ['S'] }],
  ['variants that are gone', { multipleVariant: ['S', 'red'] }, {}, { multipleVariant: [] }],
  ['an older variant', { variant: 'short' }, { oldVariants }, {}],
  ['one that is gone', { variant: 'long' }, { oldVariants }, { variant: null }],
  [
    'an order whose delivery is changed keeps its items',
    { quantity: 5, multipleVariant: ['S'], editDeliverOrderData: {} as ChangedOrder },
    {},
    {},
  ],
])('%s', (_, choices, product, changes) => {
  const purchase = { ...noPurchase, ...choices }
  expect(fitToProduct(purchase, aProduct(product), settings)).toEqual({ ...purchase, ...changes })
})
