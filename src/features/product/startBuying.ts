import { settingsOf } from '@/core/session/settingsOf'
import { slot } from '@/core/slots'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { deliveryMethods } from './rules/deliveryMethods'
import { ORDER_TYPE } from './rules/orderType'
import type { ProductDetails } from './types'

declare module '@/core/slots' {
  interface Slots {
    /** Starts the purchase of one shipped piece, and opens the checkout. */
    directCheckout: () => Promise<(product_id: string) => AppThunk>
  }
}

/** Opens the buy step for a product that was just read and can be bought, or the checkout if there is nothing to choose. */
export const startBuying =
  (product: ProductDetails, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const { product_id, quantity, variants, oldVariants } = product
    const methods = deliveryMethods(product, settingsOf(getState()))
    const onlyShips = methods.length === 1 && methods[0]?.orderType === ORDER_TYPE.SHIPPING
    const isOnePiece = quantity === '1' && !variants.length && !oldVariants
    const [loadCheckout] = slot('directCheckout')
    // Should its code fail to load, the buy step leads to the same place.
    const checkOut = onlyShips && isOnePiece && (await loadCheckout?.().catch(() => undefined))
    if (checkOut) await dispatch(checkOut(product_id))
    else navigation.navigate('productDetail2Screen', { product_id })
  }
