import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk, Form } from '@/core/store/state'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { changedOrder } from '@/features/orderRecord/readOrder'
import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Order } from '@/features/orderRecord/types'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { checkOrdering } from '@/features/purchase/checkOrdering'
import { resetHomeDelivery } from '../homeDeliverySlice'
import { homeDeliverOrder } from '../requests'
import { amountToPay, isFree } from '../rules/addedDelivery'
import { locationOf } from '../rules/addresses'
import type { HomeDeliveryDraft } from '../types'

function send({ order_id, product }: Order, draft: HomeDeliveryDraft, means: PaymentMeans | undefined, from: Form) {
  const options = { phase: product?.phase, from }
  const amount = amountToPay(draft)
  const delivery = {
    order_id,
    home_delivery: HOME_DELIVERY_STATUS.AFTER_ORDER,
    home_delivery_name: draft.name,
    home_delivery_location: locationOf(draft),
    home_delivery_zipcode: draft.zipcode,
  }
  if (isFree(draft)) {
    const { remember_card } = paymentFields(undefined, amount)
    const unpaid = { payment_card_type: 'new', remember_card, pay_amount: amount } as const
    return homeDeliverOrder({ ...delivery, home_delivery_free: '1', ...unpaid }, options)
  }
  const { payment_method: _, strip_token, stripe_customer_id, ...payment } = paymentFields(means, amount)
  const card = means?.kind === 'saved' ? { strip_token: '', stripe_customer_id } : { strip_token }
  return homeDeliverOrder({ ...delivery, home_delivery_free: '0', ...payment, ...card }, options)
}

/** Adds a home delivery to an order. If that fails the buyer has been told, and the draft is as it was. */
export const addDelivery =
  (
    order: Order,
    draft: HomeDeliveryDraft,
    means: PaymentMeans | undefined,
  ): AppThunk<Pick<Outcome<unknown>, 'ok' | 'failure'> & { message?: string }> =>
  async (dispatch, getState) => {
    if ((await dispatch(checkOrdering())) !== 'open') return { ok: false }

    const outcome = await send(order, draft, means, getState().window)
    if (!outcome.ok) return outcome
    const delivered = outcome.data && changedOrder(outcome.data, order)
    if (delivered) dispatch(orderDetails.answered(delivered))
    dispatch(resetHomeDelivery())
    // The card may have been remembered.
    void dispatch(refreshUser())
    return outcome
  }
