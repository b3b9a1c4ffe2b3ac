/*
 * Cancels a delivery that is still waiting and gives back what was paid beyond the fee. The
 * endpoint finds the caller's own booking and passes on the fee they have agreed to; without one,
 * `Infinity` lets any fee through.
 */
import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { isWaiting } from '@/features/onDemandDelivery/rules/bookingRules'
import { withTax } from '@/features/onDemandDelivery/rules/deliveryMoney'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { done } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { cents, id, unread } from '../../api/fields'
import { cancelFee, cancelFeeHasChanged } from '../delivery/cancelFee'
import { findDelivery, updateDelivery } from '../delivery/deliveries'
import { orderHasMoved, type Books } from '../orders/moveOrder'
import type { StoredOrder } from '../orders/orders'
import { refundOrder } from '../orders/refundOrder'
import { ownBooking } from './deliveryRecord'

const { DELIVERY_CANCELLED } = ORDER_STATUS_NAME

/** Refunds at once, less the fee with its tax. Refuses if that is more than the cents that the booker has agreed to. */
export function cancelBooking(books: Books, order: StoredOrder, agreedFee = Infinity) {
  if (!isWaiting(order.order_status)) throw orderHasMoved()
  const delivery = findDelivery(books.db, order.delivery_id)!
  const delivery_cancel_fee = cancelFee(delivery, order.order_status)
  // If the fee comes to 5.33 with tax, 533 cents are kept. A caller who agreed to 0.00 is refused,
  // and one who agreed to 5.33 gets through, as only a higher fee counts as changed.
  const kept = toCents(withTax(amountText(delivery_cancel_fee), order))
  if (kept > agreedFee) throw cancelFeeHasChanged()
  // Stored without tax, because `deliveryRecord` adds the tax when it shows the fee.
  updateDelivery(books.db, delivery.delivery_id, { delivery_cancel_fee })
  // A fee above the payment refunds 0, never a negative amount.
  return refundOrder(books, order, {
    to: DELIVERY_CANCELLED,
    by: 'buyer',
    amount: Math.max(0, order.pay_amount - kept),
  })
}

/**
 * A caller who sends no fee has agreed to 0, so the cancellation succeeds only while it is free.
 */
export const cancelBookingEndpoint = signedIn(
  OnDemandDeliveryAPI.ODD_CANCEL_ORDER,
  { delivery_order_id: id, delivery_cancel_fee: cents.or(0), ...unread('order_status', 'refund_status') },
  (context) => {
    const order = ownBooking(context)
    // Whoever missed the answer asks again.
    if (order.order_status !== DELIVERY_CANCELLED) cancelBooking(context, order, context.fields.delivery_cancel_fee)
    return done('Delivery cancelled successfully.')
  },
)
