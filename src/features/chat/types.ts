import type { ProductRow } from '@/features/marketplace/types'

/** The product and the other person of a conversation. */
export interface ChatDetailsRecord {
  productDetails: ProductRow
  userDetails: { user_id: string; first_name: string; profile?: string }
}
