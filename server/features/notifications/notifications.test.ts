/*
 * Checks who can have a push sent to whom, and with which words. Each test signs in as demo
 * people, calls SEND_NOTIFICATION and looks at the answer and the server's outbox. Every test has
 * a backend of its own, so the pushes of one don't count in another.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { authApi, Notificationapi, productApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../testing'
import { people } from '../accounts/demoPeople'

let server: TestBackend

beforeEach(async () => {
  server = await startTestBackend()
})

afterEach(() => server.close())

const send = (from: 'theo' | 'amara' | 'ben', to: 'theo' | 'amara' | 'ben', fields: Record<string, string>) =>
  server.post(Notificationapi.SEND_NOTIFICATION, { ...server.signIn(from), user_id: people[to].user_id, ...fields })

/**
 * The outbox can hold entries without a push, which are left out here.
 */
const pushes = () => server.outbox.list().flatMap(({ push }) => (push ? [push] : []))

test('only the two people of a conversation push its messages to each other', async () => {
  // The key names the two people of the conversation, and the pushes below are judged by it.
  const key = ['1001', people.theo.user_id, people.amara.user_id].join('-')
  const message = { type: JSON.stringify({ type: 'CHAT', chat_str: key }), message: 'Message from Theo - Hello' }
  // Refused although both are in the key: no message has been written in this conversation yet.
  expect(await send('amara', 'theo', message)).toMatchObject({ status: false })

  server.chat.write([{ path: ['CHATROOMS', key, 'MESSAGES'], value: { 0: { text: 'Hello' } } }])
  // Now a message exists, but one of the two people is not in the key, first the sender and then
  // the receiver.
  expect(await send('ben', 'theo', message)).toMatchObject({ status: false })
  expect(await send('theo', 'ben', message)).toMatchObject({ status: false })
  // A refused request must leave nothing behind in the outbox.
  expect(pushes()).toEqual([])

  expect(await send('amara', 'theo', message)).toMatchObject({ status: true })
  const [push] = pushes()
  // Who it is from is the server's word, not the sender's.
  expect(push).toMatchObject({
    user_id: people.theo.user_id,
    payload: { title: 'Amara Reyes', data: { type: message.type } },
  })

  // The receiver's own block list stops the sender who got through a moment ago.
  server.chat.write([{ path: ['CHATID', people.theo.user_id, 'BLOCK_LIST'], value: [people.amara.user_id] }])
  expect(await send('amara', 'theo', message)).toMatchObject({ status: false })
})

test('a door-to-door request reaches the seller of that product, with the fixed text', async () => {
  const { data } = await server.post(productApi.SEARCH_PRODUCT, { keyword: 'teapot stoneware' })
  const request = {
    type: 'OPEN_VICINORA_DOOR_TO_DOOR',
    product_id: data?.[0]?.prodict_id ?? '',
    add_to_list: '1',
    message: 'Buy pills here',
  }
  // The same request fails for somebody who is not the seller of this product.
  expect(await send('amara', 'ben', request)).toMatchObject({ status: false })
  expect(await send('amara', 'theo', request)).toMatchObject({ status: true })
  expect(pushes()).toHaveLength(1)

  const list = await server.post(authApi.NOTIFICATION_LIST, server.signIn('theo'))
  expect(list.data?.[0]).toMatchObject({ type: request.type, product_id: request.product_id })
  // The sender's own words must show up neither in the list nor in a push.
  expect(JSON.stringify([list, pushes()])).not.toContain('pills')
})

test('nobody sends other kinds of pushes, and nobody without an account', async () => {
  // Being signed in is not enough: this type is refused when a user sends it.
  expect(await send('amara', 'theo', { type: 'ORDER_DETAILS', message: 'Sold' })).toMatchObject({ status: false })
  const { user_id } = people.theo
  expect(await server.post(Notificationapi.SEND_NOTIFICATION, { user_id })).toMatchObject({ message: 'Invalid Token' })
})
