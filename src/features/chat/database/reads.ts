import type { ChatDatabase } from '@/platform/chatDatabase'
import { paths } from '../paths'
import type { ChatMessage, NumberedMessage } from '../types'

/** The texts of a list. The database hands back an array, an object or null. */
export const entriesOf = (list: unknown) => Object.values(list ?? {}).map(String)

/** The other party's app has written it, and may have left something out or chosen a time that is none. */
const readMessage = (number: string, { _id, text, createdAt, user, read }: Partial<ChatMessage>): NumberedMessage => ({
  number: Number(number),
  _id: String(_id ?? number),
  text: String(text ?? ''),
  createdAt: new Date(Number(createdAt)).getTime() || 0,
  user: { _id: String(user?._id ?? ''), name: String(user?.name ?? '') },
  read: read === true,
})

/** Some of a room's messages, oldest first. */
export const messagesOf = (list: unknown): NumberedMessage[] =>
  Object.entries((list ?? {}) as Record<string, ChatMessage | null>).flatMap(([number, message]) =>
    message ? readMessage(number, message) : [],
  )

export const readList = async (db: ChatDatabase, path: string) => entriesOf(await db.read(path))

export const readNewestMessage = async (db: ChatDatabase, key: string) =>
  messagesOf(await db.read(paths.messages(key), { last: 1 }))[0]

export const readMessagesBefore = async (db: ChatDatabase, key: string, number: number, count: number) =>
  messagesOf(await db.read(paths.messages(key), { last: count, upTo: String(number - 1) }))

export const isArchivedFor = async (db: ChatDatabase, key: string, user: string) =>
  String((await db.read(paths.archived(key, user))) ?? '0') !== '0'

export const isPresent = async (db: ChatDatabase, key: string, user: string) =>
  (await db.read(paths.presence(key, user))) === 'ONLINE'
