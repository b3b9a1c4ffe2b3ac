import type { OrdersApi } from '@/core/api/endpoints'
import type { OrderRecord } from '@/features/orderRecord/types'

/** The buyer or seller of an order or offer. */
export interface PartyProfile {
  user_id: string
  first_name: string
  profile?: string
}

/** The fields that orders and offers have in common. */
export interface TradeRecord {
  seller_id: string
  sellerProfile?: PartyProfile
  BuyerProfile?: PartyProfile
  productDetail?: { product_id: string; phase?: string }
}

type PendingCounts = Partial<Record<'purchaseOrder' | 'sellerOrder' | 'sellingOffer' | 'buyingOffer', string | number>>

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.OFFER_ORDER_DETAILS]: { fields: { product_id: string; offer_id: string }; answer: OrderRecord }
    [OrdersApi.PENDING_BADGE_COUNTS]: { answer: PendingCounts }
  }
}
