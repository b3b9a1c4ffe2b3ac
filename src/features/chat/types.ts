import type { productApi } from '@/core/api/endpoints'
import type { Media, MediaFields } from '@/toolkit/rules/media'

/** A message as the database keeps it. */
export interface ChatMessage {
  _id: string
  text: string
  /** In milliseconds since 1970. */
  createdAt: number
  /** The sender. */
  user: { _id: string; name: string }
  /** By the receiver. */
  read: boolean
}

export interface NumberedMessage extends ChatMessage {
  /** Its place in the conversation, from 0. */
  number: number
}

/** A row of the conversation lists. */
export interface ChatListItem {
  /** The conversation's key. */
  str: string
  /** The other party's first name and picture. */
  name: string
  profileImage: string
  product: { name: string; media: Media[] }
  /** The newest message, and when it was written. */
  message: string
  sentAt: number
  /** How many messages the user hasn't seen. */
  newNumber: number
}

export type ChatFilter = 'all' | 'buying' | 'selling' | 'archived' | 'blocked'

/** Each list has the newest message first. */
export type ChatLists = Record<ChatFilter, ChatListItem[]>

/** The product and the other participant of a conversation. */
export interface ChatDetailsRecord {
  /** A product row, of which the chat knows this much: `product` imports this feature, not the reverse. */
  productDetails?: MediaFields & { name: string }
  userDetails?: { user_id: string; first_name: string; profile?: string }
}

type Conversations = {
  /** The other participant of each conversation, separated by commas. `product_id` has the same format. */
  user_id: string
  product_id: string
  /** Without it, one conversation is asked for, and its record is the whole answer. */
  multiple?: '1'
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.CHAT_PRODUCT_USER_DETAILS]: { fields: Conversations; answer: ChatDetailsRecord[] | ChatDetailsRecord }
  }
}
