import { endedStatuses } from '@/features/orderRecord/rules/orderStatus'
import type { Database } from '../../storage/database'
import { findOrder } from './orders'

/** An order that has neither arrived nor been called off. */
export function goingOrder(db: Database, order_id: string) {
  const order = findOrder(db, order_id)
  return order && !endedStatuses.includes(order.order_status) ? order : undefined
}

/** "18 Baker St", of an address in one line. */
export const streetOf = (address: string | null | undefined) => (address ?? '').split(',')[0]!.trim()
