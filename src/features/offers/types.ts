import type { TradeRecord } from '@/features/orders/types'

/** An offer for a product. */
export interface OfferRecord extends TradeRecord {
  offer_id: string
}
