/*
 * Builds what the parties are told of an offer: a short row for lists, and a full record that
 * extends the row. Amounts come from the terms stored with the offer, so a later price change of
 * the listing doesn't show in them. The record depends on who reads it, as the buyer's home is
 * left out for the seller and the pick-up street for a buyer still waiting. The endpoints give a
 * user only offers in which they are a party.
 */
import { OfferApi, OrdersApi } from '@/core/api/endpoints'
import { isAccepted } from '@/features/offers/rules/offerState'
import { offerFilter, type OfferRecord, type OfferRow } from '@/features/offers/types'
import { pick } from '@/toolkit/rules/pick'
import { amountIfAny, amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'
import { choice, id, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import { noAddress } from '../checkout/rememberAddress'
import { mediaFields } from '../content/media'
import { doorToDoorDetail, pickUpFields } from '../delivery/doorToDoorDetail'
import { orderRecord, pickUpAddress, pricesOf } from '../orders/orderRecord'
import { ownOrder } from '../orders/orders'
import { attemptOf } from '../payments/paying'
import { sellerProfile } from '../people/sellerProfile'
import { productRecord } from '../product/productRecord'
import { storedProduct, type StoredProduct } from '../product/products'
import { ownOffer, readColumns, type OfferColumns, type StoredOffer } from './offers'

/**
 * The list query selects these columns next to those of the offer, which spares it a product
 * lookup for each row.
 */
type Listed = Pick<StoredProduct, 'name' | 'media' | 'video_thumbs'>

function offerRow(db: Database, offer: StoredOffer, listed: Listed, viewerId: string): OfferRow {
  const { name, media, video_thumbs } = listed
  const { offer_id, offer_status, product_id, buyer_id, seller_id, created_at } = offer
  // A delivery_id is what marks an offer as door to door. For two teapots at 50.00, item_cost is
  // the 50.00 for one, while pay_amount is the whole 108.22 with fee and tax.
  const { item_cost, pay_amount, delivery_id } = offer.terms.order
  const { path_images, video_thumb } = mediaFields(media, video_thumbs)
  return {
    offer_id,
    attempt_id: attemptOf(db, viewerId, offer_id),
    offer_status,
    product_id,
    buyer_id,
    seller_id,
    create_at: created_at,
    product_name: name,
    product_image: path_images,
    video_thumb,
    offer_type: delivery_id ? 'door_to_door' : '',
    item_cost: amountText(item_cost),
    price: amountText(item_cost),
    pay_amount: amountText(pay_amount),
  }
}

/** An offer as one of its parties is told it. Its listing is there even if it was deleted since. */
export function offerRecord(db: Database, offer: StoredOffer, viewerId: string): OfferRecord {
  // The terms hold no shipping for a pick-up, nor once the buyer has deleted their account;
  // noAddress then fills in.
  const { order, shipping = noAddress, cancel_order_id } = offer.terms
  const isBuyer = viewerId === offer.buyer_id
  // Gives the text to the buyer alone. The seller gets an empty string, as does a buyer whose text
  // is missing.
  const toBuyer = (text: string | null | undefined) => (isBuyer && text) || ''
  const product = storedProduct(db, offer.product_id)!
  // Both profiles are drawn up for the viewer. The follow field at the end describes the other
  // party, and is '0' if that profile is missing.
  const [seller, buyer] = [sellerProfile(db, offer.seller_id, viewerId), sellerProfile(db, offer.buyer_id, viewerId)]

  // Later spreads win over earlier ones. In productDetail the delivery's pick-up fields therefore
  // replace those of the listing, except for the buyer of an offer not accepted, where false
  // spreads to nothing. An offer meant to replace an order shows that order's id until it has one
  // of its own.
  return {
    ...offerRow(db, offer, product, viewerId),
    ...pricesOf(order),
    offer_amount: amountText(order.item_cost),
    ...pick(order, 'varient', 'tax', 'promocode', 'comm_type', 'comm_per', 'commission'),

    order_type: order.order_type,
    home_delivery: order.home_delivery ?? '',
    pickup_address: pickUpAddress(db, order.vendor_id),
    door_to_door_detail: doorToDoorDetail(db, order.delivery_id, viewerId, {
      offer_id: offer.offer_id,
      order_id: offer.order_id ?? cancel_order_id,
    }),
    name: order.name ?? '',
    shipping_address: order.shipping_address ?? '',
    ...shipping,
    home_delivery_name: toBuyer(order.home_delivery_name),
    home_delivery_location: toBuyer(order.home_delivery_location),
    home_delivery_zipcode: toBuyer(order.home_delivery_zipcode),
    home_delivery_free: order.home_delivery_free ?? '',
    home_delivery_charge: amountIfAny(order.home_delivery_charge ?? 0),

    reject_message: offer.reject_message,
    reject_message_seller: offer.reject_message_seller,
    productDetail: {
      ...productRecord(db, product, viewerId),
      // Whoever accepts sees where the driver will call, even if the listing has moved since.
      ...((isAccepted(offer) || !isBuyer) && pickUpFields(db, order.delivery_id)),
    },
    sellerProfile: seller,
    BuyerProfile: buyer,
    follow: (isBuyer ? seller : buyer)?.follow ?? '0',
  }
}

/**
 * Filter '1' lists the offers that the user made, any other the ones they received. Only the
 * column name is put into the SQL text, as one of two fixed words; the user's id is bound. The
 * rowid settles the order of offers created at the same moment.
 */
export const readingEndpoints = [
  signedIn(OfferApi.OFFER_LIST, { filter: choice(...Object.values(offerFilter)) }, ({ db, fields, user }) =>
    db
      .all<OfferColumns & Listed>(
        `SELECT offer.*, name, media, video_thumbs FROM offer JOIN product USING (product_id)
         WHERE ${fields.filter === '1' ? 'buyer_id' : 'seller_id'} = ?
         ORDER BY offer.created_at DESC, offer.rowid DESC LIMIT 500`,
        user.user_id,
      )
      .map((row) => offerRow(db, readColumns(row), row, user.user_id)),
  ),

  signedIn(OrdersApi.OFFER_DETAILS, { offer_id: id }, (context) =>
    offerRecord(context.db, ownOffer(context, context.fields.offer_id).offer, context.user.user_id),
  ),

  signedIn(OrdersApi.OFFER_ORDER_DETAILS, { offer_id: id, ...unread('product_id') }, (context) => {
    const { offer } = ownOffer(context, context.fields.offer_id)
    // Being a party to the offer is checked first, and the order is then looked up through its own
    // check. A null order_id is passed as undefined.
    return orderRecord(context.db, ownOrder(context, offer.order_id ?? undefined).order, context.user.user_id)
  }),
]
