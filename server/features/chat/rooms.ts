/** What the app does in the chat database, for the people who have none: the demo's and the console's. */
import { randomUUID } from 'node:crypto'
import { readChatKey } from '@/features/chat/chatKey'
import { paths } from '@/features/chat/paths'
import type { ChatMessage } from '@/features/chat/types'
import type { ChatStore } from '../../chat/chatStore'
import { childrenOf, pathOf } from '../../chat/values'

export interface Speaker {
  user_id: string
  first_name: string
}

export type Mark = 'archived' | 'hidden'

const readAt = (chat: ChatStore, path: string) => chat.read(pathOf(path))

/**
 * Each call hands the store a batch of one, so two calls in a row are two separate writes.
 */
const writeAt = (chat: ChatStore, path: string, value: unknown) => chat.write([{ path: pathOf(path), value }])

export const entriesAt = (chat: ChatStore, list: string) => Object.values(childrenOf(readAt(chat, list)))

/**
 * Keeps an entry in a list at most once. The whole list is written back, not a single slot:
 * removing 'a' from ['a', 'b'] writes ['b'], and adding 'c' writes ['a', 'b', 'c'].
 */
function setListed(chat: ChatStore, list: string, entry: string, isListed: boolean) {
  const entries = entriesAt(chat, list)
  // Adding what is there and removing what isn't both end here, without a write.
  if (entries.includes(entry) === isListed) return
  writeAt(chat, list, isListed ? [...entries, entry] : entries.filter((other) => other !== entry))
}

export const hasBlocked = (chat: ChatStore, owner: string, other: string) =>
  entriesAt(chat, paths.blocked(owner)).includes(other)

/**
 * A block is stored twice, in the owner's list and mirrored in the other person's. `hasBlocked`
 * reads only the first, so both have to change together.
 */
export function setBlocked(chat: ChatStore, owner: string, other: string, isBlocked: boolean) {
  setListed(chat, paths.blocked(owner), other, isBlocked)
  setListed(chat, paths.blockedBy(other), owner, isBlocked)
}

/**
 * Only the text '1' counts as set; the '0' that `setMark` writes when it clears a mark reads as
 * false.
 */
export const hasMark = (chat: ChatStore, key: string, mark: Mark, user: string) =>
  readAt(chat, paths[mark](key, user)) === '1'

export const setMark = (chat: ChatStore, key: string, mark: Mark, user: string, isSet: boolean) =>
  writeAt(chat, paths[mark](key, user), isSet ? '1' : '0')

export const isPresent = (chat: ChatStore, key: string, user: string) =>
  readAt(chat, paths.presence(key, user)) === 'ONLINE'

/**
 * Sends an instruction to add 1 instead of a number, so no current count has to be read here
 * first.
 */
export const raiseCounter = (chat: ChatStore, key: string, user: string) =>
  writeAt(chat, paths.unread(key, user), { '.sv': { increment: 1 } })

export const lastMessage = (chat: ChatStore, key: string) =>
  readAt(chat, paths.message(key, chat.messageCount(key) - 1)) as ChatMessage | null

/** The first message enters the conversation in the lists of both people. */
export function addMessage(
  chat: ChatStore,
  key: string,
  { user_id, first_name }: Speaker,
  text: string,
  { createdAt = Date.now(), read = false } = {},
) {
  // Read before the write: numbers start at 0, so the count so far is the new message's number.
  // After three messages the next one is number 3.
  const number = chat.messageCount(key)
  const parties = number === 0 && readChatKey(key)
  if (parties) {
    setListed(chat, paths.selling(parties.sellerId), key, true)
    setListed(chat, paths.buying(parties.buyerId), key, true)
  }
  const message = { _id: randomUUID(), text, createdAt, user: { _id: user_id, name: first_name }, read }
  writeAt(chat, paths.message(key, number), message)
}
