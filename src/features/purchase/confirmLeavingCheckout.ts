import { alert } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'

/**
 * Asks before a step on the way to the checkout gives the purchase up. Whoever agrees is back at the product, or at the
 * order that was being changed: `useBack(() => dispatch(confirmLeavingCheckout()))`.
 */
export const confirmLeavingCheckout = () => (_: AppDispatch, getState: () => AppState) => {
  const { buyNow, window } = getState()
  const { product_id, editDeliverOrderData: order } = buyNow
  const { form } = window

  const leave = () => {
    if (order) RootNavigation.endFlow(form, 'BuyOrderDetail', { order_id: order.order_id })
    else if (product_id) RootNavigation.endFlow(form, 'productDetail', { product_id })
    else RootNavigation.endFlow(form, 'BottomTabs')
  }

  const [title, text] = order ? ['Discard changes', 'Discard '] : ['Exit Checkout', 'Exit']
  alert(title, "You'll lose all progress you've made so far.", [{ text, onClick: leave }, { text: 'Cancel' }])
}
