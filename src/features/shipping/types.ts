import type { locationApi, OrdersApi, productApi } from '@/core/api/endpoints'
import type { OrderRecord } from '@/features/orderRecord/types'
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
  | { order_id: string; rate_object_id: string }
  | { order_id: string; title: ''; free_shipping?: '1'; tracking_no: string; shipping_carrier: string }

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.ADD_SELLER_SHIPPING_DETAILS]: { fields: SellerShipment; answer: OrderRecord }
    [productApi.SHIPPO_VERIFY_ADDRESS]: { fields: ShippoAddress & { validate: '0' | '1' }; answer: ShippoAddressRecord }
    [productApi.SHIPPING_LAST_ADDRESS]: {
      answer: Pick<ShippoAddress, 'shippo_name' | 'shippo_street1' | 'shippo_street2' | 'shippo_zipcode'>
    }
    /** `multiple` is "1" with several ids, joined by commas, and "2" for a truck. */
    [OrdersApi.VALIDATE_ZIPCODE]: {
      fields: { zipcode: string; vendor_id: string; multiple?: '1' | '2' }
      answer: ServingShops
    }
    [locationApi.GET_VENDOR_DETAILS]: { fields: { vendor_id: string }; answer: VendorRecord }
  }
}
