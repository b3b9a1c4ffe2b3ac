import { productApi, subscriptionApi } from '@/core/endpoints'
import { post } from '@/core/post'

export interface SubscriptionPlan {
  plan_id: string
}

/** The premium plan that a country offers. */
export const getSubscriptionsPlan = post<SubscriptionPlan>(subscriptionApi.GET_SUBSCRIPTION_PLAN, { quiet: true })

type Boost = { product_id: string; is_subscription?: string }

const updateBoost = post<unknown, Boost>(productApi.UPDATE_BOOST, { quiet: true })

/** Asks for a free boost of a listing. Its caller shows the message, whether or not there was one to give. */
export async function boostProduct(boost: Boost) {
  const outcome = await updateBoost(boost)
  const needsWords = outcome.sent && !outcome.ok && !outcome.message
  return needsWords ? { ...outcome, message: 'Some Error Occured.' } : outcome
}
