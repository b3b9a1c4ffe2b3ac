import type { TradeRecord } from '@/features/orders'

/** An offer on a product, as the server answers it. */
export interface OfferRecord extends TradeRecord {
  offer_id: string
}
