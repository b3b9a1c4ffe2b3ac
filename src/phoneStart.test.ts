import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { updateUserData } from '@/core/session/userSlice'
import type { UserRecord } from '@/core/types'
import { createStore } from './store'

const phone = vi.hoisted(() => {
  const kept = new Map<string, string>()
  return {
    getItem: vi.fn(async (key: string) => kept.get(key) ?? null),
    setItem: async (key: string, text: string) => void kept.set(key, text),
    removeItem: async (key: string) => void kept.delete(key),
  }
})

vi.mock('@react-native-async-storage/async-storage', () => ({ default: phone }))
vi.mock('expo-secure-store', () => ({
  getItemAsync: phone.getItem,
  setItemAsync: phone.setItem,
  deleteItemAsync: phone.removeItem,
}))
// Phones take this file, where a browser takes its twin.
vi.mock('@/platform/savedState', () => import('./platform/savedState.js'))

async function start() {
  const { store, restored } = createStore()
  await restored
  return store
}

const read = phone.getItem.getMockImplementation()!

beforeEach(async () => {
  const store = await start()
  store.dispatch(updateUserData({ user_id: '7', access_token: 'secret' } as UserRecord))
  await vi.waitFor(async () => expect(await phone.getItem('access_token')).toBe('secret'))
})
afterEach(() => void phone.getItem.mockImplementation(read))

test('people stay logged in on a phone that is slow to answer, and fails at first', async () => {
  vi.useFakeTimers()
  phone.getItem.mockImplementation(async (key) => {
    await new Promise((resolve) => setTimeout(resolve, 6000))
    return read(key)
  })
  // Of both storages.
  const failure = new Error('Could not read the value')
  phone.getItem.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure)
  const restarted = start()
  await vi.advanceTimersByTimeAsync(10_000)
  expect((await restarted).getState().user.userData).toMatchObject({ user_id: '7', access_token: 'secret' })
  vi.useRealTimers()
})

test('a safe that stays shut costs the login, and all else waits for its person', async () => {
  phone.getItem.mockImplementation(async (key) => {
    if (key === 'access_token') throw new Error('Could not decrypt the value')
    return read(key)
  })
  const { user } = (await start()).getState()
  expect(user).toMatchObject({ userData: null, paused: { user_id: '7', access_token: '' } })
})
