import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { endSession } from '@/core/session/session'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { getDeviceId } from '@/platform/device'
import { startApp, type TestApp } from '@/testing/startApp'
import { getNotifications } from './requests'
import { registerDevice, takeDeviceToken } from './push/deviceToken'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

test('users see their own notifications, newest first', async () => {
  await app.logIn('theo')
  const rows = (await getNotifications()).data!
  const titles = rows.map(({ title }) => title)
  const times = rows.map(({ datetime }) => datetime)
  expect(titles).toContain('Someone saved your teapot')
  expect(titles).not.toContain('Near you')
  expect(times).toEqual(times.toSorted().reverse())
})

test('a title of digits is a text like any other, and a missing one is none', async () => {
  await app.logIn('theo')
  const data = [{ type: 'order', title: 42, message: null, order_id: 7 }]
  app.intercept(authApi.NOTIFICATION_LIST, () => Response.json({ status: true, data }))
  expect((await getNotifications()).data).toEqual([{ type: 'order', title: '42', order_id: '7' }])
})

test('of two notices of the same second, the later one comes first', async () => {
  await app.logIn('theo')
  for (const message of ['on its way', 'delivered']) {
    const row = { notification_id: `parcel ${message}`, user_id: '101', type: 'order', message, datetime: '2099-01-01' }
    app.backend.db.insert('notification', row)
  }
  const { data } = await getNotifications()
  expect(data?.slice(0, 2).map(({ message }) => message)).toEqual(['delivered', 'on its way'])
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
  onTestFinished(listen(ListenerNames.LOADER.OPEN_LOADER, blocksTheScreen))
  await app.dispatch(takeDeviceToken('second'))
  expect(deviceOfAmara()).toEqual({ device_token: 'second' })
  expect(blocksTheScreen).not.toHaveBeenCalled()
})

test('a phone that changes hands brings the messages of whoever has it now', async () => {
  const device_token = await getDeviceId()
  const hearing = () => app.backend.db.all('SELECT user_id FROM session WHERE device_token = ?', device_token)
  const logIn = async (name: 'theo' | 'ben') => {
    const { user_id } = await app.logIn(name)
    // As the login form does it.
    app.backend.db.run('UPDATE session SET device_token = ? WHERE user_id = ?', device_token, user_id)
    return [{ user_id }]
  }
  await app.dispatch(registerDevice())
  const theo = await logIn('theo')

  // After a restart, nothing else waits to tell the server of a logout without a connection.
  app.setOnline(false)
  app.dispatch(endSession())
  await app.dispatch(registerDevice())
  expect(hearing()).toEqual(theo)
  app.setOnline(true)
  await vi.waitFor(() => expect(hearing()).toEqual([]), 5000)

  await logIn('theo')
  app.dispatch(endSession())
  let ben: object[] = []
  app.intercept(authApi.UNREGISTERED_USER, async (pass) => {
    ben = await logIn('ben')
    return pass()
  })
  await app.dispatch(registerDevice())
  expect(hearing()).toEqual(ben)
})
