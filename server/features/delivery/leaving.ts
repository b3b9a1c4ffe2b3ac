import type { Leaving } from '../../leaving'

/** A delivery keeps its way, but nobody's number. */
export const deliveryLeaving: Leaving = {
  leave({ db }, { user_id }) {
    db.run(
      `UPDATE delivery SET request = json_replace(request, '$.buyer_mobile', '') WHERE request ->> 'buyer_id' = ?`,
      user_id,
    )
    db.run(`UPDATE delivery SET seller_mobile = '' WHERE request ->> 'seller_id' = ?`, user_id)
  },
}
