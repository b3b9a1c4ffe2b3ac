import { alert } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { leavePurchase } from './leavePurchase'

/** Asks before a step on the way to the checkout gives the purchase up: `useBack(() => dispatch(confirmLeavingCheckout()))`. */
export const confirmLeavingCheckout = () => (dispatch: AppDispatch, getState: () => AppState) => {
  const [title, text] = getState().buyNow.editDeliverOrderData
    ? ['Discard changes', 'Discard ']
    : ['Exit Checkout', 'Exit']
  alert(title, "You'll lose all progress you've made so far.", [
    { text, onClick: () => dispatch(leavePurchase()) },
    { text: 'Cancel' },
  ])
}
