import type { AppDispatch, AppState } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderKind } from '@/features/orderRecord/orderDetails'
import { RootNavigation } from '@/navigation/RootNavigation'

/** After booking or cancelling, or when it is too late for that: the page stands alone above the tabs, so that no Back leads to sending it again. */
export const showChangedDelivery = (id: string | undefined) => (dispatch: AppDispatch, getState: () => AppState) => {
  const { form } = getState().window
  // Without its id, the booking is over all the same.
  if (id) RootNavigation.endFlow(form, 'OnDemandDeliveryOrderDetails', { delivery_order_id: id })
  else RootNavigation.endFlow(form)
  // It stands among the purchases, and counts in their badge.
  dispatch(orderKind.created())
  void dispatch(getOrderBadgeCounts())
}
