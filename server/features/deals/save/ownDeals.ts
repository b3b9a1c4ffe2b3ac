import { DEALS_APIS } from '@/core/api/endpoints'
import { anyone, signedIn } from '../../../api/endpoints'
import { dealRow } from '../dealRecord'
import { dealsPercentage, type StoredDeal } from '../deals'

export const ownDealEndpoints = [
  anyone(DEALS_APIS.DEALS_SETTING, {}, () => ({ deals_percentage: String(dealsPercentage) })),

  /** In every state of their review, since their owner acts on them. */
  signedIn(DEALS_APIS.GET_DEAL_LIST, {}, ({ db, user: { user_id } }) =>
    db
      .all<StoredDeal>('SELECT * FROM deal WHERE user_id = ? ORDER BY created_at DESC, deals_id DESC', user_id)
      .map((deal) => dealRow(db, deal, user_id)),
  ),
]
