/*
 * Sends requests to a test backend and checks the answers for lists, closing times, saved deals,
 * views, redeeming and boosts. Each test gets its own backend through the shared variable, so what
 * one of them saves or redeems doesn't reach the next. Deals are named by their keys in the demo
 * list, which idOfDeal turns into ids.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { boostIsEnable, DEALS_APIS } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { people } from '../accounts/demoPeople'
import { storedDeal, updateDeal } from './deals'
import { dealList, idOfDeal, type DemoDealName } from './demo/dealList'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(async () => {
  // One test sets the system time. Putting the real clock back here keeps it from leaking into
  // later tests, even if that one fails.
  vi.useRealTimers()
  await backend.close()
})

/**
 * Given fields are spread last, so a test can replace the page or the sign-in.
 */
const list = async (fields: Record<string, string> = {}, who: 'amara' | 'theo' | 'ben' = 'amara') => {
  const { data } = await backend.post(DEALS_APIS.DEALS_LIST, { ...backend.signIn(who), page: '1', ...fields })
  return data!.map(({ deals_id }) => deals_id)
}
const ids = (...names: DemoDealName[]) => names.map(idOfDeal)
const hidden = ids('glazeWorkshop', 'seconds')

test('the list has what is open or still to come, the boosted deal first, and hides what awaits review', async () => {
  const found = await list()
  expect(found[0]).toBe(idOfDeal('breadForAMonth'))
  expect(found).toEqual(expect.arrayContaining(ids('stargazing', 'winterFair')))
  // openingWeek has ended, so it is missing for another reason than the two hidden ones.
  for (const id of [...hidden, idOfDeal('openingWeek')]) expect(found).not.toContain(id)
  // The same request by theo does contain the hidden deals, so what is left out depends on who
  // asks.
  expect(await list({}, 'theo')).toEqual(expect.arrayContaining(hidden))
})

test.each<[Record<string, string>, DemoDealName[]]>([
  [{ keyword: 'pott' }, ['firstBowl', 'shelfCoupon']],
  [{ keyword: 'haddad paint' }, ['paintingOnline']],
  [{ keyword: '"; DROP' }, []],
  [{ category_id: '2' }, ['newHaircut']],
  // Far away, only what is online is left.
  [{ zipcode: '94103' }, ['paintingOnline']],
])('asked for %j', async (fields, names) => {
  // Both sides are sorted, since only the selection matters here and not its order.
  expect((await list(fields)).sort()).toEqual(ids(...names).sort())
})

// In both rows 96813, in Honolulu, must decide: first as the deal's own zipcode against a home in
// another zone, then as the owner's home because the deal has none.
test.each([
  ['where it is', { zipcode: '96813' }, { zipcode: '07040' }],
  ['where its owner lives, if it is online', { zipcode: '' }, { zipcode: '96813' }],
])('a deal lasts through its last day, by the clocks %s', async (_, place, home) => {
  const { db } = backend
  const deal = storedDeal(db, idOfDeal('stargazing'))!
  // The home is stored before updateDeal runs, so that the new zipcode is there when the deal's
  // times are worked out.
  db.update('user', { user_id: deal.user_id }, home)
  updateDeal(db, deal, { ...place, exp_date: '2030-03-01 23:59:59' })
  // Reads days left, status and presence in the list at one moment, so that all three are seen to
  // change together.
  const readAt = async (time: string) => {
    vi.setSystemTime(new Date(time))
    const { data } = await backend.post(DEALS_APIS.DEALS_DETAIL, { ...backend.signIn('ben'), deals_id: deal.deals_id })
    return [data?.exp_after_days, data?.status, (await list()).includes(deal.deals_id)]
  }
  // It is ten hours earlier in Honolulu.
  expect(await readAt('2030-03-02T09:59:59Z')).toEqual([1, 1, true])
  // One second later the first of March is over there: 23:59:59 plus ten hours is 09:59:59 on the
  // second in UTC.
  expect(await readAt('2030-03-02T10:00:00Z')).toEqual([0, 2, false])
})

test('a saved deal stands in the list of saved ones, newest first, until it is let go', async () => {
  const amara = backend.signIn('amara')
  const deals_id = idOfDeal('firstBowl')
  const saved = async () => (await backend.post(DEALS_APIS.SAVED_DEALS, amara)).data!.map((deal) => deal.deals_id)
  const before = await saved()
  const save = (on: '0' | '1') => backend.post(DEALS_APIS.SAVE_DEALS, { ...amara, deals_id, saved: on })
  await save('1')
  // Saving again must neither fail nor add a second entry, as the next check shows.
  await save('1')
  expect(await saved()).toEqual([deals_id, ...before])
  await save('0')
  expect(await saved()).toEqual(before)
})

test('each visitor counts once, and the owner never', async () => {
  const deals_id = idOfDeal('shelfCoupon')
  const read = async (who: 'theo' | 'ben') =>
    Number((await backend.post(DEALS_APIS.DEALS_DETAIL, { ...backend.signIn(who), deals_id })).data!.deals_view_count)
  // theo owns this deal, so taking the starting number through him doesn't change it.
  const before = await read('theo')
  // The reads run from left to right. The first by ben adds one, his second adds nothing, and
  // neither does the owner's.
  expect([await read('ben'), await read('ben'), await read('theo')]).toEqual([before + 1, before + 1, before + 1])
})

const redeem = (who: 'amara' | 'theo', name: DemoDealName, discount_code = '') =>
  backend.post(DEALS_APIS.discountCodeRedeem, { ...backend.signIn(who), deals_id: idOfDeal(name), discount_code })

test('a coupon is used once, with its code, and a plain offer once without', async () => {
  // The wrong code comes first to show that a failed try leaves the coupon unused: the right code
  // still works after it, and then not again.
  expect(await redeem('amara', 'shelfCoupon', 'VD-000000')).toMatchObject({ status: false })
  expect(await redeem('amara', 'shelfCoupon', 'VD-482913')).toMatchObject({ status: true })
  expect(await redeem('amara', 'shelfCoupon', 'VD-482913')).toMatchObject({ status: false })
  expect(await redeem('amara', 'iceCream')).toMatchObject({ status: true })
  const fields = { ...backend.signIn('amara'), deals_id: idOfDeal('shelfCoupon') }
  expect((await backend.post(DEALS_APIS.DEALS_DETAIL, fields)).data).toMatchObject({ is_code_used: '1' })
})

test.each<['amara' | 'theo', DemoDealName, string]>([
  ['theo', 'shelfCoupon', 'your own deal'],
  ['amara', 'openingWeek', 'has ended'],
  ['amara', 'firstBowl', 'buy a voucher'],
  ['amara', 'glazeWorkshop', 'no longer available'],
])('%s can’t use %s', async (who, name, message) => {
  // Deals without a coupon fall back to an empty code. Those that have one send the right code, so
  // the refusal must have another cause.
  const { coupon } = { coupon: { code: '' }, ...dealList[name] }
  expect(await redeem(who, name, coupon.code)).toMatchObject({ message: expect.stringContaining(message) })
})

test('only an approved deal is boosted, and only by its owner', async () => {
  const boost = async (who: 'theo' | 'ben', name: DemoDealName) =>
    (await backend.post(boostIsEnable.DEAL_BOOST, { ...backend.signIn(who), deals_id: idOfDeal(name) })).status
  // ben fails on an approved deal because it isn't his; theo fails next on one that isn't
  // approved.
  expect(await boost('ben', 'firstBowl')).toBe(false)
  expect(await boost('theo', 'glazeWorkshop')).toBe(false)
  expect(await boost('theo', 'firstBowl')).toBe(true)
  // The new boost moves this deal ahead of breadForAMonth, which leads the list in the first test.
  expect((await list())[0]).toBe(idOfDeal('firstBowl'))
})

test('a seller’s list shows visitors what they may see', async () => {
  // Sent without signing in, so the answer is what a stranger sees.
  const seller = { seller_id: people.theo.user_id }
  const seen = await backend.post(DEALS_APIS.SELLERDEALLIST, seller)
  // Compares the whole list in order, so a hidden deal slipping in would fail as well.
  expect(seen.data!.map(({ deals_id }) => deals_id)).toEqual(ids('firstBowl', 'shelfCoupon', 'teaInTheStudio'))
})
