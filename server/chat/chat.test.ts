import { once } from 'node:events'
import { deleteApp, initializeApp, setLogLevel } from 'firebase/app'
import {
  connectDatabaseEmulator,
  get,
  getDatabase,
  goOffline,
  increment,
  limitToLast,
  onDisconnect,
  onValue,
  orderByKey,
  query,
  ref,
  runTransaction,
  serverTimestamp,
  set,
  update,
  type Database,
} from 'firebase/database'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { people } from '../features/accounts/demoPeople'
import { endSessions, startSession } from '../features/accounts/sessions'
import { startTestBackend, type TestBackend } from '../testing'

let backend: TestBackend
const apps: ReturnType<typeof initializeApp>[] = []

/** A phone on which somebody is signed in: the official client against the running server. */
const phoneOf = (user_id: string) => ({ db: connect(startSession(backend.db, user_id)), user_id })

function connect(mockUserToken?: string) {
  const app = initializeApp({ databaseURL: `http://127.0.0.1:${backend.port}/?ns=chat` }, `phone-${apps.length}`)
  apps.push(app)
  const db = getDatabase(app)
  connectDatabaseEmulator(db, '127.0.0.1', backend.port, { mockUserToken })
  return db
}

type Phone = ReturnType<typeof phoneOf>
let theo: Phone
let amara: Phone
let ben: Phone

beforeAll(async () => {
  setLogLevel('silent')
  backend = await startTestBackend()
  theo = phoneOf(people.theo.user_id)
  amara = phoneOf(people.amara.user_id)
  ben = phoneOf(people.ben.user_id)
})

afterAll(async () => {
  await Promise.all(apps.map(deleteApp))
  await backend.close()
})

const message = (user_id: string, text: string) => ({
  _id: crypto.randomUUID(),
  text,
  createdAt: serverTimestamp(),
  user: { _id: user_id, name: 'Someone' },
  read: false,
})

/** Amara asks Theo about a product of his. */
const conversation = (product: number) => `CHATROOMS/${product}-${theo.user_id}-${amara.user_id}`

const read = async (db: Database, path: string) => (await get(ref(db, path))).val()

test('what one participant writes shows on the other phone', async () => {
  const room = conversation(1)
  const shown = vi.fn()
  const stop = onValue(ref(theo.db, `${room}/MESSAGES`), (snapshot) => shown(snapshot.val()))
  await set(ref(amara.db, `${room}/MESSAGES`), [message(amara.user_id, 'Is the blue mug still here?')])
  await set(ref(theo.db, `${room}/MESSAGES/1`), message(theo.user_id, 'It is. '.repeat(9000)))
  await update(ref(amara.db, room), { 'MESSAGES/1/read': true, [`NEW_MESSAGES_${theo.user_id}`]: increment(2) })

  await vi.waitFor(() =>
    expect(shown).toHaveBeenLastCalledWith([
      expect.objectContaining({ text: 'Is the blue mug still here?', createdAt: expect.any(Number) }),
      expect.objectContaining({ text: 'It is. '.repeat(9000), read: true }),
    ]),
  )
  stop()
  expect(await read(theo.db, `${room}/NEW_MESSAGES_${theo.user_id}`)).toBe(2)
  const last = await get(query(ref(amara.db, `${room}/MESSAGES`), orderByKey(), limitToLast(1)))
  expect(Object.keys(last.val())).toEqual(['1'])
})

test('a limited listen follows the end of the list', async () => {
  const list = `${conversation(2)}/MESSAGES`
  const texts: string[][] = []
  const stop = onValue(query(ref(theo.db, list), limitToLast(2)), (snapshot) => {
    const shown: string[] = []
    snapshot.forEach((child) => void shown.push(child.val().text))
    texts.push(shown)
  })
  for (const [n, text] of ['one', 'two', 'three'].entries())
    await set(ref(amara.db, `${list}/${n}`), message(amara.user_id, text))
  await vi.waitFor(() => expect(texts.at(-1)).toEqual(['two', 'three']))
  stop()
})

test('two phones that append at the same time both keep their message', async () => {
  const list = `${conversation(3)}/MESSAGES`
  const append = ({ db, user_id }: Phone, text: string) =>
    runTransaction(ref(db, list), (messages: unknown[] | null) => [
      ...(messages ?? []),
      { ...message(user_id, text), createdAt: 1.5 },
    ])
  await Promise.all([append(theo, 'a'), append(amara, 'b'), append(theo, 'c'), append(amara, 'd')])
  const messages: { text: string }[] = await read(amara.db, list)
  expect(messages.map(({ text }) => text).sort()).toEqual(['a', 'b', 'c', 'd'])
})

test('a phone that goes away leaves the status it asked for', async () => {
  const presence = `${conversation(4)}/${amara.user_id}`
  const phone = phoneOf(amara.user_id)
  await set(ref(phone.db, presence), 'ONLINE')
  await onDisconnect(ref(phone.db, presence)).set('OFFLINE')
  goOffline(phone.db)
  await vi.waitFor(async () => expect(await read(theo.db, presence)).toBe('OFFLINE'))
})

test('nobody else reads or writes a conversation, and nobody speaks for another', async () => {
  const room = conversation(5)
  await set(ref(amara.db, `${room}/MESSAGES/0`), message(amara.user_id, 'Hello'))
  const stranger = connect()

  const forbidden = {
    'reading as an outsider': () => get(ref(ben.db, room)),
    'reading without a login': () => get(ref(stranger, room)),
    'reading all conversations': () => get(ref(amara.db, 'CHATROOMS')),
    'reading the whole database': () => get(ref(amara.db)),
    'writing as an outsider': () => set(ref(ben.db, `${room}/MESSAGES/1`), message(ben.user_id, 'Me too')),
    'writing in another name': () => set(ref(theo.db, `${room}/MESSAGES/1`), message(amara.user_id, 'I pay double')),
    'changing what was said': () => set(ref(theo.db, `${room}/MESSAGES/0/text`), 'I pay double'),
    'deleting the conversation': () => set(ref(theo.db, room), null),
    'archiving it for the other': () => set(ref(theo.db, `${room}/ARCHIVED_FOR_${amara.user_id}`), '1'),
    'a merge with one such part': () => update(ref(amara.db), { [`${room}/x`]: 1, 'CHATROOMS/5-1-2/x': 1 }),
  }
  for (const [what, attempt] of Object.entries(forbidden)) await expect(attempt(), what).rejects.toThrow(/permission/i)
  expect(await read(theo.db, room)).toEqual({ MESSAGES: [expect.objectContaining({ text: 'Hello' })] })

  const refused = vi.fn()
  onValue(ref(ben.db, room), () => expect.unreachable(), refused)
  await vi.waitFor(() => expect(refused).toHaveBeenCalled())
})

test('a conversation is entered in the lists of the other, whose other entries stay hidden and safe', async () => {
  const list = `CHATID/${theo.user_id}/SELLING_IDS`
  const [fromBen, fromAmara] = [`6-${theo.user_id}-${ben.user_id}`, `6-${theo.user_id}-${amara.user_id}`]
  await set(ref(ben.db, list), [fromBen])
  expect(await read(amara.db, list)).toEqual([''])
  await set(ref(amara.db, `${list}/1`), fromAmara)
  await runTransaction(ref(amara.db, `CHATID/${theo.user_id}/BLOCKED_BY_LIST`), () => [amara.user_id])

  await expect(set(ref(amara.db, `${list}/0`), fromAmara)).rejects.toThrow(/permission/i)
  await expect(set(ref(amara.db, list), null)).rejects.toThrow(/permission/i)
  await expect(set(ref(amara.db, `${list}/2`), fromBen)).rejects.toThrow(/permission/i)
  await expect(set(ref(amara.db, `CHATID/${theo.user_id}/BLOCK_LIST`), [amara.user_id])).rejects.toThrow(/permission/i)
  expect(await read(theo.db, `CHATID/${theo.user_id}`)).toEqual({
    SELLING_IDS: [fromBen, fromAmara],
    BLOCKED_BY_LIST: [amara.user_id],
  })
  await set(ref(amara.db, `CHATID/${theo.user_id}/BLOCKED_BY_LIST`), null)
  expect(await read(theo.db, `CHATID/${theo.user_id}/BLOCKED_BY_LIST`)).toBeNull()
})

test.each([
  ['a path that is no text', 'g', { p: 7 }],
  ['a token that is no text', 'gauth', { cred: {} }],
  ['a query that is nothing', 'q', { p: 'CHATID', q: null }],
  ['a path without an end', 'p', { p: `CHATID/${people.ben.user_id}/${'a/'.repeat(9000)}`, d: 1 }],
  [
    'a value nested too deeply',
    'p',
    { p: `CHATID/${people.ben.user_id}/a`, d: JSON.parse(`${'['.repeat(40)}1${']'.repeat(40)}`) },
  ],
])('%s, which the official client never sends, is refused', async (_, a, b) => {
  const socket = new WebSocket(`ws://127.0.0.1:${backend.port}/.ws?v=5`)
  const answerTo = async (a: string, b: object) => {
    socket.send(JSON.stringify({ t: 'd', d: { r: 1, a, b } }))
    return JSON.parse(String((await once(socket, 'message'))[0])).d.b.s
  }
  await once(socket, 'message')
  await answerTo('gauth', { cred: backend.signIn('ben').access_token })
  expect(await answerTo(a, b)).toBe('malformed')
  socket.close()
})

test('a login that has ended ends in the chat too', async () => {
  endSessions(backend.db, theo.user_id)
  await expect(read(theo.db, conversation(7))).rejects.toThrow(/permission/i)
})
