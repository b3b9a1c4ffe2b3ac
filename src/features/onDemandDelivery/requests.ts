import { OnDemandDeliveryAPI } from '@/core/endpoints'
import { post } from '@/core/post'
import type { DeliveryOrderRecord } from './types'

export const getOnDemandDeliveryOrderDetails = post<DeliveryOrderRecord>(OnDemandDeliveryAPI.ODD_ORDER_DETAILS)
