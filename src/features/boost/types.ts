import type { productApi, subscriptionApi } from '@/core/api/endpoints'

export interface SubscriptionPlan {
  plan_id: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [subscriptionApi.GET_SUBSCRIPTION_PLAN]: { fields: { country_id: string }; answer: SubscriptionPlan }
    [productApi.UPDATE_BOOST]: { fields: { product_id: string; is_subscription: string } }
  }
}
