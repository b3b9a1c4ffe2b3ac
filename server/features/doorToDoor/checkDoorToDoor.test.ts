/*
 * Tests how a buyer's request for a driver is checked and priced, what each party gets to see of
 * it, and what cancelling it costs. The helper check lays a test's changes over a sound form,
 * reads it through doorToDoorShape and hands it on with checked times, so a refusal can come from
 * any of these steps. All tests share one backend, and the deliveries that the later ones add stay
 * in it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { readShape } from '../../api/field'
import { Upload } from '../../api/uploads'
import { startTestBackend, type TestBackend } from '../../testing'
import { day, fromNow } from '../../time'
import { people } from '../accounts/demoPeople'
import { cancelFee } from '../delivery/cancelFee'
import { checkedTimings } from '../delivery/checkRequest'
import { addDelivery, findDelivery } from '../delivery/deliveries'
import { doorToDoorDetail } from '../delivery/doorToDoorDetail'
import { findProduct } from '../product/products'
import { checkDoorToDoor, doorToDoorShape } from './checkDoorToDoor'

/**
 * The third, '1681', is the listing that demoDoorToDoorListing plants. The refusals and the plain
 * price rest on its settings, so changing that seed can break them.
 */
const [withHelpers, byCar, limited] = ['1646', '1647', '1681']
const { amara, theo } = people

let backend: TestBackend
beforeAll(async () => void (backend = await startTestBackend()))
afterAll(() => backend.close())

/**
 * Builds a timing relative to now, so the tests don't go stale; a negative inDays lies in the
 * past. The UTC time equals the local one unless a case needs the two to differ.
 */
function at(inDays: number, time: string, timeInUtc = time) {
  const date = fromNow(inDays * day).slice(0, 10)
  return { date, time, date_utc: `${date} 00:00:00`, time_utc: `${date} ${timeInUtc}:00` }
}

const sofa = { name: 'Sofa', description: '', quantity: '1', photo: '' }
const sound = {
  d2d_buyer_zipcode: '07079',
  d2d_address: '18 Baker St, South Orange, NJ, USA',
  d2d_place_id: 'here',
  dropoff_apartment_no: '3A',
  buyer_mobile: '973-555-0134',
  d2d_helper_option: '1 Helper ( Driver )',
  d2d_items: [sofa],
  d2d_timings: [at(2, '10:00')],
}

function check(product_id: string, changes: Record<string, unknown> = {}, photos: Upload[] = []) {
  const form = new Map(Object.entries({ ...sound, ...changes }))
  // Lists travel as JSON text, which the json fields of the shape parse again. Other values go
  // through as they are.
  const asSent = (value: unknown) => (Array.isArray(value) ? JSON.stringify(value) : value)
  // Uploads are no part of the form map, so 'images[]' is answered from photos.
  const fields = readShape(doorToDoorShape, (name) => (name === 'images[]' ? photos : asSent(form.get(name))))
  const user = { ...amara, email: '', access_token: '' }
  const { db } = backend
  // checkDoorToDoor leaves the times to its caller, so they are checked here. As an argument this
  // runs before the call, so a bad time is refused before the address or the items are looked at.
  return checkDoorToDoor({ db, fields, user }, findProduct(db, product_id)!, checkedTimings(db, fields.d2d_timings))
}

test('the charge counts miles, items by the server’s own levels, helpers, and the options at both ends', () => {
  // The level sent with the sofa is no field of itemList, so it must not change the price.
  const d2d_items = [
    { ...sofa, quantity: '2', level: '0' },
    { ...sofa, name: 'Vase' },
  ]
  const d2d_options = [
    { option_id: '1', value: '4' },
    { option_id: '3', value: null },
  ]
  // The share of the way at 150 cents a mile. Taking it off keeps the expected sums independent of
  // how far apart the addresses are.
  const forMiles = (request: { miles: string }) => Math.round(150 * Number(request.miles))

  const full = check(withHelpers, { d2d_items, d2d_options, d2d_helper_option: '2 Helpers' })
  expect(Number(full.miles)).toBeGreaterThan(0)
  // Apart from the way this makes 7200 cents, against 2700 for the plain request below.
  expect(full.charge_cents - forMiles(full)).toBe(1000 + 2400 + 400 + 2000 + 1200 + 200)

  // Its seller has one flight and a back door.
  const plain = check(limited)
  expect(plain.charge_cents - forMiles(plain)).toBe(1000 + 1200 + 300 + 200)
})

// A single vase adds up to less than 1900 cents, way included, so the minimum takes its place. The
// test holds only while that sum stays below it.
test('a small load costs the minimum', () =>
  expect(check(withHelpers, { d2d_items: [{ ...sofa, name: 'Vase' }] }).charge_cents).toBe(1900))

// The sofa of the sound form gives way to the product itself, and the helpers and options sent
// here are dropped, so none of them may show in the result or its price.
test('a car carries the product at its price, whatever else is sent', () =>
  expect(check(byCar, { d2d_helper_option: '2 Helpers', d2d_options: [{ option_id: '1', value: '9' }] })).toMatchObject(
    {
      charge_cents: 1400,
      helpers: '',
      dropoff: { options: [] },
      items: [{ name: 'Shelf clock in a clay case', quantity: '1' }],
      noShowFee: { buyer: 600, seller: 600 },
    },
  ))

test('photos go to the items that name them, under the server’s names', () => {
  // The uploads come as a, b while the items name b, then a, so matching them by position would
  // fail. An item asks for a photo by the name it was sent under, 'b', and gets the stored one,
  // 'second.jpg'.
  const photos = [new Upload('first.jpg', 'picture', 'a'), new Upload('second.jpg', 'picture', 'b')]
  const { items } = check(
    limited,
    {
      d2d_items: [
        { ...sofa, photo: ['b'] },
        { ...sofa, photo: ['a'] },
      ],
    },
    photos,
  )
  expect(items.map(({ photo }) => photo)).toEqual([['second.jpg'], ['first.jpg']])
})

// toThrow with a text passes if the message contains it, so a fragment is enough. The first row
// sends a zip code and an address that are both in Austin, so distance is what refuses it; the
// second keeps 07079 with the Austin address, so the mismatch does. The times 11:30 and 10:00 are
// 90 minutes apart, short of the 2 hours.
test.each([
  [{ d2d_buyer_zipcode: '78701', d2d_address: '1 Elm St, Austin, TX, USA' }, 'Zipcode Not Verify'],
  [{ d2d_address: '1 Elm St, Austin, TX, USA' }, 'does not match zipcode'],
  [{ buyer_mobile: '9735550134' }, 'Invalid mobile number.'],
  [{ d2d_helper_option: '2 Helpers' }, 'Helper Option'],
  [{ d2d_options: [{ option_id: '1', value: '-9' }] }, 'delivery options'],
  [{ d2d_options: [{ option_id: '2', value: '6' }] }, 'delivery options'],
  [{ d2d_options: [{ option_id: '5', value: 'Chimney' }] }, 'delivery options'],
  [{ d2d_items: [] }, 'Please add items'],
  [{ d2d_items: [sofa, sofa, sofa] }, 'Maximum 2 items'],
  [{ d2d_items: [{ ...sofa, quantity: '3' }] }, 'Maximum allowed Qty'],
  [{ d2d_items: [{ ...sofa, name: 'Piano' }] }, 'do not carry'],
  [{ d2d_items: [{ ...sofa, photo: ['../secret.jpg'] }] }, 'photo is missing'],
  [{ d2d_timings: [] }, 'Please add timing(s)'],
  [{ d2d_timings: [at(-1, '10:00')] }, 'has passed'],
  [{ d2d_timings: [at(2, '19:30')] }, 'not available at'],
  [{ d2d_timings: [at(10, '10:00')] }, 'not available at'],
  [{ d2d_timings: [at(2, '18:00', '01:00')] }, 'not available at'],
  [{ d2d_timings: [at(2, '11:30'), at(2, '10:00')] }, 'at least 2 hours'],
  [{ d2d_timings: [2, 3, 4, 5].map((inDays) => at(inDays, '10:00')) }, 'Maximum 3'],
])('%j is refused', (changes, message) => expect(() => check(limited, changes)).toThrow(message))

test('neither party is told the other’s door or number', () => {
  // The seller's number is stored along with the delivery, so that there is one to keep from the
  // buyer.
  const id = addDelivery(backend.db, check(limited), { seller_mobile: '973-555-0109' })
  // The whole answer is searched as text, so a door or number that slips into any field fails the
  // test.
  const seenBy = ({ user_id }: { user_id: string }) => JSON.stringify(doorToDoorDetail(backend.db, id, user_id))
  expect(seenBy(amara)).toMatch(/Baker St.*3A.*0134/)
  expect(seenBy(amara)).not.toMatch(/Oak Rd|555-0109/)
  expect(seenBy(theo)).not.toMatch(/Baker St|3A|555-0134/)
})

/**
 * Only time_utc moves with the hours, while the other fields stay at 10:00 today, so the fee has
 * to follow the UTC time.
 */
const inHours = (hours: number) => ({ ...at(0, '10:00'), time_utc: fromNow((hours * day) / 24) })

// The hours 3.1 and 2.9 lie just either side of the point where short notice begins to cost. The
// two rows on demand have the same hour and differ in status alone: '1' is free and '22' costs
// 500.
test.each([
  ['early', '22', { chosen_time: inHours(3.1) }, 0],
  ['at short notice', '1', { chosen_time: inHours(2.9) }, 500],
  ['with a driver', '23', { driver_id: '301' }, 500],
  ['by car', '23', { driver_id: '302', isByCar: true }, 0],
  ['on demand and fresh', '1', { product_id: null, chosen_time: inHours(1) }, 0],
  ['on demand and released', '22', { product_id: null, chosen_time: inHours(1) }, 500],
])('the fee for cancelling %s', (_, status, changes, fee) => {
  // Each row adds a delivery of its own and lays its changes over the copy read back, so the
  // stored one stays unchanged.
  const delivery = findDelivery(backend.db, addDelivery(backend.db, check(limited)))!
  expect(cancelFee({ ...delivery, ...changes }, status)).toBe(fee)
})
