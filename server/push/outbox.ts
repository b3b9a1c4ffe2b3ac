import type { Database } from '../storage/database'
import { timestamp } from '../storage/database'

/** An e-mail that the system would have sent; `code` is the one-time code that it brings. */
export interface Mail {
  to: string
  subject: string
  text: string
  code?: string
}

/** A push to all devices of a person, or to one device. */
export interface Push {
  user_id?: string
  device_token?: string
  payload: PushPayload
}

export interface PushPayload {
  title?: string
  body?: string
  /** What the app reads to open the right screen. */
  data: Record<string, string | undefined>
}

export interface SentMessage {
  id: number
  kind: 'mail' | 'push'
  /** An e-mail address, a user_id or a device token. */
  recipient: string
  sent_at: string
  mail: Mail | null
  push: Push | null
}

interface OutboxRow {
  id: number
  kind: 'mail' | 'push'
  recipient: string
  content: string
  sent_at: string
}

/** Older messages go, with the addresses and codes in them. */
const mostKept = 1000

/** Keeps what the system sends: nothing leaves this machine, the console page and the push stream show it. */
export class Outbox {
  private readonly listeners = new Set<(push: Push) => void>()

  constructor(private readonly db: Database) {}

  mail(mail: Mail) {
    this.keep('mail', mail.to, mail)
  }

  push(push: Push) {
    this.keep('push', push.user_id ?? push.device_token ?? '', push)
    for (const listener of this.listeners) this.db.afterCommit(() => listener(push))
  }

  /** Newest first. */
  list(limit = 100): SentMessage[] {
    const rows = this.db.all<OutboxRow>('SELECT * FROM outbox ORDER BY id DESC LIMIT ?', limit)
    return rows.map(({ content, ...row }) => ({
      ...row,
      mail: row.kind === 'mail' ? (JSON.parse(content) as Mail) : null,
      push: row.kind === 'push' ? (JSON.parse(content) as Push) : null,
    }))
  }

  /** Calls the listener with every push from now on, until the returned function is called. */
  onPush(listener: (push: Push) => void) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  private keep(kind: SentMessage['kind'], recipient: string, content: Mail | Push) {
    this.db.insert('outbox', { kind, recipient, content: JSON.stringify(content), sent_at: timestamp() })
    this.db.run('DELETE FROM outbox WHERE id <= (SELECT max(id) FROM outbox) - ?', mostKept)
  }
}
