import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Role } from '@/features/orderRecord/types'
import { hasLeft } from '@/features/people/hasLeft'
import { stockLeft } from '@/features/product/rules/stock'
import { shelfOf } from '@/features/product/rules/variants'
import type { ProductDetails } from '@/features/product/types'
import type { Offer, OfferHead } from '../types'
import { OFFER_STATUS_NAME } from './offerStatus'

const { PENDING, ACCEPTED } = OFFER_STATUS_NAME
const { CAR_DELIVERY } = HOME_DELIVERY_STATUS

export const isPending = ({ offer_status }: OfferHead) => offer_status === PENDING

export const isAccepted = ({ offer_status }: OfferHead) => offer_status === ACCEPTED

export const goesByCar = ({ home_delivery }: Pick<Offer, 'home_delivery'>) => home_delivery === CAR_DELIVERY

export type OfferButton = 'cancel' | 'accept' | 'reject' | 'viewOrder' | 'goBack' | 'makeNew'

/** What a party can do with an offer. */
export function offerButtons(offer: OfferHead & Pick<Offer, 'seller' | 'order_id'>, role: Role): OfferButton[] {
  if (isPending(offer)) return role === 'buyer' ? ['cancel'] : ['accept', 'reject']
  // The change of an order is asked for anew from there. A new offer would buy the same once more.
  if (isAccepted(offer) || offer.order_id) return ['viewOrder', 'goBack']
  const canMakeNew = role === 'buyer' && !(offer.seller && hasLeft(offer.seller))
  return canMakeNew ? ['makeNew'] : []
}

/** Whether enough pieces of the offered combination are left. One that replaces an order brings that order's along. */
export function isInStock(offer: Pick<Offer, 'varient' | 'quantity' | 'order_id'>, product: ProductDetails) {
  if (offer.order_id) return true
  const shelf = shelfOf(product, product.variants, offer.varient)
  return !!shelf && stockLeft(shelf) >= parseInt(offer.quantity, 10)
}
