import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { ChatDetailsRecord } from './types'

type Conversations = {
  /** The other participant of each conversation, separated by commas. `product_id` has the same format. */
  user_id: string
  product_id: string
  multiple: '1'
}

/** The product and the other participant of several conversations, in the order of the request. */
export const getChatProductUserDetails = post<ChatDetailsRecord[], Conversations>(
  productApi.CHAT_PRODUCT_USER_DETAILS,
  { ungated: true },
)
