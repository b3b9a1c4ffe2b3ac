/** A shop that keeps parcels for sellers and buyers. */
export interface VendorRecord {
  vendor_id: string
  first_name: string
  address_one: string
  address_two: string
  city_name: string
  state_name: string
  zipcode: string
  /** The heaviest and largest parcel that it takes. */
  weight?: string
  length?: string
  width?: string
  height?: string
  /** Opening hours, a line each. */
  time: { time: string }[]
  closed: string
}

export interface DeliveryChargeRecord {
  delivery_charge: string
  /** "1" when Vicinora pays it. */
  free_delivery: string
}

/** What a carrier asks to bring a product to a buyer. */
export interface ShippoRateRecord {
  rate: string
  rate_object_id: string
  buyer_object_id: string
  shipment_id: string
}

/** An address as people enter it. */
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

/** The same as the carriers know it. */
export interface ShippoAddressRecord {
  object_id: string
  is_complete: boolean
  name: string
  street1: string
  street2?: string
  city: string
  state: string
  /** May end in a dash and an extension. */
  zip: string
  country: string
}

/** How a seller sends an order: with a label for the rate that the buyer chose, or by a carrier of their own. */
export type SellerShipment =
  | { order_id: string; rate_object_id: string }
  | { order_id: string; title: ''; free_shipping?: '1'; tracking_no: string; shipping_carrier: string }
