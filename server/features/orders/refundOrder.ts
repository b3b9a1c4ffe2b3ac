import { ORDER_STATUS_NAME, HOME_DELIVERY_STATUS, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Role } from '@/features/orderRecord/types'
import { amountText } from '../../api/amountText'
import type { Database } from '../../storage/database'
import { moveOrder, type Books } from './moveOrder'
import { giveBack } from './orderPayments'
import { hasBeenIn, type StoredOrder } from './orders'

/** What each party reads under the refund's amount. */
export const keepRefundNote = (db: Database, { order_id }: StoredOrder, forBuyer: string, forSeller: string | null) =>
  db.insert('order_refund_note', { order_id, refund_note_buyer: forBuyer, refund_note_seller: forSeller })

/** The summary of a refunded order leaves out an added delivery that stays paid, so a note has to name it. */
function noteKeptDelivery(db: Database, order: StoredOrder) {
  if (!order.home_delivery_charge) return
  const paid = `You paid $ ${amountText(order.home_delivery_charge)} more for the home delivery.`
  keepRefundNote(db, order, `${paid} It had set out, so that is not refunded.`, null)
}

interface Ending {
  to: string
  by?: Role
  note?: string
  /** In cents. Left out, it is all that is left of `pay_amount`. */
  amount?: number
}

/** Ends an order with a full refund. A home delivery that was added later goes back too, unless it has set out. */
export function refundOrder(books: Books, order: StoredOrder, { amount, ...move }: Ending) {
  const hasAddedDelivery = order.home_delivery === HOME_DELIVERY_STATUS.AFTER_ORDER
  const returnsDelivery = hasAddedDelivery && !hasBeenIn(books.db, order, ORDER_STATUS_NAME.IN_DELIVERY)
  const given = giveBack(books, order, 'order', amount)
  if (returnsDelivery) giveBack(books, order, 'homeDelivery')
  else if (hasAddedDelivery) noteKeptDelivery(books.db, order)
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
