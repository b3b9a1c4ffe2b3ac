import { subscriptionApi } from '@/core/endpoints'
import { post } from '@/core/post'

export interface SubscriptionPlan {
  plan_id: string
}

/** The premium plan that a country offers. */
export const getSubscriptionsPlan = post<SubscriptionPlan>(subscriptionApi.GET_SUBSCRIPTION_PLAN, { quiet: true })
