import { authApi, Notificationapi } from '@/core/api/endpoints'
import type { NotificationRecord } from '@/features/notifications/types'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { D2DAvailableSendThisMessageToSeller } from '@/toolkit/rules/messages'
import { refuse } from '../../api/answers'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { flag, id, text } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import type { Outbox } from '../../push/outbox'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'

/** Keeps a row for the person's notification list; its image is the name of an upload. */
export function keepNotification(
  db: Database,
  user_id: string,
  row: Omit<NotificationRecord, 'datetime'>,
  time?: string,
) {
  db.insert('notification', { notification_id: db.newId(), user_id, datetime: time ?? timestamp(), ...row })
}

interface Message {
  title: string
  body: string
  /** What a tap opens. */
  data: Record<string, string>
  /** Also by e-mail. */
  email?: boolean
}

/** Tells a person something on all their devices, as far as they want to hear of it. */
export function notify(db: Database, outbox: Outbox, user_id: string, { title, body, data, email }: Message) {
  const to = db.get<{ email: string; email_setting: string; notification: string }>(
    'SELECT email, email_setting, notification FROM user WHERE user_id = ?',
    user_id,
  )
  if (to?.notification === '1') outbox.push({ user_id, payload: { title, body, data } })
  if (email && to?.email_setting === '1') outbox.mail({ to: to.email, subject: title, text: body })
}

const sending = {
  /** The one who is told. */
  user_id: id,
  type: text(200),
  message: text(5000).or(''),
  no_email: flag,
  add_to_list: flag,
  product_id: id.optional,
}

type Sending = SignedInContext<typeof sending>

/** A chat message: the conversation must be one of both people, and the receiver must not have blocked the sender. */
function chatMessage({ fields, user, chat }: Sending, chat_str: string, to: string): Message {
  const [, ...people] = chat_str.split('-')
  const isTheirs = people.includes(user.user_id) && people.includes(to) && user.user_id !== to
  const blocked = Object.values(chat.read(['CHATID', to, 'BLOCK_LIST']) ?? {})
  if (!isTheirs || chat.read(['CHATROOMS', chat_str]) === null || blocked.includes(user.user_id)) {
    throw refuse('You can’t write to this person.')
  }
  const type = JSON.stringify({ type: 'CHAT', chat_str })
  return { title: user.first_name, body: fields.message, data: { type } }
}

/** Asks a seller to offer door-to-door delivery; the text is always the same, whatever was sent. */
function doorToDoorRequest({ db, fields, user }: Sending, to: string): Message {
  const product = db.get<{ product_id: string; name: string; media: string }>(
    'SELECT product_id, name, media FROM product WHERE product_id = ? AND user_id = ?',
    fields.product_id,
    to,
  )
  if (!product) throw refuse('This person doesn’t sell that.')
  const { product_id, name } = product
  const type = 'OPEN_VICINORA_DOOR_TO_DOOR'
  const message = D2DAvailableSendThisMessageToSeller
  if (fields.add_to_list) {
    const [image] = JSON.parse(product.media) as string[]
    keepNotification(db, to, { type, title: name, message, image, product_id })
  }
  return { title: `${user.first_name} asks about ${name}`, body: message, data: { type, id: product_id } }
}

function messageOf(context: Sending, to: string) {
  const { type } = context.fields
  const record = parseJSONSafely<{ type?: unknown; chat_str?: unknown }>(type)
  if (record?.type === 'CHAT' && typeof record.chat_str === 'string') return chatMessage(context, record.chat_str, to)
  if (type === 'OPEN_VICINORA_DOOR_TO_DOOR') return doorToDoorRequest(context, to)
  throw refuse('This can’t be sent.')
}

export const notificationEndpoints = [
  signedIn(authApi.NOTIFICATION_LIST, {}, ({ db, user }) =>
    db
      .all<NotificationRecord>(
        `SELECT type, title, message, image, datetime, offer_id, order_id, product_id, delivery_order_id
         FROM notification WHERE user_id = ? ORDER BY datetime DESC LIMIT 200`,
        user.user_id,
      )
      .map((row) => ({ ...row, image: uploadAddress(row.image ?? '') })),
  ),

  signedIn(Notificationapi.SEND_NOTIFICATION, sending, (context) => {
    const { db, fields, outbox } = context
    const to = fields.user_id
    notify(db, outbox, to, { ...messageOf(context, to), email: !fields.no_email })
  }),
]
