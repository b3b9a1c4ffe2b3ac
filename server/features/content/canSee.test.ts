/*
 * Checks who can see a listing, and that the different ways to it agree. Visibility is changed
 * through shares, the clock, deletion and the reviewer's actions, and after each change finders
 * asks again for the same five people. A second group of checks sends requests by id and compares
 * the answers for hidden listings with that for a missing one. The last tests call scheduleFrom
 * directly, to pin down its times and zones.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authApi, boostIsEnable, communityApi, feedcategoriesApi, productApi, wishlistApi } from '@/core/api/endpoints'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { otherSoldReason, reportReasons } from '@/features/product/rules/reasons'
import { startTestBackend, type TestBackend } from '../../testing'
import { day, timeOf } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { communities } from '../communities/demoCommunities'
import { hiddenListings } from '../sharing/demoHiddenListings'
import { setShares } from '../sharing/shares'
import { canSee } from './canSee'
import { reviewStates } from './kinds'
import { reviewerActions } from './reviewer'
import { scheduleFrom } from './schedule'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(async () => {
  // Tests here move the clock; it is set back first, so that neither the closing nor the next test
  // runs at a false time.
  vi.useRealTimers()
  await backend.close()
})

/**
 * Both belong to theo, who therefore finds them while they are hidden from others: one is for the
 * members of makers, the other isn't due yet.
 */
const { forMakers, scheduled } = hiddenListings
type Listing = typeof forMakers

/** Who finds a listing. All ways to it have to agree. */
async function finders({ product_id, name }: Listing) {
  // Filled in the order of the loop, so the results can be compared with plain lists of names in
  // that same order.
  const found: string[] = []
  for (const who of ['theo', 'amara', 'grace', 'ben', 'guest'] as const) {
    const session = who === 'guest' ? {} : backend.signIn(who)
    // A refused request may have no data, which counts as not found.
    const has = ({ data }: { data: { name: string }[] | null }) => !!data?.some((row) => row.name === name)
    // Three lists, the detail and the rule itself, each reduced to true or false. A guest sends no
    // session and has no user id.
    const ways = [
      has(await backend.post(productApi.PRODUCT_LIST, { ...session, filter: '4' })),
      has(await backend.post(productApi.SEARCH_PRODUCT, { ...session, keyword: name, filter: '2' })),
      has(await backend.post(productApi.PRODUCT_SEARCH_AUTOCOMPLETE, { ...session, keyword: name })),
      (await backend.post(productApi.PRODUCT_DETAIL, { ...session, product_id })).status,
      canSee(backend.db, 'product', product_id, who === 'guest' ? undefined : people[who].user_id),
    ]
    // A set of equal values has the size 1. If one way differs, the message names the person and
    // shows the five results in order.
    expect(new Set(ways).size, `${who}: ${ways}`).toBe(1)
    if (ways[0]) found.push(who)
  }
  return found
}

const everybody = ['theo', 'amara', 'grace', 'ben', 'guest']

const share = (ids: string[], membersOnly: boolean) =>
  setShares(backend.db, { kind: 'product', id: forMakers.product_id }, ids, membersOnly)

/**
 * Does what the reviewer's console does: an action runs only if it offers this listing among its
 * choices. The result says whether it did, so a test can also expect that it didn't. The label may
 * be just a beginning, such as 'Make'.
 */
function press(label: string, { product_id }: Listing) {
  const action = reviewerActions.find((one) => one.label.startsWith(label))!
  const isOffered = action.choices(backend).some(({ id }) => id === `product ${product_id}`)
  if (isOffered) action.run(backend, `product ${product_id}`)
  return isOffered
}

test('what is for communities only is found by their members, and not by those who wait to join', async () => {
  expect(await finders(forMakers)).toEqual(['theo', 'amara'])
  share([communities.runners.id], true)
  expect(await finders(forMakers)).toEqual(['theo', 'amara'])
  // Grace comes in through one of these two communities; theo finds his own listing whatever it is
  // shared with.
  share([communities.jazz.id, communities.market.id], true)
  expect(await finders(forMakers)).toEqual(['theo', 'amara', 'grace'])
  // Shared, but no longer for members only, so even the guest finds it.
  share([communities.jazz.id], false)
  expect(await finders(forMakers)).toEqual(everybody)
})

test('a scheduled listing appears when its time has come, and is then scheduled no more', async () => {
  const { product_id } = scheduled
  const read = async (who: Neighbour) =>
    (await backend.post(productApi.PRODUCT_DETAIL, { ...backend.signIn(who), product_id })).data
  const waiting = await read('theo')
  expect(waiting).toMatchObject({ is_schedule: '1', schedule_time: '09:00', timezone: 'America/New_York' })
  // The latest due time of all products is that of the scheduled listing, the one that lies ahead.
  const due = timeOf(backend.db.get<{ due_at: string }>('SELECT max(due_at) AS due_at FROM product')!.due_at)

  // Times are stored in whole seconds, so this is the last moment at which it is hidden. The due
  // second itself already counts as due.
  vi.setSystemTime(due - 1000)
  expect(await finders(scheduled)).toEqual(['theo'])
  vi.setSystemTime(due)
  expect(await finders(scheduled)).toEqual(everybody)
  expect(await read('theo')).toMatchObject({ is_schedule: '0', schedule_date: '' })
})

// Nine days ahead lies past the due time. The reviewer's action gets there without moving the
// clock.
test.each([
  ['by itself', () => vi.setSystemTime(Date.now() + 9 * day)],
  ['by the reviewer', () => press('Make', scheduled)],
])('a listing that falls due %s is the newest', async (_, fallDue) => {
  // Ends the boosts, so that the order of the list depends on age alone.
  backend.db.run("UPDATE boost SET ends_at = ''")
  fallDue()
  const { data } = await backend.post(productApi.PRODUCT_LIST)
  expect(data?.[0]?.name).toBe(scheduled.name)
  // A listing made due early must not keep a creation time in the future, or it would stay ahead
  // of newer ones.
  expect(backend.db.get('SELECT 1 FROM product WHERE created_at > ?', new Date())).toBeUndefined()
})

test('a deleted listing is gone for its owner too', async () => {
  backend.db.run('UPDATE product SET deleted_at = ? WHERE product_id = ?', new Date(), forMakers.product_id)
  expect(await finders(forMakers)).toEqual([])
  // The reviewer isn't offered it any longer either.
  expect(press('Reject', forMakers)).toBe(false)
})

/** What a listing can be asked for by its id, with the other fields that make the request a valid one. */
const waysById: [path: string, idField: string, fields?: Record<string, string>][] = [
  [productApi.PRODUCT_DETAIL, 'product_id'],
  [productApi.PRODUCT_REVIEW_LIST, 'product_id'],
  [productApi.PRODUCT_ADD_REVIEW, 'product_id', { type: '1', rating: '4' }],
  [productApi.PRODUCT_ANALYTICS, 'product_id'],
  [productApi.REPORT_PRODUCT, 'product_id', { report_reason: reportReasons[0] }],
  [productApi.CHAT_PRODUCT_USER_DETAILS, 'product_id'],
  [productApi.UPDATE_PRODUCT_STATUS, 'product_id', { product_status: productSetStatus.MarkedSold }],
  [productApi.MARK_STATUS, 'product_id', { mark_sold_reason: otherSoldReason }],
  [productApi.DELETE_PRODUCT, 'product_id'],
  [productApi.UPDATE_BOOST, 'product_id'],
  [wishlistApi.ADD, 'product_id'],
  [boostIsEnable.PAID_BOOST, 'type_id', { type: '1' }],
  [boostIsEnable.PAID_PROMOTE, 'type_id', { type: '1', day: '7' }],
  [feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, 'post_id', { post_type: '4' }],
  [communityApi.GET_COMMMUNITY_IDS, 'post_id', { type: '4' }],
  [communityApi.SHARE_POST_COMMUNITY, 'post_id', { type: '4', community_id: '[]', is_selected_community: '0' }],
  [communityApi.SHARE_POST_CUSTOM_TAB, 'type_id', { type: '4', tab_id: '1' }],
]

test('a stranger can’t tell a hidden listing from a missing one, whatever is asked', async () => {
  // The first stays visible for comparison; the other two become hidden by a pending review and by
  // deletion.
  const [open, pending, deleted] = ['1001', '1002', '1003']
  backend.db.update('product', { product_id: pending }, { product_status: reviewStates.pending })
  backend.db.update('product', { product_id: deleted }, { deleted_at: new Date() })
  const ben = backend.signIn('ben')

  for (const [path, idField, fields] of waysById) {
    // The id is set last, under the name that this path expects, so the requests for one path
    // differ in nothing else.
    const ask = (id: string) => backend.post(path, { ...ben, ...fields, [idField]: id })
    const missing = await ask('99999')
    // Without this a request that is refused for another reason would pass, since it gets the same
    // answer for whatever id.
    expect(await ask(open), path).not.toEqual(missing)
    for (const id of [forMakers.product_id, scheduled.product_id, pending, deleted]) {
      // The whole answers are compared, message included. A soft failure lets the loop go on, so
      // one run shows each path that gives something away.
      expect.soft(await ask(id), `${path} ${id}`).toEqual(missing)
    }
  }
})

test('the reviewer makes a listing due, rejects and approves it, and its owner hears of both verdicts', async () => {
  // There is nothing to approve yet; the listing is held back by its time, not by a verdict.
  expect(press('Approve', scheduled)).toBe(false)
  press('Make', scheduled)
  expect(await finders(scheduled)).toEqual(everybody)
  press('Reject', scheduled)
  // After a rejection the owner still finds it, unlike a deleted one.
  expect(await finders(scheduled)).toEqual(['theo'])
  press('Approve', scheduled)
  expect(await finders(scheduled)).toEqual(everybody)

  const { data } = await backend.post(authApi.NOTIFICATION_LIST, backend.signIn('theo'))
  const told = data?.filter(({ product_id }) => product_id === scheduled.product_id)
  // Sorted, so that the check doesn't depend on which of the two comes first in the list.
  expect(told?.map(({ message }) => message).sort()).toEqual([
    'Your listing has been approved.',
    'Your listing has been rejected.',
  ])
  expect(told?.[0]?.image).toContain(scheduled.media[0])
  // One for each verdict: making the listing due sends nothing.
  expect(backend.outbox.list()).toHaveLength(2)
})

const sent = { is_schedule: true, schedule_date: '2030-07-01', schedule_time: '09:30', timezone: 'America/Chicago' }

/**
 * In UTC, like the stored times. The record was created five months before the moment at which it
 * is saved.
 */
const [created, now] = ['2029-01-01 00:00:00', '2029-06-01 00:00:00']

// Half past nine in Chicago is 14:30 UTC in summer and 15:30 in winter. A time ahead also becomes
// the creation time, while one in the past leaves that as it was. Switching a schedule off pulls a
// creation time of 2030 back to now, and then the unknown zone doesn't matter.
test.each<[string, object, due_at: string, createdBefore: string, createdAfter: string]>([
  ['in summer', {}, '2030-07-01 14:30:00', created, '2030-07-01 14:30:00'],
  ['in winter', { schedule_date: '2030-01-01' }, '2030-01-01 15:30:00', created, '2030-01-01 15:30:00'],
  ['in the past', { schedule_date: '2020-01-01' }, '2020-01-01 15:30:00', created, created],
  ['without a day', { schedule_date: undefined }, '', created, created],
  ['that is switched off', { is_schedule: false, timezone: 'Mars/Olympus' }, '', '2030-07-01 14:30:00', now],
])('a schedule %s', (_, change, due_at, before, created_at) => {
  vi.setSystemTime(`${now}Z`)
  expect(scheduleFrom({ ...sent, ...change }, before)).toMatchObject({ due_at, created_at })
})

// With the schedule switched on, an unknown zone and a missing one get the same message.
test.each(['Mars/Olympus', undefined])('a schedule in the zone %s is refused', (timezone) => {
  expect(() => scheduleFrom({ ...sent, timezone }, created)).toThrow('Please select time zone')
})
