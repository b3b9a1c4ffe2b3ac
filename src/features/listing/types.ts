import type { authApi, productApi, settingsApi } from '@/core/api/endpoints'
import type { LocationRecord } from '@/core/types'
import type { DeliveryOption } from '@/features/delivery/types'
import type { CategoryRecord } from '@/features/marketplace/types'
import type { PaymentFields } from '@/features/payments/types'
import type { ProductRecord, ProductVariant, VendorRecord } from '@/features/product/types'
import type { Schedule, ScheduleFields } from '@/toolkit/rules/schedule'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'

/** A sub or child category, as far as a listing knows it. */
export interface CategoryLevel {
  id: string
  name: string
}

/** What the seller says about one attribute. A dropdown's two values are null until one is chosen. */
export interface AttributeEntry {
  filter_id: string
  value_id: string | null
  /** For a range, its ends, as "10;250". */
  value: string | null
}

/** One combination, such as "M" and "blue", as it is sent with a listing. */
export type VariantCombination = Pick<ProductVariant, 'fields' | 'price' | 'quantity'>

/** The address that parcels are shipped from, and the parcel's size. */
export interface ShipFrom {
  name: string
  addressLine1: string
  addressLine2: string
  city: string
  state: string
  zipcode: string
  isZipcodeVerified: boolean
  /** The carriers have accepted the address as it stands. */
  isShippingAddressVerified: boolean
  /** Empty until one is chosen. */
  parcel_id: string
}

/** What the driver has to know about the place where the item is collected. */
export interface PickUp {
  D2DAddress: string
  D2DAddressPlaceId: string
  D2DAppartment: string
  D2DDescribe: string
  /** An id of `preferredD2DTiming`. */
  D2DPreferredTiming: string
  /** The ticked options, each with the chosen value. Null until the seller has been shown them. */
  D2DSelectedOptions: DeliveryOption[] | null
}

/** The listing that is being written or edited. It holds choices only: each step loads the lists that it offers. */
export interface ListingDraft extends ShipFrom, PickUp, MediaDraft {
  /** The listing as it was loaded for editing. Null for a new one. */
  edit_product_data: ProductRecord | null
  /** An edit as it was last sent: without an answer, nobody knows whether it was saved. */
  lastSent: ListingDraft | null

  /** Also says which attributes and steps there are, and what a listing costs. */
  category: CategoryRecord | null
  subCategory: CategoryLevel | null
  childCategory: CategoryLevel | null

  productTitle: string
  uploadImage: MediaItem[]

  /** A `pro_condition_id`, or empty. */
  productCondition: string
  productConditionName: string
  productDescribe: string
  product_tags: string[]
  /** One for each dropdown and range of the category. */
  productAttributes: AttributeEntry[]

  productPrice: string
  productQuantity: string
  /** Confirmed rows only. If there are any, they hold price and stock. */
  variants: VariantCombination[]
  /** A place chosen for this listing, or an edited one's own. Read it with `listingPlace`. */
  productLocation: LocationRecord | null

  productShippingSwitch: boolean
  shipping_free: boolean
  /** The ship-from address, as registered with the carriers. */
  productShippingDetails: { object_id: string } | null
  shipping_weight: string
  shipping_weight_type: 'lb' | 'oz'

  productDropoffSwitch: boolean
  /** The confirmed drop-off points. */
  selectedDropOffCustomData: VendorRecord[]
  productVicinoraD2DSwitch: boolean

  productMinimumAmountOfferSwitch: boolean
  productMinimumAmountOffer: string
  schedule: Schedule

  /** As the server has told it on the way to the delivery step. */
  commission: CommissionRecord | null
}

/** A size of parcel that our carrier takes. */
export interface ParcelRecord {
  parcel_id: string
  parcel_name: string
  length: string
  width: string
  height: string
  distance_unit: string
}

type Texts<Name extends string> = Record<Name, string>

/** A listing as it is saved. Lists travel as JSON text, switches as "1" or "0". Its media follow by themselves. */
export type ListingFormData = ScheduleFields &
  Texts<'name' | 'description' | 'brand' | 'product_tags' | 'pro_condition_id' | 'extra_option'> &
  Texts<'category_id' | 'sub_category_id' | 'child_category_id' | 'attribute' | 'sub_attribute' | 'paid_category'> &
  Texts<'variants' | 'price' | 'quantity' | 'offers' | 'min_offer_amount'> &
  Texts<'zipcode' | 'longitude' | 'latitude' | 'ship_nationwise' | 'shipping' | 'dropoff' | 'dropoff_location'> &
  Texts<'commission_percentage' | 'new_commission' | 'commission_amount' | 'commission_type'> &
  Texts<'pro_amt_after_commission' | 'shipping_fee' | 'dropoff_fee'> &
  Texts<'check_new_phase' | 'phase' | 'email' | 'is_subscription'> &
  Partial<
    Texts<'location' | 'under_review' | 'shipping_free' | 'remember_shipping_details'> &
      Texts<'shippo_weight' | 'shippo_mass_unit' | 'object_id' | 'parcel_id'> &
      Texts<'vicinora_d_to_d' | 'd2d_address' | 'd2d_apartment_no' | 'd2d_place_id'> &
      Texts<'d2d_options' | 'd2d_preferred_timing' | 'd2d_description'>
  >

/** Not every save has the payment's fields. */
type SavedListing = ListingFormData & Partial<Texts<keyof PaymentFields>>

/** What is known of a listing that has just been saved. */
export type SavedProduct = Pick<ProductRecord, 'product_id'> & Partial<Pick<ProductRecord, 'sharable_link'>>

/** How a price is divided between the seller and Vicinora. */
export interface CommissionRecord {
  type: 'flate_rate' | 'percentage'
  flate_rate: string
  percentage: string
  /** "1" if there is currently no commission. */
  free: string
  seller_amount: string
  vicinora_amount: string
  /** The commission for each price range, as JSON. */
  new_commission: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.ADD_PRODUCT]: { fields: SavedListing; answer: SavedProduct }
    [productApi.EDIT_PRODUCT]: { fields: SavedListing & KeptMedia & { product_id: string }; answer: SavedProduct }
    [productApi.GET_EDIT_PRODUCT_DATA]: { fields: { product_id: string }; answer: ProductRecord }
    [productApi.PRODUCT_DROPOFF]: { answer: VendorRecord[] }
    [productApi.SHIPPO_PARCEL_LIST]: { answer: ParcelRecord[] }
    [settingsApi.COMMISSION]: { fields: { price: string }; answer: CommissionRecord }
    [authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE]: { answer: unknown }
  }
}
