import { afterEach, beforeEach, expect, test, vi } from 'vitest'

// An app of an earlier test may still wait for its server.
vi.resetModules()
const { network } = await import('@/platform/network')
const { untilAnswered, whenConnected } = await import('./whenConnected')

let isUp: boolean
let goOnline: () => void
const looks = () => vi.mocked(fetch).mock.calls.length
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  vi.spyOn(network, 'onOnline').mockImplementation((listener) => {
    goOnline = listener
    return () => {}
  })
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    if (isUp) return Response.json({ status: true, data: {} })
    throw new TypeError('Failed to fetch')
  })
})

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('all who wait share the looks at a server that is down, and are called once when it is up', async () => {
  isUp = false
  const [list, picture, closed] = [vi.fn(), vi.fn(), vi.fn()]
  whenConnected(list)
  whenConnected(picture, 5)
  whenConnected(closed)()
  await wait(60)
  expect(list).not.toHaveBeenCalled()
  expect(looks()).toBeLessThan(10)

  isUp = true
  await wait(15)
  const count = looks()
  await wait(60)
  expect([list, picture, closed].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0])
  expect(looks()).toBe(count)
})

test('what fails although the server answers is tried twice more, and then only after an outage', async () => {
  isUp = true
  let retries = 0
  let cancel = () => {}
  const fail = () => (cancel = whenConnected(() => (retries++, fail()), retries))
  fail()
  await wait(600)
  expect([retries, looks()]).toEqual([2, 2])

  goOnline()
  await wait(600)
  expect(retries).toBe(3)
  cancel()
})

test('what has no "Retry" is asked until there is an answer, and ever less often', async () => {
  isUp = true
  let asked = 0
  const stop = untilAnswered(async () => ++asked === 20)
  await wait(60)
  expect(asked).toBeGreaterThan(4)
  expect(asked).toBeLessThan(10)
  await wait(600)
  expect(asked).toBe(20)

  untilAnswered(async () => ++asked === 0)()
  stop()
  await wait(60)
  expect(asked).toBe(20)
})
