/** What the app does in the chat database, for the people who have none: the demo's and the console's. */
import { randomUUID } from 'node:crypto'
import { readChatKey } from '@/features/chat/chatKey'
import type { ChatStore } from '../../chat/chatStore'
import { childrenOf, type Path } from '../../chat/values'

export interface Speaker {
  user_id: string
  first_name: string
}

export type Mark = 'ARCHIVED_FOR' | 'DISABLED_FOR'

const entriesAt = (chat: ChatStore, list: Path) => Object.values(childrenOf(chat.read(list)))

function setListed(chat: ChatStore, list: Path, entry: string, isListed: boolean) {
  const entries = entriesAt(chat, list)
  if (entries.includes(entry) === isListed) return
  chat.write([{ path: list, value: isListed ? [...entries, entry] : entries.filter((other) => other !== entry) }])
}

export const hasBlocked = (chat: ChatStore, owner: string, other: string) =>
  entriesAt(chat, ['CHATID', owner, 'BLOCK_LIST']).includes(other)

export function setBlocked(chat: ChatStore, owner: string, other: string, isBlocked: boolean) {
  setListed(chat, ['CHATID', owner, 'BLOCK_LIST'], other, isBlocked)
  setListed(chat, ['CHATID', other, 'BLOCKED_BY_LIST'], owner, isBlocked)
}

export const hasMark = (chat: ChatStore, key: string, mark: Mark, user: string) =>
  chat.read(['CHATROOMS', key, `${mark}_${user}`]) === '1'

export const setMark = (chat: ChatStore, key: string, mark: Mark, user: string, isSet: boolean) =>
  chat.write([{ path: ['CHATROOMS', key, `${mark}_${user}`], value: isSet ? '1' : '0' }])

export const isPresent = (chat: ChatStore, key: string, user: string) =>
  chat.read(['CHATROOMS', key, user]) === 'ONLINE'

export const raiseCounter = (chat: ChatStore, key: string, user: string) =>
  chat.write([{ path: ['CHATROOMS', key, `NEW_MESSAGES_${user}`], value: { '.sv': { increment: 1 } } }])

/** The first message enters the conversation in the lists of both people. */
export function addMessage(
  chat: ChatStore,
  key: string,
  { user_id, first_name }: Speaker,
  text: string,
  { createdAt = Date.now(), read = false } = {},
) {
  const number = chat.messageCount(key)
  const parties = number === 0 && readChatKey(key)
  if (parties) {
    setListed(chat, ['CHATID', parties.sellerId, 'SELLING_IDS'], key, true)
    setListed(chat, ['CHATID', parties.buyerId, 'BUYING_IDS'], key, true)
  }
  const message = { _id: randomUUID(), text, createdAt, user: { _id: user_id, name: first_name }, read }
  chat.write([{ path: ['CHATROOMS', key, 'MESSAGES', String(number)], value: message }])
}
