import type { AppDispatch } from '@/core/store/state'
import { navigationRef, RootNavigation } from '@/navigation/RootNavigation'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { startPurchase } from './buyNowSlice'
import { endWithScreen } from './endWithScreen'

/** Opens the checkout for one shipped piece, past the buy step. */
export const checkOutDirectly = (product_id: string) => (dispatch: AppDispatch) => {
  const orderType = constTypes.ORDER_TYPE.SHIPPING
  dispatch(startPurchase({ product_id, orderType }))
  RootNavigation.push('confirmOrderScreen', { orderType })
  const checkout = navigationRef.getCurrentRoute()
  if (checkout) dispatch(endWithScreen(checkout.key))
}
