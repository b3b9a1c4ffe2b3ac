import type { Outcome } from '@/core/api/answer'
import { subscriptionApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { refreshUser } from '@/core/session/refreshUser'
import { changeUser } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import type { SubscriptionDetail, SubscriptionPlan } from '../types'

export const getSubscriptionsDetail = post(subscriptionApi.GET_SUBSCRIPTION_DETAILS, { quiet: true })
const createSubscription = post(subscriptionApi.CREATE_SUBSCRIPTION, { once: true })
const cancelSubscriptionsPlan = post(subscriptionApi.CANCEL_SUBSCRIPTION_PLAN, { repeats: true })

/** The gates follow even if the profile can't be read just now. */
const setMembership =
  (changes: Pick<UserRecord, 'is_subscription' | 'subscription_id'>): AppThunk =>
  async (dispatch) => {
    const { failure } = await dispatch(refreshUser())
    if (failure !== 'overtaken') dispatch(changeUser(changes))
  }

export const subscribe =
  (user: UserRecord, plan: SubscriptionPlan, means: PaymentMeans): AppThunk<Outcome<unknown>> =>
  async (dispatch, getState) => {
    const { remember_card: _, ...payment } = paymentFields(means, plan.subscription_price)
    const fields = {
      ...payment,
      payment_card_type: means.kind === 'new' ? 'new' : 'old',
      name: user.first_name,
      email: user.email,
      plan_id: plan.plan_id,
    } as const
    const outcome = await createSubscription(fields, { from: getState().window })
    if (outcome.ok) await dispatch(setMembership({ is_subscription: '1' }))
    return outcome
  }

export const cancelMembership =
  ({ stripe_subscription_id }: SubscriptionDetail): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const outcome = await cancelSubscriptionsPlan({ stripe_subscription_id })
    if (outcome.ok) await dispatch(setMembership({ subscription_id: '' }))
    return outcome
  }
