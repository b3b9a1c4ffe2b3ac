import { afterEach, expect, test, vi } from 'vitest'
import { setStatusToGiven } from './requests'

afterEach(() => vi.restoreAllMocks())

test('a listing that is for sale again has a stock again', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ status: true, data: {} }))
  await setStatusToGiven('12', '4')
  await setStatusToGiven('12', '5')
  await setStatusToGiven('12', '5', [{ id: '1', quantity: '2' }])

  const sent = fetch.mock.calls.map(([, request]) =>
    Object.fromEntries(request?.body as unknown as Iterable<[string, string]>),
  )
  expect(sent).toEqual([
    { product_id: '12', product_status: '4' },
    { product_id: '12', product_status: '5', quantity: '1' },
    { product_id: '12', product_status: '5', variant: '1', update_variants: '[{"id":"1","quantity":"2"}]' },
  ])
})
