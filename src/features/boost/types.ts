import type { PremiumTabApi, productApi, subscriptionApi } from '@/core/api/endpoints'

export interface SubscriptionPlan {
  plan_id: string
}

/** The one extra tab that a member may give their store page. */
export interface CustomTab {
  id: string
  tab_name: string
  /** "1" is active: only such a tab is shown to others, and offered in the share sheet. */
  status: '0' | '1'
}

declare module '@/core/api/types' {
  interface Contracts {
    [subscriptionApi.GET_SUBSCRIPTION_PLAN]: { fields: { country_id: string }; answer: SubscriptionPlan }
    [productApi.UPDATE_BOOST]: { fields: { product_id: string; is_subscription: string } }

    [PremiumTabApi.GET_CUSTOME_TAB]: { answer: CustomTab }
    [PremiumTabApi.CREATE_CUSTOME_TAB]: { fields: Pick<CustomTab, 'tab_name'>; answer: CustomTab }
    [PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB]: { fields: Pick<CustomTab, 'id' | 'status'> }
  }
}
