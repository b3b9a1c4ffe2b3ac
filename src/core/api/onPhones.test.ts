import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { startPhone } from '@/testing/startPhone'
import { authApi, productApi } from './endpoints'

let phone: ReturnType<typeof startPhone>
let post: typeof import('./post').post

// Compiling React Native's source takes its time.
beforeAll(() => {
  phone = startPhone()
  post = phone.load<typeof import('./post')>('@/core/api/post').post
}, 60_000)

afterEach(() => void vi.useRealTimers())

const image = { uri: 'file:///cache/me.jpg', name: 'me.jpg', type: 'image/jpeg' }

/** Starts an upload, and waits until it has reached the native side. */
async function upload(options?: { signal?: AbortSignal; onProgress?: (percent: number) => void }) {
  phone.requests.length = 0
  const outcome = post(authApi.EDIT_PROFILE_IMAGE)({ image }, options)
  return { outcome, request: await vi.waitUntil(() => phone.requests[0]) }
}

function answer(id: number, body: object) {
  phone.report('didReceiveNetworkResponse', id, 200, {}, '')
  phone.report('didReceiveNetworkData', id, JSON.stringify(body))
  phone.report('didCompleteNetworkResponse', id, null)
}

test('a file is sent by its address, with progress', async () => {
  const onProgress = vi.fn()
  const { outcome, request } = await upload({ onProgress })
  const headers = [
    ['content-disposition', 'form-data; name="image"; filename="me.jpg"'],
    ['content-type', 'image/jpeg'],
  ]
  expect(request.formData).toMatchObject([{ uri: image.uri, headers }])

  phone.report('didSendNetworkData', request.id, 110, 200)
  answer(request.id, { status: true, data: { profile: 'me.jpg' } })
  expect(onProgress.mock.calls).toEqual([[55]])
  expect(await outcome).toMatchObject({ ok: true, data: { profile: 'me.jpg' } })
})

test('a request without fields has no form, since Android refuses an empty one', async () => {
  phone.requests.length = 0
  const outcome = post(productApi.PRODUCT_CONDITION)()
  const request = await vi.waitUntil(() => phone.requests[0])
  expect(request).toMatchObject({ method: 'POST', formData: undefined })
  answer(request.id, { status: true, data: [] })
  expect(await outcome).toMatchObject({ ok: true })
})

test('a time-out, a cancel and a lost connection are told apart', async () => {
  vi.useFakeTimers()
  const slow = await upload({ onProgress: () => {} })
  vi.advanceTimersByTime(80_000)
  phone.report('didSendNetworkData', slow.request.id, 1, 200)
  vi.advanceTimersByTime(80_000)
  expect(slow.request.isAborted).toBeUndefined()
  vi.advanceTimersByTime(10_000)
  expect(await slow.outcome).toMatchObject({ failure: 'timeout', message: 'Internet may be slow.' })
  expect(slow.request.isAborted).toBe(true)

  const controller = new phone.AbortController()
  const unwanted = await upload({ signal: controller.signal })
  controller.abort()
  expect(await unwanted.outcome).toMatchObject({ failure: 'cancelled', message: '' })
  expect(unwanted.request.isAborted).toBe(true)

  const lost = await upload()
  phone.report('didCompleteNetworkResponse', lost.request.id, 'Connection reset')
  expect(await lost.outcome).toMatchObject({ failure: 'network', message: 'Network error.' })
})
