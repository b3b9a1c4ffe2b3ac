import { parseJSONSafely } from '@/toolkit/rules/json'

/** The data of a push message. */
export type PushPayload = Readonly<Record<string, unknown>>

/** What a push message is about. */
interface PushTarget {
  kind: string
  id: string
  /** The conversation to which a chat message belongs. */
  chat_str?: string
}

/** `type` is either the kind itself, or a JSON object that contains the kind and the id. */
export function readPush({ type, id }: PushPayload = {}): PushTarget {
  const record = parseJSONSafely<{ type?: unknown; id?: unknown; chat_str?: string }>(type)
  return { kind: String(record?.type ?? type), id: String(record?.id || id || ''), chat_str: record?.chat_str }
}
