/*
 * Guards what concerns the server as a whole: logins kept in the database file, the match between
 * the app's addresses and the handlers, and failures that must stay with the request or chore they
 * belong to. These tests mostly go through a running backend by `post`, while the last two open a
 * bare database in memory.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import * as endpointTable from '@/core/api/endpoints'
import { features } from './features'
import { openDatabase } from './storage/database'
import { samplePicture, startTestBackend } from './testing'

const { authApi } = endpointTable

test('a login outlives a restart', async () => {
  // A file is needed here, as a database in memory would be gone with the first server.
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

test('every address that the app knows has one handler, and no handler another address', () => {
  const known = Object.values(endpointTable).flatMap((group) => (typeof group === 'object' ? Object.values(group) : []))
  const handled = features.flatMap(({ endpoints = [] }) => endpoints.map(({ path }) => path))
  // Two names may share an address, so the known ones lose their duplicates. The handled ones keep
  // theirs: a second handler for one address fails the test.
  expect(handled.toSorted()).toEqual([...new Set<string>(known)].toSorted())
})

test('a file that can’t be kept fails by itself, and the server goes on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const server = await startTestBackend()
  rmSync(server.uploads, { recursive: true })
  // Deleting the folder isn't enough, since `Uploads.create` makes it anew. With a plain file in
  // its place, `mkdir` throws in spite of `recursive`.
  writeFileSync(server.uploads, 'no folder')
  const ben = server.signIn('ben')
  const answer = await server.post(authApi.EDIT_PROFILE_IMAGE, { ...ben, image: samplePicture() })
  expect(answer).toMatchObject({ status: false, message: 'Some error occurred' })
  expect(await server.post(authApi.GET_PROFILE, ben)).toMatchObject({ status: true })
  await server.close()
  vi.restoreAllMocks()
})

test('what has fallen due and can’t be done keeps nobody from their answer', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {})
  const server = await startTestBackend()
  // The old date makes offers fall due, and the trigger then aborts the update that `catchUp`
  // tries. It has to come second, or it would abort the first statement too.
  server.db.exec(`
    UPDATE offer SET created_at = '2020-01-01 00:00:00';
    CREATE TRIGGER full BEFORE UPDATE ON offer BEGIN SELECT raise(ABORT, 'The disk is full'); END
  `)
  expect(await server.post(authApi.GET_PROFILE, server.signIn('ben'))).toMatchObject({ status: true })
  expect(told).toHaveBeenCalledOnce()
  await server.close()
  vi.restoreAllMocks()
})

test('ever new statements all work, but are not all kept', () => {
  const db = openDatabase(':memory:')
  // The closing 0 asks again for the oldest statement, which has to work even if it was dropped
  // meanwhile.
  for (const number of [...Array(1500).keys(), 0]) expect(db.get(`SELECT ${number} AS number`)).toEqual({ number })
  expect(db['statements'].size).toBeLessThan(1500)
  db.close()
})

test('a failed transaction leaves nothing behind, its inner ones included', () => {
  const db = openDatabase(':memory:')
  db.exec('CREATE TABLE thing (name TEXT)')
  const add = (name: string) => db.transaction(() => db.insert('thing', { name }))
  const fail = () =>
    db.transaction(() => {
      // If the inner transaction were committed on its own, "first" would outlive the error.
      add('first')
      throw new Error('no')
    })
  expect(fail).toThrow('no')
  add('second')
  expect(db.all<{ name: string }>('SELECT name FROM thing').map(({ name }) => name)).toEqual(['second'])
  db.close()
})
