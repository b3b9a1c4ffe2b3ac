/*
 * Looks up the status that follows the order's present one and moves the order there, refusing
 * when none follows.
 */
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { nextStatus } from '@/features/orderRecord/rules/orderStatus'
import { assignDriver } from '../delivery/drivers'
import { moveOrder, orderHasMoved, type Books } from './moveOrder'
import type { StoredOrder } from './orders'

/** Takes an order one step along its road. */
export function advanceOrder(books: Books, order: StoredOrder) {
  const to = nextStatus(order)
  if (!to) throw orderHasMoved()
  // An order without a delivery_id skips this and is moved all the same.
  if (to === ORDER_STATUS_NAME.DRIVER_ASSIGNED && order.delivery_id) assignDriver(books.db, order.delivery_id)
  return moveOrder(books, order, { to })
}
