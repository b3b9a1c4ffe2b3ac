import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { DeliveryOrderRecord } from './types'

export const getOnDemandDeliveryOrderDetails = post<DeliveryOrderRecord>(OnDemandDeliveryAPI.ODD_ORDER_DETAILS)

type Cancellation = { delivery_order_id: string; order_status: string; delivery_cancel_fee: string }

const cancelDelivery = post<unknown, Cancellation & { refund_status: '2' }>(OnDemandDeliveryAPI.ODD_CANCEL_ORDER)
export const cancelDeliveryODD = (cancellation: Cancellation) => cancelDelivery({ ...cancellation, refund_status: '2' })
