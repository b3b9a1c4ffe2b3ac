import { needsRate } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { chosenPrice } from '@/features/purchase/rules/choice'
import { offerRules } from '@/features/purchase/rules/offerRules'
import type { Purchase } from '@/features/purchase/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { Checkout } from './checkout'
import { checkYourAddress, choosePickUp, isComplete } from './destination'

const { SHIPPING, PICKUP } = ORDER_TYPE

/** What a purchase still needs of its checkout, apart from a means of payment. `lostChoice` sees to what came before. */
export function checkoutRules(checkout: Checkout): FieldRule<keyof Purchase>[] {
  const { product, purchase, fromOffer } = checkout
  const isShipped = purchase.orderType === SHIPPING
  /** A carrier prices a parcel to an address that it has checked. */
  const hasPrice = !needsRate(product) || !!(purchase.shippoShippingDetails ?? purchase.shippoAddressObjectId)
  // The amount of an order that is being changed was agreed on, whatever the listing costs by now.
  const namesAmount = fromOffer && !purchase.editDeliverOrderData
  return [
    [!isShipped || (isComplete(purchase) && hasPrice), checkYourAddress, 'addressLine1'],
    [purchase.orderType !== PICKUP || purchase.pickUpLocation.length > 0, choosePickUp, 'pickUpLocation'],
    ...(namesAmount ? offerRules(purchase.offerAmount, product, chosenPrice(product, purchase)) : []),
  ]
}
