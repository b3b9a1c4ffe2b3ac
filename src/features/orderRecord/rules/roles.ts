import type { Role } from '../types'

/** Who a user is in an order or offer. Null for everybody else. */
export function roleIn(trade: { buyer_id: string; seller_id: string | null }, userId: string | undefined): Role | null {
  if (!userId) return null
  if (trade.buyer_id === userId) return 'buyer'
  return trade.seller_id === userId ? 'seller' : null
}

export const otherRole = (role: Role): Role => (role === 'buyer' ? 'seller' : 'buyer')
