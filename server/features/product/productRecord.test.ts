/*
 * Checks the product record over a running test backend with its demo listings. Each test asks for
 * a product as its owner, as another person or as a guest, and compares what they are told.
 * Several pass the answer through the app's own readers, so that server and app are held to the
 * same field names. The backend is started anew before each test, which is why a test may change
 * rows freely.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { readProductDetails } from '@/features/product/readProduct'
import { deliveryMethods } from '@/features/product/rules/deliveryMethods'
import { findPlace, placeId } from '../../maps/places'
import { startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { settingsOf } from '../shell/settings'
import { idOfThing, type Thing } from './demo/demoProducts'

let server: TestBackend

beforeEach(async () => {
  server = await startTestBackend()
})

afterEach(() => server.close())

/**
 * Without a viewer no login is sent: spreading undefined adds no fields, so the request comes from
 * a guest.
 */
const ask = (product_id: string, viewer?: Neighbour) =>
  server.post(productApi.PRODUCT_DETAIL, { product_id, ...(viewer && server.signIn(viewer)) })

/**
 * For listings that must be visible. A refused request has no data to read, so tests of refusals
 * use `ask` and look at the status.
 */
const recordOf = async (thing: Thing, viewer?: Neighbour) => (await ask(idOfThing(thing), viewer)).data!

test('only the owner is told the street that a parcel leaves from', async () => {
  expect((await recordOf('stoneware-teapot', 'theo')).shippoDetail).toMatchObject({ shippo_street1: '27 Oak Rd' })
  // A signed-in stranger and a guest have to get the same answer.
  for (const viewer of ['amara', undefined] as const) {
    const { shippoDetail } = await recordOf('stoneware-teapot', viewer)
    // toEqual and not toMatchObject: a street or any other additional field in the answer has to
    // fail the test.
    expect(shippoDetail).toEqual({ minimum_shipping_price: '6.20', shippo_city: 'Maplewood', shippo_state: 'NJ' })
  }
})

test('others learn the town where a driver calls, and its place id gives no more away', async () => {
  const own = await recordOf('sofa-and-lamp', 'marta')
  expect(own).toMatchObject({ d2d_address: '140 Millburn Ave, Millburn, NJ 07041, USA', d2d_apartment_no: '2B' })
  const told = await recordOf('sofa-and-lamp', 'amara')
  // The id expected is that of the zip code's town. The seller's own place id would lead back to
  // the street.
  const town = { d2d_address: 'Millburn, NJ 07041', d2d_place_id: placeId(findPlace('07041')!), d2d_apartment_no: '' }
  expect(told).toMatchObject(town)
  // Searches the whole record as text, so the street may not turn up in some other field either.
  expect(JSON.stringify(told)).not.toContain('Millburn Ave')
  // Driver delivery can be on without an address. The place id then has to be empty as well, not
  // that of some town.
  expect((await ask('1401', 'amara')).data).toMatchObject({ vicinora_d_to_d: '1', d2d_address: '', d2d_place_id: '' })
})

test('sold listings stay visible, those under review only to their owner, deleted ones to nobody', async () => {
  // No request is made for this. The row gets its deletion date directly, and the row itself stays
  // in the table.
  server.db.run(`UPDATE product SET deleted_at = '2026-01-01 00:00:00' WHERE product_id = '1401'`)
  const [deleted, pending, rejected, sold] = ['1401', '1402', '1403', '1404']
  const seenBy = (viewer: Neighbour) =>
    Promise.all([deleted, pending, rejected, sold].map(async (id) => (await ask(id, viewer)).status))
  // Theo owns these listings, so he sees the two under review and the sold one, but even he can't
  // open the deleted one.
  expect(await seenBy('theo')).toEqual([false, true, true, true])
  expect(await seenBy('amara')).toEqual([false, false, false, true])
})

test('the app reads attributes, variants and the seller out of the record', async () => {
  expect(readProductDetails(await recordOf('running-shoes', 'amara'))).toMatchObject({
    attributes: [
      { name: 'Shoe size', value: '9 to 11' },
      { name: 'Colour', value: 'Grey' },
    ],
    price: '0',
    quantity: '-1',
    variants: [{ quantity: '1' }, { quantity: '0' }, { quantity: '1' }],
    pro_condition_name: 'Like New',
    location: 'Glen Ridge, NJ',
    posted_ago: expect.stringMatching(/^\d+$/),
    seller: { first_name: 'Devon Clarke' },
  })
  // This listing has variants of the old kind, which the app reads from the same `variants` field
  // as the new ones.
  expect(readProductDetails(await recordOf('striped-socks'))?.oldVariants?.values).toEqual(['s', 'm', 'l'])
})

test('each way of delivery has a listing, and one has none', async () => {
  // Runs the app's own rule on the record and the server's settings, so a delivery field missing
  // from the record would show up here as a missing method.
  const methodsOf = async (thing: Thing) =>
    deliveryMethods(readProductDetails(await recordOf(thing))!, settingsOf(server.db)).map(({ name }) => name)
  expect(await methodsOf('stoneware-teapot')).toEqual(['Shipping', 'Pick Up', 'Delivery'])
  for (const thing of ['single-bed', 'tool-box', 'sofa-and-lamp'] as const) {
    expect(await methodsOf(thing)).toEqual(['Delivery'])
  }
  // An empty list is a valid answer: this listing offers no way of delivery.
  expect(await methodsOf('green-sofa')).toEqual([])
})

test('the commission is answered by the bands that a product carries', async () => {
  // The price is sent as text, in dollars.
  const on = (price: string) => server.post(settingsApi.COMMISSION, { ...server.signIn('theo'), price })
  const { new_commission } = await recordOf('stoneware-teapot')
  // On 64 dollars the seller keeps 60.00, so the flat commission is 4.00. The bands in the answer
  // must be the same text that the product carries.
  expect((await on('64')).data).toMatchObject({ type: 'flate_rate', seller_amount: '60.00', new_commission })
  // A higher price falls into a percentage band: 6.00 of 100 dollars is 6 percent.
  expect((await on('100')).data).toMatchObject({ type: 'percentage', vicinora_amount: '6.00' })
  expect(await on('2000000')).toMatchObject({ status: false, message: 'Enter a valid price.' })
})
