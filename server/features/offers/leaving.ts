import { otherRole, roleIn } from '@/features/orderRecord/rules/roles'
import { constTypes } from '@/toolkit/rules/vocabulary'
import type { Leaving } from '../../leaving'
import { deletedName } from '../accounts/emptyAccount'
import { closeOffer, readColumns, tellParty, type OfferColumns } from './offers'

const { PENDING, CANCELLED } = constTypes.OFFER_STATUS_NAME

export const offersLeaving: Leaving = {
  keeps: ['offer.buyer_id', 'offer.seller_id'],
  leave(resources, { user_id, first_name }) {
    const { db } = resources
    const open = db.all<OfferColumns>(
      'SELECT * FROM offer WHERE offer_status = ? AND ? IN (buyer_id, seller_id)',
      PENDING,
      user_id,
    )
    for (const offer of open.map(readColumns)) {
      closeOffer(db, offer, { offer_status: CANCELLED })
      const role = roleIn(offer, user_id)!
      tellParty(resources, offer, otherRole(role), `The ${role} has deleted their account, which cancels the offer.`)
    }
    // What the other parties were told of the offers begins with who it was.
    db.run(
      `UPDATE notification SET message = replace(message, ?, ?)
       WHERE offer_id IN (SELECT offer_id FROM offer WHERE ? IN (buyer_id, seller_id))`,
      first_name,
      deletedName,
      user_id,
    )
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
