import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import type { UserRecord } from '@/core/types'
import { openChatDatabase, type ChatDatabase } from '@/platform/chatDatabase'
import { startApp, type TestApp } from '@/testing/startApp'
import { sendChatMessage } from './sendChatMessage'

let app: TestApp
let seller: Pick<UserRecord, 'user_id' | 'access_token'>
let buyer: UserRecord
/** The chat database, as seen by each user. */
let sellersChat: ChatDatabase
let buyersChat: ChatDatabase
let chat_str: string

const room = () => sellersChat.read(`CHATROOMS/${chat_str}`) as Promise<Record<string, unknown>>

beforeEach(async () => {
  app = await startApp()
  seller = app.backend.signIn('theo')
  buyer = await app.logIn('amara')
  chat_str = `1003-${seller.user_id}-${buyer.user_id}`
  sellersChat = await openChatDatabase(app.backend.address, seller.access_token)
  buyersChat = await openChatDatabase(app.backend.address, buyer.access_token)
  onTestFinished(async () => void (await Promise.all([sellersChat.close(), buyersChat.close()])))
})

test('the first message creates the conversation for both users and counts as unread', async () => {
  expect(await sendChatMessage(chat_str, 'Hello')).toBe('sent')
  expect(await room()).toMatchObject({
    MESSAGES: [{ text: 'Hello', read: false, user: { _id: buyer.user_id, name: buyer.first_name } }],
    [`NEW_MESSAGES_${seller.user_id}`]: 1,
  })
  expect(await buyersChat.read(`CHATID/${buyer.user_id}/BUYING_IDS`)).toContain(chat_str)
  expect(await sellersChat.read(`CHATID/${seller.user_id}/SELLING_IDS`)).toContain(chat_str)
})

test('messages sent at the same time are all kept and all count as unread', async () => {
  await sendChatMessage(chat_str, 'One')
  await Promise.all([sendChatMessage(chat_str, 'Two'), sendChatMessage(chat_str, 'Three')])
  const { MESSAGES, [`NEW_MESSAGES_${seller.user_id}`]: unread } = await room()
  expect((MESSAGES as { text: string }[]).map(({ text }) => text).sort()).toEqual(['One', 'Three', 'Two'])
  expect(unread).toBe(3)
})

test('nothing counts as unread while the receiver has the conversation open', async () => {
  await sendChatMessage(chat_str, 'One')
  await sellersChat.write(`CHATROOMS/${chat_str}/${seller.user_id}`, 'ONLINE')
  await sendChatMessage(chat_str, 'Two')
  expect(await room()).toMatchObject({ [seller.user_id]: 'ONLINE', [`NEW_MESSAGES_${seller.user_id}`]: 1 })
})

test('an archived or blocked conversation refuses messages', async () => {
  await sendChatMessage(chat_str, 'One')
  await buyersChat.write(`CHATROOMS/${chat_str}/ARCHIVED_FOR_${buyer.user_id}`, '1')
  expect(await sendChatMessage(chat_str, 'Two')).toBe('archived')
  await buyersChat.write(`CHATROOMS/${chat_str}/ARCHIVED_FOR_${buyer.user_id}`, '0')
  expect(await sendChatMessage(chat_str, 'Three')).toBe('sent')

  await buyersChat.write(`CHATID/${buyer.user_id}/BLOCK_LIST`, [seller.user_id])
  expect(await sendChatMessage(chat_str, 'Four')).toBe('blocked')
  await buyersChat.write(`CHATID/${buyer.user_id}/BLOCK_LIST`, null)

  expect((await room()).MESSAGES).toHaveLength(2)
  expect(app.toasts).toEqual([
    'Chat is Archived. Unarchive to send message.',
    'You have blocked this chat. Unblock to send message.',
  ])
})

test('a failure is shown and returned', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  expect(await sendChatMessage('1-998-999', 'Not my conversation')).toBe('failed')
  expect(app.toasts).toHaveLength(1)
})
