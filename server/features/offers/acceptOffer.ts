/*
 * Turns a pending offer into an order once its seller accepts. The offer is closed first, the
 * seller's time, number and card are kept if a driver calls at their door, and then the order is
 * placed from the stored terms, charging the buyer through a callback. Last, the offer gets the
 * order's id and the buyer is told. Each step relies on a throw from a later one undoing what it
 * wrote.
 */
import { OfferApi } from '@/core/api/endpoints'
import { mobileRules } from '@/features/delivery/rules/addresses'
import { acceptanceRules } from '@/features/offers/rules/acceptanceRules'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import { signedIn, type ActingContext } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { date, flag, id, json, record, text, time, unread } from '../../api/fields'
import { PaymentError } from '../../payments/paymentError'
import { placeOrder } from '../checkout/placeOrder'
import { findDelivery, updateDelivery, type Delivery } from '../delivery/deliveries'
import { updateOrder } from '../orders/orders'
import { requireOrdering } from '../orders/requireOrdering'
import { shownCardOf } from '../payments/cards'
import { chargeLater, noCard, type Bill } from '../payments/takePayment'
import { offerRecord } from './offerRecord'
import { closeOffer, findOffer, offerToSeller, tellParty, type StoredOffer } from './offers'

/**
 * Apart from the offer's id these matter for door-to-door deliveries only, so any other offer can
 * be accepted with offer_id alone.
 */
const acceptance = {
  offer_id: id,
  seller_time: json(record({ date, time })).optional,
  helper_request: flag,
  stripe_token: id.optional,
  saved_card: id.optional,
  mobile_no: text(30).or(''),
}

type Acceptance = ActingContext<Values<typeof acceptance>>

/** Keeps the seller's time and number. Gives the card that pays if the driver finds nobody at their door. */
function agreeToDelivery(context: Acceptance, { terms }: StoredOffer, delivery: Delivery) {
  const { db, payments, fields, user } = context
  const { seller_time: sent, helper_request, mobile_no, stripe_token } = fields
  // Date and time must both equal one of the offered timings, and the stored timing is kept rather
  // than the sent one. No match leaves this undefined, which the rules refuse.
  const chosen = delivery.timings.find(({ date, time }) => date === sent?.date && time === sent.time)
  const part = { time: chosen, agreesToHelpers: helper_request, mobile: mobile_no }
  check([
    ...acceptanceRules({ home_delivery: terms.order.home_delivery ?? '' }, part),
    ...mobileRules(mobile_no, 'mobile'),
  ])
  updateDelivery(db, delivery.delivery_id, { chosen_time: chosen, seller_mobile: mobile_no })

  // A card named in this request goes before a saved one. With neither, acceptance stops before
  // the buyer is charged.
  const source = stripe_token ?? shownCardOf(context)
  if (!source) throw noCard()
  return payments.keepCard(source, user.user_id)
}

/** What was wrong with the card is told to its owner, and not to the seller. */
function chargeBuyer(context: Acceptance, offer: StoredOffer, bill: Bill) {
  try {
    return chargeLater(context, { ...bill, user_id: offer.buyer_id, card: offer.card })
  } catch (error) {
    // Only a payment failure is reworded for the seller; other errors go on unchanged.
    if (!(error instanceof PaymentError)) throw error
    const news = `The seller wants to accept your offer, but your payment failed. ${error.message}`
    // The refusal undoes what acceptance has written, so the notice to the buyer is handed along
    // with it to be kept in spite of that.
    throw refuse('The buyer’s payment failed.', { remember: () => tellParty(context, offer, 'buyer', news) })
  }
}

/** Places the order at the offer's amounts. If that fails, all is taken back and the offer stays pending. */
export function acceptOffer(context: Acceptance) {
  const { db, fields, user } = context
  const offer = offerToSeller(context, fields.offer_id)
  const { offer_id, terms } = offer
  // Closing comes first, so that a second acceptance no longer finds a pending offer. If ordering
  // is off, the next line throws and the offer is pending again.
  closeOffer(db, offer, { offer_status: OFFER_STATUS_NAME.ACCEPTED })
  requireOrdering(db)

  const delivery = findDelivery(db, terms.order.delivery_id)
  // The seller's part is checked before the buyer is charged, so a wrong time or a missing card
  // costs the buyer nothing.
  const seller_card = delivery && agreeToDelivery(context, offer, delivery)
  const order = placeOrder(context, terms, { offer_id, charge: (bill) => chargeBuyer(context, offer, bill) })
  if (seller_card) updateOrder(db, order, { seller_card })
  // The offer's order details are found through this id.
  db.update('offer', { offer_id }, { order_id: order.order_id })

  tellParty(context, offer, 'buyer', `${user.first_name} has accepted your offer.`)
}

const sent = {
  ...acceptance,
  ...unread('stripe_customer_id', 'order_type', 'home_delivery', 'offer_status', 'no_show_fee'),
}

export const acceptOfferEndpoint = signedIn(OfferApi.ACCEPT_OFFER, sent, (context) => {
  const { db, fields, user } = context
  acceptOffer(context)
  // Read again, because the row loaded before acceptance has neither the new status nor the
  // order's id.
  return offerRecord(db, findOffer(db, fields.offer_id)!, user.user_id)
})
