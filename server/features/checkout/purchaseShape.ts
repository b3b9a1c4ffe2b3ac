import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { choice, id, text, whole } from '../../api/fields'
import { doorToDoorShape } from '../doorToDoor/checkDoorToDoor'
import type { PayingContext } from '../payments/paying'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

const line = text(200).or('')

/**
 * The buyer's choices in the form of an order or offer, for a `paying` endpoint. Of its amounts only `pay_amount` is read,
 * and of the device nothing.
 */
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
  rate_object_id: id.optional,
  remember_shipping_details: choice('0', '1').optional,

  home_delivery_name: line,
  home_delivery_location: text(1000).or(''),
  home_delivery_zipcode: text(10).or(''),

  ...doorToDoorShape,
}

export type PurchaseContext = PayingContext<typeof purchaseShape>
