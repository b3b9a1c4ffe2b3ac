import type { OrdersApi } from '@/core/api/endpoints'
import type { TradeRecord } from '@/features/orders/types'

/** An offer for a product. */
export interface OfferRecord extends TradeRecord {
  offer_id: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.OFFER_DETAILS]: { fields: { offer_id: string }; answer: OfferRecord }
  }
}
