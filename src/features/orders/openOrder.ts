import { toast } from '@/core/signals/overlays'
import { noLongerAvailable } from '@/core/store/detailRecords'
import type { AppThunk } from '@/core/store/state'
import type { OpenNotified } from '@/features/notifications/openSubject'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import type { Opener } from '@/navigation/routes'
import { partyParams } from './partyParams'

interface Options {
  /** The API version of the order's product. */
  phase?: string
  /** Doesn't open the order if its product no longer exists. */
  needsProduct?: boolean
}

/** Loads an order and opens its screen. */
export const openOrder =
  (order_id: string, navigation: Opener, { phase, needsProduct }: Options = {}): AppThunk =>
  async (dispatch, getState) => {
    const order = await dispatch(orderDetails.load(order_id, phase))
    const user = getState().user.userData
    if (!order || !user) return
    if (needsProduct && !order.product) return toast(noLongerAvailable)
    navigation.navigate('BuyOrderDetail', { order_id, ...partyParams(order, user.user_id) })
  }

export const openNotifiedOrder: OpenNotified = (order_id, navigation, from) => (dispatch) => {
  // What the push tells of may have changed the badges.
  if (from === 'push') void dispatch(getOrderBadgeCounts())
  return dispatch(openOrder(order_id, navigation, { needsProduct: from === 'push' }))
}
