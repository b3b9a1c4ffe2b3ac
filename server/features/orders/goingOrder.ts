import { ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Database } from '../../storage/database'
import { underFilter } from './lists/underFilter'
import type { StoredOrder } from './orders'

/** An order that has neither arrived nor been called off. */
export function goingOrder(db: Database, order_id: string) {
  const [isPending, ...values] = underFilter(ORDER_FILTER_STATUS.Pending)
  return db.get<StoredOrder>(`SELECT * FROM orders WHERE order_id = ? AND ${isPending}`, order_id, ...values)
}

/** "18 Baker St", of an address in one line. */
export const streetOf = (address: string | null | undefined) => (address ?? '').split(',')[0]!.trim()
