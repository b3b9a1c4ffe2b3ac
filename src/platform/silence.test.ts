import { expect, onTestFinished, test, vi } from 'vitest'
import { watchSilence } from './silence'

test('a line is silent when something waits and nothing comes, however much was asked at once', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const onSilence = vi.fn()
  const awaitAnswer = watchSilence(10, onSilence)

  const [first, second, third] = [awaitAnswer(), awaitAnswer(), awaitAnswer()]
  for (const answered of [first, second]) {
    vi.advanceTimersByTime(9)
    answered()
    answered()
  }
  vi.advanceTimersByTime(9)
  // A question alone is no sign of life.
  awaitAnswer()
  expect(onSilence).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(onSilence).toHaveBeenCalledOnce()

  third()
  awaitAnswer()()
  vi.advanceTimersByTime(9)
  expect(onSilence).toHaveBeenCalledOnce()
})

test('nothing is silent while nothing waits', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const onSilence = vi.fn()
  watchSilence(10, onSilence)()()
  vi.advanceTimersByTime(100)
  expect(onSilence).not.toHaveBeenCalled()
})
