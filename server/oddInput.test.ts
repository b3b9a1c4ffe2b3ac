/** Nothing that comes from outside may end the server or be answered as a fault of its own. */
import { once } from 'node:events'
import { connect } from 'node:net'
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { ApiPhaseGenerator, authApi, productApi } from '@/core/api/endpoints'
import { Refusal, refuse } from './api/answers'
import { transact } from './api/transact'
import { features } from './features'
import { callerOf } from './features/accounts/sessions'
import { passing, readAs } from './oddValues'
import { startTestBackend, type TestBackend } from './testing'

let server: TestBackend
const faults: unknown[] = []

beforeAll(async () => {
  server = await startTestBackend()
  vi.spyOn(console, 'error').mockImplementation((...told) => void faults.push(told))
})

afterEach(() => expect(faults.splice(0)).toEqual([]))

afterAll(async () => {
  vi.restoreAllMocks()
  await server.close()
})

/** Sends a request byte for byte, and gives the status of its answer. */
async function statusOf(target: string, type = '', body = '', { missing = 0 } = {}) {
  const socket = connect(server.port, '127.0.0.1').on('error', () => {})
  const length = Buffer.byteLength(body) + missing
  socket.write(
    `POST ${target} HTTP/1.1\r\nHost: localhost\r\nContent-Type: ${type}\r\nContent-Length: ${length}\r\n\r\n${body}`,
  )
  if (missing) socket.end()
  const [answer] = await once(socket, 'data')
  socket.destroy()
  return Number(String(answer).split(' ')[1])
}

const multipart = 'multipart/form-data; boundary=x'
const part = (disposition: string) => `--x\r\nContent-Disposition: form-data${disposition}\r\n\r\ncontent`
const forms = [ApiPhaseGenerator(undefined, authApi.EDIT_PROFILE_IMAGE), '/payments/v1/tokens', '/console/push']

test.each([
  ['a refused file that breaks off', multipart, part('; name="image"; filename="me.avif"'), 5000],
  ['a text that breaks off', 'application/x-www-form-urlencoded', 'a=1', 5000],
  ['no boundary', 'multipart/form-data', 'a', 0],
  ['no last boundary', multipart, part('; name="image"; filename="me.png"'), 0],
  ['a part without a name', multipart, `${part('')}\r\n${part('; filename="a"')}\r\n--x--`, 0],
  ['a broken header', multipart, '--x\r\n :\r\n\r\n\r\n--x\r\n :\r\n\r\n\r\n--x--', 0],
  ['an unknown character set', multipart, `${part('; name="a"\r\nContent-Type: text/plain; charset=x')}\r\n--x--`, 0],
  ['JSON that is nothing', 'application/json', 'null', 0],
  ['JSON without a bottom', 'application/json', `{"a":${'['.repeat(100_000)}${']'.repeat(100_000)}}`, 0],
  ['too much', 'application/json', ' '.repeat(2_000_000), 0],
])('a form with %s', async (_, type, body, missing) => {
  for (const target of forms) expect(await statusOf(target, type, body, { missing }), target).toBeLessThan(500)
})

test.each([
  '*',
  'http://elsewhere:x/',
  '//[',
  '/%E0%A4%A',
  '/uploads/%00',
  '/uploads/..%2F..%2Fpackage.json',
  '/api/constructor',
  '/push/stream',
  `/maps/api/geocode/json?latlng=${'9'.repeat(400)},1`,
  `/maps/api/place/autocomplete/json?input=1+${',+'.repeat(7000)}x`,
  '/maps/api/place/details/json?place_id=%FF',
])('the address %#', async (target) => {
  expect(await statusOf(target)).toBeLessThan(500)
})

test('a search of a thousand words is refused in plain words', async () => {
  const { message } = await server.post(productApi.SEARCH_PRODUCT, { keyword: 'a '.repeat(1000) })
  expect(message).toBe('The keyword is too long: 200 characters at most.')
})

test.each(features.flatMap(({ endpoints = [] }) => endpoints))(
  '$path answers or refuses whatever its fields let through',
  async ({ fields: shape, handle }) => {
    const user = callerOf(server.db, server.signIn('theo').access_token)
    const choices = Object.entries(shape).map(([name, field]) => {
      return [name, passing(field).flatMap((sent) => readAs(field, sent))] as const
    })
    expect(
      choices.filter(([, values]) => !values.length),
      'add an odd value that this field takes',
    ).toEqual([])
    const usual = Object.fromEntries(choices.map(([name, [first]]) => [name, first]))
    const varied = choices.flatMap(([name, values]) => values.map((value) => ({ ...usual, [name]: value })))
    for (const fields of [usual, ...varied]) {
      const call = transact(server.db, (waitFor) => {
        handle({ ...server, user, began: Date.now(), sender: '', fields, waitFor })
        throw refuse('Taken back, so that the next try finds the same neighbourhood.')
      })
      await expect(call, JSON.stringify(fields)).rejects.toBeInstanceOf(Refusal)
    }
  },
)
