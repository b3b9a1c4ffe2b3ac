/*
 * Lets a buyer make an offer: the purchase is priced at the offered amount, stored with those
 * terms and a kept card, and put to the seller. The last function given to paying looks back at an
 * offer already made, so that a repeated attempt can be told of it or replace it.
 */
import { productApi } from '@/core/api/endpoints'
import { isAccepted, isPending } from '@/features/offers/rules/offerState'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { cents } from '../../api/fields'
import { pricePurchase } from '../checkout/pricePurchase'
import { purchaseShape } from '../checkout/purchaseShape'
import { nameOfOrder } from '../orders/nameOfOrder'
import { paying } from '../payments/paying'
import { keepMeans } from '../payments/takePayment'
import { offerRecord } from './offerRecord'
import { addOffer, closeOffer, findOffer, pendingOffer, tellParty } from './offers'

export const makeOfferEndpoint = paying(
  productApi.MAKE_OFFER,
  { ...purchaseShape, offer_amount: cents },
  (context) => {
    const { db, fields, user } = context
    // Only a pending offer stands in the way; after one has expired, the buyer can offer again.
    if (pendingOffer(db, fields.product_id, user.user_id))
      throw refuse('You have already made an Offer for this product.')
    const terms = pricePurchase(context, fields.offer_amount)
    // The card is kept but not charged. Acceptance charges it later.
    const offer = addOffer(db, terms, { card: keepMeans(context) })
    // An offer with cancel_order_id would replace an existing order, so the seller is told of a
    // changed delivery and not of an amount.
    const request = terms.cancel_order_id
      ? 'would like to change the delivery of an order.'
      : `offers you $${amountText(fields.offer_amount)}.`
    tellParty(context, offer, 'seller', `${user.first_name} ${request}`)
    return offerRecord(db, offer, user.user_id)
  },
  ({ db, fields }, { data: { offer_id } }) => {
    const offer = findOffer(db, offer_id)
    // An offer that was rejected, cancelled or has expired no longer counts as made.
    if (!offer || !(isPending(offer) || isAccepted(offer))) return undefined
    const amount = amountText(offer.terms.order.item_cost)
    // A listing takes one offer at a time from each buyer, and the last is the one that counts.
    const isOnly = isPending(offer) && offer.product_id === fields.product_id
    // The old offer has to be closed first, or the new one would be refused as a second pending
    // offer. If adding throws, the first offer stays pending.
    const replace = (add: () => unknown) => {
      closeOffer(db, offer, { offer_status: OFFER_STATUS_NAME.CANCELLED })
      return add()
    }
    return {
      id: offer_id,
      words: `Your offer of $${amount} for “${nameOfOrder(db, offer)}” has been sent.`,
      type: 'BUYER_OFFER_DETAILS',
      isOnly,
      replace: isOnly ? replace : undefined,
    }
  },
)
