import type { Settings } from '@/core/session/rules'
import { flatShipping, isListedDoorToDoor } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { amountOf, rounded } from '@/toolkit/rules/money'
import type { Choices, Purchase } from '../types'
import { chosenPrice } from './choice'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

/** What a price depends on. The checkout passes the whole `buyNow`, the server what its own records say. */
export type Priced = Choices &
  Partial<Pick<Purchase, 'tax' | 'promocodeDetails' | 'd2dCancelCharge'>> & {
    shippoShippingDetails?: { rate: string } | null
  }

/** What is kept outside the purchase. */
interface Extras {
  fromOffer?: boolean
  /** The fee of a home delivery. */
  deliveryAmount?: string
  /** The whole charge of a door-to-door delivery, in spite of its name. */
  charges_per_mile?: string
  /** The order that is changed keeps its delivery's times, which saves the fee for moving them. */
  keepsTimes?: boolean
}

const roundedFee = (text: string | undefined) => rounded(amountOf(text))

/** Whether Vicinora's drivers bring this purchase. Unlike `offersDoorToDoor`, that takes the seller's address. */
export const goesDoorToDoor = (product: ProductDetails, { orderType }: Pick<Choices, 'orderType'>) =>
  orderType === DELIVERY && isListedDoorToDoor(product) && product.d2d_place_id !== ''

/** What one piece costs: the listing's price, or the offered amount in whole cents, as the server keeps it. */
export const unitPriceOf = (product: ProductDetails, choices: Choices, fromOffer = false) =>
  fromOffer ? rounded(amountOf(choices.offerAmount)) : amountOf(chosenPrice(product, choices))

function shippingOf(product: ProductDetails, { orderType, shippoShippingDetails }: Priced) {
  if (orderType !== SHIPPING || product.ships !== 'nationwide') return 0
  return amountOf(shippoShippingDetails ? shippoShippingDetails.rate : flatShipping(product))
}

/**
 * All amounts of a purchase, in dollars and unrounded. Round each by itself, with `twoDecimals` or `toCents`: the amount
 * to pay is not the sum of its rounded parts.
 */
export function checkoutAmounts(
  product: ProductDetails,
  purchase: Priced,
  settings: Settings,
  { fromOffer, deliveryAmount, charges_per_mile, keepsTimes = false }: Extras = {},
) {
  const { orderType, quantity, promocodeDetails: promo } = purchase
  const isDoorToDoor = goesDoorToDoor(product, purchase)

  const unitPrice = unitPriceOf(product, purchase, fromOffer)
  const promoBasePrice = unitPrice * quantity
  // A promo acts by this price alone: its discount is shown, but not taken off again.
  const itemsAmount = promo?.product_price ? amountOf(promo.product_price) : promoBasePrice

  const paysForPickUp = orderType === PICKUP && product.vendors.length > 0 && !settings.isPickUpFree
  const pickUpFee = paysForPickUp ? amountOf(settings.pickup_fee) : 0
  const driversCharge = product.driver === 'car' ? product.car_delivery_price : charges_per_mile
  const platformDeliveryCharge = isDoorToDoor ? roundedFee(driversCharge) : 0
  const homeDeliveryFee = orderType === DELIVERY && !isDoorToDoor ? roundedFee(deliveryAmount) : 0
  const shippingAmount = shippingOf(product, purchase)
  const changeFee = isDoorToDoor && !keepsTimes ? amountOf(purchase.d2dCancelCharge) : 0

  const taxPercent = amountOf(purchase.tax)
  const taxable = itemsAmount + pickUpFee + platformDeliveryCharge + homeDeliveryFee + shippingAmount

  return {
    unitPrice,
    quantity,
    promoBasePrice,
    itemsAmount,
    discountAmount: amountOf(promo?.discount_amount),
    pickUpFee,
    platformDeliveryCharge,
    homeDeliveryFee,
    shippingAmount,
    /** Before tax, and without what is paid for Vicinora's drivers. */
    orderTotal: itemsAmount + pickUpFee + homeDeliveryFee + shippingAmount,
    taxPercent,
    taxAmount: (taxable * taxPercent) / 100,
    changeFee,
    payAmount: (taxable * (taxPercent + 100)) / 100 + changeFee,
  }
}
