import type { Role } from '../types'

/** Who a user is in an order or offer. Null for everybody else. */
export function roleIn(trade: { buyer_id: string; seller_id: string | null }, userId: string | undefined): Role | null {
  if (!userId) return null
  // Either can be a number.
  if (String(trade.buyer_id) === String(userId)) return 'buyer'
  return String(trade.seller_id) === String(userId) ? 'seller' : null
}

export const otherRole = (role: Role): Role => (role === 'buyer' ? 'seller' : 'buyer')
