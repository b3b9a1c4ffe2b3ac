import { isSame } from '@/core/isSame'
import { settingsOf } from '@/core/session/settingsOf'
import { toast } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase } from './buyNowSlice'
import { fitToProduct } from './rules/fitToProduct'

/** Takes out of the purchase what no longer fits its product, which has just been read. Nobody gets fewer pieces unasked. */
export const fitPurchase = (product: ProductDetails) => (dispatch: AppDispatch, getState: () => AppState) => {
  const { buyNow } = getState()
  const fitting = fitToProduct(buyNow, product, settingsOf(getState()))
  if (!isSame(fitting, buyNow)) dispatch(changePurchase(fitting))
  if (fitting.quantity < buyNow.quantity) toast(`Only ${fitting.quantity} left in stock.`)
}
