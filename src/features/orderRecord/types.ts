import type { OrdersApi } from '@/core/api/endpoints'
import type { DoorToDoor, DoorToDoorDetail, DriverRecord } from '@/features/delivery/types'
import type { PaidRecord } from '@/features/payments/types'
import type { Seller, SellerProfileRecord } from '@/features/people/types'
import type { ProductDetails, ProductRecord, ProductVariant, VendorRecord } from '@/features/product/types'

/** Who somebody is in an order or offer. */
export type Role = 'buyer' | 'seller'

/** One line of an order's activity. */
export interface LogEntry {
  update_at: string
  order_note: string
}

export interface RefundNote {
  refund_note_buyer: string | null
  refund_note_seller: string | null
}

/** Whether each party has reviewed, which is "0" until they have, and their `TIP_STATUS`. */
export type ReviewMarkers = Record<`${Role}_review` | `${Role}_tip_status`, string>

/** The price of an order or offer. `item_cost` is one piece, `total_cost` all before tax and the driver, `tax` a percentage. */
export const amountFields = [
  'item_cost',
  'offer_amount',
  'total_cost',
  'pay_amount',
  'tax',
  'tax_amount',
  'promocode',
  'discount_amount',
  'pickup_fee',
  'shipping_charge',
  'comm_type',
  'comm_per',
  'commission',
] as const

/** The fields of an order that need no reading. All are texts, and in an `Order` one that has no value is empty. */
export const plainOrderFields = [
  'order_id',
  'order_no',
  // A second number, which only an existing server may give.
  'order_number',
  'product_id',
  'buyer_id',
  'seller_id',
  'create_at',
  'order_type',
  'order_status',
  'quantity',

  ...amountFields,

  'refund_status',
  'refund_quantity',
  'refund_amount',

  // A pick-up. `private_vendor` is "1" at the seller's own place.
  'dropoff_expire_date',
  'private_vendor',

  // A delivery. One that was added after the order is paid apart, and its charge includes the tax.
  'home_delivery',
  'home_delivery_name',
  'home_delivery_location',
  'home_delivery_zipcode',
  'home_delivery_free',
  'home_delivery_charge',
  'lock_extracharge',

  // A parcel. `name` is its recipient.
  'name',
  'shipping_address',
  'shipping_carrier',
  'shipping_title',
  'tracking_no',
  'tracking_url',
  'label_url',
  'transaction_id',
  'rate_object_id',

  // The hand-over codes with their pictures. Each party is told its own.
  'seller_code',
  'dropff_qrcode',
  'buyer_code',
  'pickup_qrcode',
] as const

export type PlainOrderField = (typeof plainOrderFields)[number]

/** An order as screens know it. Made by `readOrder`. */
export interface Order extends Record<PlainOrderField, string>, ReviewMarkers {
  /** The listing as it is now, with the terms of the day it was ordered. */
  product: ProductDetails | null
  buyer: Seller | null
  seller: Seller | null
  /** The drop-off point. */
  vendor: VendorRecord | null
  /** JSON text: the chosen variant, as a purchase that is made from this order needs it. */
  varient: string
  variantFields: ProductVariant['fields']
  door_to_door_detail: DoorToDoor | null
  driver: DriverRecord | null
  orderLog: LogEntry[]
  refundDetail: RefundNote[]
}

/** What reviews and tips need of an order. An on-demand delivery gives its own id, the type "4" and no seller. */
export interface Reviewable
  extends
    ReviewMarkers,
    Pick<Order, 'order_id' | 'order_no' | 'order_type' | 'order_status' | 'home_delivery' | 'buyer_id' | 'seller_id'> {
  // A row of a list lacks these.
  lock_extracharge?: string
  vendor?: { vendor_id: string } | null
  driver?: { driver_id: string } | null
}

/** How a request names an order, or an on-demand delivery. */
export type OrderName = { order_id?: string; delivery_order_id?: string }

/** An order as the server sends it. */
export interface OrderRecord extends Record<PlainOrderField, string | null>, ReviewMarkers, PaidRecord {
  order_id: string
  buyer_id: string
  seller_id: string
  /** JSON text: the drop-off point. */
  pickup_address: string
  varient: string
  strip_token: string
  door_to_door_detail: DoorToDoorDetail | ''
  driverDetail: DriverRecord | ''
  orderLog: LogEntry[]
  refundDetail: RefundNote[]
  productDetail?: ProductRecord
  sellerProfile?: SellerProfileRecord
  BuyerProfile?: SellerProfileRecord
  product_name: string
  product_image: string[]
  video_thumb: string
}

/**
 * What the screens ask for. The server works out the amounts itself, and refuses a `delivery_cancel_fee` that is lower than
 * its own.
 */
export type Cancellation = {
  refund_by: Role
  d2d_offer_id?: string
  d2d_cancel?: '1'
  delivery_cancel_fee?: string
  order_id: string
  order_type: string
  phase: string
  order_status: string
  refund_status: string
  quantity: string
  refund_amount?: string
  cancel_reason: string
}

type PendingCounts = Partial<Record<'purchaseOrder' | 'sellerOrder' | 'sellingOffer' | 'buyingOffer', string | number>>

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.PENDING_BADGE_COUNTS]: { answer: PendingCounts }
    [OrdersApi.ORDER_DETAILS]: { fields: { order_id: string }; answer: OrderRecord }
    [OrdersApi.CANCEL_ORDER]: { fields: Cancellation }
    [OrdersApi.READY_FOR_PICKUP]: { fields: { order_id: string; order_status: string } }
  }
}
