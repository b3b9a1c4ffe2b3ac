import { MyPopUpClass } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { clearBuyNow } from './buyNowSlice'

/**
 * Asks before a step on the way to the checkout gives the purchase up. Whoever agrees is back at the product, or at the
 * order that was being changed: `useBack(() => dispatch(confirmLeavingCheckout()))`.
 */
export const confirmLeavingCheckout = () => (dispatch: AppDispatch, getState: () => AppState) => {
  const { product_id, editDeliverOrderData: order } = getState().buyNow

  const leave = () => {
    RootNavigation.goHome()
    if (order) RootNavigation.navigate('BuyOrderDetail', { order_id: order.order_id })
    else if (product_id) RootNavigation.navigate('productDetail', { product_id })
    dispatch(clearBuyNow())
  }

  const [title, text] = order ? ['Discard changes', 'Discard '] : ['Exit Checkout', 'Exit']
  MyPopUpClass.alert(title, "You'll lose all progress you've made so far.", [
    { text, onClick: leave },
    { text: 'Cancel' },
  ])
}
