import type { Order, OrderName } from '../types'
import { isOnDemand } from './orderStatus'

export const orderName = ({ order_id, order_type }: Pick<Order, 'order_id' | 'order_type'>): OrderName =>
  isOnDemand({ order_type }) ? { delivery_order_id: order_id } : { order_id }
