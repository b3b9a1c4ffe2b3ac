import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { parseObjectToArray } from '@/toolkit/rules/json'
import type { Cancellation, DeliveryOrderRecord } from './types'

/** A new delivery may have an empty text in place of its activity. */
const read = (record: DeliveryOrderRecord): DeliveryOrderRecord => ({
  ...record,
  orderLog: parseObjectToArray(record.orderLog),
})

export const orderODD = post(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY, { once: true, uncertain: true, read })

export const getOnDemandDeliveryOrderDetails = post(OnDemandDeliveryAPI.ODD_ORDER_DETAILS, { read })

const cancelDelivery = post(OnDemandDeliveryAPI.ODD_CANCEL_ORDER, { repeats: false })
export const cancelDeliveryODD = (cancellation: Cancellation) =>
  cancelDelivery({ ...cancellation, refund_status: REFUND_STATUS.FULL_REFUND })
