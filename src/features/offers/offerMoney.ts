import { free, hasCommission, promoLine, unlessZero } from '@/features/orderRecord/moneyLines'
import { isDeliveryFree } from '@/features/orderRecord/rules/orderMoney'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { roleIn } from '@/features/orderRecord/rules/roles'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import type { Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'
import type { Offer, OfferRow } from './types'

const { SHIPPING, PICKUP } = ORDER_TYPE

/** The amount in a list's row. Empty if there is none. */
export function listedAmount(offer: OfferRow, viewerId: string | undefined) {
  if (roleIn(offer, viewerId) === 'seller') return offer.item_cost
  const amount = offer.offer_type === 'door_to_door' ? offer.price : offer.pay_amount
  return amount ? twoDecimals(amount) : ''
}

function itemsRow({ offer_amount, item_cost, quantity }: Offer) {
  const [label, price] = offer_amount ? ['Offer', offer_amount] : ['Price', item_cost]
  return { label, amount: amountOf(price) * amountOf(quantity) }
}

const freeShippingRow = ({ order_type, product }: Offer) =>
  order_type === SHIPPING && product.shipsFree && free('Shipping Cost')

function buyerRows(offer: Offer) {
  const { order_type, delivery } = offer
  const byDriver = hasDriver(offer)
  return {
    rows: [
      { label: 'Qty', value: offer.quantity },
      byDriver && { label: 'Miles', value: `${twoDecimals(delivery.d2d_miles)} mi` },
      itemsRow(offer),
      order_type === SHIPPING && unlessZero('Shipping Cost', amountOf(offer.shipping_charge)),
      freeShippingRow(offer),
      order_type === PICKUP && unlessZero('Pickup Fee', amountOf(offer.pickup_fee)),
      unlessZero('Delivery Fee', amountOf(offer.home_delivery_charge)),
      isDeliveryFree(offer) && free('Delivery'),
      promoLine(offer),
      offer.total_cost !== '' && { label: 'Item Total', amount: offer.total_cost },
      byDriver && { label: 'Delivery Fee', amount: delivery.d2d_delivery_charge },
      byDriver && unlessZero('Delivery change fee', amountOf(delivery.delivery_change_fee)),
      offer.tax !== '' && { label: 'Tax', amount: offer.tax_amount },
    ],
    total: { label: 'Order Total', amount: offer.pay_amount },
  }
}

function sellerRows(offer: Offer) {
  const { product, quantity } = offer
  const { unitCommission, shippingAmount, dropOffFee, estimatedPayment } = sellerMoney(offer, product)
  return {
    rows: [
      { label: 'Qty', value: quantity },
      itemsRow(offer),
      freeShippingRow(offer),
      hasCommission(offer) && { label: 'Commission', amount: unitCommission * amountOf(quantity) },
      unlessZero('Shipping Cost', shippingAmount),
      unlessZero('DropOff Fee', dropOffFee),
    ],
    total: { label: 'Your Estimated Payment', amount: estimatedPayment },
  }
}

/** What the buyer would pay, or what the seller would get. */
export const offerMoney = (offer: Offer, role: Role) => (role === 'buyer' ? buyerRows(offer) : sellerRows(offer))
