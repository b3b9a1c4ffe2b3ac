/*
 * Follows an identity check from the application to the reviewer's verdict, over a running test
 * backend and its console. Ben applies in each test, while Grace already waits in the demo data
 * and shows that others are left alone. The tests look at the result in the user's record, at the
 * photos in the console and at what is left in the database.
 */
import { existsSync, readdirSync } from 'node:fs'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { pressInConsole } from '../../console/testing'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { people } from '../accounts/demoPeople'

let server: TestBackend
/** The place of the identity checks among the console's lists. */
let list: number

beforeEach(async () => {
  server = await startTestBackend()
  // Registered right after the start, so the backend is also closed when the rest of this setup
  // fails.
  onTestFinished(() => server.close())
  const { lists } = await (await fetch(`${server.address}/console/overview`)).json()
  // The console addresses a picture by the number of its list. It is looked up by title, so the
  // order of the features doesn't matter.
  list = lists.findIndex(({ title }: { title: string }) => title === 'Identity checks')
})

const { ben, grace } = people
const photos = () => ({ identity: samplePicture('passport.webp'), photo: samplePicture('me.webp') })
/**
 * Null before an application, then '0' while it waits, '1' for accepted and '2' for rejected.
 */
const resultOf = async () => (await server.userRecordOf('ben')).verified_provela

/**
 * A plus sign in a query stands for a space, so "id+photo" arrives as the "id photo" that the list
 * names its pictures by.
 */
const pictureOf = (name: string, headers = {}) =>
  fetch(`${server.address}/console/picture?list=${list}&name=${name}`, { headers })

test('everybody has one application, and nobody but the reviewer sees its photos', async () => {
  expect(await resultOf()).toBeNull()
  const login = server.signIn('ben')
  // One of the two photos is missing. The refusal must not use up the only try, so the result is
  // still null afterwards.
  expect(await server.post(authApi.PROVELA, { ...login, photo: samplePicture() })).toMatchObject({ status: false })
  expect(await resultOf()).toBeNull()
  expect(await server.post(authApi.PROVELA, { ...login, ...photos() })).toMatchObject({ status: true, data: [] })
  expect(await resultOf()).toBe('0')
  expect(await server.post(authApi.PROVELA, { ...login, ...photos() })).toMatchObject({
    status: false,
    message: 'You have applied for verification before.',
  })

  // The photos are kept in the database and must not land among the uploads. That folder may not
  // exist yet.
  expect(existsSync(server.uploads) ? readdirSync(server.uploads) : []).toEqual([])
  const shown = await pictureOf(`${ben.user_id}+photo`)
  expect([shown.status, shown.headers.get('content-type')]).toEqual([200, 'image/webp'])
  expect(Buffer.from(await shown.arrayBuffer())).toEqual(Buffer.from(await samplePicture().arrayBuffer()))
  // A page from another origin is refused, even with the right picture name.
  expect((await pictureOf(`${ben.user_id}+photo`, { Origin: 'https://elsewhere.example' })).status).toBe(403)
})

test.each([
  ['Accept an identity check', '1'],
  ['Reject an identity check', '2'],
])('"%s" decides, tells the person and erases the photos', async (label, result) => {
  await server.post(authApi.PROVELA, { ...server.signIn('ben'), ...photos() })
  await pressInConsole(server, label, ben.user_id)
  expect(await resultOf()).toBe(result)
  // Only the recipient is checked, so the wording can change freely.
  expect(server.outbox.list().map(({ recipient }) => recipient)).toContain(ben.user_id)
  expect((await pictureOf(`${ben.user_id}+identity`)).status).toBe(404)
  // Ben's row is gone along with both photos, and Grace's is untouched.
  expect(server.db.all('SELECT user_id FROM identity_check')).toEqual([{ user_id: grace.user_id }])
})
