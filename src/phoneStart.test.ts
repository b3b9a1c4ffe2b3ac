import { expect, test, vi } from 'vitest'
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

test('people stay logged in on a phone that is slow to answer, and fails at first', async () => {
  const store = await start()
  store.dispatch(updateUserData({ user_id: '7', access_token: 'secret' } as UserRecord))
  await vi.waitFor(async () => expect(await phone.getItem('access_token')).toBe('secret'))

  vi.useFakeTimers()
  const read = phone.getItem.getMockImplementation()!
  phone.getItem.mockImplementation(async (key) => {
    await new Promise((resolve) => setTimeout(resolve, 6000))
    return read(key)
  })
  phone.getItem.mockImplementationOnce(read).mockRejectedValueOnce(new Error('Could not decrypt the value'))
  const restarted = start()
  await vi.advanceTimersByTimeAsync(10_000)
  expect((await restarted).getState().user.userData).toMatchObject({ user_id: '7', access_token: 'secret' })
  vi.useRealTimers()
})
