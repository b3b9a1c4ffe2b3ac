import type { Settings } from '@/core/session/rules'
import { deliveryMethods, needsRate } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { variantFields } from '@/features/product/rules/variants'
import type { ProductDetails } from '@/features/product/types'
import type { Purchase } from '../types'
import { chosenStock } from './choice'

const { SHIPPING, PICKUP } = ORDER_TYPE

const isOffered = ({ orderType }: Purchase, product: ProductDetails, settings: Settings | null) =>
  !settings || deliveryMethods(product, settings).some((method) => method.orderType === orderType)

/** Whether it can still be collected at the chosen shop. Which one brings it home is the server's to say, see `renewShop`. */
const hasShop = ({ orderType, pickUpLocation: [shop] }: Purchase, { vendors }: ProductDetails) =>
  !shop || orderType !== PICKUP || vendors.some(({ vendor_id }) => vendor_id === shop)

function keptVariant({ variant, multipleVariant }: Purchase, { variants, oldVariants }: ProductDetails) {
  const fields = variantFields(variants, multipleVariant)
  const gone = multipleVariant.findIndex((value, place) => !fields[place]?.values.includes(value))
  return {
    variant: variant !== null && oldVariants?.values.includes(variant) ? variant : null,
    multipleVariant: gone < 0 ? multipleVariant : multipleVariant.slice(0, gone),
  }
}

/**
 * A purchase without what no longer fits its product: the seller may have changed the listing since, and others may have
 * bought. Whatever is missing then is asked for where it is chosen.
 */
export function fitToProduct(purchase: Purchase, product: ProductDetails, settings: Settings | null): Purchase {
  // Whoever changes the delivery of an order has agreed on its items already.
  if (purchase.editDeliverOrderData) return purchase
  const choice = keptVariant(purchase, product)
  const quantity = Math.min(purchase.quantity, chosenStock(product, choice) || Infinity)
  const keepsRate = purchase.orderType === SHIPPING && needsRate(product) && quantity === purchase.quantity
  return {
    ...purchase,
    ...choice,
    quantity,
    ...(!keepsRate && { shippoShippingDetails: null }),
    ...(!hasShop(purchase, product) && { pickUpLocation: [], pickUpLocationFull: null, tax: '' }),
    ...(!isOffered(purchase, product, settings) && { orderType: '0' }),
  }
}
