import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { client } from '@/core/api/client'
import { updateUserData } from '@/core/session/userSlice'
import type { AppState } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import { network } from '@/platform/network'
import { createStore } from '@/store'
import { startTestBackend, type TestBackend } from '../../../server/testing'
import { takeDeviceToken } from './deviceToken'
import { fetchNotificationList } from './notificationSlice'

let backend: TestBackend
let store: ReturnType<typeof createStore>['store']

beforeEach(async () => {
  backend = await startTestBackend()
  client.address = backend.address
  store = createStore().store
})

afterEach(async () => {
  vi.restoreAllMocks()
  client.address = ''
  client.currentUser = () => null
  await backend.close()
})

const state = (): AppState => store.getState()
const logIn = (name: 'theo' | 'amara') => store.dispatch(updateUserData(backend.signIn(name) as UserRecord))

test('users see their own notifications, newest first, and none if the request fails', async () => {
  logIn('theo')
  await store.dispatch(fetchNotificationList())
  const { notificationList } = state().notification
  const titles = notificationList.map(({ title }) => title)
  const times = notificationList.map(({ datetime }) => datetime)
  expect(titles).toContain('Someone saved your teapot')
  expect(titles).not.toContain('Near you')
  expect(times).toEqual(times.toSorted().reverse())

  vi.spyOn(network, 'isOnline').mockResolvedValue(false)
  expect(await store.dispatch(fetchNotificationList())).toMatchObject({ ok: false, sent: false })
  expect(state().notification.notificationList).toEqual([])
})

test('a device is registered once as a guest, and again for each user', async () => {
  const requests = vi.spyOn(globalThis, 'fetch')
  await store.dispatch(takeDeviceToken('first'))
  await store.dispatch(takeDeviceToken('first'))
  expect(requests).toHaveBeenCalledTimes(1)
  expect(state().user).toMatchObject({ fcmToken: 'first', unregisteredCalled: true })
  expect(backend.db.get('SELECT device_token FROM guest_device')).toEqual({ device_token: 'first' })

  logIn('amara')
  const deviceOfAmara = () => backend.db.get(`SELECT device_token FROM session WHERE user_id = '102'`)
  vi.spyOn(network, 'isOnline').mockResolvedValueOnce(false)
  await store.dispatch(takeDeviceToken('second'))
  expect(deviceOfAmara()).toEqual({ device_token: '' })
  await store.dispatch(takeDeviceToken('second'))
  expect(deviceOfAmara()).toEqual({ device_token: 'second' })
})
