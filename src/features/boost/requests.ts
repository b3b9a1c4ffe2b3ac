import { productApi, subscriptionApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { Boost } from './types'

/** The premium plan that a country offers. */
export const getSubscriptionsPlan = post(subscriptionApi.GET_SUBSCRIPTION_PLAN, { quiet: true })

const updateBoost = post(productApi.UPDATE_BOOST, { quiet: true })

/** Requests a free boost of a listing. The caller shows the message of the outcome. */
export async function boostProduct(boost: Boost) {
  const outcome = await updateBoost(boost)
  const isUnexplained = !outcome.ok && !outcome.failure && !outcome.message
  return isUnexplained ? { ...outcome, message: 'Some Error Occurred.' } : outcome
}
