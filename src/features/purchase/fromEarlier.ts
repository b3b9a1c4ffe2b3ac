import type { OrderType } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { twoDecimals } from '@/toolkit/rules/money'
import { startPurchase } from './buyNowSlice'
import { choiceIn } from './rules/choice'
import type { ChangedOrder, EarlierPurchase, Purchase } from './types'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

const sameItems = ({ product_id, quantity, varient }: EarlierPurchase) => ({
  product_id,
  quantity: parseInt(quantity, 10) || 1,
  ...choiceIn(varient),
})

interface EarlierOffer extends EarlierPurchase {
  order_type: OrderType
  /** JSON text: the drop-off point. */
  pickup_address?: string
  shipping_name?: string
  shipping_address1?: string
  shipping_address2?: string
}

/** Starts a new offer with the items and the destination of an earlier one. */
export function setDetailsFromOffer(offer: EarlierOffer) {
  const point = parseJSONSafely<{ vendor_id?: string; sales_tax?: string }>(offer.pickup_address)
  return startPurchase({
    ...sameItems(offer),
    orderType: offer.order_type,
    ...(offer.order_type === PICKUP &&
      point?.vendor_id && { pickUpLocation: [point.vendor_id], tax: point.sales_tax ?? '' }),
    ...(offer.order_type === SHIPPING && {
      name: offer.shipping_name ?? '',
      addressLine1: offer.shipping_address1 ?? '',
      addressLine2: offer.shipping_address2 ?? '',
    }),
  })
}

type DoorToDoor = Omit<ChangedOrder, 'order_id' | 'pay_amount'>
type Buyer = Pick<Purchase, 'tax' | 'rememberShippingDetails'>

const sameDelivery = (earlier: DoorToDoor, { tax, rememberShippingDetails }: Buyer) => ({
  ...sameItems(earlier),
  orderType: DELIVERY,
  offerAmount: earlier.item_cost,
  isZipcodeVerified: true,
  promocode: earlier.promocode ?? '',
  tax,
  rememberShippingDetails,
})

/** The same for an offer that went door to door. Fill the delivery's own draft after this, which empties it. */
export const setOfferDataD2D = (offer: DoorToDoor, buyer: Buyer) => startPurchase(sameDelivery(offer, buyer))

/** The server's answer as a purchase has it. */
export const changeFeeOf = (cancel_charges: string | undefined) =>
  Number(cancel_charges) ? (cancel_charges ?? null) : null

/** Starts the change of a door-to-door order. `promocodeDetails` is its code, checked again for the order's price. */
export const editDeliveryOrder = (
  order: ChangedOrder,
  {
    cancel_charges,
    promocodeDetails,
    ...buyer
  }: Buyer & Pick<Purchase, 'promocodeDetails'> & { cancel_charges?: string },
) =>
  startPurchase({
    ...sameDelivery(order, buyer),
    editDeliverOrderData: order,
    promocodeDetails,
    promoCheckedFor: twoDecimals(Number(order.item_cost) * Number(order.quantity)),
    d2dCancelCharge: changeFeeOf(cancel_charges),
  })
