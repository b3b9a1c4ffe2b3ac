import { configVicinora } from '@/core/config'
import type { Settings } from '@/core/session/rules'
import { listingSteps } from '@/features/marketplace/rules/listingSteps'
import { flatShipping } from '@/features/product/rules/deliveryMethods'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { ListingDraft } from '../types'
import { typedCents } from './priceRules'

type Rules = FieldRule<keyof ListingDraft>[]

/** Whether the category asks for one of these additional steps. */
export const hasExtra = ({ category }: Pick<ListingDraft, 'category'>, ...ids: string[]) =>
  !!category?.extra_attibute.some(({ id }) => ids.includes(id))

/** Whether listings of this category have ways of delivery, and take offers. */
export const takesDelivery = (draft: Pick<ListingDraft, 'category'>) =>
  hasExtra(draft, listingSteps.dropOff, listingSteps.shipping)

/** Without it, the price step is the last one. */
export const hasDeliveryStep = (draft: Pick<ListingDraft, 'category'>, settings: Settings | null) =>
  takesDelivery(draft) && !!(settings?.hasDropOff || settings?.hasShipping)

/** A listing that is delivered door to door keeps its switch, even where new ones don't get it. */
export const hadDoorToDoor = ({ edit_product_data }: Pick<ListingDraft, 'edit_product_data'>) =>
  edit_product_data?.vicinora_d_to_d === '1'

export const hasDoorToDoorSwitch = (
  draft: ListingDraft,
  settings: Settings | null,
  { isServed }: { isServed: boolean },
) =>
  hadDoorToDoor(draft) ||
  (isServed &&
    configVicinora.vicinora_d2d_available &&
    settings?.hasDoorToDoor &&
    hasExtra(draft, listingSteps.doorToDoor))

/** An older listing ships at a cost that its seller has named. It keeps that until another way is chosen. Else empty. */
export function ownShippingCost({ edit_product_data, shipping_free, isShippingAddressVerified }: ListingDraft) {
  return edit_product_data && !shipping_free && !isShippingAddressVerified ? flatShipping(edit_product_data) : ''
}

/** Shipping with the label of our carrier, at the buyer's cost. */
const usesCarrier = (draft: ListingDraft) =>
  draft.productShippingSwitch && !draft.shipping_free && !ownShippingCost(draft)

type Offered = Pick<
  ListingDraft,
  'productPrice' | 'variants' | 'productMinimumAmountOfferSwitch' | 'productMinimumAmountOffer'
>

/** With combinations the minimum is a percentage of the price, of which they have several. */
export function minimumOfferRules(draft: Offered): Rules {
  if (!draft.productMinimumAmountOfferSwitch) return []
  const minimum = typedCents(draft.productMinimumAmountOffer)
  const whole = typedCents(draft.variants.length ? '100' : draft.productPrice)
  const isWithinPrice = (minimum ?? 0) <= (whole ?? 0)
  return [
    [minimum !== 0, 'Minimum offer amount cannot be 0.', 'productMinimumAmountOffer'],
    [isWithinPrice, 'Minimum offer amount cannot be more than price.', 'productMinimumAmountOffer'],
    [minimum !== null, 'Minimum offer amount cannot be empty.', 'productMinimumAmountOffer'],
  ]
}

export const noPackageSize = 'Please select Package Size.'
export const noDropOffPoint = 'Please Select one or more preferred drop off location.'

export const deliveryRules = (draft: ListingDraft): Rules => [
  [!usesCarrier(draft) || draft.isShippingAddressVerified, noPackageSize, 'productShippingDetails'],
  [
    !draft.productDropoffSwitch || draft.selectedDropOffCustomData.length > 0,
    noDropOffPoint,
    'selectedDropOffCustomData',
  ],
  ...minimumOfferRules(draft),
]
