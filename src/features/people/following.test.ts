import { beforeEach, expect, test } from 'vitest'
import { authApi, followApi } from '@/core/api/endpoints'
import { endSession } from '@/core/session/session'
import { startApp, type TestApp } from '@/testing/startApp'
import { refreshFollowCounts, sendFollow } from './following'
import { getFollowerList, getFollowingList } from './requests'
import { sellerProfiles } from './sellerProfiles'

const [theo, amara, ben] = ['101', '102', '103']

let app: TestApp

beforeEach(async () => {
  app = await startApp()
})

const profileOf = (id: string) => app.dispatch(sellerProfiles.load(id))
const ownCounts = () => {
  const { followers, following } = app.state().user.userData!
  return { followers, following }
}

test('a guest gets a profile, which tells nothing private', async () => {
  const profile = await profileOf(theo)
  expect(profile).toMatchObject({ first_name: 'Theo Lindqvist', isFollowed: false, rating: 4.8, total_review: 5 })
  expect(profile?.store_link).toBe(`${app.backend.address}/Home/sellerStoreShare/${theo}`)
  expect(JSON.stringify(profile)).not.toMatch(/vicinora\.example|password|stripe|token/)
  expect(await profileOf('nobody')).toBeNull()
})

test('a profile names the tab of a member, while it is switched on', async () => {
  const { db } = app.backend
  db.run("INSERT OR REPLACE INTO premium_tab (tab_id, user_id, tab_name, status) VALUES ('7', ?, 'Kiln', '1')", theo)
  expect(await profileOf(theo)).toMatchObject({ tab_id: '7', tab_name: 'Kiln' })
  db.run("UPDATE premium_tab SET status = '0'")
  expect(await profileOf(theo)).toMatchObject({ tab_id: '', tab_name: '' })
  db.run("UPDATE premium_tab SET status = '1'")
  db.run("UPDATE user SET is_subscription = '0'")
  expect(await profileOf(theo)).toMatchObject({ tab_id: '', tab_name: '' })
})

test('following counts once and notifies once, and unfollowing takes it back', async () => {
  await app.logIn('ben')
  const { followers } = (await profileOf(theo))!
  await app.dispatch(sendFollow(theo, true))
  await app.backend.post(followApi.ADD_FOLLOW, { ...app.backend.signIn('ben'), follow_user_id: theo })

  expect(await profileOf(theo)).toMatchObject({ isFollowed: true, followers: followers + 1 })
  expect((await getFollowingList()).data).toMatchObject([{ user_id: theo, username: 'Theo Lindqvist' }])
  expect(app.backend.outbox.list().flatMap(({ push }) => push ?? [])).toMatchObject([
    { user_id: theo, payload: { data: { type: 'SELLER_FOLLOW', id: ben } } },
  ])

  await app.dispatch(sendFollow(theo, false))
  expect(await profileOf(theo)).toMatchObject({ isFollowed: false, followers })
})

test("the marks in somebody else's list are the asker's", async () => {
  await app.logIn('ben')
  await app.dispatch(sendFollow(theo, true))
  const rows = (await getFollowerList({ seller_id: amara })).data!
  expect(rows.length).toBeGreaterThan(1)
  expect(rows.filter(({ follow }) => follow === '1')).toMatchObject([{ user_id: theo }])
})

test('the own count changes at once, and back after a refusal', async () => {
  await app.logIn('ben')
  const sending = app.dispatch(sendFollow(ben, true))
  expect(ownCounts().following).toBe('1')
  await sending
  expect(ownCounts().following).toBe('0')
  expect(app.toasts).toEqual(['You can not follow yourself.'])
})

test('an answer that comes after a new login leaves the count as the login found it', async () => {
  await app.logIn('ben')
  const held = app.holdNext(followApi.ADD_FOLLOW)
  const sending = app.dispatch(sendFollow(theo, true))
  await held.ready
  app.dispatch(endSession())
  await app.logIn('ben')
  held.release()
  await sending
  expect(ownCounts().following).toBe('1')
})

test('the own counts catch up with the server, but not by an answer that crosses a change', async () => {
  await app.logIn('ben')
  await app.backend.post(followApi.ADD_FOLLOW, { ...app.backend.signIn('theo'), follow_user_id: ben })

  const held = app.holdNext(authApi.GET_PROFILE)
  const refreshing = app.dispatch(refreshFollowCounts())
  await held.ready
  await app.dispatch(sendFollow(theo, true))
  held.release()
  await refreshing
  expect(ownCounts()).toEqual({ followers: '1', following: '1' })

  await app.dispatch(refreshFollowCounts())
  expect(ownCounts()).toEqual({ followers: '2', following: '1' })
})
