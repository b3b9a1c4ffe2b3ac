import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AppWindow } from './windows'

let phone: typeof import('./windows')

beforeEach(async () => {
  vi.resetModules()
  vi.doMock('react-native', () => ({ Platform: { OS: 'ios' } }))
  phone = await import('./windows')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
})
afterEach(() => void vi.useRealTimers())

const states = (...windows: AppWindow[]) => windows.map(({ state }) => state)

function opened(over?: AppWindow): AppWindow {
  const window = { over }
  phone.openWindow(window)
  phone.windowShown(window)
  return window
}

test('a window closes after what lies on it, which it takes along', () => {
  const sheet = opened()
  const question = opened(sheet)
  phone.closeWindow(sheet)
  expect(states(sheet, question)).toEqual(['open', 'closing'])
  phone.windowGone(question)
  expect(states(sheet)).toEqual(['closing'])
  phone.windowGone(sheet)
  expect(states(sheet)).toEqual([undefined])
})

test('a second window waits for the first, also for one that is wanted again before it has gone', () => {
  const [first, second] = [opened(), opened()]
  expect(states(first, second)).toEqual(['open', undefined])
  phone.closeWindow(first)
  phone.openWindow(first)
  expect(states(first, second)).toEqual(['closing', undefined])
  phone.windowGone(first)
  expect(states(first, second)).toEqual([undefined, 'opening'])
  vi.advanceTimersByTime(phone.longestTurn)
  phone.windowShown(second)
  phone.closeWindow(second)
  phone.windowGone(second)
  expect(states(first, second)).toEqual(['opening', undefined])
})

test('one that the phone doesn’t show is tried again, and can be closed like one that had to wait', () => {
  const unseen: AppWindow = {}
  phone.openWindow(unseen)
  phone.windowGone(unseen)
  expect(states(unseen)).toEqual([undefined])
  vi.advanceTimersByTime(phone.longestTurn)
  expect(states(unseen)).toEqual(['opening'])

  const waiting: AppWindow = {}
  phone.openWindow(waiting)
  phone.closeWindow(waiting)
  phone.closeWindow(unseen)
  phone.windowGone(unseen)
  vi.advanceTimersByTime(phone.longestTurn)
  expect(states(unseen, waiting)).toEqual([undefined, undefined])
})

test('the gallery keeps what lies below until it has gone, and opens once', async () => {
  const sheet = opened()
  let pick = (_: string) => {}
  const open = vi.fn(() => new Promise<string>((resolve) => (pick = resolve)))
  const picked = phone.phoneWindow(open)
  expect(await phone.phoneWindow(open)).toBeUndefined()
  expect(open).toHaveBeenCalledOnce()

  const endSession = vi.fn()
  phone.afterPhoneWindow(endSession)
  pick('photo')
  expect(await picked).toBe('photo')
  phone.closeWindow(sheet)
  expect(states(sheet)).toEqual(['open'])
  expect(endSession).not.toHaveBeenCalled()
  vi.advanceTimersByTime(phone.longestTurn)
  expect(states(sheet)).toEqual(['closing'])
  expect(endSession).toHaveBeenCalledOnce()
})

test('a touch shows that a window without an answer has gone', async () => {
  const sheet = opened()
  void phone.phoneWindow(() => new Promise(() => {}))
  await Promise.resolve()
  phone.closeWindow(sheet)
  phone.appTouched()
  expect(states(sheet)).toEqual(['open'])
  vi.advanceTimersByTime(1500)
  phone.appTouched()
  expect(states(sheet)).toEqual(['closing'])
})
