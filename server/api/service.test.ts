import { once } from 'node:events'
import { readdirSync } from 'node:fs'
import { createServer, request, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { people } from '../features/accounts/demoPeople'
import { callerOf } from '../features/accounts/sessions'
import { formOf, samplePicture, startTestBackend, type TestBackend } from '../testing'
import { refuse } from './answers'
import { owner } from './endpoints'
import { file, id, list, text, unread } from './fields'
import { marketplaceService } from './service'
import { removeUpload } from './uploads'

const review = {
  product_id: id,
  description: text(20).optional,
  'image[]': list(file('picture', 'video'), 3),
  ...unread('type', 'rating'),
}
const handle = vi.fn()
const ownerOf = ({ fields }: { fields: { product_id: string } }) =>
  fields.product_id === '7' ? people.ben.user_id : undefined
const answer = marketplaceService([owner(productApi.PRODUCT_ADD_REVIEW, review, ownerOf, handle)], callerOf)

let backend: TestBackend
let server: Server
let address: string
let bens: Record<string, string>

beforeEach(async () => {
  handle.mockReset()
  backend = await startTestBackend()
  server = createServer((asked, response) => {
    Promise.resolve(answer(asked, response, new URL(address), backend)).catch(() => response.end('"failed"'))
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api${productApi.PRODUCT_ADD_REVIEW}`
  bens = { ...backend.signIn('ben'), product_id: '7' }
})

afterEach(async () => {
  server.close().closeAllConnections()
  await backend.close()
})

const send = async (fields: Parameters<typeof formOf>[0]) =>
  (await fetch(address, { method: 'POST', body: formOf(fields) })).json()

const kept = () => readdirSync(backend.uploads).sort()

const picture = samplePicture('../../run.html')
const video = new File(['\0\0\0\x18ftypmp42', new Uint8Array(3_000_000)], 'clip.jpg')

test('a handler gets what it declared and no more; files keep their order, and are named by their content', async () => {
  expect(await send({ ...bens, price: '0', 'image[]': [video, picture] })).toMatchObject({ status: true })
  const { fields } = handle.mock.lastCall?.[0]
  const digest = expect.stringMatching(/^\w{64}$/)
  expect(fields).toEqual({
    product_id: '7',
    'image[]': [
      { kind: 'video', name: expect.stringMatching(/^[\w-]{36}\.mp4$/), sentName: 'clip.jpg', digest },
      { kind: 'picture', name: expect.stringMatching(/^[\w-]{36}\.webp$/), sentName: 'run.html', digest },
    ],
  })
  expect(kept()).toEqual(fields['image[]'].map(({ name }: { name: string }) => name).sort())

  await send({ ...bens, 'image[]': '' })
  expect(handle.mock.lastCall?.[0].fields['image[]']).toEqual([])
})

const withPicture = { 'image[]': picture }

test.each<[string, () => Parameters<typeof formOf>[0], RegExp]>([
  ['a guest', () => ({ product_id: '7', ...withPicture }), /log in/],
  ['a made-up token', () => ({ ...bens, access_token: 'x', ...withPicture }), /^Invalid Token$/],
  ['a token behind the files', () => ({ ...withPicture, ...bens }), /has to come before/],
  ['somebody else', () => ({ ...backend.signIn('amara'), ...withPicture, product_id: '7' }), /another account/],
  ['a record that is gone', () => ({ ...bens, ...withPicture, product_id: '8' }), /no longer exists/],
  ['a wrong field behind them', () => ({ ...bens, ...withPicture, description: 'a'.repeat(21) }), /too long/],
  ['an undeclared file', () => ({ ...bens, ...withPicture, constructor: picture }), /can’t be a file/],
  ['a file for a text', () => ({ ...bens, description: picture }), /can’t be a file/],
  ['too many', () => ({ ...bens, 'image[]': [picture, video, picture, video] }), /3 at most/],
  [
    'a page called a picture',
    () => ({ ...bens, 'image[]': [video, new File(['<html>'], 'a.png')] }),
    /a picture or a video/,
  ],
  ['an empty file', () => ({ ...bens, 'image[]': new File([], 'a.png') }), /a picture or a video/],
  ['a huge picture', () => ({ ...bens, 'image[]': new File([picture, new Uint8Array(21e6)], 'a.png') }), /20 MB/],
  ['a flood of fields', () => ({ ...bens, ...withPicture, more: Array(1000).fill('') }), /too many fields/],
])('%s: refused, and no file is left', async (_, fields, message) => {
  expect(await send(fields())).toMatchObject({ status: false, data: [], message: expect.stringMatching(message) })
  expect(handle).not.toHaveBeenCalled()
  expect(kept()).toEqual([])
})

test('a handler that fails leaves neither files nor rows', async () => {
  handle.mockImplementation(() => {
    backend.db.run('DELETE FROM session')
    throw new Error('A fault of ours')
  })
  expect(await send({ ...bens, ...withPicture })).toBe('failed')
  expect(kept()).toEqual([])
  expect(callerOf(backend.db, bens.access_token ?? '')).toBeDefined()
})

test('a card that is declined inside a handler is told to the payer', async () => {
  const { payments } = backend
  const card = payments.addCard({ number: '4000000000000002', exp_month: '7', exp_year: '40' })
  handle.mockImplementation(() => payments.charge({ payer: 'ben', source: card.id, amount: 500 }))
  expect(await send(bens)).toMatchObject({ status: false, message: 'Your card was declined.' })
})

test('a file that a handler removes stays if the request is refused', async () => {
  await send({ ...bens, ...withPicture })
  const [name = ''] = kept()
  handle.mockImplementation(() => {
    removeUpload(backend, name)
    throw refuse('No.')
  })
  expect(await send(bens)).toMatchObject({ message: 'No.' })
  expect(kept()).toEqual([name])
})

/** Sends the first half of a form. */
async function begin(fields: Parameters<typeof formOf>[0]) {
  const form = new Response(formOf(fields))
  const upload = request(address, { method: 'POST', headers: Object.fromEntries(form.headers) })
  const body = Buffer.from(await form.arrayBuffer())
  upload.on('error', () => {}).write(body.subarray(0, body.length / 2))
  return { upload, rest: body.subarray(body.length / 2) }
}

test('a guest is refused before the file has arrived, and nothing of it is written', async () => {
  const { upload } = await begin({ 'image[]': video })
  await once(upload, 'response')
  expect(kept()).toEqual([])
  upload.destroy()
})

test('an upload that breaks off is removed', async () => {
  const { upload } = await begin({ ...bens, 'image[]': [picture, video] })
  await vi.waitUntil(() => kept().length === 2, 5000)
  upload.destroy()
  await vi.waitUntil(() => kept().length === 0, 5000)
  expect(handle).not.toHaveBeenCalled()
})

test('a login that ends during an upload opens nothing', async () => {
  const { upload, rest } = await begin({ ...bens, 'image[]': video })
  await vi.waitUntil(() => kept().length === 1, 5000)
  backend.db.run('DELETE FROM session')
  await once(upload.end(rest), 'response')
  expect(handle).not.toHaveBeenCalled()
  expect(kept()).toEqual([])
})
