import type { authApi, settingsApi } from '@/core/api/endpoints'
import type { LocationRecord } from '@/core/types'
import type { CategoryRecord } from '@/features/marketplace/types'
import type { ProductRecord, ProductVariant, VendorRecord } from '@/features/product/types'
import type { Schedule } from '@/toolkit/rules/schedule'
import type { MediaItem } from '@/toolkit/upload/types'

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
  D2DSelectedOptions: { option_id: string; value: string | null }[] | null
}

/** The listing that is being written or edited. It holds choices only: each step loads the lists that it offers. */
export interface ListingDraft extends ShipFrom, PickUp {
  /** The listing as it was loaded for editing. Null for a new one. */
  edit_product_data: ProductRecord | null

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
  /** Joined by commas. */
  product_tags: string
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
}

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
    [settingsApi.COMMISSION]: { fields: { price: string }; answer: CommissionRecord }
    [authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE]: { answer: unknown }
  }
}
