import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { startApp, type TestApp } from '@/testing/startApp'
import { fetchNotificationList } from './list/notificationSlice'
import { takeDeviceToken } from './push/deviceToken'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const notifications = () => app.state().notification.notificationList

test('users see their own notifications, newest first, and keep them if a request fails', async () => {
  await app.logIn('theo')
  await app.dispatch(fetchNotificationList())
  const titles = notifications().map(({ title }) => title)
  const times = notifications().map(({ datetime }) => datetime)
  expect(titles).toContain('Someone saved your teapot')
  expect(titles).not.toContain('Near you')
  expect(times).toEqual(times.toSorted().reverse())

  app.setOnline(false)
  expect(await app.dispatch(fetchNotificationList())).toMatchObject({ ok: false, sent: false })
  expect(notifications()).toHaveLength(titles.length)
})

test('a title of digits is a text like any other, and a missing one is none', async () => {
  await app.logIn('theo')
  const data = [{ type: 'order', title: 42, message: null, order_id: 7 }]
  app.intercept(authApi.NOTIFICATION_LIST, () => Response.json({ status: true, data }))
  await app.dispatch(fetchNotificationList())
  expect(notifications()).toEqual([{ type: 'order', title: '42', order_id: '7' }])
})

test('of two notices of the same second, the later one comes first', async () => {
  await app.logIn('theo')
  for (const message of ['on its way', 'delivered']) {
    const row = { notification_id: `parcel ${message}`, user_id: '101', type: 'order', message, datetime: '2099-01-01' }
    app.backend.db.insert('notification', row)
  }
  await app.dispatch(fetchNotificationList())
  const [first, second] = notifications()
  expect([first?.message, second?.message]).toEqual(['delivered', 'on its way'])
})

test('notifications that arrive late don’t reach the next user', async () => {
  await app.logIn('theo')
  const { ready, release } = app.holdNext(authApi.NOTIFICATION_LIST)
  const late = app.dispatch(fetchNotificationList())
  await ready
  await app.logIn('amara')
  release()
  await late
  expect(notifications()).toEqual([])
})

test('a device is registered once as a guest, and again for each user', async () => {
  await Promise.all(['first', 'first'].map((token) => app.dispatch(takeDeviceToken(token))))
  await app.dispatch(takeDeviceToken('first'))
  expect(app.requests).toHaveLength(1)
  expect(app.state().user).toMatchObject({ fcmToken: 'first', unregisteredCalled: true })
  expect(app.backend.db.get('SELECT device_token FROM guest_device')).toEqual({ device_token: 'first' })

  await app.logIn('amara')
  const deviceOfAmara = () => app.backend.db.get(`SELECT device_token FROM session WHERE user_id = '102'`)
  app.setOnline(false)
  await app.dispatch(takeDeviceToken('second'))
  expect(deviceOfAmara()).toEqual({ device_token: '' })
  app.setOnline(true)
  const blocksTheScreen = vi.fn()
  onTestFinished(listen(ListenerNames.MyLoaderListener.OPEN_LOADER, blocksTheScreen))
  await app.dispatch(takeDeviceToken('second'))
  expect(deviceOfAmara()).toEqual({ device_token: 'second' })
  expect(blocksTheScreen).not.toHaveBeenCalled()
})
