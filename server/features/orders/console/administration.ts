/*
 * Builds the administration's console buttons: each picks orders by status, narrows them with fits
 * where it has one, and runs one change on the chosen order. Releasing goes through advanceOrder
 * and cancelling through refundOrder, while closing a delivery writes columns with updateOrder and
 * leaves order_status alone.
 */
import { ORDER_STATUS_NAME as status, REFUND_STATUS, TIP_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { endedStatuses } from '@/features/orderRecord/rules/orderStatus'
import { advanceOrder } from '../advanceOrder'
import { updateOrder } from '../orders'
import { refundOrder } from '../refundOrder'
import { orderActions } from './orderActions'

/** A tip that nobody has given by now counts as declined. */
const closed = (status: string) => (status === TIP_STATUS.NOT_YET ? TIP_STATUS.DECLINED : status)

export const administrationActions = orderActions('Administration', [
  { label: 'Release an order', from: [status.PENDING_IN_AIR], step: 'Vicinora confirms it', run: advanceOrder },
  {
    label: 'Cancel an order',
    from: Object.values(status).filter((one) => !endedStatuses.includes(one)),
    // A cancelled delivery on demand has been refunded.
    fits: ({ refund_status }) => refund_status !== REFUND_STATUS.FULL_REFUND,
    run: (books, order) => refundOrder(books, order, { to: status.CANCELLED_BY_VICINORA_ADMIN }),
  },
  {
    label: 'Close a finished delivery',
    from: [status.DRIVER_DELIVERY_COMPLETE],
    // The driver's actions test the same lock, so a closed delivery takes no more extra charges or
    // refunds there, and it isn't offered here again.
    fits: (order) => order.lock_extracharge !== '1',
    run: ({ db }, order) =>
      updateOrder(db, order, {
        lock_extracharge: '1',
        buyer_tip_status: closed(order.buyer_tip_status),
        seller_tip_status: closed(order.seller_tip_status),
      }),
  },
])
