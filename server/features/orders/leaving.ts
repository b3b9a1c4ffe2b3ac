/*
 * Decides whether a user's orders still hold up their leaving, and blanks personal details once
 * they go. An order counts on either side, as buyer or as seller, while it is pending or in
 * dispute. The orders themselves stay, because the other party still needs them.
 */
import { ORDER_STATUS_NAME, ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Leaving } from '../../leaving'
import { anyOf } from '../../storage/conditions'
import { deletedName } from '../accounts/emptyAccount'
import { underFilter } from './lists/underFilter'

/** The goods or the money are still on their way. */
const isUnderWay = anyOf(underFilter(ORDER_FILTER_STATUS.Pending), [
  'order_status = ?',
  ORDER_STATUS_NAME.DISPUTE_IN_PROGRESS,
])

export const ordersLeaving: Leaving = {
  keeps: ['orders.buyer_id', 'orders.seller_id', 'order_extra_charge.user_id', 'vendor.owner_id'],
  isAwaited(db, user_id) {
    const [sql, ...values] = isUnderWay
    return !!db.get(
      `SELECT 1 FROM orders WHERE (buyer_id = ? OR seller_id = ?) AND ${sql}`,
      user_id,
      user_id,
      ...values,
    )
  },
  /** An order keeps where it went, as a bill does, but nobody's name or number. */
  leave({ db }, { user_id }) {
    // Empty names stay empty, so an order that never had one does not suddenly show a deleted
    // user.
    db.run("UPDATE orders SET name = ? WHERE buyer_id = ? AND name <> ''", deletedName, user_id)
    db.run(
      "UPDATE orders SET home_delivery_name = ? WHERE buyer_id = ? AND home_delivery_name <> ''",
      deletedName,
      user_id,
    )
    // This covers decided disputes too. The description and the kind of problem remain.
    db.run(
      `UPDATE order_dispute SET email = '', phoneno = ''
       WHERE order_id IN (SELECT order_id FROM orders WHERE buyer_id = ?)`,
      user_id,
    )
    db.update('vendor', { owner_id: user_id }, { first_name: deletedName, email: '', phone_no: '' })
  },
}
