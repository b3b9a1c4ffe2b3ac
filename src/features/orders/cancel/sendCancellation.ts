import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { mayCancel, mayCancelDelivery } from '@/features/orderRecord/rules/mayCancel'
import { productKind } from '@/features/product/productKind'
import { cancelAndRefund } from '../requests'
import { cancellation, type RefundPlan } from './cancellation'

/** Sends a cancellation and loads the order anew. Tells whether the form is done with: sent, or no longer possible. */
export const sendCancellation =
  (plan: RefundPlan): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const { order_id } = plan.order
    const fields = cancellation(plan)
    const { ok, failure, message } = await cancelAndRefund(fields, {
      phase: fields.phase,
      from: getState().window,
    })
    // Without a message, the session has ended.
    if (!ok && message) toast((!failure && message.split('!')[0]) || 'Some error occurred while refunding.')
    // Its pieces are for sale again. Without an answer, they may be.
    if (!plan.isOnlyDelivery) dispatch(productKind.created())
    if (failure) return false

    void dispatch(getOrderBadgeCounts())
    const { data: now } = await dispatch(orderDetails.ask(order_id))
    const allows = plan.isOnlyDelivery ? mayCancelDelivery : mayCancel
    return ok || (!!now && !allows(now, plan.role))
  }
