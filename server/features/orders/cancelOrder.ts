import { OrdersApi } from '@/core/api/endpoints'
import { isWithoutDriver, mayCancel, mayCancelDelivery, mayRefundInPart } from '@/features/orderRecord/rules/mayCancel'
import { ORDER_STATUS_NAME as status, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { deliveryRefundAmount, partialRefundAmount, priceOfRest } from '@/features/orderRecord/rules/orderMoney'
import type { Role } from '@/features/orderRecord/types'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { done, Refusal, refuse } from '../../api/answers'
import type { SignedInContext } from '../../api/endpoints'
import { cents, flag, id, text, unread, whole } from '../../api/fields'
import { cancelFee, cancelFeeHasChanged } from '../delivery/cancelFee'
import { findDelivery, updateDelivery } from '../delivery/deliveries'
import { creating } from '../payments/paying'
import { returnStock } from '../product/changeStock'
import { applyPromoCode } from '../product/promoCodes'
import { orderActions } from './console/orderActions'
import { moveOrder, orderHasMoved, type Books } from './moveOrder'
import { giveBack } from './orderPayments'
import { ownProductOrder, updateOrder, type StoredOrder } from './orders'
import { centsToReturn, paidOrder } from './paidOrder'
import { keepRefundNote, refundOrder } from './refundOrder'

/** What the order's code makes of the pieces that stay. Nothing, if they are too few for it. */
function promoOnRest(order: StoredOrder, price: number) {
  if (!order.promocode) return null
  try {
    return applyPromoCode(order.promocode, toCents(price), { evenIfExpired: true })
  } catch (error) {
    if (error instanceof Refusal) return null
    throw error
  }
}

/** The seller takes some of the pieces out of an order, which goes on with the rest. */
export function refundPieces(books: Books, order: StoredOrder, pieces: number, reason: string) {
  const paid = paidOrder(books.db, order)
  const amount = partialRefundAmount(paid, pieces, promoOnRest(order, priceOfRest(paid, pieces)))
  const refund_amount = giveBack(books, order, 'order', toCents(amount))
  keepRefundNote(books.db, order, reason, reason)
  return moveOrder(books, order, {
    by: 'seller',
    note: `The seller refunded ${pieces} of ${order.quantity} items.`,
    changes: { refund_status: REFUND_STATUS.PARTIAL_REFUND, refund_quantity: pieces, refund_amount },
  })
}

/** One of the parties ends an order. What a buyer doesn't want can be sold again; what a seller refunds is gone. */
export function cancelOrder(books: Books, order: StoredOrder, by: Role, reason = '') {
  const { db } = books
  if (by === 'seller') keepRefundNote(db, order, reason, reason)
  else {
    keepRefundNote(db, order, 'You cancelled this order.', 'The buyer cancelled this order.')
    returnStock(db, order)
  }
  const note = `The ${by} cancelled the order. It is refunded.`
  return refundOrder(books, order, { to: status.REFUND, by, note, amount: centsToReturn(db, order) })
}

/**
 * The buyer calls off the driver. The money waits until it is known what becomes of the items. Refuses if the fee is more
 * than the cents that the buyer has agreed to.
 */
export function cancelDelivery(books: Books, order: StoredOrder, agreedFee = Infinity) {
  if (!mayCancelDelivery(order, 'buyer')) throw orderHasMoved()
  const delivery = findDelivery(books.db, order.delivery_id)!
  const delivery_cancel_fee = cancelFee(delivery, order.order_status)
  if (delivery_cancel_fee > agreedFee) throw cancelFeeHasChanged()
  updateDelivery(books.db, delivery.delivery_id, { delivery_cancel_fee })
  return moveOrder(books, order, { to: status.DELIVERY_CANCELLED, by: 'buyer' })
}

/** The buyer has got the items without a driver: the delivery is refunded, and the seller has earned the rest. */
export function handOver(books: Books, order: StoredOrder) {
  if (!isWithoutDriver(order)) throw orderHasMoved()
  const given = giveBack(books, order, 'order', centsToReturn(books.db, order, deliveryRefundAmount))
  const refund_amount = order.refund_amount + given
  const refund = given ? ` $ ${amountText(given)} is refunded.` : ''
  return moveOrder(books, order, {
    to: status.ORDER_COMPLETE,
    by: 'seller',
    note: `The seller handed over the order.${refund}`,
    changes: { refund_status: refund_amount ? REFUND_STATUS.PARTIAL_REFUND : REFUND_STATUS.NO_REFUND, refund_amount },
  })
}

const cancellation = {
  order_id: id,
  quantity: whole(1, 1_000_000),
  cancel_reason: text(500).or(''),
  d2d_cancel: flag,
  delivery_cancel_fee: cents.or(0),
  ...unread('phase', 'order_type', 'order_status', 'refund_status', 'refund_amount', 'd2d_offer_id', 'refund_by'),
}

/** What a buyer was shown, the order or only its delivery, is what is cancelled, or else nothing is. */
function cancelAs(context: SignedInContext<typeof cancellation>, order: StoredOrder, role: Role) {
  const { quantity: pieces, cancel_reason: reason, d2d_cancel, delivery_cancel_fee } = context.fields
  if (role === 'buyer' && d2d_cancel) return cancelDelivery(context, order, delivery_cancel_fee)
  if (!mayCancel(order, role)) throw orderHasMoved()
  if (role === 'buyer') return cancelOrder(context, order, role)

  if (!reason) throw refuse('Please select a reason.')
  if (pieces === order.quantity) return cancelOrder(context, order, role, reason)
  if (pieces > order.quantity || !mayRefundInPart(order)) throw refuse('This quantity can’t be refunded.')
  return refundPieces(context, order, pieces, reason)
}

export const cancelOrderEndpoint = creating(OrdersApi.CANCEL_ORDER, cancellation, (context) => {
  const { quantity, order_id, d2d_cancel } = context.fields
  const { order, role } = ownProductOrder(context, order_id)
  const isDone =
    role === 'seller'
      ? order.refund_quantity === quantity
      : d2d_cancel === (order.order_status === status.DELIVERY_CANCELLED)
  // Whoever missed the answer asks again.
  const isRepeat = order.cancelled_by === role && isDone
  if (!isRepeat) updateOrder(context.db, cancelAs(context, order, role), { cancelled_by: role })
  return done('Order cancelled successfully.')
})

const cancelsForBuyer = (books: Books, order: StoredOrder) =>
  updateOrder(books.db, cancelOrder(books, order, 'seller', 'Buyer asked to cancel item(s).'), {
    cancelled_by: 'seller',
  })

export const sellerActions = orderActions('Neighbour', [
  {
    label: 'Hand an order over without a driver',
    from: [status.DELIVERY_CANCELLED],
    fits: isWithoutDriver,
    step: ({ seller }) => `${seller} hands it over without a driver`,
    isSellers: () => true,
    run: handOver,
  },
  {
    label: 'Cancel an order without a driver',
    from: [status.DELIVERY_CANCELLED],
    fits: isWithoutDriver,
    step: ({ seller }) => `${seller} cancels the order`,
    isSellers: () => true,
    run: cancelsForBuyer,
  },
  {
    // Once an order is confirmed, its buyer is told to ask the seller for this.
    label: 'Cancel an order for its buyer',
    from: Object.values(status).filter((one) => one !== status.DELIVERY_CANCELLED),
    fits: (order) => !isOnDemand(order) && mayCancel(order, 'seller'),
    isSellers: () => true,
    run: cancelsForBuyer,
  },
])
