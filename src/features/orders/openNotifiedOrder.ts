import { toast } from '@/core/signals/overlays'
import { noLongerAvailable } from '@/core/store/detailRecords'
import type { OpenNotified } from '@/features/notifications/openSubject'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderDetails } from '@/features/orderRecord/orderDetails'

/** Unlike `openOrder` it shows no loader: a push and a notification's row each have their own way to wait. */
export const openNotifiedOrder: OpenNotified = (order_id, navigation, from) => async (dispatch) => {
  // What the push tells of may have changed the badges.
  if (from === 'push') void dispatch(getOrderBadgeCounts())
  const order = await dispatch(orderDetails.load(order_id))
  if (!order) return
  if (from === 'push' && !order.product) return toast(noLongerAvailable)
  navigation.navigate('BuyOrderDetail', { order_id })
}
