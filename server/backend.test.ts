import { once } from 'node:events'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { ApiPhaseGenerator, authApi, OfferApi, OrdersApi } from '@/core/api/endpoints'
import { openDatabase } from './storage/database'
import { startTestBackend } from './testing'

test('a login outlives a restart', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vicinora-restart-'))
  const database = join(folder, 'neighbourhood.db')
  const first = await startTestBackend({ database })
  const ben = first.signIn('ben')
  await first.close()

  const second = await startTestBackend({ database })
  expect(await second.post(authApi.GET_PROFILE, ben)).toMatchObject({ status: true })
  await second.close()
  rmSync(folder, { recursive: true })
})

test('what is not built yet says so, silently where screens ask by themselves', async () => {
  const server = await startTestBackend({ seed: false })
  const image = new File(['…'], 'me.svg')
  expect(await server.post(OfferApi.ACCEPT_OFFER, { image }, '2.0')).toMatchObject({
    status: false,
    data: [],
    message: expect.stringMatching(/not built yet/),
  })
  expect(await server.post(OrdersApi.PENDING_BADGE_COUNTS)).toMatchObject({ status: false, data: null })
  await server.close()
})

test('a file that can’t be kept fails by itself, and the server goes on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const server = await startTestBackend({ seed: false })
  rmSync(server.uploads, { recursive: true })
  const headers = { 'Content-Type': 'multipart/form-data; boundary=x' }
  const upload = request(server.address + ApiPhaseGenerator('3.0', authApi.LOGIN), { method: 'POST', headers })
  upload.write('--x\r\n')
  await vi.waitUntil(() => existsSync(server.uploads))
  rmSync(server.uploads, { recursive: true })
  upload.end('Content-Disposition: form-data; name="image"; filename="me.png"\r\n\r\n…\r\n--x--\r\n')
  const [answer] = await once(upload, 'response')
  expect(answer.statusCode).toBe(500)
  expect(await server.post(authApi.LOGIN)).toMatchObject({ status: false })
  await server.close()
  vi.restoreAllMocks()
})

test('a failed transaction leaves nothing behind, its inner ones included', () => {
  const db = openDatabase(':memory:')
  db.exec('CREATE TABLE thing (name TEXT)')
  const add = (name: string) => db.transaction(() => db.insert('thing', { name }))
  const fail = () =>
    db.transaction(() => {
      add('first')
      throw new Error('no')
    })
  expect(fail).toThrow('no')
  add('second')
  expect(db.all<{ name: string }>('SELECT name FROM thing').map(({ name }) => name)).toEqual(['second'])
  db.close()
})
