/*
 * Builds the full record of a product order for the party who reads it, and answers the order
 * details endpoint with it. `orderRecord` finds the viewer's role first, then lays amounts as text
 * and blanks for the other party's details over the stored row. Around these go the log, the
 * refund notes, the listing, the delivery and both profiles, each read from the database for this
 * one answer.
 */
import { OrdersApi } from '@/core/api/endpoints'
import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import { roleIn } from '@/features/orderRecord/rules/roles'
import {
  plainOrderFields,
  type LogEntry,
  type OrderRecord,
  type PlainOrderField,
  type RefundNote,
} from '@/features/orderRecord/types'
import { amountIfAny, amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'
import { id } from '../../api/fields'
import { pageLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { doorToDoorDetail, pickUpFields } from '../delivery/doorToDoorDetail'
import { driverDetail } from '../delivery/drivers'
import { vendorRecords } from '../delivery/vendors'
import { attemptOf } from '../payments/paying'
import { sellerProfile } from '../people/sellerProfile'
import { productRecord } from '../product/productRecord'
import { storedProduct } from '../product/products'
import { isAtOwnPlace, ownProductOrder, type StoredOrder } from './orders'
import type { PriceColumns } from './priceColumns'
import { qrPicture } from './qrPicture'

/** Newest first. */
export const logOf = (db: Database, { order_id }: StoredOrder) =>
  db.all<LogEntry>(
    "SELECT update_at, order_note FROM order_log WHERE order_id = ? AND order_note != '' ORDER BY rowid DESC",
    order_id,
  )

/** What a checkout has worked out, for an order or an offer, as the app has it. */
export const pricesOf = (order: PriceColumns & { quantity: number }) => ({
  quantity: String(order.quantity),
  item_cost: amountText(order.item_cost),
  total_cost: amountText(order.total_cost),
  pay_amount: amountText(order.pay_amount),
  tax_amount: amountText(order.tax_amount),
  discount_amount: amountIfAny(order.discount_amount),
  pickup_fee: amountIfAny(order.pickup_fee),
  shipping_charge: amountIfAny(order.shipping_charge),
})

/** The amounts of an order as the app has them, and the money rules take them. */
export const amountsOf = (order: StoredOrder) => ({
  ...pricesOf(order),
  home_delivery_charge: amountIfAny(order.home_delivery_charge ?? 0),
  refund_quantity: String(order.refund_quantity),
  refund_amount: amountText(order.refund_amount),
})

/** Its listing, also a deleted one, with the terms of the day it was ordered. */
function productOf(db: Database, order: StoredOrder, viewerId: string) {
  // The assertion rests on the order having a product. An on-demand delivery has none and must not
  // come here, so the endpoint below gets its order from `ownProductOrder`.
  const product = storedProduct(db, order.product_id)!
  // The order's own terms come last, so that they replace those of the listing, which the seller
  // may have edited since the sale.
  return {
    ...productRecord(db, product, viewerId),
    ...pickUpFields(db, order.delivery_id),
    phase: order.phase,
    shipping_free: order.shipping_free,
    dropoff_fee: amountIfAny(order.dropoff_fee),
  }
}

/** The field `pickup_address`: the drop-off point as JSON text, if there is one. */
export function pickUpAddress(db: Database, vendor_id: string | null | undefined) {
  // A missing id is looked up as an empty one, and an id without a vendor gives an empty text
  // instead of an error.
  const vendor = vendorRecords(db).get(vendor_id ?? '')
  return vendor ? JSON.stringify(vendor) : ''
}

/** An order of a product, as one of its parties is told it. */
export function orderRecord(db: Database, order: StoredOrder, viewerId: string): OrderRecord {
  const { order_id, buyer_id } = order
  const seller_id = order.seller_id ?? ''
  // Whoever is not the seller gets the buyer's view, with the buyer's code and address. The caller
  // must therefore have made sure that the viewer is one of the two parties.
  const isSeller = roleIn(order, viewerId) === 'seller'
  const productDetail = productOf(db, order, viewerId)

  // The order of the spreads matters, as a later one wins. The row's amounts in cents are replaced
  // by texts, and then a seller's view loses the home address. Each party gets its own code and QR
  // picture, and an empty text for the other's.
  const fields: Record<PlainOrderField, string | null> = {
    ...order,
    ...amountsOf(order),
    order_number: '',
    ...(isSeller && { home_delivery_name: '', home_delivery_location: '', home_delivery_zipcode: '' }),
    private_vendor: isAtOwnPlace(db, order) ? '1' : '0',
    offer_amount: order.offer_id ? amountText(order.item_cost) : '',
    tracking_url: pageLink(order.tracking_url),
    label_url: pageLink(order.label_url),
    seller_code: isSeller ? order.seller_code : '',
    dropff_qrcode: isSeller ? qrPicture(order.seller_code) : '',
    buyer_code: isSeller ? '' : order.buyer_code,
    pickup_qrcode: isSeller ? '' : qrPicture(order.buyer_code),
  }
  // Only the names in `plainOrderFields` are copied out. The spread of the row above may bring
  // along other columns, and this keeps them from the answer unless they are set by name below.
  // The cast restores the key names that `Object.fromEntries` loses.
  return {
    ...(Object.fromEntries(plainOrderFields.map((name) => [name, fields[name]])) as typeof fields),
    ...readMarkers(order),
    order_id,
    attempt_id: attemptOf(db, viewerId, order_id),
    buyer_id,
    seller_id,
    varient: order.varient,
    strip_token: '',
    pickup_address: pickUpAddress(db, order.vendor_id),
    door_to_door_detail: doorToDoorDetail(db, order.delivery_id, viewerId, order),
    driverDetail: driverDetail(db, order.delivery_id),
    orderLog: logOf(db, order),
    refundDetail: db.all<RefundNote>(
      'SELECT refund_note_buyer, refund_note_seller FROM order_refund_note WHERE order_id = ? ORDER BY rowid',
      order_id,
    ),
    productDetail,
    sellerProfile: sellerProfile(db, seller_id, viewerId),
    BuyerProfile: sellerProfile(db, buyer_id, viewerId),
    product_name: productDetail.name,
    product_image: productDetail.image,
    video_thumb: productDetail.video_thumb,
  }
}

/**
 * The order comes from `ownProductOrder`, which refuses a stranger before anything is gathered for
 * the record.
 */
export const orderDetailsEndpoint = signedIn(OrdersApi.ORDER_DETAILS, { order_id: id }, (context) => {
  const { order } = ownProductOrder(context, context.fields.order_id)
  return orderRecord(context.db, order, context.user.user_id)
})
