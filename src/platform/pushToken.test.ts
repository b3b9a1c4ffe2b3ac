import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pushToken } from './pushToken.ios'

const phone = vi.hoisted(() => ({ isRegistered: false, listeners: new Set<(token: string) => void>() }))

vi.mock('expo-notifications', () => ({
  getDevicePushTokenAsync: async () => {
    await new Promise((answer) => setTimeout(answer))
    phone.isRegistered = true
    return { type: 'ios', data: 'from Apple' }
  },
}))

// Fails where the library does: without its native side, and before Apple has answered.
vi.mock('@react-native-firebase/messaging', () => ({
  getMessaging() {
    if (!process.env.EXPO_PUBLIC_FIREBASE_IOS_FILE) throw new Error('The native module was not found.')
  },
  getToken: async () => (phone.isRegistered ? 'from Firebase' : Promise.reject(new Error('unregistered'))),
  onTokenRefresh(_: unknown, listener: (token: string) => void) {
    phone.listeners.add(listener)
    return () => phone.listeners.delete(listener)
  },
}))

beforeEach(() => {
  vi.stubEnv('EXPO_PUBLIC_FIREBASE_IOS_FILE', 'GoogleService-Info.plist')
  phone.isRegistered = false
  phone.listeners.clear()
})
afterEach(() => void vi.unstubAllEnvs())

test('an iPhone gives the token of Firebase, once Apple has registered it', async () => {
  expect(await pushToken.get()).toBe('from Firebase')
})

test('an iPhone app that was built without Firebase has no token, and starts all the same', async () => {
  vi.stubEnv('EXPO_PUBLIC_FIREBASE_IOS_FILE', '')
  const stop = pushToken.onChange(() => {})
  expect(await pushToken.get()).toBeNull()
  stop()
})

test('new tokens reach only those who still listen', async () => {
  const [staying, leaving] = [vi.fn(), vi.fn()]
  pushToken.onChange(leaving)()
  pushToken.onChange(staying)
  await pushToken.get()
  expect([...phone.listeners]).toEqual([staying])
})
