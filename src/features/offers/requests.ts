import { OfferApi, OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getOffers = post(OfferApi.OFFER_LIST)

/** The order that was created from an accepted offer. */
export const getOrderDetailsFromOfferID = post(OrdersApi.OFFER_ORDER_DETAILS)

/** Why it was refused may be the buyer's own business: a card that has failed. */
export const acceptOffer = post(OfferApi.ACCEPT_OFFER, { quiet: true, repeats: false })
export const cancelOffer = post(OfferApi.CANCEL_OFFER, { repeats: false })
export const rejectOffer = post(OfferApi.REJECT_OFFER, { repeats: false })
