import { purchaseStatus } from '@/features/deals/rules/codes'
import { amountText } from '../../api/amountText'
import type { Leaving } from '../../leaving'
import { deleteItem } from '../content/deleteItem'
import { reviewStates } from '../content/kinds'
import { notify } from '../notifications/notifications'
import { giveBackUnused, type StoredPurchase } from './buying/purchases'

export const dealsLeaving: Leaving = {
  erases: ['saved_deal.user_id', 'deal_view.user_id', 'deal_use.user_id'],
  keeps: ['deal.user_id', 'deal_purchase.user_id'],
  /** Nobody honours what hasn't been used by now. Buyers go on opening what they have bought; nobody else finds it. */
  leave(resources, { user_id }) {
    const { db } = resources
    const neverBought = db.all<{ id: string }>(
      `SELECT deals_id AS id FROM deal WHERE user_id = ? AND deals_id NOT IN (SELECT deals_id FROM deal_purchase)`,
      user_id,
    )
    for (const { id } of neverBought) deleteItem(resources, { kind: 'deal', id })
    const unused = db.all<StoredPurchase & { title: string }>(
      `SELECT deal_purchase.*, deals_name AS title FROM deal_purchase JOIN deal USING (deals_id)
       WHERE deal.user_id = ? AND deals_order_status = ?`,
      user_id,
      purchaseStatus.active,
    )
    for (const { title, ...purchase } of unused) {
      const amount = giveBackUnused(resources, purchase)
      const reason = 'the business has deleted its account.'
      const body = amount
        ? `You get back $ ${amountText(amount)} for unused vouchers: ${reason}`
        : `Your unused vouchers no longer count: ${reason}`
      const data = { type: 'DEAL_PURCHASE', id: purchase.order_id } as const
      notify(db, resources.outbox, purchase.user_id, { title, body, data, email: true })
    }
    const nobody = { business_name: '', business_website: '', about_business: '' }
    db.update('deal', { user_id }, { ...nobody, deals_status: reviewStates.rejected })
  },
}
