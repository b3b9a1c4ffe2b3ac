import { beforeEach, expect, test, vi } from 'vitest'
import { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { fetchSettings } from '@/core/session/settingsSlice'
import { setListingPlace } from '@/features/accounts/listingPlace'
import { changeStatus } from '@/features/product/changeStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { refusals } from '@/features/product/rules/refusals'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { categories } from '../../../../server/features/product/categoryTree'
import { takeStock } from '../../../../server/features/product/changeStock'
import { videoListingId } from '../../../../server/features/product/demo/demoVideoListing'
import { findProduct, updateProduct } from '../../../../server/features/product/products'
import { changeDraft, emptyDraft } from '../addProductSlice'
import { editListing } from '../editListing'
import { prepareDelivery } from '../price/prepareDelivery'
import { deliveryRules } from '../rules/deliveryRules'
import type { ListingDraft } from '../types'
import { categoryFee } from './categoryFee'
import { saveListing } from './saveListing'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

function writeDraft(changes: Partial<ListingDraft> = {}) {
  const category = categories.find(({ record }) => record.name === 'Books')!.record
  app.dispatch(changeDraft({ category, productTitle: 'Atlas', productCondition: '3', productPrice: '60', ...changes }))
  app.dispatch(setListingPlace({ zip: '07042', address: 'Montclair, NJ' }))
}

const lastSent = () => app.requests.at(-1)?.fields
const listingsOfBen = () => app.backend.db.all(`SELECT name FROM product WHERE user_id = '103'`)

test('a listing placed elsewhere is checked and sent with that place, and with the commission on its price', async () => {
  await app.logIn('ben')
  writeDraft({ productShippingSwitch: true, shipping_free: true })
  await app.dispatch(fetchSettings())
  expect(await app.dispatch(prepareDelivery())).toEqual({ deliveryAvailable: true })
  expect(app.requests.some(({ fields }) => fields.seller_zipcode === '07042')).toBe(true)

  await app.dispatch(saveListing())
  expect(lastSent()).toMatchObject({
    location: 'Montclair, NJ',
    zipcode: '07042',
    latitude: '',
    longitude: '',
    sub_category_id: '0',
    child_category_id: '',
    variants: '',
    dropoff: '0',
    vicinora_d_to_d: '0',
    commission_type: 'flate_rate',
    commission_percentage: '4.00',
    pro_amt_after_commission: '56.00',
    ship_nationwise: '1',
    shipping_free: '1',
    is_schedule: '0',
    schedule_time: '00:00',
  })
  for (const name of ['under_review', 'old_image', 'object_id', 'pay_amount'])
    expect(lastSent()).not.toHaveProperty(name)
})

test('a place that no driver serves takes the door-to-door switch back, without a word, and a lost answer doesn’t', async () => {
  await app.logIn('ben')
  writeDraft({ productVicinoraD2DSwitch: true })
  await app.dispatch(fetchSettings())
  app.loseNext(VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE)
  expect(await app.dispatch(prepareDelivery())).toEqual({ deliveryAvailable: true })
  expect(app.toasts.splice(0)).toEqual(['Network error.'])
  app.dispatch(setListingPlace({ zip: '37064', address: 'Franklin, TN' }))
  expect(await app.dispatch(prepareDelivery())).toEqual({ deliveryAvailable: false })
  expect([app.state().addProduct.productVicinoraD2DSwitch, app.toasts]).toEqual([false, []])
})

test('a door-to-door switch that another category has left without an address is sent as off', async () => {
  await app.logIn('ben')
  await app.dispatch(fetchSettings())
  writeDraft({ productVicinoraD2DSwitch: true })
  const { data } = await app.dispatch(saveListing())
  expect(findProduct(app.backend.db, data!.product_id)?.vicinora_d_to_d).toBe('0')
})

test('a member’s listing in a paid category names the saved card, which is not charged even if the membership is over', async () => {
  const { user_id, payment_method_id } = await app.logIn('theo')
  const category = categories.find(({ record }) => record.paid_listing === '1')!.record
  const saveCar = () => {
    app.dispatch(changeDraft(emptyDraft))
    writeDraft({ category, productAttributes: [{ filter_id: 'year', value_id: '', value: '2010;2010' }] })
    return app.dispatch(saveListing())
  }
  expect((await saveCar()).ok).toBe(true)
  expect(lastSent()).toMatchObject({ strip_token: payment_method_id, payment_card_type: 'old', pay_amount: '4.99' })

  app.backend.db.update('user', { user_id }, { is_subscription: '0' })
  expect((await saveCar()).message).toMatch(/Premium has ended/)
  expect(app.backend.db.all(`SELECT 1 FROM payment WHERE type = 'listing'`)).toEqual([])
  expect(categoryFee(app.state())?.price).toBe('4.99')
})

test('a draft makes one listing however often it is sent, as it was sent last, and the next draft makes its own', async () => {
  await app.logIn('ben')
  const sendAndLose = async (productTitle: string) => {
    app.dispatch(changeDraft(emptyDraft))
    writeDraft({ productTitle })
    app.loseNext(productApi.ADD_PRODUCT)
    expect((await app.dispatchFrom(productTitle)(saveListing())).ok).toBe(false)
  }
  await sendAndLose('Given up')
  await sendAndLose('Sent twice')
  app.dispatch(changeDraft({ productPrice: '55' }))
  const { data } = await app.dispatchFrom('Sent twice')(saveListing())
  expect(findProduct(app.backend.db, data!.product_id)).toMatchObject({ name: 'Sent twice', price: '55.00' })
  expect(listingsOfBen()).toHaveLength(2)
})

test.each(['theo', 'amara'] as const)(
  'each listing of %s is as it was after an edit that changes nothing',
  async (name) => {
    const { user_id } = await app.logIn(name)
    await app.dispatch(fetchSettings())
    // One more way of delivery than the demo data has here.
    app.backend.db.update('product', { product_id: videoListingId }, { ship_nationwise: '1', shipping_free: '1' })
    // What was rejected would wait for the reviewer again.
    app.backend.db.update('product', { product_status: '2' }, { product_status: '1' })
    const own = app.backend.db.all<{ product_id: string }>(
      `SELECT product_id FROM product WHERE user_id = ? AND product_status IN ('0', '1', '2', '5')`,
      user_id,
    )
    expect(own.length).toBeGreaterThan(2)

    for (const { product_id } of own) {
      const before = findProduct(app.backend.db, product_id)
      await app.dispatch(editListing(product_id))
      expect(firstFailing(deliveryRules(app.state().addProduct)), before?.name).toBeUndefined()
      const { ok, message } = await app.dispatch(saveListing())
      expect(ok, `${before?.name}: ${message}`).toBe(true)
      expect(findProduct(app.backend.db, product_id)).toEqual(before)
    }
    expect(app.state().backgroundUpload.isUploading).toBe(false)
  },
)

test.each([
  ['a listing', '1001'],
  ['a combination', '1641'],
])('the pieces of %s that are sold during an edit stay sold, unless its seller counts anew', async (_, product_id) => {
  const { db } = app.backend
  const shelf = () => {
    const product = findProduct(db, product_id)!
    return product.new_variants[0] ?? product
  }
  const sellOne = () => takeStock(db, { product_id, varient: JSON.stringify(shelf()), quantity: 1 })
  await app.logIn('theo')
  await app.dispatch(fetchSettings())
  await app.dispatch(editListing(product_id))
  const before = Number(shelf().quantity)
  sellOne()
  app.dispatch(changeDraft({ productTitle: 'Under a new name' }))
  await app.dispatch(saveListing())
  expect(findProduct(db, product_id)?.name).toBe('Under a new name')
  expect(Number(shelf().quantity)).toBe(before - 1)

  const variants = app.state().addProduct.variants.map((row) => ({ ...row, quantity: '9' }))
  app.dispatch(changeDraft({ productQuantity: '9', variants }))
  sellOne()
  await app.dispatch(saveListing())
  expect(shelf().quantity).toBe('9')
})

test('an edit during which all combinations are sold out goes on sale again with what its seller has', async () => {
  const { db } = app.backend
  const shelves = () => findProduct(db, '1641')!.new_variants
  await app.logIn('theo')
  await app.dispatch(fetchSettings())
  await app.dispatch(editListing('1641'))
  for (const shelf of shelves().filter(({ quantity }) => quantity !== '0'))
    takeStock(db, { product_id: '1641', varient: JSON.stringify(shelf), quantity: Number(shelf.quantity) })
  expect((await app.dispatch(saveListing())).message).toBe(refusals.editingSold.text)
  await app.dispatch(changeStatus('1641', productSetStatus.MarkedAvailable))
  expect((await app.dispatch(saveListing())).message).toMatch(/^Please check your variants quantity/)
  const { variants } = app.state().addProduct
  app.dispatch(changeDraft({ variants: variants.map((one) => ({ ...one, quantity: '2' })) }))
  expect(await app.dispatch(saveListing())).toMatchObject({ ok: true })
  expect(shelves().map(({ quantity }) => quantity)).toEqual(variants.map(() => '2'))
})

test('an edit leaves alone what another device has changed meanwhile, and puts back what was sent and lost', async () => {
  const stored = () => findProduct(app.backend.db, '1001')!
  const { name } = stored()
  await app.logIn('theo')
  await app.dispatch(fetchSettings())
  await app.dispatch(editListing('1001'))
  const path = { category_id: '3', sub_category_id: '', child_category_id: '' }
  app.backend.db.update(
    'product',
    { product_id: '1001' },
    { price: '70.00', location: 'Maplewood', tags: 'there', ...path },
  )

  app.loseNext(productApi.EDIT_PRODUCT)
  app.dispatch(changeDraft({ productTitle: 'Sent by mistake', productQuantity: '2', product_tags: ['here'] }))
  expect((await app.dispatch(saveListing())).ok).toBe(false)
  expect(stored()).toMatchObject({ name: 'Sent by mistake', quantity: '2', price: '70.00', ...path })

  app.dispatch(changeDraft({ productTitle: name, productQuantity: '3' }))
  expect((await app.dispatch(saveListing())).ok).toBe(true)
  expect(stored()).toMatchObject({ name, quantity: '3', price: '70.00', tags: 'here,there', ...path })
})

test.each([
  ['given them other titles', [{ fields: [{ title: 'Colour', value: 'Madder' }] }]],
  ['taken them off', []],
])('variants that were changed here stay whole where another device has %s', async (_, changed) => {
  const stored = () => findProduct(app.backend.db, '1641')!
  await app.logIn('theo')
  await app.dispatch(fetchSettings())
  await app.dispatch(editListing('1641'))
  const [first, ...others] = app.state().addProduct.variants
  const before = stored()
  const new_variants = changed.map((row) => ({ ...before.new_variants[0]!, ...row }))
  updateProduct(app.backend.db, before, { new_variants, price: '30.00', quantity: '4' })

  const variants = [{ ...first!, price: '99.00' }, ...others]
  app.dispatch(changeDraft({ variants }))
  expect((await app.dispatch(saveListing())).ok).toBe(true)
  expect(stored().new_variants).toMatchObject(variants)
})

test('the fee of a category that another device has chosen meanwhile is asked for before it is charged', async () => {
  const { db } = app.backend
  db.run(`UPDATE user SET is_subscription = '0'`)
  await app.logIn('theo')
  await app.dispatch(fetchSettings())
  await app.dispatch(editListing('1001'))
  const { category_id } = categories.find(({ record }) => record.paid_listing === '1')!.record
  const path = { category_id, sub_category_id: '', child_category_id: '' }
  db.update('product', { product_id: '1001' }, { ...path, sub_attribute: '[]' })
  expect(categoryFee(app.state())).toBe(null)
  expect(await app.dispatch(saveListing())).toMatchObject({ ok: false, message: expect.stringContaining('price') })
  expect([app.backend.chargesOf('theo'), categoryFee(app.state())]).toEqual([[], expect.anything()])
})

test('after a refusal, the next try asks for the fee as it is now', async () => {
  await app.logIn('ben')
  const { record } = categories.find((one) => one.record.paid_listing === '1')!
  writeDraft({ category: { ...record, listing_price: '1.00' } })
  expect((await app.dispatch(saveListing())).ok).toBe(false)
  expect(categoryFee(app.state())).toMatchObject({ price: record.listing_price })
})

test('whoever goes home after a lost answer hears of it, and finds what they have sent last', async () => {
  const goHome = async () => {
    app.answerWith('OK')
    const before = app.toasts.length + 1
    expect((await app.dispatch(saveListing())).ok).toBe(false)
    await vi.waitFor(() => expect(app.toasts.length).toBeGreaterThan(before), 10_000)
    return app.toasts.at(-1)
  }
  await app.logIn('ben')
  writeDraft({ productTitle: 'First words' })
  app.loseNext(productApi.ADD_PRODUCT)
  await app.dispatch(saveListing())
  app.dispatch(changeDraft({ productTitle: 'Second words' }))
  app.loseNext(productApi.ADD_PRODUCT)
  expect(await goHome()).toBe('Listing updated successfully.')
  expect(listingsOfBen()).toEqual([{ name: 'Second words' }])

  await app.logIn('theo')
  await app.dispatch(editListing('1001'))
  app.dispatch(changeDraft({ productTitle: 'Never arrived' }))
  app.intercept(productApi.EDIT_PRODUCT, () => {
    takeStock(app.backend.db, { product_id: '1001', varient: '', quantity: 1 })
    return Promise.reject(new Error('Lost.'))
  })
  expect(await goHome()).toBe('Listing updated successfully.')
  expect(findProduct(app.backend.db, '1001')).toMatchObject({ name: 'Never arrived', quantity: '2' })
})
