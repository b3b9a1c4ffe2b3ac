import type { OrdersApi } from '@/core/api/endpoints'

type PendingCounts = Partial<Record<'purchaseOrder' | 'sellerOrder' | 'sellingOffer' | 'buyingOffer', string | number>>

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.PENDING_BADGE_COUNTS]: { answer: PendingCounts }
  }
}
