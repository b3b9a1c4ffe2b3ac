/*
 * Ends a pending offer without an order: its seller rejects it with a reason, or one of its
 * parties cancels it. Both paths find the offer on behalf of the acting user, close it under its
 * new status and then tell the other party.
 */
import { OfferApi } from '@/core/api/endpoints'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { otherRole } from '@/features/orderRecord/rules/roles'
import { done } from '../../api/answers'
import { signedIn, type ActingContext } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { exactText, id, unread } from '../../api/fields'
import { closeOffer, offerToSeller, ownOffer, tellParty } from './offers'

const { CANCELLED, REJECTED } = OFFER_STATUS_NAME

const reason = exactText(500)
const rejection = { offer_id: id, reject_message: reason, reject_message_seller: reason }

/**
 * Shared by the endpoint and the console, so the answer to the client is added by the endpoint and
 * not here.
 */
export function rejectOffer(context: ActingContext<Values<typeof rejection>>) {
  const { offer_id, reject_message, reject_message_seller } = context.fields
  const offer = offerToSeller(context, offer_id)
  closeOffer(context.db, offer, { offer_status: REJECTED, reject_message, reject_message_seller })
  // Told last, so that a refusal above leaves the buyer without a false notice.
  tellParty(context, offer, 'buyer', `${context.user.first_name} has rejected your offer.`)
}

/** The ways in which an offer ends without an order. */
export const decliningEndpoints = [
  signedIn(OfferApi.CANCEL_OFFER, { offer_id: id, ...unread('offer_status') }, (context) => {
    // The role says which side is cancelling, and the notice goes to the opposite one: if the
    // buyer cancels, the seller hears of it.
    const { offer, role } = ownOffer(context, context.fields.offer_id)
    closeOffer(context.db, offer, { offer_status: CANCELLED })
    tellParty(context, offer, otherRole(role), `${context.user.first_name} has cancelled the offer.`)
    return done('Offer cancelled successfully.')
  }),

  signedIn(OfferApi.REJECT_OFFER, { ...rejection, ...unread('offer_status') }, (context) => {
    rejectOffer(context)
    return done('Offer rejected successfully.')
  }),
]
