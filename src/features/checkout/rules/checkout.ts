import type { Settings } from '@/core/session/rules'
import { areSameTimes, toTiming } from '@/features/delivery/rules/timings'
import type { BuyerDraft } from '@/features/doorToDoor/types'
import type { ProductDetails } from '@/features/product/types'
import { checkoutAmounts, goesDoorToDoor } from '@/features/purchase/rules/checkoutAmounts'
import type { Purchase } from '@/features/purchase/types'
import type { HomeDeliveryDraft } from '@/features/shipping/types'
import { costsMoney } from '@/toolkit/rules/money'

/** What the steps before the checkout have left. */
interface Drafts {
  product: ProductDetails
  /** When it was read, see `useDetail`. */
  loadedAt: number
  settings: Settings
  purchase: Purchase
  home: HomeDeliveryDraft
  doorToDoor: BuyerDraft
  /** Counted like `Date.now()`. */
  now: number
}

export interface CheckoutOptions {
  fromOffer?: boolean
  /** Changes an order that keeps its times in place, rather than by a new offer. */
  editsInPlace?: boolean
}

/** A purchase with its price. What is shown and what is sent both come from this one value. */
export type Checkout = ReturnType<typeof checkoutOf>

export function checkoutOf(drafts: Drafts, options: CheckoutOptions = {}) {
  const { product, settings, purchase, home, doorToDoor, now } = drafts
  const isDoorToDoor = goesDoorToDoor(product, purchase)
  // The seller has to agree to a time, so whatever goes door to door is an offer.
  const fromOffer = options.fromOffer || isDoorToDoor
  const changed = purchase.editDeliverOrderData
  const times = changed?.door_to_door_detail?.timings
  const keepsTimes = !!times && areSameTimes(times, doorToDoor.times.map(toTiming), now)
  const amounts = checkoutAmounts(product, purchase, settings, {
    fromOffer,
    keepsTimes,
    deliveryAmount: home.deliveryAmount,
    charges_per_mile: doorToDoor.D2DCharges?.charges_per_mile,
  })
  return {
    ...drafts,
    fromOffer,
    isDoorToDoor,
    editedInPlace: options.editsInPlace && keepsTimes ? changed : null,
    amounts,
    /** Nobody offers $ 0: where it says so, the amount is still being typed. */
    isFree: !fromOffer && !costsMoney(amounts.payAmount),
  }
}
