import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Cancellation } from './types'

export const orderODD = post(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY, { once: true, uncertain: true })

export const getOnDemandDeliveryOrderDetails = post(OnDemandDeliveryAPI.ODD_ORDER_DETAILS)

const cancelDelivery = post(OnDemandDeliveryAPI.ODD_CANCEL_ORDER, { repeats: false })
export const cancelDeliveryODD = (cancellation: Cancellation) =>
  cancelDelivery({ ...cancellation, refund_status: REFUND_STATUS.FULL_REFUND })
