import type { OnDemandDeliveryAPI } from '@/core/api/endpoints'

/** A delivery that doesn't belong to an order. */
export interface DeliveryOrderRecord {
  delivery_order_id: string
}

export type Cancellation = { delivery_order_id: string; order_status: string; delivery_cancel_fee: string }

declare module '@/core/api/types' {
  interface Contracts {
    [OnDemandDeliveryAPI.ODD_ORDER_DETAILS]: { fields: { delivery_order_id: string }; answer: DeliveryOrderRecord }
    [OnDemandDeliveryAPI.ODD_CANCEL_ORDER]: { fields: Cancellation & { refund_status: '2' } }
  }
}
