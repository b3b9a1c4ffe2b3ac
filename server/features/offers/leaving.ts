import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { otherRole, roleIn } from '@/features/orderRecord/rules/roles'
import type { Leaving } from '../../leaving'
import { closeOffer, readColumns, tellParty, type OfferColumns } from './offers'

const { PENDING, CANCELLED } = OFFER_STATUS_NAME

export const offersLeaving: Leaving = {
  keeps: ['offer.buyer_id', 'offer.seller_id'],
  leave(resources, { user_id }) {
    const { db } = resources
    // What the other parties were told of the offers names them, by whatever name they had then.
    db.run(
      `DELETE FROM notification WHERE (user_id, offer_id) IN (
         SELECT iif(buyer_id = ?1, seller_id, buyer_id), offer_id FROM offer WHERE buyer_id = ?1 OR seller_id = ?1)`,
      user_id,
    )
    const open = db.all<OfferColumns>(
      'SELECT * FROM offer WHERE (buyer_id = ?1 OR seller_id = ?1) AND offer_status = ?2',
      user_id,
      PENDING,
    )
    for (const offer of open.map(readColumns)) {
      closeOffer(db, offer, { offer_status: CANCELLED })
      const role = roleIn(offer, user_id)!
      tellParty(resources, offer, otherRole(role), `The ${role} has deleted their account, which cancels the offer.`)
    }
    // Where it was to go. An order that came of it has its own.
    db.run(
      `UPDATE offer SET terms = json_replace(json_remove(terms, '$.shipping'),
         '$.order.name', '', '$.order.shipping_address', '',
         '$.order.home_delivery_name', '', '$.order.home_delivery_location', '')
       WHERE buyer_id = ?`,
      user_id,
    )
  },
}
