import { otherParty, readChatKey } from '@/features/chat/chatKey'
import type { Database } from '../../storage/database'
import { canSee } from '../content/canSee'

/**
 * Whether a person may begin a conversation: it is about a real product, between its owner and another real person. A
 * buyer must be able to see the product, unless it is deleted: the two may still have an order to talk about.
 */
export function mayBegin(db: Database, key: string, user: string) {
  const parties = readChatKey(key)
  if (!parties || !otherParty(key, user)) return false
  const { productId, sellerId, buyerId } = parties
  const product = db.get<{ deleted_at: string | null }>(
    `SELECT product.deleted_at FROM product JOIN user AS buyer ON buyer.user_id = ?
     WHERE product_id = ? AND product.user_id = ?`,
    buyerId,
    productId,
    sellerId,
  )
  return !!product && (user === sellerId || !!product.deleted_at || canSee(db, 'product', productId, user))
}
