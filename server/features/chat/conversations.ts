import { otherParty, readChatKey } from '@/features/chat/chatKey'
import type { Database } from '../../storage/database'
import { canSee } from '../content/canSee'

/**
 * Whether a person may begin a conversation: it is about a real product, between its owner and another real person. A
 * buyer must be able to see the product or have ordered it, because a conversation tells them of it for good.
 */
export function mayBegin(db: Database, key: string, user: string) {
  const parties = readChatKey(key)
  if (!parties || !otherParty(key, user)) return false
  const { productId, sellerId, buyerId } = parties
  const product = db.get(
    `SELECT 1 FROM product JOIN user AS seller USING (user_id) JOIN user AS buyer ON buyer.user_id = ?
     WHERE product_id = ? AND seller.user_id = ? AND seller.deleted_at IS NULL AND buyer.deleted_at IS NULL`,
    buyerId,
    productId,
    sellerId,
  )
  const hasOrdered = db.get('SELECT 1 FROM orders WHERE product_id = ? AND buyer_id = ?', productId, buyerId)
  return !!product && (user === sellerId || !!hasOrdered || canSee(db, 'product', productId, user))
}
