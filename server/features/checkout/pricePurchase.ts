/*
 * Checks a purchase form against the stored listing and works out every amount anew, giving the
 * terms from which an order is made. The order of steps matters: the listing and any replaced
 * order come first, then stock, item price and promo code, then the destination, whose tax and
 * fees go into the final amounts. The result is compared with the amount that the buyer was shown.
 * Orders and offers share this path and differ only in whether an offered amount is passed in.
 */
import { deliveryMethods } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { refusals } from '@/features/product/rules/refusals'
import { isForSale } from '@/features/product/rules/stock'
import type { ProductDetails } from '@/features/product/types'
import { checkoutAmounts } from '@/features/purchase/rules/checkoutAmounts'
import { choiceIn, chosenPrice, chosenStock, varientOf } from '@/features/purchase/rules/choice'
import { nextStep } from '@/features/purchase/rules/nextStep'
import { offerRules } from '@/features/purchase/rules/offerRules'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import type { StoredOrder } from '../orders/orders'
import { priceColumns } from '../orders/priceColumns'
import { requireOrdering } from '../orders/requireOrdering'
import { priceHasChanged } from '../payments/takePayment'
import { notEnoughLeft } from '../product/changeStock'
import { applyPromoCode } from '../product/promoCodes'
import { settingsOf } from '../shell/settings'
import { changeableOrder, piecesFreedBy } from './changeableOrder'
import { deliveredHome, doorToDoor, pickUp, shipping, type Destination } from './destination'
import { productForBuyer } from './productForBuyer'
import type { PurchaseContext } from './purchaseShape'
import type { Terms } from './terms'

/**
 * A function, so that a refusal is created only when it is thrown.
 */
const notOffered = () => refuse('This way of delivery is not available for this product.')

/** What the way of delivery depends on, besides the form. `listPrice` is the items' amount in the listing, in cents. */
interface Circumstances {
  /**
   * True when the buyer named a price, which door-to-door delivery requires.
   */
  fromOffer: boolean
  listPrice: number
  replaced: StoredOrder | undefined
}

function destinationOf(
  context: PurchaseContext,
  product: ProductDetails,
  { fromOffer, listPrice, replaced }: Circumstances,
): Destination {
  const { order_type } = context.fields
  const settings = settingsOf(context.db)
  // The form's order type must be among the methods that this listing and the current settings
  // allow, before any address is looked at.
  if (!deliveryMethods(product, settings).some(({ orderType }) => orderType === order_type)) throw notOffered()
  if (order_type === ORDER_TYPE.SHIPPING) return shipping(context, product)
  if (order_type === ORDER_TYPE.PICKUP) return pickUp(context, product)
  // Shipping and pick-up are settled above, so this only tells the kinds of delivery apart: from a
  // shop or by truck, or door to door.
  const step = nextStep(product, settings, order_type)
  if (step === 'homeDeliveryAddress') return deliveredHome(context, product, listPrice)
  // The seller has to agree to a time, so a driver comes only with an offer.
  if (step === 'doorToDoorAddress' && fromOffer) return doorToDoor(context, product, replaced)
  throw notOffered()
}

/**
 * The one check and price of orders and offers, all from the server's own records. It refuses a form whose `pay_amount`
 * is another. `offer_amount`, in cents for one piece, makes it an offer.
 */
export function pricePurchase(context: PurchaseContext, offer_amount?: number): Terms {
  const { db, fields, user } = context
  const { product_id, order_type, quantity } = fields
  // Compared with undefined, so an offered amount of 0 still counts as an offer and has to pass
  // the offer rules.
  const fromOffer = offer_amount !== undefined
  requireOrdering(db)

  const product = productForBuyer(db, product_id, user.user_id)
  if (product.user_id === user.user_id) throw refuse((fromOffer ? refusals.offeringForOwn : refusals.buyingOwn).text)
  // Throws unless the named order is this buyer's, for this product, and still open to a change of
  // delivery. Without an id nothing is replaced.
  const replaced = fields.cancel_order_id
    ? changeableOrder(db, fields.cancel_order_id, user.user_id, product_id)
    : undefined

  const choice = choiceIn(fields.varient)
  const varient = varientOf(product, choice)
  if (varient === null) throw refuse(refusals.variantIsGone.text)
  const freed = piecesFreedBy(replaced, varient)
  // The replaced order gives its pieces back before the new one takes any. With 1 piece in stock
  // and 2 freed, an order of 3 passes and one of 4 is refused. A missing stock figure counts as 0.
  const left = (chosenStock(product, choice) ?? 0) + freed
  if (left < quantity) throw notEnoughLeft(left)
  // The replaced order may be what sold the listing out, so a sold listing still passes when an
  // order is being replaced.
  const comesBack = replaced && product.product_status === productSetStatus.Sold
  if (!isForSale(product) && !comesBack) throw refuse(refusals.notForSale.text)

  const price = chosenPrice(product, choice)
  const offerAmount = fromOffer ? amountText(offer_amount) : ''
  // Whoever changes a delivery keeps the price that was agreed on for this variant, whatever it costs by now.
  const isAgreed = freed > 0 && offer_amount === replaced?.item_cost
  if (fromOffer && !isAgreed) check(offerRules(offerAmount, product, price))
  // In cents for one piece: the offered amount if there is one, otherwise the listing's price.
  const item_cost = offer_amount ?? toCents(Number(price))

  const promocode = fields.promocode.toUpperCase()
  // A code that the replaced order already used is passed on as acceptable even after it expired,
  // so changing a delivery need not lose the discount.
  const evenIfExpired = promocode === replaced?.promocode
  // The code applies to the items as they are actually priced: 3 pieces at 1250 cents make 3750.
  const promocodeDetails = promocode ? applyPromoCode(promocode, item_cost * quantity, { evenIfExpired }) : null

  // From the listing even for an offer. Two pieces listed at 2000 cents and offered at 1500 give
  // 4000 here, while the promo code is applied to 3000.
  const listPrice = toCents(Number(price)) * quantity
  // Tax and fees are split off for the calculation below; what remains are the order's columns and
  // the parcel's address.
  const { tax, fees = {}, ...destination } = destinationOf(context, product, { fromOffer, listPrice, replaced })
  const amounts = checkoutAmounts(
    product,
    {
      ...choice,
      orderType: order_type,
      quantity,
      offerAmount,
      tax,
      promocodeDetails,
      shippoShippingDetails: fees.rate ? { rate: fees.rate } : null,
      d2dCancelCharge: fees.changeFee,
    },
    settingsOf(db),
    { fromOffer, ...fees },
  )
  const prices = priceColumns(product, amounts)
  // The amount in the form is used only for this comparison. Any difference refuses the purchase,
  // so nobody pays a sum other than the one they were shown.
  if (fields.pay_amount !== prices.pay_amount) throw priceHasChanged()

  return {
    shipping: destination.shipping,
    cancel_order_id: replaced?.order_id,
    order: {
      ...destination.order,
      buyer_id: user.user_id,
      seller_id: product.user_id,
      product_id,
      order_type,
      quantity,
      varient,
      tax,
      promocode,
      ...prices,
    },
  }
}
