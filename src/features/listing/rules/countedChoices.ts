import type { Settings } from '@/core/session/rules'
import type { ListingDraft } from '../types'
import { deliveryRules, hadDoorToDoor, hasDeliveryStep, takesDelivery } from './deliveryRules'
import { asksForCondition } from './itemRules'

/** Drop-off points take new listings from sellers whose zip code begins like this. */
const dropOffRegion = '370'

/** Which of the delivery step's cards the seller is shown. */
export function deliveryCards(draft: Pick<ListingDraft, 'category'>, settings: Settings | null, zip: string) {
  const hasStep = hasDeliveryStep(draft, settings)
  return {
    shipping: hasStep && !!settings?.hasShipping,
    dropOff: hasStep && !!settings?.hasDropOff && zip.startsWith(dropOffRegion),
    offers: hasStep,
  }
}

/**
 * The draft as it is checked, shown and sent. It keeps all that was ever chosen, for when the seller takes another category
 * again, but nothing counts that the category doesn't offer. Where only the card is missing, what an edited listing has stays,
 * and what breaks a rule doesn't count: nobody could mend it.
 */
export function countedChoices(draft: ListingDraft, settings: Settings | null, zip: string): ListingDraft {
  const cards = deliveryCards(draft, settings, zip)
  const broken = deliveryRules(draft).flatMap(([holds, , field]) => (holds ? [] : field))
  const counts = (isShown: boolean, field: keyof ListingDraft) =>
    takesDelivery(draft) && (isShown || !broken.includes(field))

  // Door-to-door delivery has settings of its own, too, by which a listing of any category may have it.
  const staysInCategory = draft.edit_product_data?.category_id === draft.category?.category_id
  const hasPickUp = hadDoorToDoor(draft) || draft.D2DAddress !== ''
  return {
    ...draft,
    ...(!asksForCondition(draft) && { productCondition: '', productConditionName: '' }),
    productShippingSwitch: draft.productShippingSwitch && counts(cards.shipping, 'productShippingDetails'),
    productDropoffSwitch: draft.productDropoffSwitch && counts(cards.dropOff, 'selectedDropOffCustomData'),
    productMinimumAmountOfferSwitch:
      draft.productMinimumAmountOfferSwitch && counts(cards.offers, 'productMinimumAmountOffer'),
    productVicinoraD2DSwitch: draft.productVicinoraD2DSwitch && hasPickUp && (takesDelivery(draft) || staysInCategory),
  }
}
