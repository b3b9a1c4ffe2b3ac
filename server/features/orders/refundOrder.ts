import type { Role } from '@/features/orderRecord/types'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { moveOrder, type Books } from './moveOrder'
import { giveBack } from './orderPayments'
import { hasBeenIn, type StoredOrder } from './orders'

const { ORDER_STATUS_NAME, HOME_DELIVERY_STATUS, REFUND_STATUS } = constTypes

interface Ending {
  to: string
  by?: Role
  note?: string
  /** In cents. Left out, it is all that is left of `pay_amount`. */
  amount?: number
}

/** Ends an order with a full refund. A home delivery that was added later goes back too, unless it has set out. */
export function refundOrder(books: Books, order: StoredOrder, { amount, ...move }: Ending) {
  const returnsDelivery =
    order.home_delivery === HOME_DELIVERY_STATUS.AFTER_ORDER &&
    !hasBeenIn(books.db, order, ORDER_STATUS_NAME.IN_DELIVERY)
  const given = giveBack(books, order, 'order', amount)
  if (returnsDelivery) giveBack(books, order, 'homeDelivery')
  return moveOrder(books, order, {
    ...move,
    changes: {
      refund_status: REFUND_STATUS.FULL_REFUND,
      refund_quantity: order.quantity,
      refund_amount: order.refund_amount + given,
      ...(returnsDelivery && { home_delivery: HOME_DELIVERY_STATUS.AFTER_ORDER_REFUND }),
    },
  })
}
