/** What one person has the server tell another: that there is a chat message, or a wish for door-to-door delivery. */
import { Notificationapi } from '@/core/api/endpoints'
import { otherParty } from '@/features/chat/chatKey'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { D2DAvailableSendThisMessageToSeller } from '@/toolkit/rules/messages'
import { refuse } from '../../api/answers'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { flag, id, text, unread } from '../../api/fields'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'
import { day, minute } from '../../time'
import { coverOf } from '../content/coverOf'
import { visibleItem } from '../content/ownItem'
import { keepNotification, notify } from '../notifications/notifications'
import { chatPushData } from './chatPushData'
import { mayBegin } from './conversations'
import { hasBlocked, type Speaker } from './rooms'

/** Counts a notice, unless its sender has had as many of that topic within the time. */
function isWithinLimit(db: Database, sender_id: string, topic: string, most: number, time: number) {
  db.run('DELETE FROM notice WHERE sender_id = ? AND counts_until <= ?', sender_id, Date.now())
  const sent = db.all('SELECT 1 FROM notice WHERE sender_id = ? AND topic = ?', sender_id, topic)
  if (sent.length >= most) return false
  db.insert('notice', { sender_id, topic, counts_until: Date.now() + time })
  return true
}

/** Whether the server knows that something has been said in a conversation. */
export const hasBegun = ({ db, chat }: Resources, key: string) =>
  chat.messageCount(key) > 0 || !!db.get('SELECT 1 FROM pushed_conversation WHERE chat_str = ?', key)

/** A push and never a mail. Who it is from is the server's word, not the sender's. */
export function pushChatMessage({ db, outbox }: Resources, chat_str: string, from: Speaker, to: string, text: string) {
  const data = chatPushData(chat_str)
  notify(db, outbox, to, { title: from.first_name, body: [...text].slice(0, 200).join(''), data })
}

const sending = {
  /** The one who is told. */
  user_id: id,
  type: text(200),
  message: text(10_000).or(''),
  no_email: flag,
  add_to_list: flag,
  product_id: id.optional,
  ...unread('image', 'offer_id', 'order_id', 'sub_type'),
}

type Sending = SignedInContext<typeof sending>

const notToThisPerson = () => refuse('You can’t write to this person.')

function tellOfMessage(context: Sending, chat_str: string) {
  const { db, fields, user } = context
  const mayTalk = hasBegun(context, chat_str) || mayBegin(db, chat_str, user.user_id)
  if (otherParty(chat_str, user.user_id) !== fields.user_id || !mayTalk) throw notToThisPerson()
  if (!isWithinLimit(db, user.user_id, 'CHAT', 20, minute)) throw refuse('Too many messages. Please wait a minute.')
  db.run('INSERT OR IGNORE INTO pushed_conversation VALUES (?)', chat_str)
  pushChatMessage(context, chat_str, user, fields.user_id, fields.message)
}

const doorToDoor = 'OPEN_VICINORA_DOOR_TO_DOOR'

/** Who has asked lately for which listing's address: `sender_id`, `product_id` and `at`. */
export const askedForDoorToDoor = `
  SELECT sender_id, substr(topic, ${doorToDoor.length + 2}) AS product_id,
    datetime(counts_until / 1000 - ${day / 1000}, 'unixepoch') AS at
  FROM notice WHERE topic LIKE '${doorToDoor} %'`

/** The text is always the same, whatever was sent. A repeat on the same day is fine, and adds nothing. */
function askForDoorToDoor({ db, outbox, fields, user }: Sending) {
  const { user_id: to, product_id = '' } = fields
  const product = visibleItem({ db, user }, 'product', product_id)
  if (product?.owner !== to) throw refuse('This person doesn’t sell that.')
  if (!isWithinLimit(db, user.user_id, `${doorToDoor} ${product_id}`, 1, day)) return

  const message = D2DAvailableSendThisMessageToSeller
  if (fields.add_to_list) {
    const image = coverOf(db, 'product', product_id)
    keepNotification(db, to, { type: doorToDoor, title: product.title, message, image, product_id })
  }
  notify(db, outbox, to, {
    title: `${user.first_name} asks about ${product.title}`,
    body: message,
    data: { type: doorToDoor, id: product_id },
    email: !fields.no_email,
  })
}

export const noticeEndpoints = [
  signedIn(Notificationapi.SEND_NOTIFICATION, sending, (context) => {
    const { chat, fields, user } = context
    if (hasBlocked(chat, fields.user_id, user.user_id)) throw notToThisPerson()
    if (fields.type === doorToDoor) return askForDoorToDoor(context)
    const record = parseJSONSafely<{ type?: unknown; chat_str?: unknown }>(fields.type)
    if (record?.type !== 'CHAT' || typeof record.chat_str !== 'string') throw refuse('This can’t be sent.')
    tellOfMessage(context, record.chat_str)
  }),
]
