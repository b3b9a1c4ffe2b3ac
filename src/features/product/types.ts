import type { productApi, settingsApi, wishlistApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { Seller, SellerProfileRecord } from '@/features/people/types'
import type { Media } from '@/toolkit/rules/media'

/** One combination of a product, such as "M" and "blue", with its own price and stock. */
export interface ProductVariant {
  varient_id: string
  product_id: string
  price: string
  quantity: string
  fields: { title: string; value: string }[]
}

/** A combination of a listing that is for sale again. Without an id, it is a new one of the values that the others have. */
export type RestockedVariant = Pick<ProductVariant, 'fields' | 'price' | 'quantity'> & { varient_id?: string }

/** The variants of older listings: values to choose from, all with the product's price and stock. */
export interface OldVariants {
  title: string
  values: string[]
}

/** A shop where sellers drop off parcels and buyers collect them. */
export interface VendorRecord {
  vendor_id: string
  first_name: string
  address_one: string
  address_two: string
  city_name: string
  state_name: string
  zipcode: string
  /** The whole address in one line. */
  location: string
  /** In percent. */
  sales_tax: string
  /** "1" if it also delivers to the buyer's home, "2" if it serves deliveries by truck. */
  delivery_allowed?: string
  /** The limits for parcels. */
  weight?: string
  length?: string
  width?: string
  height?: string
  /** The opening hours, one line per entry. */
  time: { time: string }[]
  closed: string
}

/** What everybody is told about a listing that ships by carrier. */
interface CarrierOrigin {
  minimum_shipping_price: string
  shippo_city: string
  shippo_state: string
}

/** All of it, for the seller. */
export interface CarrierRecord extends CarrierOrigin {
  shippo_name: string
  shippo_street1: string
  shippo_street2: string
  shippo_zipcode: string
  shippo_weight: string
  /** "lb" or "oz". */
  shippo_mass_unit: string
  parcel_id: string
  /** The address, as registered with the carriers. */
  object_id: string
}

/** What Vicinora keeps of a price between two bounds: a share, and never less than the flat rate. */
export interface CommissionBand {
  min_price: string
  max_price: string
  percentage: string
  flate_rate: string
}

/** What a seller has said about one of the category's attributes. */
export interface AttributeValue {
  filter_id: string
  value_id: string
  value: string
}

/** What every list and page knows of a product. Made by `readProduct`. */
export interface Product {
  product_id: string
  user_id: string
  name: string
  price: string
  quantity: string
  product_status: string
  /** Empty unless each has a price and a stock of its own. */
  variants: ProductVariant[]
  media: Media[]
}

/** The fields of a product's page that need no reading. All are texts. */
export const plainDetails = [
  'description',
  'category_name',
  'pro_condition_name',
  // Whole days since it was posted, or a finished text.
  'posted_ago',
  'location',
  // The version of the form that it was listed with, see `shipsByCarrier`.
  'phase',
  // An amount; with combinations, a percentage off the chosen one's price. Empty if the seller takes no offers.
  'min_offer_amount',
  // The flat price of shipping, in listings that don't ship by carrier.
  'shipping',
  // What the seller pays the drop-off point for an order.
  'dropoff_fee',
  // The commission on its price: "percentage" or "flate_rate", the share, and the amount. An order has its own.
  'commission_type',
  'commission_percentage',
  'commission_amount',
  // The price of a delivery by truck.
  'delivery_price',
  'car_delivery_price',
  // Where the driver collects it. Others than the seller are told the town.
  'd2d_address',
  // Empty until the seller has given that address.
  'd2d_place_id',
  'd2d_apartment_no',
  'd2d_description',
  // An id of `preferredD2DTiming`.
  'd2d_preferred_timing',
  // JSON text: what the driver has to know, see `readSelection`.
  'd2d_options',
  'zipcode',
] as const

type PlainDetails = Record<(typeof plainDetails)[number], string>

/** What a product's page and a purchase know of it. Made by `readProductDetails`. */
export interface ProductDetails extends Product, PlainDetails {
  seller: Seller | null
  sharable_link: string | null
  /** Buying it takes a newer app. */
  needsNewerApp: boolean
  /** Null if it isn't shipped. Only what ships nationwide has a price for that. */
  ships: 'nationwide' | 'locally' | null
  shipsFree: boolean
  goesByTruck: boolean
  /**
   * Who of Vicinora's drivers brings it door to door. A car carries the product itself at a fixed price, without options,
   * helpers or a list of items.
   */
  driver: 'van' | 'car' | null
  /** A buyer can ask for a second helper. */
  allowsTwoHelpers: boolean
  /** How many items one request may list. Left out if there is no limit. */
  max_order_d2d?: string
  oldVariants: OldVariants | null
  attributes: { name: string; value: string }[]
  /** The drop-off points where it can be picked up. */
  vendors: VendorRecord[]
  shippoDetail: CarrierOrigin | null
  commissionBands: CommissionBand[]
}

/** A product as the server sends it in a list. */
export interface ProductRow {
  /** The id, as lists spell it. */
  prodict_id?: string
  /** The id, as all other answers spell it. */
  product_id?: string
  user_id?: string
  name: string
  price: string
  quantity: string
  product_status: string
  category_id: string
  category_name: string
  sub_category_id: string
  sub_category_name?: string
  child_category_id: string
  child_category_name?: string
  /** The URL of the first picture or video. */
  image: string
  path_images: string[]
  /** JSON text: the thumbnails of the videos, each `{ video_thumb }`. */
  video_thumb: string
  /** "1" if it can be shipped. */
  shipping: string
  /** "1" if it can be picked up at a drop-off point. */
  dropoff: string
  /** JSON text: the drop-off points. */
  dropoff_location: string
  /** JSON text: the combinations without their ids, or `OldVariants[]`. Empty if there are none. */
  variants: string
  /** JSON text: `ProductVariant[]`. */
  new_variants: string
  /** "new" for combinations, "old" for the older format. */
  variants_type: string
  zipcode: string
}

/** A product as the server sends it alone: for its page, for a purchase and for editing it. */
export interface ProductRecord extends PlainDetails, Omit<ProductRow, 'prodict_id' | 'image'> {
  product_id: string
  user_id: string
  /** "1" if buying it takes a newer app. */
  update_app: string
  /** "1" if it ships nationwide, "2" if it ships otherwise. */
  ship_nationwise: string
  shipping_free: string
  truck_delivery: string
  /** "1" if Vicinora delivers it door to door, "2" by car. */
  vicinora_d_to_d: string
  helper_allowed: string
  max_order_d2d?: string
  sharable_link: string
  image: string[]
  /** JSON texts: the names of its media and their stills, as an edit sends those that it keeps. */
  old_image: string
  old_video_thumb: string
  sellerProfile?: SellerProfileRecord
  /** "1" if the viewer follows the seller. */
  follow: string
  pro_condition_id: string
  /** Joined by commas. */
  product_tags: string
  /** The names of its attributes, and their values at the same positions. */
  attribute: string[]
  subattribute: string[]
  /** JSON text: `AttributeValue[]`. */
  sub_attribute: string
  /** "1" if the seller takes offers. */
  offers: string
  shippoDetail?: CarrierOrigin | CarrierRecord
  /** Told to the seller, if a category's fee was paid for it. */
  paidDetails?: { id: string }
  is_schedule: string
  schedule_date: string
  schedule_time: string
  timezone: string
  /** JSON text: `CommissionBand[]`. */
  new_commission: string
}

/** What a drop-off point asks for bringing a purchase to the buyer's home. */
export interface DeliveryChargeRecord {
  delivery_charge: string
  /** 1 if Vicinora pays for the delivery. */
  free_delivery: string | number
}

/** A buyer's review of a product. */
export interface ReviewRecord {
  id: string
  user_id: string
  username: string
  /** The file name of the reviewer's picture. */
  profile: string
  /** "0" if no stars were given. */
  rating: string
  description: string
  /** JSON text: the photos, each `{ image }` with a file name. */
  images: string
  /** The address under which the photos lie. */
  path: string
  created_at: string
}

export type ProductView = { product_id: string; device_id: string; zipcode: string }

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.PRODUCT_DETAIL]: { fields: { product_id: string; app_version?: string }; answer: ProductRecord }
    [settingsApi.DELIVERY_CHARGE]: { fields: { price: string; unregistered?: '1' }; answer: DeliveryChargeRecord }
    [productApi.PRODUCT_ANALYTICS]: { fields: ProductView & { view: '1' } }
    /** A listing that becomes available again gets its stock: `quantity`, or `update_variants` as JSON. */
    [productApi.UPDATE_PRODUCT_STATUS]: {
      fields: {
        product_id: string
        product_status: string
        quantity?: string
        variant?: string
        update_variants?: string
      }
    }
    [productApi.MARK_STATUS]: { fields: { product_id: string; mark_sold_reason: string; other_reason?: string } }
    [productApi.DELETE_PRODUCT]: { fields: { product_id: string } }
    [productApi.REPORT_PRODUCT]: { fields: { product_id: string; report_reason: string; description: string } }
    [productApi.PRODUCT_REVIEW_LIST]: { fields: { product_id: string }; answer: ReviewRecord[] }
    [productApi.PRODUCT_ADD_REVIEW]: {
      fields: { product_id: string; rating: number; description: string; type: string; 'image[]'?: FilePart[] }
      answer: ReviewRecord
    }
    [wishlistApi.WISHLIST]: { answer: Partial<ProductRow>[] }
    [wishlistApi.ADD]: { fields: { product_id: string }; answer: { product_id: string } }
    [wishlistApi.REMOVE]: { fields: { product_id: string }; answer: { product_id: string } }
  }
}
