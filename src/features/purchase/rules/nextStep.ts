import type { Settings } from '@/core/session/rules'
import { offersDoorToDoor } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import type { Choices } from '../types'

export type NextStep = 'checkout' | 'homeDeliveryAddress' | 'doorToDoorAddress' | 'askSeller'

/** Where the chosen way of delivery leads. Vicinora's drivers go before all others, and need the seller's address. */
export function nextStep(
  product: ProductDetails,
  settings: Settings | null,
  orderType: Choices['orderType'],
): NextStep {
  if (orderType !== ORDER_TYPE.DELIVERY) return 'checkout'
  if (offersDoorToDoor(product, settings)) return product.d2d_place_id ? 'doorToDoorAddress' : 'askSeller'
  return product.driver === 'car' ? 'askSeller' : 'homeDeliveryAddress'
}
