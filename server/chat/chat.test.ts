/*
 * Drives the chat server with the official Firebase client, as phones do, and checks what arrives,
 * what is refused and what is kept. One backend and three logged-in phones serve nearly all tests,
 * so a test takes a room of its own by `newRoom`, or clears the record that it shares with others.
 * Writes pass the rules of `access.ts` before `Cells` keeps them, and listeners on other phones
 * show the result. Two tests go round the client: one runs the table steps directly, the other
 * speaks the bare protocol over a socket. The last test ends Theo's login and so has to stay last.
 */
import { once } from 'node:events'
import {
  endAt,
  endBefore,
  equalTo,
  get,
  goOffline,
  increment,
  limitToFirst,
  limitToLast,
  onDisconnect,
  onValue,
  orderByKey,
  orderByValue,
  query,
  ref,
  runTransaction,
  set,
  startAfter,
  startAt,
  update,
  type Database,
  type QueryConstraint,
} from 'firebase/database'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { people } from '../features/accounts/demoPeople'
import { endSessions, startSession } from '../features/accounts/sessions'
import { insertProduct } from '../features/product/products'
import { openDatabase, timestamp } from '../storage/database'
import { startTestBackend, type TestBackend } from '../testing'
import { ChatStore } from './chatStore'
import { chatTables } from './tables'
import { ChatClients, messageOf } from './testing'

let backend: TestBackend
let clients: ChatClients

/**
 * Each call starts a session and a connection of its own. A second call for the same person is
 * thus a second device, which can go offline without harm to the shared one.
 */
const phoneOf = (user_id: string) => ({ db: clients.connect(startSession(backend.db, user_id)), user_id })

type Phone = ReturnType<typeof phoneOf>
let theo: Phone
let amara: Phone
let ben: Phone

beforeAll(async () => {
  backend = await startTestBackend()
  clients = new ChatClients(backend)
  theo = phoneOf(people.theo.user_id)
  amara = phoneOf(people.amara.user_id)
  ben = phoneOf(people.ben.user_id)
})

afterAll(async () => {
  await clients.close()
  await backend.close()
})

/**
 * The new id gives each call another chat key, and so an untouched room. Status "1" lets others
 * talk about the product; "0" hides it from them.
 */
function listForTheo(product_status = '1') {
  const product_id = backend.db.newId()
  const where = { user_id: theo.user_id, category_id: '1', zipcode: '07040', created_at: timestamp() }
  insertProduct(backend.db, { product_id, name: 'Blue mug', price: '9.00', product_status, ...where })
  return product_id
}

/**
 * Product, seller, buyer: in "12-7-31", person 31 asks person 7 about product 12. The rules read
 * the roles from this order, so swapped ids make another conversation.
 */
const keyOf = (product: string, buyer = amara) => `${product}-${theo.user_id}-${buyer.user_id}`

/** A room, still empty, in which Amara can ask Theo about a product of his. */
const newRoom = () => `CHATROOMS/${keyOf(listForTheo())}`

const read = async (db: Database, path: string) => (await get(ref(db, path))).val()

/**
 * The attempts are functions, so that each starts only after the one before was refused. Its name
 * goes to `expect` and shows up if it fails.
 */
async function expectRefused(attempts: Record<string, () => Promise<unknown>>) {
  for (const [what, attempt] of Object.entries(attempts)) await expect(attempt(), what).rejects.toThrow(/permission/i)
}

test('what one participant writes shows on the other phone, once for each write', async () => {
  const room = newRoom()
  const shown = vi.fn()
  const stop = onValue(ref(theo.db, room), (snapshot) => shown(snapshot.val()))
  // The listen has to be answered before anything is written. Otherwise its first call might
  // already hold the messages, and the count of two below would be wrong.
  await vi.waitFor(() => expect(shown).toHaveBeenCalledWith(null))

  // Long enough to travel in several frames.
  const texts = Array.from({ length: 12 }, (_, n) => `${n} `.repeat(1300))
  // Twelve messages and the counter go in one merge, which must show as a single change. The texts
  // have 2600 characters up to "9" and 3900 from "10" on, just within the limit of 4000. The
  // counter rises by one for the write, not for each message: the rule asks only that at least 1
  // message is unread.
  await update(ref(amara.db, room), {
    MESSAGES: texts.map((text) => messageOf(amara.user_id, text)),
    [`NEW_MESSAGES_${theo.user_id}`]: increment(1),
  })
  await vi.waitFor(() => expect(shown).toHaveBeenCalledTimes(2))
  expect(shown).toHaveBeenLastCalledWith({
    MESSAGES: texts.map((text) => expect.objectContaining({ text, createdAt: expect.any(Number), read: false })),
    [`NEW_MESSAGES_${theo.user_id}`]: 1,
  })
  stop()

  // The slashes address a single child. A nested object in its place would replace all of
  // `MESSAGES`, which the rules refuse.
  await update(ref(theo.db, room), { 'MESSAGES/10/read': true, [`NEW_MESSAGES_${theo.user_id}`]: 0 })
  expect(await read(amara.db, `${room}/MESSAGES/10`)).toMatchObject({ text: texts[10], read: true })
  expect(await read(amara.db, `${room}/NEW_MESSAGES_${theo.user_id}`)).toBe(0)
})

/** The list starts with "0" to "10"; then "11" is added. */
test.each<[string, QueryConstraint[], before: number[], after: number[]]>([
  ['the last two', [limitToLast(2)], [9, 10], [10, 11]],
  ['the last two before a key', [orderByKey(), endBefore('10'), limitToLast(2)], [8, 9], [8, 9]],
  ['the first two after a key', [orderByKey(), startAfter('9'), limitToFirst(2)], [10], [10, 11]],
  ['all from a key on', [orderByKey(), startAt('9')], [9, 10], [9, 10, 11]],
  ['a range of keys', [orderByKey(), startAt('2'), endAt('3')], [2, 3], [2, 3]],
])('a listen to %s follows the list', async (_, constraints, before, after) => {
  // Eleven messages are the fewest that tell the order of numbers from that of texts: as a text,
  // "10" would come before "9", and "the last two before 10" would not be 8 and 9.
  const list = `${newRoom()}/MESSAGES`
  await set(
    ref(amara.db, list),
    Array.from({ length: 11 }, (_, n) => messageOf(amara.user_id, `No. ${n}`)),
  )
  const asked = query(ref(phoneOf(theo.user_id).db, list), ...constraints)
  // The client turns a list into an array if its numbers are dense enough. The range 2 to 3 then
  // has holes at 0 and 1, which `Object.keys` skips; an empty result is null.
  const numbersOf = (found: object | null) => Object.keys(found ?? {}).map(Number)
  expect(numbersOf((await get(asked)).val())).toEqual(before)

  const shown = vi.fn()
  const stop = onValue(asked, (snapshot) => shown(numbersOf(snapshot.val())))
  // Message 11 may be added only once the first state has been shown, so that the next one comes
  // from the listen and not from its start.
  await vi.waitFor(() => expect(shown).toHaveBeenLastCalledWith(before))
  await set(ref(amara.db, `${list}/11`), messageOf(amara.user_id, 'No. 11'))
  await vi.waitFor(() => expect(shown).toHaveBeenLastCalledWith(after))
  stop()
})

test('two phones that append at the same time both keep their messages and counts', async () => {
  const room = newRoom()
  async function send({ db, user_id }: Phone, to: Phone, text: string) {
    // Returning `undefined` gives the transaction up when the place is taken. If the other phone
    // is quicker, the client runs the function again with the message it finds there, and the loop
    // goes on to the next number. So no message is overwritten and no gap arises.
    const take = (n: number) =>
      runTransaction(ref(db, `${room}/MESSAGES/${n}`), (taken) => (taken ? undefined : messageOf(user_id, text)))
    for (let n = 0; !(await take(n)).committed;) n++
    // The message has to be there first, since a counter may not exceed the unread messages of its
    // sender. With two from each side, both counters end at 2.
    await set(ref(db, `${room}/NEW_MESSAGES_${to.user_id}`), increment(1))
  }
  await Promise.all([send(theo, amara, 'a'), send(amara, theo, 'b'), send(theo, amara, 'c'), send(amara, theo, 'd')])
  const { MESSAGES, ...counters } = await read(amara.db, room)
  expect(MESSAGES.map(({ text }: { text: string }) => text).sort()).toEqual(['a', 'b', 'c', 'd'])
  expect(Object.values(counters)).toEqual([2, 2])
})

test('a phone that goes away leaves the status it asked for', async () => {
  const presence = `${newRoom()}/${amara.user_id}`
  // A phone of its own, because it stays offline and `amara` is still needed.
  const phone = phoneOf(amara.user_id)
  await set(ref(phone.db, presence), 'ONLINE')
  // Waiting for the answer makes sure that the server knows the wish before the line ends.
  await onDisconnect(ref(phone.db, presence)).set('OFFLINE')
  goOffline(phone.db)
  await vi.waitFor(async () => expect(await read(theo.db, presence)).toBe('OFFLINE'))
})

test('nobody else reads or writes a conversation', async () => {
  const room = newRoom()
  // With a message in it, the room is a conversation that exists, so what is refused below is the
  // person and not the room.
  await set(ref(amara.db, `${room}/MESSAGES/0`), messageOf(amara.user_id, 'Hello'))
  await expectRefused({
    'reading as an outsider': () => get(ref(ben.db, room)),
    'reading without a login': () => get(ref(clients.connect(), room)),
    'reading all conversations': () => get(ref(amara.db, 'CHATROOMS')),
    'reading the whole database': () => get(ref(amara.db)),
    'writing as an outsider': () => set(ref(ben.db, `${room}/MESSAGES/1`), messageOf(ben.user_id, 'Me too')),
  })

  const refused = vi.fn()
  // Unlike `get`, a listen returns no promise: its refusal arrives at the third argument.
  onValue(ref(ben.db, room), () => expect.unreachable(), refused)
  await vi.waitFor(() => expect(refused).toHaveBeenCalled())
})

test('in a conversation, each writes only what is theirs to write', async () => {
  const room = newRoom()
  await set(ref(amara.db, `${room}/MESSAGES/0`), messageOf(amara.user_id, 'Hello'))
  // One unread message and a counter of 1 are the ground for the attempts below. The next message
  // is number 1, so 2 leaves a gap; raising the counter to 2 is the right step, but only one
  // message is unread.
  await set(ref(amara.db, `${room}/NEW_MESSAGES_${theo.user_id}`), 1)
  const write = (who: Phone, path: string, value: unknown) => () => set(ref(who.db, `${room}/${path}`), value)
  // This message would be accepted as number 1. The attempts that change it spoil one thing each,
  // so a refusal can have no other cause.
  const hello = messageOf(theo.user_id, 'Hello')

  await expectRefused({
    'a message in another name': write(theo, 'MESSAGES/1', messageOf(amara.user_id, 'I pay double')),
    'a message after a gap': write(theo, 'MESSAGES/2', hello),
    'a message under a name': write(theo, 'MESSAGES/first', hello),
    'a message that is too long': write(theo, 'MESSAGES/1', { ...hello, text: 'a'.repeat(4001) }),
    'a message with more in it': write(theo, 'MESSAGES/1', { ...hello, image: 'a' }),
    'a message that is born read': write(theo, 'MESSAGES/1', { ...hello, read: true }),
    'a message from the end of time': write(theo, 'MESSAGES/1', { ...hello, createdAt: 1e308 }),
    'a message for when the line ends': () => onDisconnect(ref(theo.db, `${room}/MESSAGES/1`)).set(hello),
    'changing what was said': write(theo, 'MESSAGES/0/text', 'I pay double'),
    'reading for the other': write(amara, 'MESSAGES/0/read', true),
    'the other’s presence': write(theo, amara.user_id, 'ONLINE'),
    'raising one’s own counter': write(theo, `NEW_MESSAGES_${theo.user_id}`, 2),
    'zeroing the other’s counter': write(amara, `NEW_MESSAGES_${theo.user_id}`, 0),
    'counting more than was said': write(amara, `NEW_MESSAGES_${theo.user_id}`, 2),
    'raising it by leaps': write(amara, `NEW_MESSAGES_${theo.user_id}`, 99),
    'archiving it for the other': write(theo, `ARCHIVED_FOR_${amara.user_id}`, '1'),
    'a child outside the layout': write(theo, 'NOTES', 'a'),
    'deleting the conversation': write(theo, '', null),
    'a merge with one such part': () => update(ref(theo.db, room), { 'MESSAGES/1': hello, NOTES: 'a' }),
  })
  // Nothing may have stuck, not even the message in the merge: its other part was refused, and a
  // merge is kept whole or not at all.
  expect(await read(theo.db, room)).toEqual({
    MESSAGES: [expect.objectContaining({ text: 'Hello', read: false })],
    [`NEW_MESSAGES_${theo.user_id}`]: 1,
  })
})

test('a conversation begins only about a real product, between its owner and another real person', async () => {
  const [product, deleted] = [listForTheo(), listForTheo()]
  backend.db.run('UPDATE product SET deleted_at = ? WHERE product_id = ?', timestamp(), deleted)
  for (const [what, who, key] of [
    ['a made-up product', amara, keyOf('999999')],
    ['a product that she can’t see', amara, keyOf(listForTheo('0'))],
    ['a deleted product', amara, keyOf(deleted)],
    ['a seller who doesn’t own it', amara, `${product}-${ben.user_id}-${amara.user_id}`],
    ['a made-up buyer', theo, `${product}-${theo.user_id}-999999`],
    ['the seller alone', theo, keyOf(product, theo)],
  ] as const) {
    // The second part of the key owns the `SELLING_IDS` in question. For the seller who doesn't
    // own the product that is Ben, not Theo.
    const [, seller] = key.split('-')
    await expectRefused({
      [`${what}: message`]: () => set(ref(who.db, `CHATROOMS/${key}/MESSAGES/0`), messageOf(who.user_id, 'Hello')),
      [`${what}: presence`]: () => set(ref(who.db, `CHATROOMS/${key}/${who.user_id}`), 'ONLINE'),
      [`${what}: list`]: () =>
        runTransaction(ref(who.db, `CHATID/${seller}/SELLING_IDS`), (keys) => [...(keys ?? []), key]),
    })
  }

  // One that has begun goes on, whatever becomes of its product.
  const messages = `CHATROOMS/${keyOf(product)}/MESSAGES`
  await set(ref(amara.db, `${messages}/0`), messageOf(amara.user_id, 'Hello'))
  backend.db.run(`UPDATE product SET product_status = '2' WHERE product_id = ?`, product)
  await set(ref(amara.db, `${messages}/1`), messageOf(amara.user_id, 'Where has it gone?'))
})

test('a conversation or block is entered in the lists of the other, whose other entries stay hidden and safe', async () => {
  const lists = `CHATID/${theo.user_id}`
  // Goes straight to the store to empty Theo's lists, so that Ben's entry gets place 0 and Amara's
  // place 1.
  backend.chat.write([{ path: ['CHATID', theo.user_id], value: null }])
  const product = listForTheo()
  const [fromBen, fromAmara] = [keyOf(product, ben), keyOf(product)]
  const write = (path: string, value: unknown) => () => set(ref(amara.db, `${lists}/${path}`), value)

  await set(ref(ben.db, lists), { SELLING_IDS: [fromBen], BLOCKED_BY_LIST: [ben.user_id] })
  // Ben's entry shows as an empty text rather than being left out. Amara thus learns the length of
  // the list, and with it the next free place, but not who wrote.
  expect(await read(amara.db, `${lists}/SELLING_IDS`)).toEqual([''])
  // A search by value would tell her whether a guessed key is among the hidden entries.
  const search = query(ref(amara.db, `${lists}/SELLING_IDS`), orderByValue(), equalTo(fromBen))
  await expect(get(search)).rejects.toThrow(/keys only/)
  await write('SELLING_IDS/1', fromAmara)()
  // She reads [''] and sends it back with her id added. `changedList` puts Ben's id in place of
  // the empty text, so her write doesn't lose his block.
  await runTransaction(ref(amara.db, `${lists}/BLOCKED_BY_LIST`), (ids) => [...(ids ?? []), amara.user_id])

  // The list now holds two keys, so place 2 is the next one and 3 leaves a gap. `BUYING_IDS`
  // refuses a key whose buyer isn't the owner of the list, and Theo is the seller here.
  await expectRefused({
    'overwriting an entry': write('SELLING_IDS/0', keyOf(listForTheo())),
    'emptying the list': write('SELLING_IDS', null),
    'another’s conversation': write('SELLING_IDS/2', keyOf(listForTheo(), ben)),
    'the same key twice': write('SELLING_IDS/2', fromAmara),
    'a gap': write('SELLING_IDS/3', keyOf(listForTheo())),
    'the wrong list': write('BUYING_IDS', [fromAmara]),
    'blocking for him': write('BLOCK_LIST', [amara.user_id]),
    'taking back another’s block': write('BLOCKED_BY_LIST', [amara.user_id]),
    'a list of a made-up person': () => set(ref(amara.db, 'CHATID/999999/BLOCKED_BY_LIST'), [amara.user_id]),
    'a list outside the layout': () => set(ref(theo.db, `${lists}/NOTES`), ['a']),
  })
  // The empty text stands for Ben's block, so only her own is taken back.
  await write('BLOCKED_BY_LIST', [''])()
  expect(await read(theo.db, lists)).toEqual({ SELLING_IDS: [fromBen, fromAmara], BLOCKED_BY_LIST: [ben.user_id] })
})

test('rooms that were kept whole are carried over', () => {
  const db = openDatabase(':memory:')
  const MESSAGES = Object.fromEntries(Array.from({ length: 12 }, (_, n) => [n, { text: `No. ${n}`, read: n < 3 }]))
  const room = { MESSAGES, 7: 'OFFLINE', NEW_MESSAGES_7: 9, ARCHIVED_FOR_31: '1' }
  const lists = { SELLING_IDS: { 0: '12-7-31' } }
  // `steps[1]` makes the table in which a record was one row; `steps[2]` has to split such rows
  // into cells. The rows must therefore be inserted between the two. Of the 12 messages 3 are
  // read, which fits the counter of 9.
  db.exec(chatTables.steps[1] ?? '')
  db.insert('chat_record', { collection: 'CHATROOMS', id: '12-7-31', value: JSON.stringify(room) })
  db.insert('chat_record', { collection: 'CHATID', id: '7', value: JSON.stringify(lists) })
  db.exec(chatTables.steps[2] ?? '')

  const store = new ChatStore(db)
  expect([store.read(['CHATROOMS', '12-7-31']), store.read(['CHATID', '7'])]).toEqual([room, lists])
  db.close()
})

test.each([
  ['a path that is no text', 'g', { p: 7 }],
  ['a token that is no text', 'gauth', { cred: {} }],
  ['a query that is nothing', 'q', { p: 'CHATID', q: null }],
  ['a limit that is no number', 'g', { p: `CHATID/${people.ben.user_id}`, q: { l: 'all' } }],
  ['a path without an end', 'p', { p: `CHATID/${people.ben.user_id}/${'a/'.repeat(9000)}`, d: 1 }],
  [
    'a value nested too deeply',
    'p',
    { p: `CHATID/${people.ben.user_id}/a`, d: JSON.parse(`${'['.repeat(40)}1${']'.repeat(40)}`) },
  ],
])('%s, which the official client never sends, is refused', async (_, a, b) => {
  const socket = new WebSocket(`ws://127.0.0.1:${backend.port}/.ws?v=5`)
  const answerTo = async (a: string, b: object) => {
    // Every request has the number 1, so an answer can only be told by being the next message.
    // Requests must go out one at a time, each after the answer to the last.
    socket.send(JSON.stringify({ t: 'd', d: { r: 1, a, b } }))
    return JSON.parse(String((await once(socket, 'message'))[0])).d.b.s
  }
  // The server speaks first. Its greeting has to be taken off here, or it would pass for the
  // answer to the login.
  await once(socket, 'message')
  // Logged in as Ben, whose own record most rows name, so that the refusal is about the form of
  // the request and not about permission.
  await answerTo('gauth', { cred: backend.signIn('ben').access_token })
  expect(await answerTo(a, b)).toBe('malformed')
  socket.close()
})

test('a login that has ended ends in the chat too', async () => {
  // Theo's phone has been connected since `beforeAll`. Its open line must not keep the rights of a
  // login that has ended.
  endSessions(backend.db, theo.user_id)
  await expect(read(theo.db, `CHATID/${theo.user_id}`)).rejects.toThrow(/permission/i)
})
