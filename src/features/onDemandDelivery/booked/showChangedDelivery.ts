import type { AppDispatch, AppState } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderKind } from '@/features/orderRecord/orderDetails'
import { RootNavigation } from '@/navigation/RootNavigation'

/** After booking or cancelling, or when it is too late for that: the page stands alone above the tabs, so that no Back leads to sending it again. */
export const showChangedDelivery = (delivery_order_id: string) => (dispatch: AppDispatch, getState: () => AppState) => {
  RootNavigation.endFlow(getState().window.form, 'OnDemandDeliveryOrderDetails', { delivery_order_id })
  // It stands among the purchases, and counts in their badge.
  dispatch(orderKind.created())
  void dispatch(getOrderBadgeCounts())
}
