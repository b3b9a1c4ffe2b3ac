import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { location } from '@/platform/location'
import { getCurrentLocation, locationRequest } from './position'

const home = { latitude: 30.27, longitude: -97.74 }
let toasts: string[]
let stopListening: () => void

beforeEach(() => {
  toasts = []
  stopListening = listen(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => void toasts.push(text))
  vi.spyOn(location, 'isAllowed').mockResolvedValue(true)
})
afterEach(() => {
  stopListening()
  vi.restoreAllMocks()
})

test('a failed attempt is followed by a less exact one', async () => {
  const find = vi.spyOn(location, 'find').mockRejectedValueOnce(new Error('Timed out')).mockResolvedValueOnce(home)
  expect(await getCurrentLocation()).toEqual(home)
  expect(find.mock.calls).toEqual([['exact'], ['rough']])
  expect(toasts).toEqual(['Retrying to get position...'])
})

test.each([
  ['No signal', 'No signal'],
  [
    "FunctionCallException: Calling the 'getCurrentPositionAsync' function has failed (at ConcurrentFunctionDefinition.swift:73)\n→ Caused by: LocationUnavailable: Cannot obtain current location (at LocationRequester.swift:32)",
    'Position unavailable',
  ],
])('the second failure ends the search, and %j is told as %j', async (reason, told) => {
  vi.spyOn(location, 'find').mockRejectedValue(new Error(reason))
  expect(await getCurrentLocation()).toBeNull()
  expect(toasts).toEqual(['Retrying to get position...', told])
})

test('nothing is looked for without permission', async () => {
  vi.spyOn(location, 'isAllowed').mockResolvedValue(false)
  const find = vi.spyOn(location, 'find')
  expect(await getCurrentLocation()).toBeNull()
  expect(find).not.toHaveBeenCalled()
})

test('a question that fails is neither a yes nor a no', async () => {
  vi.spyOn(location, 'request').mockRejectedValue(new Error('Declined'))
  expect(await locationRequest()).toBeNull()
})
