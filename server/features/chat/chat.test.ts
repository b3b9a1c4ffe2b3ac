/*
 * Tests chat notices, the details of a conversation and the console's neighbour actions, on a
 * backend started afresh for each test. Most tests send something as one of the demo people and
 * then look into the outbox, so that both the answer and what really went out are checked. They
 * lean on the demo data: theo sells the teapot, amara has a planted conversation with him about
 * it, and ben has none.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authApi, Notificationapi, productApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { day, minute } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { neighbourActions } from './neighbours'
import { setBlocked } from './rooms'

let server: TestBackend

beforeEach(async () => {
  server = await startTestBackend()
})

afterEach(async () => {
  // This also runs after a failed test, so a moved clock can't reach the next one.
  vi.useRealTimers()
  await server.close()
})

const teapot = '1001'
const idOf = (name: Neighbour) => people[name].user_id
/**
 * The parts are product, seller and buyer, in this order, and theo is the seller throughout. A
 * conversation with another seller has to be spelled out.
 */
const keyOf = (buyer: Neighbour, product = teapot) => `${product}-${idOf('theo')}-${idOf(buyer)}`

const send = (from: Neighbour, to: Neighbour, fields: Record<string, string>) =>
  server.post(Notificationapi.SEND_NOTIFICATION, { ...server.signIn(from), user_id: idOf(to), ...fields })

const chatMessage = (chat_str: string, message = 'Hello') => ({
  type: JSON.stringify({ type: 'CHAT', chat_str }),
  message,
})

const doorToDoor = { type: 'OPEN_VICINORA_DOOR_TO_DOOR', product_id: teapot, add_to_list: '1', no_email: '1' }

const sent = () => server.outbox.list(1000)
const pushes = () => sent().flatMap(({ push }) => (push ? [push] : []))

/**
 * Sets the date ahead by `time` and holds it there. A second call starts from the date already
 * set, so the steps add up, and `letPass(0)` merely stops the clock. Only `Date` is replaced, so
 * real timers go on working for the server.
 */
function letPass(time: number) {
  const now = Date.now()
  vi.useFakeTimers({ toFake: ['Date'], now: now + time })
}

test('a chat message is pushed in the sender’s true name and cut short, also where the room lies elsewhere', async () => {
  // The teapot sign takes two UTF-16 units. The 200 signs expected below show that the cut counts
  // whole characters: cutting the string itself at 200 would leave 100 of them.
  const message = chatMessage(keyOf('ben'), '🫖'.repeat(4000))
  expect(await send('ben', 'theo', message)).toMatchObject({ status: true })
  expect(sent()).toHaveLength(1)
  expect(pushes()).toEqual([
    { user_id: idOf('theo'), payload: { title: 'Ben Okafor', body: '🫖'.repeat(200), data: { type: message.type } } },
  ])
})

// Each row holds the end of the test's name, the sender, the receiver and the fields. In the
// fourth, ben is a party to the conversation, but its key names amara as the seller of theo's
// teapot, so the product doesn't match.
test.each<[string, from: Neighbour, to: Neighbour, Record<string, string>]>([
  ['about a conversation of others', 'ben', 'theo', chatMessage(keyOf('amara'))],
  ['to somebody outside the conversation', 'theo', 'ben', chatMessage(keyOf('amara'))],
  ['about a made-up product', 'ben', 'theo', chatMessage(keyOf('ben', '999999'))],
  ['to somebody who doesn’t sell it', 'ben', 'amara', chatMessage(`${teapot}-${idOf('amara')}-${idOf('ben')}`)],
  ['asking another than the seller for a delivery', 'amara', 'ben', doorToDoor],
  ['of another kind', 'amara', 'theo', { type: 'ORDER_DETAILS', message: 'Sold' }],
])('nothing is sent %s', async (_, from, to, fields) => {
  expect(await send(from, to, fields)).toMatchObject({ status: false })
  // The refusal alone wouldn't show whether something had gone out before it.
  expect(sent()).toEqual([])
})

test('a blocked person reaches nobody, with either kind', async () => {
  // Theo is the one who blocks, so it is amara's sending that has to fail.
  setBlocked(server.chat, idOf('theo'), idOf('amara'), true)
  expect(await send('amara', 'theo', chatMessage(keyOf('amara')))).toMatchObject({ status: false })
  expect(await send('amara', 'theo', doorToDoor)).toMatchObject({ status: false })
  expect(sent()).toEqual([])
})

test('a flood of chat messages gives no mail, and 20 pushes a minute', async () => {
  // With the clock stopped, all 200 messages fall into the same minute, however slowly the test
  // runs.
  letPass(0)
  // The messages alternate between two products because the limit counts a sender's messages over
  // all conversations. A limit for each conversation would let 40 through.
  for (let n = 0; n < 200; n++) await send('amara', 'theo', chatMessage(keyOf('amara', n % 2 ? teapot : '1002')))
  expect([sent().length, pushes().length]).toEqual([20, 20])
  // Theo has a count of his own, which amara's flood doesn't use up.
  expect(await send('theo', 'amara', chatMessage(keyOf('amara')))).toMatchObject({ status: true })
  // A notice counts until its time plus a minute and is deleted once that moment is reached, so
  // exactly one minute is enough.
  letPass(minute)
  expect(await send('amara', 'theo', chatMessage(keyOf('amara')))).toMatchObject({ status: true })
})

test('a door-to-door request reaches the seller with the fixed text, once a day', async () => {
  const ask = () => send('amara', 'theo', { ...doorToDoor, message: 'Buy pills here' })
  const requests = async () => {
    const { data } = await server.post(authApi.NOTIFICATION_LIST, server.signIn('theo'))
    return data?.filter(({ type }) => type === doorToDoor.type)
  }
  // The listing now has nothing but a video, so the picture of the notification has to come from
  // the thumbnails.
  server.db.run(`UPDATE product SET media = '["a.mp4"]', video_thumbs = '["thumb-a.jpg"]' WHERE product_id = ?`, teapot)
  // The repeat is answered as a success too, though the checks below find just one notification
  // and one push.
  expect([await ask(), await ask()]).toMatchObject([{ status: true }, { status: true }])
  expect(await requests()).toMatchObject([{ product_id: teapot, image: expect.stringContaining('thumb-a.jpg') }])
  expect(pushes()).toHaveLength(1)
  expect(JSON.stringify([await requests(), pushes()])).not.toContain('pills')

  letPass(day)
  await ask()
  expect(await requests()).toHaveLength(2)
})

const details = async (asker: Neighbour, fields: Record<string, string>) =>
  (await server.post(productApi.CHAT_PRODUCT_USER_DETAILS, { ...server.signIn(asker), ...fields })).data

test('each pair of a list keeps its place, and people are told by their public fields', async () => {
  const answer = await details('amara', { user_id: '101,101,999999', product_id: '1001,999999,1002', multiple: '1' })
  const theo = { first_name: 'Theo Lindqvist' }
  // An unknown product or person leaves out its half of the pair, but never the pair itself.
  // Otherwise the third answer would move to the second place and describe the wrong conversation.
  expect(answer).toEqual([
    { productDetails: expect.objectContaining({ product_id: '1001' }), userDetails: expect.objectContaining(theo) },
    { userDetails: expect.objectContaining(theo) },
    { productDetails: expect.objectContaining({ product_id: '1002' }) },
  ])
  expect(JSON.stringify(answer)).not.toContain('theo@')
})

test('a deleted product is still told to the people who talked about it, and to nobody else', async () => {
  // This push is what records ben's conversation, as no message of his lies in the chat database.
  // Without it he would count as a stranger once the product is deleted.
  await send('ben', 'theo', chatMessage(keyOf('ben')))
  server.db.run(`UPDATE product SET deleted_at = '2026-01-01 00:00:00' WHERE product_id = ?`, teapot)
  const isTold = async (asker: Neighbour, other: Neighbour) =>
    'productDetails' in ((await details(asker, { user_id: idOf(other), product_id: teapot })) ?? {})

  // Amara is told because of her planted messages, ben because of his push, and theo because he
  // owns the product.
  expect([await isTold('amara', 'theo'), await isTold('ben', 'theo'), await isTold('theo', 'amara')]).not.toContain(
    false,
  )
  // Nor does a stranger become one of them by writing now.
  expect(await send('marta', 'theo', chatMessage(keyOf('marta')))).toMatchObject({ status: false })
  // A refused message isn't recorded as a conversation, so trying to write opens nothing.
  expect(await isTold('marta', 'theo')).toBe(false)
})

/**
 * Takes the first choice whose label matches, as a click in the console would. It throws if there
 * is none, so that a test can't pass without having done anything.
 */
function play(label: string, choice: RegExp) {
  const action = neighbourActions.find((one) => one.label === label)
  const chosen = action?.choices(server).find((one) => choice.test(one.label))
  if (!action || !chosen) throw new Error(`“${label}” isn’t offered for ${choice}.`)
  action.run(server, chosen.id)
}

test('a neighbour’s answer counts and pushes, unless its receiver is there, has archived it or has blocked them', () => {
  const room = ['CHATROOMS', keyOf('amara')]
  const answer = () => play('Answer in a conversation', /^Theo.*Amara/)
  // Amara's counter of new messages, then the number of pushes so far. The two are expected to
  // move together.
  const heard = () => [server.chat.read([...room, `NEW_MESSAGES_${idOf('amara')}`]), pushes().length]
  const before = server.chat.messageCount(keyOf('amara'))

  answer()
  expect(heard()).toEqual([1, 1])
  expect(pushes()[0]?.payload.body).toMatch(/^Message from Theo Lindqvist - /)

  play('Archive a conversation', /^Amara.*Theo/)
  answer()
  play('Unarchive a conversation', /^Amara.*Theo/)
  play('Block a person', /^Amara.*Theo/)
  // The block is kept with the person who is blocked, as a list of those who did it.
  expect(server.chat.read(['CHATID', idOf('theo'), 'BLOCKED_BY_LIST'])).toEqual({ 0: idOf('amara') })
  answer()
  play('Unblock a person', /^Amara.*Theo/)
  server.chat.write([{ path: [...room, idOf('amara')], value: 'ONLINE' }])
  answer()
  expect(heard()).toEqual([1, 1])

  server.chat.write([{ path: [...room, idOf('amara')], value: 'OFFLINE' }])
  answer()
  expect(heard()).toEqual([2, 2])
  // Five answers were given and two were heard. The other three are still in the conversation:
  // being away, archiving and blocking decide about the counter and the push, not about the
  // message.
  expect(server.chat.messageCount(keyOf('amara'))).toBe(before + 5)
})
