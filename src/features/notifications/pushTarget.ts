import { parseJSONSafely } from '@/toolkit/json'

/** What a push carries for the app: a kind of target and its id. */
export type PushPayload = Readonly<Record<string, unknown>>

interface PushTarget {
  kind: string
  id: string
  /** The conversation that a chat message belongs to. */
  chat_str?: string
}

/** The server writes `type` as the plain kind, or as the JSON text of a record that holds kind and id. */
export function readPush({ type, id }: PushPayload = {}): PushTarget {
  const record = parseJSONSafely<{ type?: unknown; id?: unknown; chat_str?: string }>(type)
  return { kind: String(record?.type ?? type), id: String(record?.id || id || ''), chat_str: record?.chat_str }
}
