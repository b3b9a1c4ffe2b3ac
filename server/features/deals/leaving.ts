import { purchaseStatus } from '@/features/deals/rules/codes'
import { formatDay } from '@/toolkit/rules/dates'
import { refuse } from '../../api/answers'
import type { Leaving } from '../../leaving'
import type { Database } from '../../storage/database'
import { deleteItem } from '../content/deleteItem'
import { reviewStates } from '../content/kinds'

/** The deal that lasts longest among those of which somebody still has a voucher that they have paid for. */
const lastAwaited = (db: Database, sellerId: string) =>
  db.get<{ ends_at: string; timezone: string }>(
    `SELECT ends_at, timezone FROM deal JOIN deal_purchase USING (deals_id)
     JOIN user AS buyer ON buyer.user_id = deal_purchase.user_id
     WHERE deal.user_id = ? AND ends_at > ? AND deals_order_status = ? AND payment_id IS NOT NULL AND deleted_at IS NULL
     ORDER BY ends_at DESC LIMIT 1`,
    sellerId,
    new Date(),
    purchaseStatus.active,
  )

export const dealsLeaving: Leaving = {
  erases: ['saved_deal.user_id', 'deal_view.user_id', 'deal_use.user_id'],
  keeps: ['deal.user_id', 'deal_purchase.user_id'],
  /** Buyers go on opening what they have bought, and see where to go. Nobody else finds it any more. */
  leave(resources, { user_id }) {
    const { db } = resources
    const awaited = lastAwaited(db, user_id)
    if (awaited) {
      const lastDay = formatDay(awaited.ends_at, awaited.timezone)
      throw refuse(
        `People still have vouchers that you have sold. Please wait until they are used, or until the end of ${lastDay}.`,
      )
    }
    const neverBought = db.all<{ id: string }>(
      `SELECT deals_id AS id FROM deal WHERE user_id = ? AND deals_id NOT IN (SELECT deals_id FROM deal_purchase)`,
      user_id,
    )
    for (const { id } of neverBought) deleteItem(resources, { kind: 'deal', id })
    const nobody = { business_name: '', business_website: '', about_business: '' }
    db.update('deal', { user_id }, { ...nobody, deals_status: reviewStates.rejected })
  },
}
