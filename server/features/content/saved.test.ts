/*
 * Checks that what somebody has saved is listed only while they may still see it. The tests change
 * the stored record straight in the database and load the list again through its endpoint, as the
 * app would. One backend serves the whole file, so the deletions at the end of each test stay in
 * place for those that follow.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { BusinessApi, DEALS_APIS, EVENT_APIS, feedcategoriesApi, jobsApi, wishlistApi } from '@/core/api/endpoints'
import { businessStatus } from '@/features/business/rules/codes'
import { startTestBackend, type TestBackend } from '../../testing'
import { day, fromNow } from '../../time'
import { communities } from '../communities/demoCommunities'
import { setShares } from '../sharing/shares'
import { reviewStates, storedKind } from './kinds'

let backend: TestBackend
beforeAll(async () => void (backend = await startTestBackend()))
afterAll(() => backend.close())

/** Where the app loads what somebody has saved of each kind, and what its rows call their id. */
const savedLists = [
  ['product', wishlistApi.WISHLIST, 'prodict_id'],
  ['post', feedcategoriesApi.SAVED_FEED_DATA, 'story_id'],
  ['event', EVENT_APIS.EVENTS_AND_DEALS_WISHLIST, 'event_id'],
  ['deal', DEALS_APIS.SAVED_DEALS, 'deals_id'],
  ['job', jobsApi.SAVED_JOB_LIST, 'id'],
] as const

/**
 * Keeps the order of the answer, so a comparison with `toEqual` checks the order of the list too.
 */
async function savedBy(name: 'amara' | 'ben', path: string, id: string) {
  const { data } = await backend.post(path, backend.signIn(name))
  return (data as Record<string, string>[]).map((row) => row[id]!)
}

test.each(savedLists)('what can no longer be seen leaves the saved ones: %s', async (kind, path, idField) => {
  // The first item goes through all the changes, while `others` must stay listed throughout. An
  // empty list would give '' here and fail at the next line, instead of passing with nothing
  // tested.
  const [item = '', ...others] = await savedBy('amara', path, idField)
  expect(item).not.toBe('')
  expect(await savedBy('ben', path, idField)).toEqual([])

  const { table, id, review, hasSchedule, deleted } = storedKind(kind)
  const row = { [id]: item }
  // Read before the first change, since the review state and `due_at` are put back from it.
  const before = backend.db.get<Record<string, string>>(`SELECT * FROM ${table} WHERE ${id} = ?`, item)!
  const expectHidden = async (isHidden: boolean, why: string) =>
    expect(await savedBy('amara', path, idField), why).toEqual(isHidden ? others : [item, ...others])

  for (const state of [reviewStates.pending, reviewStates.rejected]) {
    backend.db.update(table, row, { [review!]: state })
    await expectHidden(true, `in the state ${state}`)
  }
  // Each cause is undone before the next one is tried; otherwise the item would stay hidden for
  // the old reason and the next check would prove nothing.
  backend.db.update(table, row, { [review!]: before[review!] })
  await expectHidden(false, 'approved again')

  if (hasSchedule) {
    backend.db.update(table, row, { due_at: fromNow(day) })
    await expectHidden(true, 'not due yet')
    backend.db.update(table, row, { due_at: before.due_at })
  }

  setShares(backend.db, { kind, id: item }, [communities.jazz.id], true)
  await expectHidden(true, 'for the members of another community')
  setShares(backend.db, { kind, id: item }, [], false)
  await expectHidden(false, 'for everybody again')

  // Kinds with a `deleted` column keep their row and are only marked; the others lose it.
  if (deleted) backend.db.update(table, row, { [deleted]: new Date() })
  else backend.db.run(`DELETE FROM ${table} WHERE ${id} = ?`, item)
  await expectHidden(true, 'deleted')
})

test('a business page leaves the saved ones while it isn’t approved, and once it is deleted', async () => {
  const saved = () => savedBy('amara', BusinessApi.GET_SAVE_SHOPS, 'shop_id')
  const [shop_id = '', ...others] = await saved()
  for (const status of [businessStatus.underReview, businessStatus.rejected]) {
    backend.db.update('shop', { shop_id }, { status })
    expect(await saved()).toEqual(others)
  }
  backend.db.update('shop', { shop_id }, { status: businessStatus.approved })
  expect(await saved()).toEqual([shop_id, ...others])
  backend.db.run('DELETE FROM shop WHERE shop_id = ?', shop_id)
  expect(await saved()).toEqual(others)
})
