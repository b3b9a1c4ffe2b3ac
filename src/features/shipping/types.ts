import type { locationApi, OrdersApi, payoutApi, productApi } from '@/core/api/endpoints'
import type { OrderRecord } from '@/features/orderRecord/types'
import type { PaymentFields } from '@/features/payments/types'
import type { VendorRecord } from '@/features/product/types'

/** An address, as the forms hold it. */
export interface PostalAddress {
  name: string
  addressLine1: string
  addressLine2: string
  city: string | null
  state: string
  zipcode: string
}

/** A home delivery in preparation, for a purchase or for an order that has been placed. */
export interface HomeDeliveryDraft extends PostalAddress {
  city: string
  /** The sales tax of its zip code, in percent. */
  tax: string
  /** The charge before tax. Only "0" is free. */
  deliveryAmount: string
}

/** An address, as it is sent to the carriers. */
export type ShippoAddress = {
  shippo_name: string
  shippo_street1: string
  shippo_street2: string
  shippo_city: string
  shippo_state: string
  shippo_zipcode: string
  shippo_country: string
  shippo_email: string
}

/** An address, as registered with the carriers. */
export interface ShippoAddressRecord {
  object_id: string
  is_complete: boolean
  name: string
  street1: string
  street2?: string
  city: string
  state: string
  /** Can include a four-digit extension after a dash. */
  zip: string
  country: string
}

/** The shops that deliver to a zip code, nearest first: their ids, or for a truck their records. */
export type ServingShops = { vendor_id?: string[] } | VendorRecord[]

/** How a seller ships an order: with a label for the rate chosen by the buyer, or with a carrier of their own. */
export type SellerShipment =
  { rate_object_id: string } | { title: ''; free_shipping?: '1'; tracking_no: string; shipping_carrier: string }

type HomeDeliveryUpdateFormData = Pick<PaymentFields, 'payment_card_type' | 'remember_card' | 'pay_amount'> &
  Partial<Pick<PaymentFields, 'strip_token' | 'saved_card' | 'stripe_customer_id'>> & {
    order_id: string
    home_delivery: string
    home_delivery_name: string
    home_delivery_location: string
    home_delivery_zipcode: string
    home_delivery_free: '0' | '1'
  }

/** Where a seller's payouts go. */
export type BankAccount = {
  bank_acc_name: string
  /** A time in UTC. */
  birthdate: string
  routing_no: string
  account_no: string
}

export interface PayoutRow {
  id: string
  /** "1" is a payout to the seller, "2" their share of a refund to a buyer. An existing server may take back for other reasons. */
  payout_for: string
  pay_number: string
  refund_no: string
  create_at: string
  total_payout: string
  account_no: string
  /** What was still to be paid out after it. */
  remaining_balance: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.ADD_SELLER_SHIPPING_DETAILS]: {
      fields: { order_id: string; rate_object_id?: string; tracking_no?: string; shipping_carrier?: string }
      answer: OrderRecord
    }
    [OrdersApi.HOME_DELIVERY]: { fields: HomeDeliveryUpdateFormData; answer: OrderRecord }
    /** `total` has been paid out, `pending` is still to be. */
    [payoutApi.PAYOUT_LIST]: { answer: { total: string; pending: string; list: PayoutRow[] } }
    [payoutApi.GET_BANK_DETAIL]: { answer: BankAccount & { type: string } }
    [payoutApi.ADD_BANK_DETAIL]: { fields: BankAccount }
    [productApi.SHIPPO_VERIFY_ADDRESS]: { fields: ShippoAddress & { validate: '0' | '1' }; answer: ShippoAddressRecord }
    [productApi.SHIPPING_LAST_ADDRESS]: {
      answer: Pick<ShippoAddress, 'shippo_name' | 'shippo_street1' | 'shippo_street2' | 'shippo_zipcode'>
    }
    /** `multiple` is "1" with several ids, joined by commas, and "2" for a truck. */
    [OrdersApi.VALIDATE_ZIPCODE]: {
      fields: { zipcode: string; vendor_id: string; multiple?: '1' | '2' }
      answer: ServingShops
    }
    [locationApi.GET_VENDOR_DETAILS]: { fields: { vendor_id: string }; answer: Omit<VendorRecord, 'location'> }
  }
}
