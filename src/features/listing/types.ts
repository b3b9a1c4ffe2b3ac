import type { authApi, settingsApi } from '@/core/api/endpoints'

/** How a price is divided between the seller and Vicinora. */
export interface CommissionRecord {
  type: 'flate_rate' | 'percentage'
  flate_rate: string
  percentage: string
  /** "1" if there is currently no commission. */
  free: string
  seller_amount: string
  vicinora_amount: string
  /** The commission for each price range, as JSON. */
  new_commission: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [settingsApi.COMMISSION]: { fields: { price: string }; answer: CommissionRecord }
    [authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE]: { answer: unknown }
  }
}
