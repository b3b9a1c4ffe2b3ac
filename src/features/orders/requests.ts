import { OrdersApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { OrderRecord } from './types'

/** Takes the API version of the order's product, where it has one. */
export const getOrderDetails = post<OrderRecord>(OrdersApi.ORDER_DETAILS)
