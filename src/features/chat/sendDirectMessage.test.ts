import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { client } from '@/core/api/client'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { UserRecord } from '@/core/types'
import { openChatDatabase, type ChatDatabase } from '@/platform/chatDatabase'
import { startTestBackend, type TestBackend } from '../../../server/testing'
import { sendDirectMessage } from './sendDirectMessage'

type Person = Pick<UserRecord, 'user_id' | 'access_token'>

let backend: TestBackend
let seller: Person
let buyer: Person
/** The chat database, as seen by each user. */
let sellersChat: ChatDatabase
let buyersChat: ChatDatabase
let product = 0
let chat_str: string
const toasts: string[] = []
let stopListening: () => void

const logIn = (person: Person) => (client.currentUser = () => ({ ...person, first_name: 'Ann' }) as UserRecord)

const room = () => sellersChat.read(`CHATROOMS/${chat_str}`) as Promise<Record<string, unknown>>

beforeAll(async () => {
  backend = await startTestBackend()
  client.address = backend.address
  seller = backend.signIn('theo')
  buyer = backend.signIn('amara')
  sellersChat = await openChatDatabase(backend.address, seller.access_token)
  buyersChat = await openChatDatabase(backend.address, buyer.access_token)
  stopListening = listen(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => toasts.push(text))
})

beforeEach(() => {
  chat_str = `${++product}-${seller.user_id}-${buyer.user_id}`
  toasts.length = 0
  logIn(buyer)
})

afterAll(async () => {
  stopListening()
  client.address = ''
  client.currentUser = () => null
  await Promise.all([sellersChat.close(), buyersChat.close()])
  await backend.close()
})

test('the first message creates the conversation for both users and counts as unread', async () => {
  expect(await sendDirectMessage(chat_str, 'Hello')).toBe('sent')
  expect(await room()).toMatchObject({
    MESSAGES: [{ text: 'Hello', read: false, user: { _id: buyer.user_id, name: 'Ann' } }],
    [`NEW_MESSAGES_${seller.user_id}`]: 1,
  })
  expect(await buyersChat.read(`CHATID/${buyer.user_id}/BUYING_IDS`)).toContain(chat_str)
  expect(await sellersChat.read(`CHATID/${seller.user_id}/SELLING_IDS`)).toContain(chat_str)
})

test('messages sent at the same time are all kept and all count as unread', async () => {
  await sendDirectMessage(chat_str, 'One')
  await Promise.all([sendDirectMessage(chat_str, 'Two'), sendDirectMessage(chat_str, 'Three')])
  const { MESSAGES, [`NEW_MESSAGES_${seller.user_id}`]: unread } = await room()
  expect((MESSAGES as { text: string }[]).map(({ text }) => text).sort()).toEqual(['One', 'Three', 'Two'])
  expect(unread).toBe(3)
})

test('nothing counts as unread while the receiver has the conversation open', async () => {
  await sendDirectMessage(chat_str, 'One')
  await sellersChat.write(`CHATROOMS/${chat_str}/${seller.user_id}`, 'ONLINE')
  await sendDirectMessage(chat_str, 'Two')
  expect(await room()).toMatchObject({ [seller.user_id]: 'ONLINE', [`NEW_MESSAGES_${seller.user_id}`]: 1 })
})

test('an archived or blocked conversation refuses messages', async () => {
  await sendDirectMessage(chat_str, 'One')
  await buyersChat.write(`CHATROOMS/${chat_str}/ARCHIVED_FOR_${buyer.user_id}`, '1')
  expect(await sendDirectMessage(chat_str, 'Two')).toBe('archived')
  await buyersChat.write(`CHATROOMS/${chat_str}/ARCHIVED_FOR_${buyer.user_id}`, '0')
  expect(await sendDirectMessage(chat_str, 'Three')).toBe('sent')

  await buyersChat.write(`CHATID/${buyer.user_id}/BLOCK_LIST`, [seller.user_id])
  expect(await sendDirectMessage(chat_str, 'Four')).toBe('blocked')
  await buyersChat.write(`CHATID/${buyer.user_id}/BLOCK_LIST`, null)

  expect((await room()).MESSAGES).toHaveLength(2)
  expect(toasts).toEqual([
    'Chat is Archived. Unarchive to send message.',
    'You have blocked this chat. Unblock to send message.',
  ])
})

test('a failure is shown and returned', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  expect(await sendDirectMessage('1-998-999', 'Not my conversation')).toBe('failed')
  expect(toasts).toHaveLength(1)
})
