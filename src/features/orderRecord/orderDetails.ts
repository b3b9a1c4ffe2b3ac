import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import { readOrder } from './readOrder'
import type { Order } from './types'

const getOrderDetails = post(OrdersApi.ORDER_DETAILS, { read: readOrder })

/** What an order's page and its row in a list have in common. */
export type OrderHead = Pick<Order, 'order_id' | 'order_status'>

export const orderKind = recordKind<OrderHead>('order', {
  idOf: (order) => order.order_id,
  picture: AppImages.noOrders,
})

export const orderDetails = detailRecords(orderKind, (order_id, options) => getOrderDetails({ order_id }, options))
