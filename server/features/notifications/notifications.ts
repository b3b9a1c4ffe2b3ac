import { authApi } from '@/core/api/endpoints'
import type { NotificationRecord, PushKind, PushOfList } from '@/features/notifications/types'
import { signedIn } from '../../api/endpoints'
import { unread } from '../../api/fields'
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
  /** What a tap opens. A chat message holds it as JSON, with its conversation. */
  data: { type: Exclude<PushKind, PushOfList>; id: string } | { type: PushOfList | `{${string}}` }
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

/** A row in the person's notification list, and a push with the same words. `data` is what a tap on the push opens. */
export function announce(
  { db, outbox }: { db: Database; outbox: Outbox },
  user_id: string,
  row: Omit<NotificationRecord, 'datetime'>,
  data: Message['data'],
) {
  keepNotification(db, user_id, row)
  notify(db, outbox, user_id, { title: row.title, body: row.message, data })
}

export const notificationEndpoints = [
  signedIn(authApi.NOTIFICATION_LIST, { ...unread('filter') }, ({ db, user }) =>
    db
      .all<NotificationRecord>(
        `SELECT type, title, message, image, datetime, offer_id, order_id, product_id, delivery_order_id
         FROM notification WHERE user_id = ? ORDER BY datetime DESC, rowid DESC LIMIT 200`,
        user.user_id,
      )
      .map((row) => ({ ...row, image: uploadAddress(row.image ?? '') })),
  ),
]
