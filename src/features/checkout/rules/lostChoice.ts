import { canStillChange, noLongerOffered, orderHasMovedOn } from '@/features/doorToDoor/rules/isStillOffered'
import { mayChangeDelivery } from '@/features/orderRecord/rules/mayCancel'
import type { Order } from '@/features/orderRecord/types'
import { refusals } from '@/features/product/rules/refusals'
import { canBeBought, stockLeft } from '@/features/product/rules/stock'
import { variantRules } from '@/features/purchase/rules/choiceRules'
import { nextStep } from '@/features/purchase/rules/nextStep'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import type { Checkout } from './checkout'

/** Whether the steps before the checkout were those of the way of delivery that the listing has today. */
function hasDelivery({ product, settings, purchase, doorToDoor }: Checkout) {
  const { orderType, pickUpLocation } = purchase
  const { times, items } = doorToDoor
  const step = nextStep(product, settings, orderType)
  if (step === 'homeDeliveryAddress') return pickUpLocation.length > 0
  if (step === 'doorToDoorAddress') return times.length > 0 && (product.driver === 'car' || items.length > 0)
  return step === 'checkout' && orderType !== '0'
}

/**
 * Says what the seller or other buyers have made impossible, if the checkout itself can't mend it. `changed` is the order
 * that it changes, as far as the app knows it by now.
 */
export function lostChoice(checkout: Checkout, changed?: Order | null): string | undefined {
  const { product, purchase } = checkout
  const { editDeliverOrderData: order } = purchase
  if (changed && !mayChangeDelivery(changed)) return orderHasMovedOn
  if (order) return canStillChange(product, order) ? undefined : noLongerOffered
  if (!canBeBought(product)) return (stockLeft(product) ? refusals.notForSale : refusals.soldOut).text
  if (firstFailing(variantRules(product, purchase))) return refusals.variantIsGone.text
  return hasDelivery(checkout) ? undefined : refusals.deliveryIsGone.text
}
