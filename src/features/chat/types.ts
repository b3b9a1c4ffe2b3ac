import type { ProductRow } from '@/features/product/types'

/** The product and the other participant of a conversation. */
export interface ChatDetailsRecord {
  productDetails: ProductRow
  userDetails: { user_id: string; first_name: string; profile?: string }
}
