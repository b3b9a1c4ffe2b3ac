import type { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import type { ReviewMarkers } from '@/features/orderRecord/types'

/** A delivery that doesn't belong to an order. */
export interface DeliveryOrderRecord extends ReviewMarkers {
  delivery_order_id: string
  order_no: string
  order_status: string
  buyer_id: string
  lock_extracharge: string
  driverDetail: { driver_id: string } | ''
}

export type Cancellation = { delivery_order_id: string; order_status: string; delivery_cancel_fee: string }

declare module '@/core/api/types' {
  interface Contracts {
    [OnDemandDeliveryAPI.ODD_ORDER_DETAILS]: { fields: { delivery_order_id: string }; answer: DeliveryOrderRecord }
    [OnDemandDeliveryAPI.ODD_CANCEL_ORDER]: { fields: Cancellation & { refund_status: '2' } }
  }
}
