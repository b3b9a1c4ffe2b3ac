import type { OfferApi, OrdersApi, productApi } from '@/core/api/endpoints'
import type { OrderFormData } from '@/features/checkout/types'
import type { DoorToDoor, DoorToDoorDetail } from '@/features/delivery/types'
import { amountFields, type OrderRecord } from '@/features/orderRecord/types'
import type { PaidRecord } from '@/features/payments/types'
import type { Seller, SellerProfileRecord } from '@/features/people/types'
import type { ProductDetails, ProductRecord } from '@/features/product/types'

/** The offers that the user has made, and those made on their products. */
export const offerFilter = { buying: '1', selling: '2' } as const

export type OfferFilter = (typeof offerFilter)[keyof typeof offerFilter]

/** What an offer's page and its row in a list have in common. */
export interface OfferHead {
  offer_id: string
  /** One of `OFFER_STATUS_NAME`. */
  offer_status: string
}

/** An offer in a list. */
export interface OfferRow extends OfferHead, PaidRecord {
  product_id: string
  buyer_id: string
  seller_id: string
  create_at: string
  product_name: string
  product_image: string[]
  video_thumb: string
  /** "door_to_door", or empty. */
  offer_type: string
  /** The price of one piece, which the seller's row shows. */
  item_cost: string
  /** What the buyer's row shows: `price` if it goes door to door, or else `pay_amount`. */
  price: string
  pay_amount: string
}

/** The fields of an offer that need no reading. Those that an order has too mean the same here. */
export const plainOfferFields = [
  'offer_id',
  'offer_status',
  'product_id',
  'buyer_id',
  'seller_id',
  'create_at',
  'quantity',
  'varient',
  'order_type',
  'home_delivery',
  'pickup_address',

  ...amountFields,

  // A parcel's address: in one line for the page, and for a new offer in its parts.
  'name',
  'shipping_address',
  'shipping_name',
  'shipping_address1',
  'shipping_address2',
  'shipping_zipcode',

  // A home delivery. Only the buyer is told the address.
  'home_delivery_name',
  'home_delivery_location',
  'home_delivery_zipcode',
  'home_delivery_free',
  'home_delivery_charge',

  // Why it was rejected, in the words for the buyer and for the seller.
  'reject_message',
  'reject_message_seller',
] as const

export type PlainOffer = Record<(typeof plainOfferFields)[number], string>

/** What its record may leave out. */
type Untold = `home_delivery_${'name' | 'location' | 'zipcode' | 'free' | 'charge'}`

/** An offer as the server sends it alone. */
export interface OfferRecord extends PaidRecord, Omit<PlainOffer, Untold>, Partial<Pick<PlainOffer, Untold>> {
  door_to_door_detail: DoorToDoorDetail | ''
  /** "1" if the viewer follows the other party. */
  follow: string
  productDetail?: ProductRecord
  sellerProfile?: SellerProfileRecord
  BuyerProfile?: SellerProfileRecord
}

/** An offer as its page knows it. Made by `readOffer`. */
export interface Offer extends PlainOffer {
  /** The order that a driver brings already, and that the offer changes: its pieces count for it. Or empty. */
  order_id: string
  product: ProductDetails
  buyer: Seller | null
  seller: Seller | null
  /** Of the drop-off point, if it passes through one. */
  vendor_id: string | undefined
  /** All empty unless it goes door to door. */
  delivery: DoorToDoor
}

/** What the seller of a door-to-door offer adds to the acceptance. */
export type DeliveryAcceptance = {
  order_type: string
  home_delivery: string
  /** JSON text: one of the offered times. */
  seller_time: string
  helper_request: '0' | '1'
  /** The card for the no-show fee: the customer for the saved one, or else a new one's token. The other is empty. */
  stripe_customer_id: string
  stripe_token: string
  saved_card?: string
  mobile_no: string
  no_show_fee: string
}

type Change<Status> = { offer_id: string; offer_status: Status }

declare module '@/core/api/types' {
  interface Contracts {
    /** Takes the form of an order, and the price offered for one piece. */
    [productApi.MAKE_OFFER]: { fields: OrderFormData & { offer_amount: string }; answer: OfferRecord }
    [OfferApi.OFFER_LIST]: { fields: { filter: OfferFilter }; answer: OfferRow[] }
    [OfferApi.ACCEPT_OFFER]: { fields: Change<'1'> & Partial<DeliveryAcceptance>; answer: OfferRecord }
    [OfferApi.CANCEL_OFFER]: { fields: Change<'2'> }
    [OfferApi.REJECT_OFFER]: { fields: Change<'3'> & { reject_message: string; reject_message_seller: string } }
    [OrdersApi.OFFER_DETAILS]: { fields: { offer_id: string }; answer: OfferRecord }
    [OrdersApi.OFFER_ORDER_DETAILS]: { fields: { product_id: string; offer_id: string }; answer: OrderRecord }
  }
}
