import type { AppDispatch, AppState } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'

/** Gives a purchase up, and leads back to its product, or to the order that was being changed. */
export const leavePurchase = () => (_: AppDispatch, getState: () => AppState) => {
  const { buyNow, window } = getState()
  const { product_id, editDeliverOrderData: order } = buyNow
  const { form } = window
  if (order) RootNavigation.endFlow(form, 'BuyOrderDetail', { order_id: order.order_id })
  else if (product_id) RootNavigation.endFlow(form, 'productDetail', { product_id })
  else RootNavigation.endFlow(form, 'BottomTabs')
}
