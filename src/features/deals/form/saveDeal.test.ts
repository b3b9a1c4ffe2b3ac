import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { DEALS_APIS } from '@/core/api/endpoints'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { within } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { startApp, type TestApp } from '@/testing/startApp'
import { mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { optionsOf } from '../../../../server/features/deals/deals'
import { getDealList } from '../mine/requests'
import { getDeal, redeemOffer } from '../requests'
import type { DealRecord } from '../types'
import { changeDeal, emptyDeal, fillDeal, newOption } from './dealFormSlice'
import { draftOf } from './draftOf'
import { loadDraft } from './loadDraft'
import { saveDeal } from './saveDeal'
import type { DealDraft } from './types'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const brunch: Partial<DealDraft> = {
  name: 'Brunch for two',
  category: { category_id: '1', category_name: 'Food & Drink' },
  start_date: '2030-03-01 00:00:00',
  end_date: '2030-03-31 23:59:59',
  venue_location: '12 Main St',
  zipcode: '07040',
}
const vouchers: Partial<DealDraft> = {
  service_type: '1',
  limit_pur_per_person: '0',
  option_array: [
    { ...newOption, option_title: 'For one', regular_price: '1.006', maximum_sell: '9', discount_percentage: '50' },
    { ...newOption, option_title: 'For two', regular_price: '50', maximum_sell: '5' },
  ],
}

const save = (changes: Partial<DealDraft>) => {
  app.dispatch(changeDeal({ ...emptyDeal, ...brunch, ...changes }))
  return app.dispatch(saveDeal())
}
/** The record of a new deal, once its picture has arrived. */
async function saved(changes: Partial<DealDraft>) {
  const deals_id = (await save(changes)) ?? ''
  app.backend.db.update('deal', { deals_id }, { media: '["deals/brunch.webp"]' })
  return (await getDeal({ deals_id })).data!
}
const lastSent = () => app.requests.at(-1)?.fields

test('a coupon deal is live at once, in the town of its zip code, and sends nothing of vouchers', async () => {
  await app.logIn('theo')
  const coupon = { service_type: '2', discount_code: 'BRUNCH', discount_value: '12.5' }
  const deals_id = await save({ ...coupon, tags: ['eggs', 'coffee'], description: 'See "www.brunch.example"' })
  expect(lastSent()).toMatchObject({
    ...coupon,
    deals_type: '3',
    code_type: '2',
    tags: '[{"tag":"eggs"},{"tag":"coffee"}]',
    vicinora_per: '10',
    description: expect.stringContaining('See &quot;<a href="https://www.brunch.example"'),
  })
  expect(lastSent()).not.toHaveProperty('instructions')

  const { data } = await getDeal({ deals_id: deals_id! })
  expect(data).toMatchObject({ ...coupon, deals_status: '1', city: 'Maplewood', state: 'NJ', option: '' })
})

test('a code can be redeemed however long the form lets it be', async () => {
  await app.logIn('theo')
  const discount_code = 'LONG'.repeat(50)
  const { deals_id } = await saved({
    service_type: '2',
    discount_code,
    discount_value: '10',
    start_date: '2020-01-01 00:00:00',
  })
  await app.logIn('amara')
  expect(await redeemOffer({ deals_id, discount_code })).toMatchObject({ ok: true })
})

test('the server works out an option’s amounts itself, and an edit knows each option again', async () => {
  await app.logIn('theo')
  const deal = await saved(vouchers)
  expect(lastSent()).toMatchObject({ deals_id: deal.deals_id })
  expect(deal).toMatchObject({ limit_pur_per_person: '5', allow_multiple: '1' })
  expect(deal.option).toMatchObject([
    { buyer_amount: '0.51', seller_amount: '0.45', vicinora_amount: '0.05' },
    { buyer_amount: '37.50', seller_amount: '33.75', vicinora_amount: '3.75' },
  ])

  const draft = draftOf(deal)
  const [first, second] = draft.option_array
  await save({ ...draft, option_array: [first!, { ...second!, regular_price: '40' }, { ...first!, id: '' }] })
  const after = (await getDeal({ deals_id: deal.deals_id })).data!
  expect(after.option).toMatchObject([
    deal.option[0],
    {
      ...(deal.option[1] as object),
      regular_price: '40.00',
      buyer_amount: '30.00',
      seller_amount: '27.00',
      vicinora_amount: '3.00',
    },
    { option_title: 'For one' },
  ])
})

test('vouchers wait until it is known what everybody gets of their price', async () => {
  await app.logIn('theo')
  app.loseNext(DEALS_APIS.DEALS_SETTING)
  expect(await save(vouchers)).toBeNull()
  expect(app.toasts).toEqual(['Network error.'])
  expect(await save(vouchers)).toBeTruthy()
  expect(lastSent()).toMatchObject({ vicinora_per: '10', 'seller_amount[]': '33.75', 'vicinora_amount[]': '3.75' })
})

test('whoever posts a voucher after their login has expired is led to the login', async () => {
  await app.logIn('theo')
  app.backend.db.run('DELETE FROM session')
  const goToLogin = vi.fn()
  onTestFinished(listen(ListenerNames.SESSION.GO_TO_LOGIN, goToLogin))
  expect(await save(vouchers)).toBeNull()
  expect(goToLogin).toHaveBeenCalledOnce()
  expect(app.toasts).toEqual([])
})

test('a voucher in the place of another begins with none sold, and is added once, although its answer was lost', async () => {
  await app.logIn('theo')
  const { deals_id } = await saved(vouchers)
  app.backend.db.run('UPDATE deal_option SET sold = 3 WHERE deals_id = ?', deals_id)
  const run = <Result>(thunk: AppThunk<Result>) => app.dispatch(within({ dealForm: '1' }, thunk))
  const { data } = await app.dispatch(loadDraft(deals_id))
  const { option_array: options } = data!
  await run(async (dispatch) => {
    dispatch(fillDeal(data!))
    const other = { ...newOption, id: 'new-one', option_title: 'For three', regular_price: '60', maximum_sell: '2' }
    dispatch(changeDeal({ option_array: [options[0]!, other] }))
  })
  app.loseNext(DEALS_APIS.EDIT_DEALS)
  expect(await run(saveDeal())).toBe(null)
  // An existing server gives ids of its own.
  app.backend.db.run("UPDATE deal_option SET id = '77' WHERE id = 'new-one'")
  expect(await run(saveDeal())).toBe(deals_id)
  const sold = () => optionsOf(app.backend.db, deals_id).map(({ option_title, sold }) => [option_title, sold])
  expect(sold()).toEqual([
    ['For one', 3],
    ['For three', 0],
  ])

  // A draft that still has what was taken out, as on another device, puts it back with all that it has sold.
  await run(async (dispatch) => void dispatch(changeDeal({ option_array: options })))
  await run(saveDeal())
  expect(sold()).toEqual([
    ['For one', 3],
    ['For two', 3],
  ])
})

test('a deal is posted once, however often it is sent, and as it was sent last', async () => {
  await app.logIn('theo')
  const count = () => app.backend.db.get<{ count: number }>('SELECT count(*) AS count FROM deal')!.count
  const before = count()
  app.loseNext(DEALS_APIS.ADD_DEALS)
  expect(await save({})).toBeNull()
  app.dispatch(changeDeal({ name: 'Brunch for three' }))
  const deals_id = await app.dispatch(saveDeal())
  expect((await getDeal({ deals_id: deals_id! })).data?.deals_name).toBe('Brunch for three')
  expect(count()).toBe(before + 1)
})

test.each<[string, Partial<DealDraft>]>([
  ['A deal can’t end before it starts', { end_date: '2030-02-28 23:59:59' }],
  ['Please enter valid zipcode.', { zipcode: '00000' }],
  ['Please select category.', { category: { category_id: '99', category_name: '' } }],
  ['The discount can’t be more than 100 %', { service_type: '2', discount_code: 'A', discount_value: '101' }],
  ['Please enter discount code', { service_type: '2' }],
  ['Please enter all Purchase Voucher fields', { ...vouchers, option_array: [] }],
  ['between 0 and 100', { ...vouchers, option_array: [{ ...vouchers.option_array![0]!, discount_percentage: '120' }] }],
])('the server too refuses with "%s"', async (words, changes) => {
  await app.logIn('theo')
  expect(await save(changes)).toBeNull()
  expect(app.toasts.at(-1)).toContain(words)
})

test('nobody edits another’s deal', async () => {
  await app.logIn('theo')
  const deal = await saved({})
  await app.logIn('amara')
  expect(await save({ ...draftOf(deal), name: 'Mine now' })).toBeNull()
  expect(app.toasts.at(-1)).toBe('This belongs to another account.')
  expect((await getDeal({ deals_id: deal.deals_id })).data?.deals_name).toBe('Brunch for two')
})

test('an edit can’t take the last photos', async () => {
  await app.logIn('theo')
  const deal = await saved({})
  expect(await save({ ...draftOf(deal), images: [] })).toBeNull()
  expect((await getDeal({ deals_id: deal.deals_id })).data?.image).toHaveLength(1)
})

test('a record that says little of its deal makes a draft that can be completed', () => {
  const record = { deals_id: '9', limit_pur_per_person: 3, tags: 'none' } as unknown as DealRecord
  expect(draftOf(record)).toEqual({ ...emptyDeal, deals_id: '9', type: '3', limit_pur_per_person: '3' })
})

test('each deal of the demo neighbourhood is as it was after an edit that changes nothing', async () => {
  const { db } = app.backend
  const options = 'SELECT * FROM deal_option ORDER BY deals_id, place'
  const all = () => [db.all('SELECT * FROM deal'), db.all(options)]
  // What was rejected would wait for the reviewer again.
  db.update('deal', { deals_status: '2' }, { deals_status: '1' })
  const before = all()
  for (const name of ['theo', 'lucia'] as const) {
    await app.logIn(name)
    const own = (await getDealList()).data!
    expect(own.length).toBeGreaterThan(1)
    for (const { deals_id, deals_name } of own) {
      app.dispatch(changeDeal(draftOf((await getDeal({ deals_id })).data!)))
      expect(await app.dispatch(saveDeal()), `${deals_name}: ${app.toasts.at(-1)}`).toBe(deals_id)
    }
  }
  expect(all()).toEqual(before)
  expect(app.state().backgroundUpload.isUploading).toBe(false)
})

test('whoever saves a deal that has been deleted meanwhile is told', async () => {
  await app.logIn('theo')
  const deal = await saved({})
  const media = mediaFromRecord(deal)
  app.backend.db.run('DELETE FROM deal WHERE deals_id = ?', deal.deals_id)
  expect(await save(draftOf(deal, media))).toBe(null)
  expect(app.toasts).toEqual(['This no longer exists.'])
})
