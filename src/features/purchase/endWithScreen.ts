import type { AppDispatch, AppState } from '@/core/store/state'
import { whenClosed } from '@/navigation/whenClosed'
import { changePurchase, clearBuyNow } from './buyNowSlice'

/** Makes a screen the first of the purchase. Others may open above it and close again; once it is gone, so is the purchase. */
export const endWithScreen = (key: string) => (dispatch: AppDispatch, getState: () => AppState) => {
  dispatch(changePurchase({ firstScreen: key }))
  const isFirst = (route: { key: string }) => route.key === key
  whenClosed(isFirst, () => {
    // Another purchase may have taken its place.
    if (getState().buyNow.firstScreen === key) dispatch(clearBuyNow())
  })
}
