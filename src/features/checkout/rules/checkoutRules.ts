import { needsRate } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { chosenPrice } from '@/features/purchase/rules/choice'
import { chooseMethod } from '@/features/purchase/rules/choiceRules'
import { offerRules } from '@/features/purchase/rules/offerRules'
import type { Purchase } from '@/features/purchase/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { Checkout } from './checkout'
import { checkYourAddress, choosePickUp, isComplete } from './destination'

const { SHIPPING } = ORDER_TYPE

/** What a purchase needs before it is sent, apart from a means of payment. */
export function checkoutRules(checkout: Checkout): FieldRule<keyof Purchase>[] {
  const { product, purchase, doorToDoor, fromOffer, isDoorToDoor } = checkout
  const isShipped = purchase.orderType === SHIPPING
  /** A carrier prices a parcel to an address that it has checked. */
  const hasPrice = !needsRate(product) || !!(purchase.shippoShippingDetails ?? purchase.shippoAddressObjectId)
  // The amount of an order that is being changed was agreed on, whatever the listing costs by now.
  const namesAmount = fromOffer && !purchase.editDeliverOrderData
  return [
    [purchase.orderType !== '0', chooseMethod, 'orderType'],
    [!isShipped || (isComplete(purchase) && hasPrice), checkYourAddress, 'addressLine1'],
    [!isDoorToDoor || doorToDoor.times.length > 0, 'Please add timing(s) to continue.', 'orderType'],
    [isShipped || isDoorToDoor || purchase.pickUpLocation.length > 0, choosePickUp, 'pickUpLocation'],
    ...(namesAmount ? offerRules(purchase.offerAmount, product, chosenPrice(product, purchase)) : []),
  ]
}
