import type { Leaving } from '../../leaving'
import { deleteItem } from '../content/deleteItem'
import { reviewStates } from '../content/kinds'

export const dealsLeaving: Leaving = {
  erases: ['saved_deal.user_id', 'deal_view.user_id', 'deal_use.user_id'],
  keeps: ['deal.user_id', 'deal_purchase.user_id'],
  /** Buyers go on opening what they have bought, and see where to go. Nobody else finds it any more. */
  leave(resources, { user_id }) {
    const { db } = resources
    const neverBought = db.all<{ id: string }>(
      `SELECT deals_id AS id FROM deal WHERE user_id = ? AND deals_id NOT IN (SELECT deals_id FROM deal_purchase)`,
      user_id,
    )
    for (const { id } of neverBought) deleteItem(resources, { kind: 'deal', id })
    const nobody = { business_name: '', business_website: '', about_business: '' }
    db.update('deal', { user_id }, { ...nobody, deals_status: reviewStates.rejected })
  },
}
