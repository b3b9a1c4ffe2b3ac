import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { goesDoorToDoor } from '@/features/purchase/rules/checkoutAmounts'
import { choiceIn, varientOf } from '@/features/purchase/rules/choice'
import type { ChangedOrder } from '@/features/purchase/types'

export const orderHasMovedOn = 'This order can no longer be changed.'

export const noLongerOffered = 'The seller no longer offers this delivery, so it cannot be changed.'

/** Whether a listing still goes by the van or the car of its order. A change is priced by the listing as it is today. */
export const isStillOffered = (product: ProductDetails, { home_delivery }: { home_delivery: string | null }) =>
  goesDoorToDoor(product, { orderType: ORDER_TYPE.DELIVERY }) &&
  (product.driver === 'car') === (home_delivery === HOME_DELIVERY_STATUS.CAR_DELIVERY)

/** The new times need a new offer, and that one of the listing's variants. */
export const canStillChange = (product: ProductDetails, order: Pick<ChangedOrder, 'home_delivery' | 'varient'>) =>
  isStillOffered(product, order) && varientOf(product, choiceIn(order.varient)) !== null
