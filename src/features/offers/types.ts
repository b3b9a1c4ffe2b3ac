import type { OrdersApi, productApi } from '@/core/api/endpoints'
import type { TradeRecord } from '@/features/orders/types'

/** An offer for a product. */
export interface OfferRecord extends TradeRecord {
  offer_id: string
}

declare module '@/core/api/types' {
  interface Contracts {
    /** Takes the form of an order, and the price offered for one piece. */
    [productApi.MAKE_OFFER]: { fields: { product_id: string; offer_amount: string }; answer: OfferRecord }
    [OrdersApi.OFFER_DETAILS]: { fields: { offer_id: string }; answer: OfferRecord }
  }
}
