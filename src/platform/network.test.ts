import { beforeEach, expect, test, vi } from 'vitest'
// Phones take this file, where a browser takes its twin.
import { network } from './network.js'

type State = { type: string; isConnected: boolean }
type Listener = (state: State) => void

const unknown = { type: 'unknown', isConnected: false }
const none = { type: 'none', isConnected: false }
const wifi = { type: 'wifi', isConnected: true }

const phone = vi.hoisted(() => ({ state: {} as State, listeners: new Set<Listener>() }))

vi.mock('@react-native-community/netinfo', () => ({
  default: {
    configure: () => {},
    fetch: async () => phone.state,
    addEventListener(listener: Listener) {
      phone.listeners.add(listener)
      listener(phone.state)
      return () => phone.listeners.delete(listener)
    },
  },
}))

function turn(state: State) {
  phone.state = state
  for (const listener of phone.listeners) listener(state)
}

// Android starts with this, until it has looked at its network.
beforeEach(() => turn(unknown))

test('only a phone that knows of no network is offline', async () => {
  expect(await network.isOnline()).toBe(true)
  turn(none)
  expect(await network.isOnline()).toBe(false)
  turn(wifi)
  expect(await network.isOnline()).toBe(true)
})

test('a connection that was there all along has not returned', () => {
  const onOnline = vi.fn()
  const stop = network.onOnline(onOnline)
  turn(wifi)
  expect(onOnline).not.toHaveBeenCalled()
  turn(none)
  turn(wifi)
  expect(onOnline).toHaveBeenCalledOnce()
  stop()
  turn(none)
  turn(wifi)
  expect(onOnline).toHaveBeenCalledOnce()
})
