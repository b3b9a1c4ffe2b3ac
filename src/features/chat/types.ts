import type { productApi } from '@/core/api/endpoints'
import type { MediaFields } from '@/toolkit/rules/media'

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
