import type { OrdersApi, productApi } from '@/core/api/endpoints'
import type { DoorToDoor } from '@/features/delivery/types'
import type { PaymentMeans } from '@/features/payments/types'
import type { OrderType } from '@/features/product/rules/deliveryMethods'
import type { VendorRecord } from '@/features/product/types'

/** What a buyer has chosen of a product's variants. Price and stock are always read from the product. */
export interface VariantChoice {
  /** The value of an older listing's variant. */
  variant: string | null
  /** The values of a combination, in the order of its fields, as far as they have been chosen. */
  multipleVariant: string[]
}

/** What the buy step and the offer form ask for. */
export interface Choices extends VariantChoice {
  /** "0" until a way of delivery has been chosen. */
  orderType: OrderType | '0'
  quantity: number
  /** The price offered for one piece, as it was typed. */
  offerAmount: string
}

/** Where a parcel goes. */
export interface ShippingAddress {
  name: string
  addressLine1: string
  addressLine2: string
  city: string | null
  state: string
  stateId: string | null
  zipcode: string
  isZipcodeVerified: boolean
  /** The id under which the carriers know the address, once they have checked it. */
  shippoAddressObjectId: string | null
}

/** The price of a carrier for shipping a product to a buyer. */
export interface ShippoRateRecord {
  rate: string
  rate_object_id: string
  buyer_object_id: string
  shipment_id: string
}

/** What a promo code makes of the items' amount. Both amounts may hold blanks. */
export interface PromoRecord {
  product_price?: string
  discount_amount?: string
}

/** What a purchase takes over from an offer or order that went before it. */
export interface EarlierPurchase {
  product_id: string
  quantity: string
  /** JSON text: the variant that was chosen, see `readVarient`. */
  varient?: string | null
}

/** A door-to-door order that its buyer changes. */
export interface ChangedOrder extends EarlierPurchase {
  order_id: string
  home_delivery: string | null
  item_cost: string
  pay_amount: string
  promocode?: string
  door_to_door_detail?: Partial<DoorToDoor> | null
}

/** An order or offer in preparation. */
export interface Purchase extends Choices, ShippingAddress {
  /** Null while nothing is being bought. */
  product_id: string | null
  shippoShippingDetails: ShippoRateRecord | null
  rememberShippingDetails: boolean
  /** The id of the drop-off point where it is picked up. Only the first entry counts. */
  pickUpLocation: string[]
  /** The drop-off point that brings it home. */
  pickUpLocationFull: VendorRecord | null
  /** The sales tax, in percent. Empty until a place has told it. */
  tax: string
  /** A code that the server has accepted, and its answer. */
  promocode: string
  promocodeDetails: PromoRecord | null
  /** The items' amount that this answer is for. */
  promoCheckedFor: string
  /** Chosen in the checkout, and kept while the buyer steps back to change something. */
  means: PaymentMeans | undefined
  editDeliverOrderData: ChangedOrder | null
  /** What it costs to move that order's times. */
  d2dCancelCharge: string | null
}

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.SHIPPO_SHIPPING_RATE]: {
      fields: { quantity: number; product_id: string; buyer_object_id: string }
      answer: ShippoRateRecord
    }
    /** `price` is the items' amount alone. `expiry_check` "0" is for an order that has the code already. */
    [productApi.ADD_PROMOCDE]: {
      fields: { price: string; promocode: string; expiry_check?: '0' | '1' }
      answer: PromoRecord
    }
  }
}
