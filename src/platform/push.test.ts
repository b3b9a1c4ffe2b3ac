import { setBadgeCountAsync } from 'expo-notifications'
import { AppState, Platform, type AppStateStatus } from 'react-native'
import { expect, onTestFinished, test, vi } from 'vitest'
// Phones take this file, where a browser takes its twin.
import { push } from './push.js'

vi.mock('expo-notifications', () => ({ setBadgeCountAsync: vi.fn() }))

test.each([
  ['a user comes back to an iPhone', 'ios', false, 2],
  ['a guest comes back to an iPhone', 'ios', true, 2],
  ['a user comes back to an Android phone', 'android', false, 0],
  ['a guest comes back to an Android phone', 'android', true, 1],
] as const)('the badge is cleared as often as it should be when %s', (_, system, isGuest, times) => {
  const { OS } = Platform
  Platform.OS = system
  let turn = (_: AppStateStatus) => {}
  const appStates = vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    turn = listener as typeof turn
    return { remove() {} } as never
  })
  onTestFinished(() => {
    Platform.OS = OS
    appStates.mockRestore()
    vi.mocked(setBadgeCountAsync).mockClear()
  })

  push.keepBadgeClear(isGuest)
  turn('background')
  turn('active')
  expect(setBadgeCountAsync).toHaveBeenCalledTimes(times)
})
