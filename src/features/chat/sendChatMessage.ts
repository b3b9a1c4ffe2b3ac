import { nanoid } from '@reduxjs/toolkit'
import { client } from '@/core/api/client'
import { goToLogin } from '@/core/session/session'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { toast } from '@/core/signals/overlays'
import type { UserRecord } from '@/core/types'
import { sendNotificationApi } from '@/features/notifications/sendNotificationApi'
import type { ChatDatabase } from '@/platform/chatDatabase'
import { otherParty, readChatKey, type ChatParties } from './chatKey'
import { connection, toastFor } from './database/connection'
import { entriesOf, isArchivedFor, isPresent, readList, readNewestMessage } from './database/reads'
import { paths } from './paths'
import type { ChatMessage } from './types'

/** What happened to a message. One that has "failed" is never sent later, and sending it again doesn't double it. */
export type MessageOutcome = 'sent' | 'blocked' | 'archived' | 'failed'

/** In characters. */
export const longestMessage = 4000

interface Letter {
  from: string
  key: string
  parties: ChatParties
  sender: UserRecord
  receiver: string
  text: string
}

/** What has failed last, by the box that holds it. The line may have broken just after it was stored, before the answer came. */
const unconfirmed = new Map<string, { place: string; message: Pick<ChatMessage, '_id' | 'text'> }>()
// The next person may write the same words in the same conversation.
listen(ListenerNames.SESSION.BEGAN_ANEW, () => unconfirmed.clear())

/**
 * The one way to send, from a conversation's screen or without opening it. It never rejects: if a message that isn't
 * blank can't be sent, the user is told why. `from` names the text box, which gets another name once its text is changed.
 */
export async function sendChatMessage(key: string, written: string, from = key): Promise<MessageOutcome> {
  const text = written.trim()
  const sender = client.owner()
  if (!text || !sender) return 'failed'
  try {
    const parties = readChatKey(key)
    const receiver = otherParty(key, sender.user_id)
    if (!parties || !receiver) throw new Error('Some error occurred.')
    if ([...text].length > longestMessage) throw new Error('The message is too long.')
    return await deliver(await connection(), { from, key, parties, sender, receiver, text })
  } catch (error) {
    // After a logout, it is nobody's business any more.
    if (client.owner()?.user_id !== sender.user_id) return 'failed'
    const reason = await toastFor(error)
    if (client.currentUser()) toast(reason)
    else goToLogin()
    return 'failed'
  }
}

async function deliver(db: ChatDatabase, letter: Letter): Promise<MessageOutcome> {
  const { key, parties, sender, receiver } = letter
  const [newest, blockedBySender, blockedByReceiver, senderHasArchived, receiverHasArchived] = await Promise.all([
    readNewestMessage(db, key),
    readList(db, paths.blocked(sender.user_id)),
    readList(db, paths.blocked(receiver)),
    isArchivedFor(db, key, sender.user_id),
    isArchivedFor(db, key, receiver),
  ])
  if (blockedBySender.includes(receiver)) {
    toast('You have blocked this chat. Unblock to send message.', { duration: 2000 })
    return 'blocked'
  }
  if (senderHasArchived) {
    toast('Chat is Archived. Unarchive to send message.', { duration: 2000 })
    return 'archived'
  }

  // The lists come first: a key without messages shows nowhere, but a message without its keys would be lost.
  if (!newest) {
    const lists = [paths.buying(parties.buyerId), paths.selling(parties.sellerId)]
    await Promise.all(lists.map((list) => addToList(db, list, key)))
  }
  const stored = await takeStored(db, letter)
  if (!stored) await append(db, letter, newest ? newest.number + 1 : 0)
  else if (stored.read) return 'sent'
  // The sender isn't to know that the receiver doesn't want to hear of it.
  if (!blockedByReceiver.includes(sender.user_id) && !receiverHasArchived) void tellIfAway(db, letter)
  return 'sent'
}

const addToList = (db: ChatDatabase, list: string, key: string) =>
  db.change(list, (keys) => (entriesOf(keys).includes(key) ? undefined : [...entriesOf(keys), key]))

/** The same message, if it was stored although it had failed. Others may have been written after it. */
async function takeStored(db: ChatDatabase, { from, text }: Letter) {
  const failed = unconfirmed.get(from)
  const stored = failed?.message.text === text && ((await db.read(failed.place)) as ChatMessage | null)
  unconfirmed.delete(from)
  return stored && stored._id === failed?.message._id ? stored : null
}

/** Takes the first free number from `number` on: the other party may be sending at the same moment. */
async function append(db: ChatDatabase, { from, key, sender, text }: Letter, number: number) {
  const user = { _id: sender.user_id, name: sender.first_name }
  const message = { _id: nanoid(), text, createdAt: db.now, user, read: false }
  try {
    while (!(await db.change(paths.message(key, number), (taken) => (taken ? undefined : message)))) number++
  } catch (error) {
    unconfirmed.set(from, { place: paths.message(key, number), message })
    throw error
  }
}

/** The message is stored whatever happens here, so a failure is not reported, and holds nothing else back. */
async function tellIfAway(db: ChatDatabase, { key, sender, receiver, text }: Letter) {
  if (await isPresent(db, key, receiver).catch(() => false)) return
  // Before the push, on which the receiver's app reads the counter.
  await db.add(paths.unread(key, receiver), 1).catch(() => {})
  if (client.currentUser()?.user_id !== sender.user_id) return
  await sendNotificationApi({
    user_id: receiver,
    type: JSON.stringify({ type: 'CHAT', chat_str: key }),
    message: `Message from ${sender.first_name} - ${text}`,
  })
}
