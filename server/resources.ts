import type { ChatStore } from './chat/chatStore'
import type { IdentityKeys } from './http/identityKeys'
import type { Payments } from './payments/payments'
import type { Outbox } from './push/outbox'
import type { Database } from './storage/database'

/** What handlers, services and the console's buttons work with. */
export interface Resources {
  db: Database
  outbox: Outbox
  payments: Payments
  chat: ChatStore
  /** Folder for what people upload. */
  uploads: string
  /** Weak but quick password hashes, for tests. */
  cheapPasswords: boolean
  /** Where the public keys of sign-in providers come from. */
  identityKeys: IdentityKeys
}
