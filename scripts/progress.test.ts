import { afterEach, expect, test, vi } from 'vitest'
import { countdown, during } from './progress.mjs'

const minute = 60_000

afterEach(() => vi.useRealTimers())

test('where no terminal shows it, a line each minute says how far all is that is under way', async () => {
  vi.useFakeTimers()
  const log = vi.spyOn(console, 'log').mockReturnValue()
  const flows = countdown(100, 'flows')
  const building = during('Building', () => new Promise<void>((resolve) => setTimeout(resolve, 1.5 * minute)))
  const told = () => log.mock.calls.splice(0).flat()

  expect(told()).toEqual(['Building…'])
  for (let done = 0; done < 20; done++) flows.count()
  await vi.advanceTimersByTimeAsync(minute)
  expect(told()).toEqual(['20 of 100 flows, about 4 minutes left · Building, 60 s'])
  await vi.advanceTimersByTimeAsync(minute)
  await building
  expect(told()).toEqual(['20 of 100 flows, about 8 minutes left'])
  for (let done = 0; done < 79; done++) flows.count()
  await vi.advanceTimersByTimeAsync(minute)
  expect(told()).toEqual(['99 of 100 flows, less than a minute left'])
  flows.end()
  await vi.advanceTimersByTimeAsync(5 * minute)
  expect(told()).toEqual([])
})
