import { readSelection } from '@/features/delivery/rules/options'
import type { CategoryRecord } from '@/features/marketplace/types'
import { readVariants } from '@/features/product/rules/variants'
import type { ProductRecord, VendorRecord } from '@/features/product/types'
import { fiveDigits } from '@/features/shipping/rules/addresses'
import { parseJSONList } from '@/toolkit/rules/json'
import { givenTexts } from '@/toolkit/rules/presence'
import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { tagsOf } from '@/toolkit/rules/tags'
import type { MediaItem } from '@/toolkit/upload/types'
import { noPickUp, noShipFrom } from '../addProductSlice'
import type { AttributeEntry, ListingDraft, PickUp, ShipFrom } from '../types'

/** Shipping has two codes for yes. */
const isSet = (code: string) => !!code && code !== '0'

const levelOf = (id: string, name = '') => (isSet(id) && id !== 'null' ? { id, name } : null)

type Parcel = ShipFrom & Pick<ListingDraft, 'productShippingDetails' | 'shipping_weight' | 'shipping_weight_type'>

const carrierFields = [
  'object_id',
  'shippo_name',
  'shippo_street1',
  'shippo_street2',
  'shippo_city',
  'shippo_state',
  'shippo_zipcode',
  'shippo_weight',
  'shippo_mass_unit',
  'parcel_id',
] as const

function parcelOf({ shippoDetail }: ProductRecord): Parcel {
  if (!shippoDetail || !('shippo_name' in shippoDetail))
    return { ...noShipFrom, productShippingDetails: null, shipping_weight: '', shipping_weight_type: 'lb' }
  const carrier = givenTexts(shippoDetail, carrierFields)
  return {
    productShippingDetails: { object_id: carrier.object_id },
    name: carrier.shippo_name,
    addressLine1: carrier.shippo_street1,
    addressLine2: carrier.shippo_street2,
    city: carrier.shippo_city,
    state: carrier.shippo_state,
    zipcode: fiveDigits(carrier.shippo_zipcode),
    isZipcodeVerified: true,
    isShippingAddressVerified: true,
    shipping_weight: carrier.shippo_weight,
    shipping_weight_type: carrier.shippo_mass_unit === 'oz' ? 'oz' : 'lb',
    parcel_id: carrier.parcel_id,
  }
}

function pickUpOf(record: ProductRecord): PickUp {
  const options = readSelection(record.d2d_options)
  return {
    D2DAddress: record.d2d_address,
    D2DAddressPlaceId: record.d2d_place_id,
    D2DAppartment: record.d2d_apartment_no,
    D2DDescribe: record.d2d_description,
    D2DPreferredTiming: record.d2d_preferred_timing || noPickUp.D2DPreferredTiming,
    // A seller who has given the address and ticked nothing has chosen that too.
    D2DSelectedOptions: options.length || record.d2d_place_id ? options : null,
  }
}

/** How many pieces there are, of the listing itself or of each combination. */
const stockOf = (record: ProductRecord): Pick<ListingDraft, 'productQuantity' | 'variants'> => ({
  productQuantity: record.quantity === '-1' ? '' : record.quantity,
  variants: readVariants(record).map(({ fields, quantity, price }) => ({ fields, quantity, price })),
})

/** A listing as the draft of its edit. Saved as it stands, it changes nothing. */
export function draftOf(record: ProductRecord, media: MediaItem[], category: CategoryRecord | null): ListingDraft {
  const stock = stockOf(record)
  const takesOffers = isSet(record.offers)
  return {
    edit_product_data: record,
    lastSent: null,
    category,
    subCategory: levelOf(record.sub_category_id, record.sub_category_name),
    childCategory: levelOf(record.child_category_id, record.child_category_name),

    productTitle: record.name,
    uploadImage: media,
    mediaBefore: media,
    productCondition: record.pro_condition_id,
    productConditionName: record.pro_condition_name,
    productDescribe: record.description,
    product_tags: tagsOf(record.product_tags),
    productAttributes: parseJSONList<AttributeEntry>(record.sub_attribute),

    productPrice: stock.variants.length ? '' : record.price,
    ...stock,
    productLocation: { address: record.location, zip: record.zipcode, lat: null, long: null },

    productShippingSwitch: isSet(record.ship_nationwise),
    shipping_free: record.shipping_free === '1',
    ...parcelOf(record),
    productDropoffSwitch: isSet(record.dropoff),
    selectedDropOffCustomData: parseJSONList<VendorRecord>(record.dropoff_location),
    productVicinoraD2DSwitch: record.vicinora_d_to_d === '1',
    ...pickUpOf(record),

    productMinimumAmountOfferSwitch: takesOffers,
    productMinimumAmountOffer: takesOffers ? record.min_offer_amount : '',
    schedule: scheduleFromRecord(record),
    commission: null,
  }
}
