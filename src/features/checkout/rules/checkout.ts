import type { AppSettingsRecord } from '@/core/types'
import type { ProductDetails } from '@/features/product/types'
import { checkoutAmounts, goesDoorToDoor } from '@/features/purchase/rules/checkoutAmounts'
import type { Purchase } from '@/features/purchase/types'
import type { HomeDeliveryDraft } from '@/features/shipping/types'

/** What the steps before the checkout have left. */
export interface Drafts {
  product: ProductDetails
  settings: AppSettingsRecord
  purchase: Purchase
  home: HomeDeliveryDraft
  fromOffer: boolean
}

/** A purchase with its price. What is shown and what is sent both come from this one value. */
export type Checkout = ReturnType<typeof checkoutOf>

export function checkoutOf(drafts: Drafts) {
  const { product, settings, purchase, home } = drafts
  const isDoorToDoor = goesDoorToDoor(product, purchase)
  // The seller has to agree to a time, so whatever goes door to door is an offer.
  const fromOffer = drafts.fromOffer || isDoorToDoor
  const amounts = checkoutAmounts(product, purchase, settings, { fromOffer, deliveryAmount: home.deliveryAmount })
  return { ...drafts, fromOffer, isDoorToDoor, amounts }
}
