import type { OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'

/** Something that the driver has to know about an address. Whatever else the server sends with it travels back. */
export interface DeliveryOption {
  option_id: string
  option_name: string
  /** Stands beside the value. */
  option_title: string
  type: 'stairs' | 'number' | 'nooption' | 'dropdown' | 'radio'
  /** In the catalogue the entries to choose from, or a count's bounds, joined by commas. In a selection, the choice. */
  value: string | null
}

/** An option of the catalogue as a form holds it. */
export interface WorkingOption extends DeliveryOption {
  isSelected: boolean
  myvalue: string | null
}

/** A kind of thing that the drivers carry. */
export interface ItemSearchResult {
  name: string
  /** Its size class, by which it is charged. */
  level_number: string
  /** How many of them one delivery takes. */
  max_order: string
}

/** Something to carry. Its photos lie on the device, or on the server once it has been sent. */
export interface DeliveryItem {
  name: string
  description: string
  photo: { uri: string }[]
  quantity: string
  level: string
  max_order: string
}

/** An item on the wire. A form gives the names of its photos, an answer their addresses. */
export type ItemRecord = Omit<DeliveryItem, 'photo'> & { photo: string[] | '' }

/** A time as a form holds it: the day as it was offered and the time on it, both local and "2026-03-01 17:00:00". */
export interface PickUpTime {
  date: string
  time: string
}

/** The same on the wire. */
export interface DeliveryTiming {
  /** "2026-03-01" and "17:00", by the clock of whoever asked for it. */
  date: string
  time: string
  /** Both "2026-03-01 22:00:00". Older records lack them. */
  date_utc?: string
  time_utc?: string
}

export interface DriverRecord {
  driver_id: string
  name: string
  vehicle_no: string
  vehicles_details: string
  phone: string
  email?: string
}

/** The fields of `DoorToDoorDetail` that need no reading. */
export const plainDoorToDoor = [
  // Empty if there is no such delivery.
  'id',
  // Where it goes. Only the buyer is told the door and the number.
  'd2d_address',
  'dropoff_apartment_no',
  'd2d_place_id',
  'd2d_buyer_zipcode',
  'buyer_mobile',
  // The seller's, once the offer has been accepted.
  'mobile_no',
  // The buyer's note for the driver.
  'd2d_describe',
  // The `option` and the `helper` of a row of `HELPER_OPTIONS`. Empty for a car.
  'd2d_helper_option',
  'd2d_helpers',
  'd2d_delivery_charge',
  'd2d_miles',
  // Empty or "0" if there was none.
  'delivery_change_fee',
  'delivery_cancel_fee',
] as const

type PlainDoorToDoor = Record<(typeof plainDoorToDoor)[number], string>

/** The delivery by van or car of an offer or order, as their `door_to_door_detail` has it. */
export interface DoorToDoorDetail extends PlainDoorToDoor {
  offer_id: string
  order_id: string
  seller_id: string
  buyer_id: string
  user_id: string
  product_id: string
  /** JSON text: `DeliveryOption[]`, as the buyer has chosen them. */
  d2d_options: string
  /** JSON text: `DeliveryTiming[]`, the earliest first. */
  d2d_timings: string
  /** JSON text: the one of them that the seller has accepted. Empty until then. */
  seller_time: string
  d2d_items: ItemRecord[] | ''
  images: string[]
  status: string
}

/** The same as screens see it. Made by `readDoorToDoor`. */
export interface DoorToDoor extends PlainDoorToDoor {
  options: DeliveryOption[]
  items: DeliveryItem[]
  timings: DeliveryTiming[]
  sellerTime: DeliveryTiming | null
}

/** What a buyer's request for a driver adds to an offer or to the change of an order. */
export type DoorToDoorOfferFormData = {
  buyer_no_show_fee: string
  dropoff_apartment_no: string
  d2d_address: string
  buyer_mobile: string
  d2d_place_id: string
  d2d_describe: string
  d2d_options: string
  d2d_helper_option: string
  d2d_buyer_zipcode: string
  d2d_timings: string
  d2d_delivery_charge: string
  d2d_miles: string
  d2d_helpers: string
  d2d_items: string
  'images[]': FilePart[]
}

export type DeliveryChargesFormData = {
  on_demand_delivery?: '1'
  miles: string
  state_id: string
  helper: string
  /** JSON text: each `{ level, qty, max_per_order }`. */
  items: string
  /** JSON texts: the options at the pick-up and at the drop-off, each `{ type, value }`. */
  seller_d2d_options: string
  d2d_options: string
}

/** What a draft keeps of a calculation. */
export interface DeliveryCharges {
  miles: string
  /** The whole charge, in spite of its name. */
  charges_per_mile: string
}

/** One card of `DeliveryDetails`, with one of these contents. */
export interface DeliveryBlock {
  title: string
  text?: string
  items?: readonly DeliveryItem[]
  options?: readonly DeliveryOption[]
  timing?: DeliveryTiming | null
  /** For a timing that isn't written "hh:mm a". */
  timePattern?: string
}

/** An additional charge or a refund after a delivery was paid. */
export interface ExtraChargeRecord {
  /** One of `EXTRA_CHARGE_TYPE`. */
  type: string
  extra_charge: string
  reject_reason: string
  note_for_customer?: string
}

/** Either the delivery of an order, or an on-demand delivery. */
type Delivery =
  { order_id: string; delivery_order_id?: undefined } | { delivery_order_id: string; order_id?: undefined }

export type Zipcodes = { seller_zipcode: string; buyer_zipcode?: string }

declare module '@/core/api/types' {
  interface Contracts {
    [VicinoraDoorToDoor.VICINORA_DOOR_TO_DOOR_OPTIONS]: { answer: DeliveryOption[] }
    [VicinoraDoorToDoor.ITEM_SEARCH_AUTOCOMPLETE]: { fields: { search: string }; answer: ItemSearchResult[] }
    /** `charges_per_mile` is the whole charge, in spite of its name. */
    [VicinoraDoorToDoor.CALCULATE_CHARGES]: { fields: DeliveryChargesFormData; answer: { charges_per_mile: string } }
    /** `type` is "2" for the seller, and "3" for the buyer or the customer of an on-demand delivery. */
    [OrdersApi.EXTRA_CHARGES_D2D]: {
      fields: Delivery & { type: '2' | '3' }
      answer: { extra_charge: ExtraChargeRecord[] }
    }
    [VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE]: {
      fields: Zipcodes & { type: '0' | '1' }
      answer: { valid: string }
    }
    [VicinoraDoorToDoor.CANCEL_CHARGES_D2D]: {
      fields: Delivery & { pay_amount: string }
      answer: { cancel_charges: string }
    }
  }
}
