import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { longestAddressLine } from '@/features/shipping/rules/addressRules'
import { choice, id, text, unread, whole } from '../../api/fields'
import { doorToDoorShape } from '../doorToDoor/checkDoorToDoor'
import type { PayingContext } from '../payments/paying'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

const line = text(longestAddressLine).or('')

/** The buyer's choices in the form of an order or offer, for a `paying` endpoint. */
export const purchaseShape = {
  product_id: id,
  order_type: choice(SHIPPING, PICKUP, DELIVERY),
  quantity: whole(1, 1_000_000),
  varient: text(2000).or(''),
  promocode: text(100).or(''),
  cancel_order_id: id.optional,

  vendor_id: id.optional,

  shipping_name: line,
  shipping_address1: line,
  shipping_address2: line,
  shipping_zipcode: text(10).or(''),
  shipping_address: text(1000).or(''),
  rate_object_id: id.optional,
  remember_shipping_details: choice('0', '1').optional,

  home_delivery_name: line,
  home_delivery_location: text(1000).or(''),
  home_delivery_zipcode: text(10).or(''),

  ...doorToDoorShape,

  // All amounts but `pay_amount` are worked out anew,
  ...unread('item_cost', 'total_cost', 'buyer_paid_amount', 'discount_amount', 'tax', 'tax_amount', 'pickup_fee'),
  ...unread('comm_type', 'comm_per', 'commission', 'comm_after_amount', 'shipping_charge', 'delivery_change_fee'),
  ...unread('home_delivery_free', 'home_delivery_charge'),
  // and the rest follows from the listing, the account and the choices above.
  ...unread('phase', 'seller_id', 'buyer_id', 'name', 'home_delivery', 'vendor_location'),
  ...unread('delivery_address', 'pickup_address', 'shipment_id', 'buyer_object_id'),
}

export type PurchaseContext = PayingContext<typeof purchaseShape>
