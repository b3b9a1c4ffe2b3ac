/*
 * Saves, edits and reads listings through the endpoints of a backend that is started before a test
 * and closed after it, so nothing saved in one test reaches the next. The helpers post one valid
 * form, the book, with a test's own fields laid over it; what a test names is therefore what it is
 * about. Results are read back through the listing's page or from the database, because the answer
 * to a save alone doesn't show what was stored. States that a form can't produce come from
 * administration actions or direct updates.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { authApi, productApi } from '@/core/api/endpoints'
import { readVariants } from '@/features/product/rules/variants'
import { startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { theosStudio } from '../orders/demo/listings'
import { demoCard } from '../payments/demoCards'
import { doorOf } from '../product/demo/sellersHomes'
import { findProduct } from '../product/products'
import { administrationActions } from './administration'

let backend: TestBackend
// The void makes the hook resolve to nothing. Vitest treats a function returned from beforeEach as
// a cleanup, so hooks had better not return values by accident.
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

type Fields = Record<string, string | undefined>

/**
 * This form has to pass every rule by itself, or the table of refusals would fail for the wrong
 * reason. Its price of 20 is also the bound that a minimum offer of 20.01 exceeds.
 */
const book = { name: 'Atlas', category_id: '13', pro_condition_id: '3', price: '20', quantity: '2', zipcode: '07040' }
/**
 * The value is a range, "from;to". The refusals replace the first "2010;" to get "1800;2010",
 * which is out of bounds.
 */
const year = JSON.stringify([{ filter_id: 'year', value_id: '', value: '2010;2010' }])
const car = { category_id: '12', sub_attribute: year }
/**
 * The address belongs to a seller: home-103 works for ben, while home-101 is refused for him and
 * accepted for theo.
 */
const carrier = { ship_nationwise: '1', shippo_weight: '3.5', parcel_id: '3', object_id: 'home-103' }
/**
 * Builds one combination per row, with a single Size and a price of 5. A row without a quantity
 * gets 1, so sizes(['S'], ['M', '0']) has one good row and one that is sold out.
 */
const sizes = (...rows: [value: string, quantity?: string][]) =>
  JSON.stringify(rows.map(([value, quantity = '1']) => ({ fields: [{ title: 'Size', value }], price: '5', quantity })))

const add = (fields: Fields = {}, as: Neighbour = 'ben') =>
  backend.post(productApi.ADD_PRODUCT, { ...backend.signIn(as), ...book, ...fields })
/**
 * An edit sends the whole form again, not a patch: whatever the fields leave out goes back to the
 * book's value, including its category. With no fields it resubmits the plain book.
 */
const edit = (product_id: string, fields: Fields = {}, as: Neighbour = 'ben') =>
  backend.post(productApi.EDIT_PRODUCT, { ...backend.signIn(as), ...book, product_id, ...fields })
/** The listing as its own page has it. */
const stored = async (product_id: string, as: Neighbour = 'ben') =>
  (await backend.post(productApi.PRODUCT_DETAIL, { ...backend.signIn(as), product_id })).data!
const added = async (fields?: Fields, as?: Neighbour) => (await add(fields, as)).data!.product_id
/**
 * Takes the first action whose label contains the text, so the text must be distinctive enough not
 * to match an earlier one.
 */
const act = (label: string, id: string) =>
  administrationActions.find((one) => one.label.includes(label))!.run(backend, id)
/**
 * Writes past the endpoints, and so past the rules that decide a status when a listing is saved.
 */
const setStatus = (product_id: string, product_status: string) =>
  backend.db.update('product', { product_id }, { product_status })
/**
 * Amounts are in cents: a fee of 4.99 is stored as 499.
 */
const fees = () => backend.db.all(`SELECT amount FROM payment WHERE type = 'listing'`)

test('a new listing is live at once, with its place, shops and lowest rate from the server’s own records', async () => {
  // One existing shop under a forged name, and one shop that doesn't exist.
  const dropoff_location = JSON.stringify([{ vendor_id: '204', first_name: 'Forged' }, { vendor_id: '999' }])
  const product_id = await added({ ...carrier, location: 'Paris', dropoff: '1', dropoff_location })
  // Nobody is signed in here, so finding the listing proves that it is public without any approval
  // in between.
  const { data } = await backend.post(productApi.PRODUCT_DETAIL, { product_id })
  expect(data).toMatchObject({ product_status: '1', price: '20.00', location: 'Maplewood, NJ' })
  // toEqual admits no further fields, so a street or name of the sender showing up here would fail
  // the test.
  expect(data?.shippoDetail).toEqual({
    minimum_shipping_price: '7.40',
    shippo_city: 'South Orange',
    shippo_state: 'NJ',
  })
  // toMatchObject compares the length of arrays too. One entry means that shop 999 was dropped,
  // and its name comes from the shop's record instead of the form.
  expect(JSON.parse(data!.dropoff_location)).toMatchObject([{ first_name: 'Five Points Pack & Ship', weight: '50 lb' }])
})

// Each row spoils the valid book in one respect. Some sit just past a limit: nine tags where 8 are
// allowed, 11 pieces where 10 are, and '12345678' spread into eight sizes where 7 are. A price of
// 0.001 counts as 0, and "." as no price. Replacing 'Size' changes its first occurrence alone,
// which leaves two combinations with different titles.
test.each<[string, Fields]>([
  ['Title cannot be empty.', { name: '   ' }],
  ['Minimum title length is 3.', { name: 'ab' }],
  ['Please select the condition', { pro_condition_id: '77' }],
  ['Maximum 8 tags', { product_tags: 'a,b,c,d,e,f,g,h,i' }],
  ['category does not exist', { category_id: '1' }],
  ['category does not exist', { sub_category_id: '301' }],
  ['category does not exist', { child_category_id: '130201' }],
  ['values for attributes', { category_id: '11', sub_attribute: '[{"filter_id":"frame","value_id":"size-1"}]' }],
  ['values for attributes', { ...car, sub_attribute: year.replace('2010;', '1800;') }],
  ['Price cannot be empty.', { price: '.' }],
  ['Price cannot be 0.', { price: '0.001' }],
  ['Enter a valid price.', { price: '2000000' }],
  ['Quantity cannot be more than 10.', { quantity: '11' }],
  ['Please select product location.', { zipcode: '00000' }],
  ['cannot be more than price', { offers: '1', min_offer_amount: '20.01' }],
  ['quantity or price it may be 0', { variants: sizes(['S'], ['M', '0']) }],
  ['Maximum quantity allowed is 10.', { variants: sizes(['S'], ['M', '11']) }],
  ['Duplicate variants', { variants: sizes(['S'], ['S']) }],
  ['7 values at most', { variants: sizes(...[...'12345678'].map((value): [string] => [value])) }],
  ['variants are not valid', { variants: sizes(['S'], ['M']).replace('Size', 'Colour') }],
  ['Please select Package Size.', { ship_nationwise: '1' }],
  ['Please check your address.', { ...carrier, object_id: 'home-101' }],
  ['Please enter valid weight.', { ...carrier, shippo_weight: '0.00' }],
  ['Please select a parcel size.', { ...carrier, parcel_id: '9' }],
  ['preferred drop off location', { dropoff: '1', dropoff_location: '[{"vendor_id":"999"}]' }],
  ['Please enter your address.', { vicinora_d_to_d: '1' }],
  ['We do not deliver from your area.', { vicinora_d_to_d: '1', ...doorOf('ben'), zipcode: '37064' }],
  ['Scheduling is not available', { is_schedule: '1', schedule_date: '2099-01-01', timezone: 'America/New_York' }],
])('a save is refused: %s', async (message, fields) => {
  // The table holds fragments of the messages, hence stringContaining.
  expect(await add(fields)).toMatchObject({ status: false, message: expect.stringContaining(message) })
})

test.each([
  ['theo', true],
  ['ben', false],
] as const)('Theo’s studio is a drop-off point for %s: %s', async (seller, isOne) => {
  const { data: points } = await backend.post(productApi.PRODUCT_DROPOFF, backend.signIn(seller))
  // The list offered to a seller and the check on saving have to agree, so both are tested with
  // the same shop.
  expect(points?.some(({ vendor_id }) => vendor_id === theosStudio)).toBe(isOne)
  const dropoff_location = JSON.stringify([{ vendor_id: theosStudio }])
  expect((await add({ dropoff: '1', dropoff_location }, seller)).status).toBe(isOne)
})

test('a blocked seller saves nothing until the block is lifted', async () => {
  // Saved before the block, so that the edit below fails because of the block and not for want of
  // a listing.
  const product_id = await added()
  // 103 is ben's user id, the seller that add and edit use by default.
  act('Block a seller', '103')
  for (const { message } of [await add(), await edit(product_id)]) expect(message).toMatch(/account is blocked/)
  act('Lift', '103')
  expect((await add()).status).toBe(true)
})

test('a paid category is charged once, and only to somebody who is no member', async () => {
  // A function, so that demoCard runs again for each save that pays.
  const payment = () => ({ payment_card_type: 'new', strip_token: demoCard(backend.db), pay_amount: '4.99' })
  // The form claims that the category is free and its sender a member. Neither claim counts:
  // without a payment the save is refused.
  expect((await add({ ...car, paid_category: '0', is_subscription: '1' })).status).toBe(false)
  // Payment details sent with an ordinary category, or by a member as in the next save, must not
  // lead to a charge.
  await add({ ...payment(), attempt_id: 'free' })
  const ofMember = await added({ ...car, ...payment(), attempt_id: 'member' }, 'theo')
  expect(await stored(ofMember, 'theo')).not.toHaveProperty('paidDetails')
  expect(fees()).toEqual([])

  const product_id = await added({ ...car, ...payment(), attempt_id: 'car' })
  const { paidDetails } = await stored(product_id)
  expect(paidDetails?.id).toBeTruthy()
  // Without the car's fields this moves the listing to the book's category; the next edit moves it
  // back with a new card and another attempt_id. The fee paid at first still covers it, so a
  // single payment of 499 remains.
  await edit(product_id)
  await edit(product_id, { ...car, ...payment(), attempt_id: 'edit' })
  expect((await stored(product_id)).paidDetails).toEqual(paidDetails)
  expect(fees()).toEqual([{ amount: 499 }])
})

test('an older listing keeps its own shipping cost until it is given a parcel, and no other gets one', async () => {
  // Listing 1643 is theo's and already in the demo data, with a shipping cost of its own.
  const save = async (fields: Fields) => {
    await edit('1643', fields, 'theo')
    return stored('1643', 'theo')
  }
  // The 99 from the form is ignored and the stored 5.50 stays.
  expect(await save({ ship_nationwise: '1', shipping: '99' })).toMatchObject({ shipping: '5.50', phase: '1.5' })
  expect(await save({ ...carrier, object_id: 'home-101' })).toMatchObject({ shipping: '', phase: '3.0' })
  // There is no way back: once the listing has had a parcel, the kind of form that passed at first
  // is refused.
  expect((await edit('1643', { ship_nationwise: '1', shipping: '5.50' }, 'theo')).status).toBe(false)
})

test('the limit holds for a new listing, for one that moves in and for one that returns, but not for one that stays', async () => {
  const kitchen = { category_id: '3' }
  // Three listings fill the category. The third needs no name, but without it the next add would
  // pass.
  const [first, second] = [await added(kitchen), await added(kitchen), await added(kitchen)]
  expect((await add(kitchen)).status).toBe(false)
  // The new book lies in another category, so it is the move that runs into the limit.
  expect((await edit(await added(), kitchen)).status).toBe(false)
  expect((await edit(first, kitchen)).status).toBe(true)

  // A rejected listing (status 2) gives up its place. The add below takes it, which leaves none
  // for the rejected one when its edit would bring it back.
  setStatus(second, '2')
  expect((await add(kitchen)).status).toBe(true)
  expect((await edit(second, { ...kitchen, name: 'Mended' })).status).toBe(false)
})

// The columns are the test's title, the status before, the edited fields and the status after. A
// changed price leaves a live listing at 1, while a changed text or town sends it to 0, pending;
// even the trailing space in 'Atlas ' makes a new title. Statuses 2 and 4 go to 0 without any
// change.
test.each<[string, string, Fields, string]>([
  ['a new price', '1', { price: '25' }, '1'],
  ['a new title', '1', { name: 'Atlas ' }, '0'],
  ['a new description', '5', { description: 'With maps' }, '0'],
  ['another town', '1', { zipcode: '07079' }, '0'],
  ['the app’s own proposal', '1', { under_review: '1' }, '0'],
  ['nothing, while it is marked pending', '4', {}, '0'],
  ['nothing, after a rejection', '2', {}, '0'],
  ['a new title after a rejection', '2', { name: 'Old atlas' }, '0'],
])('an edit with %s turns the status %s into the right one', async (_, before, fields, after) => {
  const product_id = await added()
  // Set after the save, since a new listing starts at 1.
  setStatus(product_id, before)
  await edit(product_id, fields)
  expect((await stored(product_id)).product_status).toBe(after)
})

test('only its owner edits a listing, not a sold one, and not down to no picture', async () => {
  expect((await edit('1001')).message).toMatch(/another account/)
  expect((await edit('1404', {}, 'theo')).message).toMatch(/when product is sold/)
  // The picture isn't one of this listing's, so keeping it alone would leave the listing with
  // none.
  const foreign = JSON.stringify([{ image: 'amphora.webp' }])
  expect((await edit('1001', { old_image: foreign }, 'theo')).message).toMatch(/Minimum of 1 images/)
  const read = (as: Neighbour) =>
    backend.post(productApi.GET_EDIT_PRODUCT_DATA, { ...backend.signIn(as), product_id: '1001' })
  // The price is still 64.00 although the refused edits carried the book's 20: nothing of them was
  // kept. Somebody else can't even read the data for the form.
  expect([(await read('ben')).status, (await read('theo')).data?.price]).toEqual([false, '64.00'])
})

test('a category without delivery takes nothing that was chosen for it, and frees a listing of what it has', async () => {
  // The car's category allows none of these choices. They must be dropped silently, not refused.
  const chosen = { ship_nationwise: '1', dropoff: '1', offers: '1', min_offer_amount: '30', vicinora_d_to_d: '1' }
  const none = { ship_nationwise: '0', vendor_ids: [], min_offer_amount: '' }
  const product_id = await added({ ...car, ...chosen }, 'theo')
  expect(findProduct(backend.db, product_id)).toMatchObject({ ...none, vicinora_d_to_d: '0' })

  // A driver can also be asked for outside of the form.
  const leftover = { ship_nationwise: '1', min_offer_amount: '30', vicinora_d_to_d: '1' }
  // Puts the choices into the stored row directly, as if the listing had them from before, because
  // the form would have dropped them.
  backend.db.update('product', { product_id }, leftover)
  expect(await edit(product_id, { ...car, ...chosen }, 'theo')).toMatchObject({ status: true })
  // The edit clears shipping and the minimum offer but leaves the driver at 1.
  expect(findProduct(backend.db, product_id)).toMatchObject({ ...none, vicinora_d_to_d: '1' })
})

test('a category that asks for no condition takes none', async () => {
  // The book sends condition 3, so the empty value shows that it was dropped.
  expect((await stored(await added({ category_id: '7' }))).pro_condition_id).toBe('')
})

test('an edit keeps the ids of the combinations that stay, and what the form can’t set', async () => {
  const product_id = await added({ variants: sizes(['S'], ['M']) })
  const before = await stored(product_id)
  for (const grant of ['truck', 'car delivery', 'locally made']) act(grant, product_id)

  // S moves from first to second place with a new quantity, M goes and L is new. The form also
  // tries to switch off the driver that was granted above.
  await edit(product_id, { variants: sizes(['L'], ['S', '4']), vicinora_d_to_d: '0' })
  const after = await stored(product_id)
  const [small, medium] = readVariants(before).map(({ varient_id }) => varient_id)
  const [large, smallNow] = readVariants(after)
  // A combination is recognised by its values, not by its place, so S keeps its id.
  expect(smallNow).toMatchObject({ varient_id: small, quantity: '4' })
  // The new size must not inherit the id of the removed one, or what was ordered as M would turn
  // into L.
  expect([small, medium]).not.toContain(large?.varient_id)
  // With combinations, 0 and -1 stand in for the listing's own price and quantity. The driver
  // stays at 2 despite the 0 in the form.
  expect(after).toMatchObject({ price: '0', quantity: '-1', truck_delivery: '1', vicinora_d_to_d: '2' })
})

test('the last address is that of the newest listing that ships by carrier', async () => {
  const street = async () =>
    (await backend.post(productApi.SHIPPING_LAST_ADDRESS, backend.signIn('ben'))).data?.shippo_street1
  expect(await street()).toBe('')
  await add(carrier)
  // Newer, but it ships free and names no carrier, so the address of the listing before it must
  // still be given.
  await add({ ship_nationwise: '1', shipping_free: '1' })
  expect(await street()).toBe('103 Main St')
})

test('the profile tells when its owner was last asked for a store review', async () => {
  const lastAsked = async () =>
    (await backend.post(authApi.GET_PROFILE, backend.signIn('ben'))).data?.review_last_open_date
  // The zero date means that the owner has not been asked yet.
  expect(await lastAsked()).toBe('0000-00-00 00:00:00')
  await backend.post(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, backend.signIn('ben'))
  expect(await lastAsked()).toMatch(/^2\d{3}-/)
})
