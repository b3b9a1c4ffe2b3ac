import { productApi, subscriptionApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The premium plan that a country offers. */
export const getSubscriptionsPlan = post(subscriptionApi.GET_SUBSCRIPTION_PLAN, { background: true })

/** Requests a free boost of a listing. The caller shows the message of the outcome. */
export const boostProduct = post(productApi.UPDATE_BOOST, { quiet: true, defaultMessage: 'Some Error Occurred.' })
