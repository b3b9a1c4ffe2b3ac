import { nanoid } from '@reduxjs/toolkit'
import { checkInternet } from '@/core/api/checkInternet'
import { client } from '@/core/api/client'
import { services } from '@/core/config'
import { toast } from '@/core/signals/overlays'
import { sendNotificationApi } from '@/features/notifications/sendNotificationApi'
import { openChatDatabase, type ChatDatabase } from '@/platform/chatDatabase'

/** What happened to a message. */
export type MessageOutcome = 'sent' | 'blocked' | 'archived' | 'failed'

/** A conversation in the chat database. Its other keys end in a user id. */
interface Room {
  MESSAGES?: unknown[]
  [userKey: string]: unknown
}

const timeout = 15_000

/** Adds a conversation to a user's list, unless it is already there. */
const addToList = (db: ChatDatabase, list: string, chat_str: string) =>
  db.change(list, (value) => {
    const keys = Object.values(value ?? {})
    return keys.includes(chat_str) ? undefined : [...keys, chat_str]
  })

/** Adds a message at the next free index, even if the other participant is writing at the same time. */
async function append(db: ChatDatabase, room: string, count: number, message: object) {
  let index = count
  while (!(await db.change(`${room}/MESSAGES/${index}`, (taken) => (taken ? undefined : message)))) index++
}

async function deliver(db: ChatDatabase, chat_str: string, text: string): Promise<MessageOutcome> {
  const sender = client.currentUser()
  const [, seller = '', buyer = ''] = chat_str.split('-')
  if (!sender) return 'failed'
  const receiver = sender.user_id === seller ? buyer : seller

  const path = `CHATROOMS/${chat_str}`
  const [blocked, room] = await Promise.all([
    db.read(`CHATID/${sender.user_id}/BLOCK_LIST`),
    db.read(path) as Promise<Room | null>,
  ])
  if (Object.values(blocked ?? {}).includes(receiver)) {
    toast('You have blocked this chat. Unblock to send message.', { duration: 2000 })
    return 'blocked'
  }
  const archived = room?.[`ARCHIVED_FOR_${sender.user_id}`] ?? '0'
  if (archived !== '0') {
    toast('Chat is Archived. Unarchive to send message.', { duration: 2000 })
    return 'archived'
  }

  if (!room) {
    await addToList(db, `CHATID/${buyer}/BUYING_IDS`, chat_str)
    await addToList(db, `CHATID/${seller}/SELLING_IDS`, chat_str)
  }
  await append(db, path, Object.keys(room?.MESSAGES ?? {}).length, {
    _id: nanoid(),
    text,
    createdAt: Date.now(),
    user: { _id: sender.user_id, name: sender.first_name },
    read: false,
  })
  // If the receiver has the conversation open, they see the message immediately.
  if (room?.[receiver] !== 'ONLINE') {
    await db.add(`${path}/NEW_MESSAGES_${receiver}`, 1)
  }
  void sendNotificationApi({
    user_id: receiver,
    type: JSON.stringify({ type: 'CHAT', chat_str }),
    message: `Message from ${sender.first_name} - ${text}`,
  })
  return 'sent'
}

const chatAddress = () => services.chat || new URL(client.address, globalThis.location?.href).origin

/**
 * Sends a message in a conversation without opening it. `chat_str` consists of the ids of the product, the seller and the
 * buyer. Never rejects: if the message can't be sent, the user is told why.
 */
export async function sendChatMessage(chat_str: string, text: string): Promise<MessageOutcome> {
  const token = client.currentUser()?.access_token
  if (!token || !(await checkInternet())) return 'failed'

  let db: ChatDatabase | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  try {
    db = await openChatDatabase(chatAddress(), token)
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('Internet may be slow.')), timeout)
    })
    return await Promise.race([deliver(db, chat_str, text), tooLate])
  } catch (error) {
    toast(error instanceof Error ? error.message : 'Some error occurred.', { duration: 3000 })
    return 'failed'
  } finally {
    clearTimeout(timer)
    // Discards pending writes, so that no message arrives after it was reported as failed.
    await db?.close()
  }
}
