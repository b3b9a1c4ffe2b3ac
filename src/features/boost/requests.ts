import { subscriptionApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The premium plan that a country offers. */
export const getSubscriptionsPlan = post(subscriptionApi.GET_SUBSCRIPTION_PLAN, { background: true })
