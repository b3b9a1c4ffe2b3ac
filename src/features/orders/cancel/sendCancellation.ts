import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { checkOrderStatus } from '@/features/orderRecord/checkOrderStatus'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { mayCancel, mayCancelDelivery } from '@/features/orderRecord/rules/mayCancel'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import type { Order } from '@/features/orderRecord/types'
import { cancelAndRefund } from '../requests'
import { cancellation, type RefundPlan } from './cancellation'

/** Sends a cancellation and loads the order anew. Tells whether the form is done with: sent, or no longer possible. */
export const sendCancellation =
  (plan: RefundPlan): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const { order_id, order_status } = plan.order
    const allows = plan.isOnlyDelivery ? mayCancelDelivery : mayCancel
    // The other party may have been quicker, or an earlier attempt whose answer was lost.
    const isTooLate = () => {
      const now = orderDetails.find(getState(), order_id)
      return !!now && !allows(now, plan.role)
    }

    // Here the server doesn't refuse an order that has moved on: it cancels only the delivery, at the fee of that moment.
    if (plan.role === 'buyer' && hasDriver(plan.order)) {
      const isAsShown = (now: Order) => now.order_status === order_status
      if (!(await dispatch(checkOrderStatus(order_id, isAsShown)))) return isTooLate()
    }

    const fields = cancellation(plan)
    const { ok, failure, message } = await cancelAndRefund(fields, { phase: fields.phase })
    // Without a message, the session has ended.
    if (!ok && message) toast((!failure && message.split('!')[0]) || 'Some error occurred while refunding.')
    if (failure) return false

    void dispatch(getOrderBadgeCounts())
    await dispatch(orderDetails.ask(order_id))
    return ok || isTooLate()
  }
