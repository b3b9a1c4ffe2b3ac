import { configVicinora } from '@/core/config'
import type { Settings } from '@/core/session/rules'
import { settingsOf } from '@/core/session/settingsOf'
import type { AppState } from '@/core/store/state'
import { locationLine } from '@/features/delivery/rules/locationLine'
import { shouldProductGoUnderReview } from '@/features/product/rules/underReview'
import { flagOf } from '@/toolkit/rules/presence'
import { scheduleFields } from '@/toolkit/rules/schedule'
import { countedDraft } from '../countedDraft'
import { doorToDoorFields } from '../doorToDoorFields'
import { listingPlace } from '../listingPlace'
import { hadDoorToDoor, hasDeliveryStep, ownShippingCost } from '../rules/deliveryRules'
import type { CommissionRecord, ListingDraft, ListingFormData } from '../types'

const jsonOrEmpty = (list: readonly unknown[]) => (list.length ? JSON.stringify(list) : '')

function shippingFields(draft: ListingDraft) {
  if (!draft.productShippingSwitch) return { ship_nationwise: '0', shipping: '' }
  if (draft.shipping_free) return { ship_nationwise: '1', shipping_free: '1', shipping: '' }
  const ownCost = ownShippingCost(draft)
  if (ownCost) return { ship_nationwise: '1', shipping: ownCost }
  return {
    shipping: '',
    remember_shipping_details: '1',
    ship_nationwise: '1',
    shippo_weight: draft.shipping_weight,
    shippo_mass_unit: draft.shipping_weight_type,
    object_id: draft.productShippingDetails?.object_id,
    parcel_id: draft.parcel_id || undefined,
  }
}

function dropOffFields({ productDropoffSwitch, selectedDropOffCustomData }: ListingDraft) {
  const points = productDropoffSwitch ? selectedDropOffCustomData : []
  return {
    dropoff: flagOf(points.length > 0),
    dropoff_location: jsonOrEmpty(points.map((vendor) => ({ ...vendor, location: locationLine(vendor) }))),
  }
}

/** Where the service is switched off, a listing says nothing about it. */
function driverFields(draft: ListingDraft, settings: Settings | null) {
  const isOffered = settings?.hasDoorToDoor || hadDoorToDoor(draft)
  if (!configVicinora.vicinora_d2d_available || !isOffered) return {}
  const isOn = draft.productVicinoraD2DSwitch
  return { vicinora_d_to_d: flagOf(isOn), ...(isOn && draft.D2DAddress !== '' && doorToDoorFields(draft)) }
}

const commissionFields = (commission: CommissionRecord | null) => ({
  commission_percentage: (commission?.type === 'flate_rate' ? commission.flate_rate : commission?.percentage) ?? '',
  new_commission: commission?.new_commission ?? '',
  commission_amount: commission && Number(commission.vicinora_amount) ? commission.vicinora_amount : '',
  commission_type: commission?.type ?? '',
  pro_amt_after_commission: commission?.seller_amount ?? '',
})

function underReview(draft: ListingDraft, location: string) {
  if (!draft.edit_product_data) return undefined
  const [image, before] = [draft.uploadImage, draft.mediaBefore].map((media) => media.map(({ uri }) => uri))
  const edited = { name: draft.productTitle, description: draft.productDescribe, location, image: image! }
  return flagOf(shouldProductGoUnderReview(edited, { ...draft.edit_product_data, image: before! }))
}

/** The draft as a save sends it, from whichever step. Media and payment are added to it. */
export function listingForm(state: AppState): ListingFormData {
  const draft = countedDraft(state)
  const settings = settingsOf(state)
  const { category, variants, productMinimumAmountOfferSwitch: takesOffers } = draft
  const place = listingPlace(state)
  return {
    name: draft.productTitle,
    description: draft.productDescribe,
    brand: '',
    variants: jsonOrEmpty(variants),
    price: variants.length ? '0' : draft.productPrice,
    quantity: variants.length ? '-1' : draft.productQuantity,
    category_id: category?.category_id ?? '0',
    sub_category_id: draft.subCategory?.id ?? '0',
    child_category_id: draft.childCategory?.id ?? '',
    attribute: jsonOrEmpty(category?.cat_attibute.map(({ filter_id }) => ({ filter_id })) ?? []),
    sub_attribute: jsonOrEmpty(draft.productAttributes),
    location: place?.address,
    longitude: String(place?.long ?? ''),
    latitude: String(place?.lat ?? ''),
    pro_condition_id: draft.productCondition,
    extra_option: '',
    ...shippingFields(draft),
    ...dropOffFields(draft),
    ...driverFields(draft, settings),
    offers: flagOf(takesOffers),
    min_offer_amount: takesOffers ? draft.productMinimumAmountOffer : '',
    zipcode: place?.zip ?? '',
    ...commissionFields(hasDeliveryStep(draft, settings) ? draft.commission : null),
    shipping_fee: settings?.pickup_fee ?? '',
    dropoff_fee: settings?.dropoff_fee ?? '',
    check_new_phase: '1',
    phase: configVicinora.phase,
    product_tags: draft.product_tags.join(','),
    paid_category: category?.paid_listing ?? '',
    email: state.user.userData?.email ?? '',
    is_subscription: state.user.userData?.is_subscription ?? '',
    ...scheduleFields(draft.schedule),
    under_review: underReview(draft, place?.address ?? ''),
  }
}
