import { OfferApi } from '@/core/api/endpoints'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { otherRole } from '@/features/orderRecord/rules/roles'
import { done } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { exactText, id, unread } from '../../api/fields'
import type { Choice, ConsoleAction } from '../../console/consoleAction'
import { closeOffer, findOffer, offerToSeller, ownOffer, tellParty } from './offers'

const { CANCELLED, REJECTED, EXPIRED } = OFFER_STATUS_NAME

const reason = exactText(500)

/** The ways in which an offer ends without an order. */
export const decliningEndpoints = [
  signedIn(OfferApi.CANCEL_OFFER, { offer_id: id, ...unread('offer_status') }, (context) => {
    const { offer, role } = ownOffer(context, context.fields.offer_id)
    closeOffer(context.db, offer, { offer_status: CANCELLED })
    tellParty(context, offer, otherRole(role), `${context.user.first_name} has cancelled the offer.`)
    return done('Offer cancelled successfully.')
  }),

  signedIn(
    OfferApi.REJECT_OFFER,
    { offer_id: id, reject_message: reason, reject_message_seller: reason, ...unread('offer_status') },
    (context) => {
      const { offer_id, reject_message, reject_message_seller } = context.fields
      const offer = offerToSeller(context, offer_id)
      closeOffer(context.db, offer, { offer_status: REJECTED, reject_message, reject_message_seller })
      tellParty(context, offer, 'buyer', `${context.user.first_name} has rejected your offer.`)
      return done('Offer rejected successfully.')
    },
  ),
]

export const letOfferExpire: ConsoleAction = {
  person: 'The clock of an offer',
  label: 'Let an offer expire',
  choices: ({ db }) =>
    db.all<Choice>(
      `SELECT offer_id AS id, name || ', from ' || first_name AS label
       FROM offer JOIN product USING (product_id) JOIN user ON user.user_id = buyer_id
       WHERE offer_status = '0' ORDER BY offer.created_at DESC LIMIT 200`,
    ),
  run: ({ db }, offer_id) => void closeOffer(db, findOffer(db, offer_id)!, { offer_status: EXPIRED }),
}
