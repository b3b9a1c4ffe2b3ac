import type { OrdersApi } from '@/core/api/endpoints'
import type { Order, OrderName } from '@/features/orderRecord/types'
import type { Complaint } from '../rules/disputeRules'

/** An order, or an on-demand delivery. */
export type Disputed = Order | { delivery_order_id: string; order_no: string }

export type DisputeDraft = Complaint & { contactedSeller: boolean }

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.ADD_DISPUTE]: {
      fields: OrderName & Complaint & { name: string; order_no: string; resolve_issue: '0' | '1'; product_name: string }
    }
  }
}
