import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { paymentFields } from '@/features/payments/paymentFields'
import { senderFields } from '@/features/payments/senderFields'
import type { PaymentMeans } from '@/features/payments/types'
import { dealDetails } from '../dealDetails'
import type { ChosenOption } from '../page/useChosenOptions'
import { purchaseKind } from '../purchaseKind'
import { buyDeal } from '../requests'
import type { DealQuote } from '../types'
import { orderFields } from './orderFields'

/** Buys vouchers at the price that the buyer has seen. */
export const placeOrder =
  (
    quote: DealQuote,
    chosen: readonly ChosenOption[],
    means: PaymentMeans | undefined,
  ): AppThunk<Outcome<{ order_id: string }>> =>
  async (dispatch, getState) => {
    const { user } = getState()
    const { deals_id } = quote
    // After a reload of the checkout, its deal has not been loaded yet.
    const deal = dealDetails.find(getState(), deals_id) ?? (await dispatch(dealDetails.ask(deals_id))).data
    const order = orderFields({
      chosen,
      quote,
      options: deal?.options ?? [],
      buyer_id: user.userData?.user_id ?? '',
      sender: await senderFields(user),
      payment: paymentFields(means, quote.pay_amount),
    })
    const outcome = await buyDeal(order, { from: getState().window })
    // Without an answer, there may be a purchase all the same.
    if (outcome.ok || outcome.failure) dispatch(purchaseKind.created())
    // A remembered card is the saved one now.
    if (outcome.ok && means?.kind === 'new' && means.remember) void dispatch(refreshUser())
    return outcome
  }
