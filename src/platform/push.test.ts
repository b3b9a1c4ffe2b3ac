import { dismissAllNotificationsAsync, setBadgeCountAsync } from 'expo-notifications'
import { AppState, Platform, type AppStateStatus } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
// Phones take this file, where a browser takes its twin.
import { push } from './push.js'

const phone = vi.hoisted(() => ({ isAllowed: false }))

vi.mock('expo-notifications', () => ({
  setBadgeCountAsync: vi.fn(),
  dismissAllNotificationsAsync: vi.fn(),
  IosAuthorizationStatus: { PROVISIONAL: 3 },
  getPermissionsAsync: async () => ({ granted: phone.isAllowed }),
  requestPermissionsAsync: async () => ({ granted: phone.isAllowed }),
  getDevicePushTokenAsync: async () => ({ data: 'the token' }),
  addPushTokenListener: () => ({ remove() {} }),
}))

const { OS } = Platform
let turn = (_: AppStateStatus) => {}
beforeEach(() => {
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    turn = listener as typeof turn
    return { remove() {} } as never
  })
})
afterEach(() => {
  Platform.OS = OS
  vi.restoreAllMocks()
  vi.clearAllMocks()
})

test.each([
  ['a user comes back to an iPhone', 'ios', false, 2],
  ['a guest comes back to an iPhone', 'ios', true, 2],
  ['a user comes back to an Android phone', 'android', false, 0],
  ['a guest comes back to an Android phone', 'android', true, 1],
] as const)('the badge is cleared as often as it should be when %s', (_, system, isGuest, times) => {
  Platform.OS = system
  push.keepBadgeClear(isGuest)
  turn('background')
  turn('active')
  expect(setBadgeCountAsync).toHaveBeenCalledTimes(times)
})

test('an iPhone shows the messages of whoever has logged out no longer', () => {
  Platform.OS = 'ios'
  push.keepBadgeClear(false)
  expect(dismissAllNotificationsAsync).not.toHaveBeenCalled()
  push.keepBadgeClear(true)
  expect(dismissAllNotificationsAsync).toHaveBeenCalledOnce()
})

test('whoever has declined pushes gets them once they are allowed in the settings', async () => {
  const onToken = vi.fn()
  push.onNewToken(onToken)
  expect(await push.getToken()).toBeNull()
  phone.isAllowed = true
  turn('active')
  await vi.waitFor(() => expect(onToken).toHaveBeenCalledWith('the token'))
  turn('active')
  await Promise.resolve()
  expect(onToken).toHaveBeenCalledOnce()
})
