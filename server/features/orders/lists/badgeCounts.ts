/*
 * Counts what still waits for the signed-in user, for four badges: orders and offers, each as
 * buyer and as seller. Pending orders use the same condition as the order list's filter, so badge
 * and list agree.
 */
import { OrdersApi } from '@/core/api/endpoints'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Role } from '@/features/orderRecord/types'
import { signedIn } from '../../../api/endpoints'
import type { Condition } from '../../../storage/conditions'
import { underFilter } from './underFilter'

const isPending: Record<'orders' | 'offer', Condition> = {
  orders: underFilter(ORDER_FILTER_STATUS.Pending),
  offer: ['offer_status = ?', OFFER_STATUS_NAME.PENDING],
}

export const badgeCountsEndpoint = signedIn(OrdersApi.PENDING_BADGE_COUNTS, {}, ({ db, user }) => {
  // Table and role become part of the SQL text, which works because both come from fixed sets of
  // words. The user's id is bound first, ahead of the condition's own values.
  const pending = (table: keyof typeof isPending, role: Role) => {
    const [condition, ...values] = isPending[table]
    const sql = `SELECT count(*) AS count FROM ${table} WHERE ${role}_id = ? AND ${condition}`
    return db.get<{ count: number }>(sql, user.user_id, ...values)?.count
  }
  return {
    purchaseOrder: pending('orders', 'buyer'),
    sellerOrder: pending('orders', 'seller'),
    buyingOffer: pending('offer', 'buyer'),
    sellingOffer: pending('offer', 'seller'),
  }
})
