import { nanoid } from '@reduxjs/toolkit'
import { checkInternet } from '@/core/checkInternet'
import { client } from '@/core/client'
import { services } from '@/core/config'
import { toast } from '@/core/overlays'
import { sendNotificationApi } from '@/toolkit/sendNotificationApi'
import { openChatDatabase, type ChatDatabase } from '@/platform/chatDatabase'

/** How a message fared. Only "sent" means that the other person will read it. */
export type MessageOutcome = 'sent' | 'blocked' | 'archived' | 'failed'

/** What the rules below read of a conversation. */
interface Room {
  MESSAGES?: unknown[]
  [mark: string]: unknown
}

const patience = 15_000

/** Enters a conversation in a person's list, once. */
const enter = (db: ChatDatabase, list: string, chat_str: string) =>
  db.change(list, (value) => {
    const keys = Object.values(value ?? {})
    return keys.includes(chat_str) ? undefined : [...keys, chat_str]
  })

/** Writes under the next free number, also when the other person writes at the same moment. */
async function append(db: ChatDatabase, room: string, count: number, message: object) {
  let place = count
  while (!(await db.change(`${room}/MESSAGES/${place}`, (taken) => (taken ? undefined : message)))) place++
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
    await enter(db, `CHATID/${buyer}/BUYING_IDS`, chat_str)
    await enter(db, `CHATID/${seller}/SELLING_IDS`, chat_str)
  }
  await append(db, path, Object.keys(room?.MESSAGES ?? {}).length, {
    _id: nanoid(),
    text,
    createdAt: Date.now(),
    user: { _id: sender.user_id, name: sender.first_name },
    read: false,
  })
  // Whoever has the conversation open sees the message at once; for others it counts as unread.
  if (room?.[receiver] !== 'ONLINE') {
    await db.add(`${path}/NEW_MESSAGES_${receiver}`, 1)
    await db.write(`${path}/${receiver}`, 'OFFLINE')
  }
  void sendNotificationApi({
    user_id: receiver,
    type: JSON.stringify({ type: 'CHAT', chat_str }),
    message: `Message from ${sender.first_name} - ${text}`,
  })
  return 'sent'
}

const chatAddress = () => new URL(services.chat || client.address, globalThis.location?.href).origin

/**
 * Writes into the conversation about a product without opening it, as if the person who is logged in had typed it there.
 * It always comes back, and tells people itself what went wrong.
 */
export async function sendDirectMessage(chat_str: string, text: string): Promise<MessageOutcome> {
  const token = client.currentUser()?.access_token
  if (!token || !(await checkInternet())) return 'failed'

  let db: ChatDatabase | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  try {
    db = await openChatDatabase(chatAddress(), token)
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('Internet may be slow.')), patience)
    })
    return await Promise.race([deliver(db, chat_str, text), tooLate])
  } catch (error) {
    toast(error instanceof Error ? error.message : 'Some error occured.', { duration: 3000 })
    return 'failed'
  } finally {
    clearTimeout(timer)
    // What is still on its way must not arrive after people were told that it failed.
    await db?.close()
  }
}
