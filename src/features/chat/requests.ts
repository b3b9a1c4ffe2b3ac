import { productApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { ChatDetailsRecord } from './types'

type Conversations = {
  /** The other person of each conversation, joined by commas as the products are. */
  user_id: string
  product_id: string
  multiple: '1'
}

/** Who and what several conversations are about, in the order asked. */
export const getChatProductUserDetails = post<ChatDetailsRecord[], Conversations>(
  productApi.CHAT_PRODUCT_USER_DETAILS,
  { ungated: true },
)
