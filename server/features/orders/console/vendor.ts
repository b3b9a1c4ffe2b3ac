/*
 * Builds the drop-off vendor's console buttons. PENDING_DROPOFF and PENDING_PICKUP are shared by
 * orders that the buyer collects and orders that the shop brings home. goesHome tells them apart
 * by the status that follows, so that a step forward is offered under the button for its own road,
 * and advanceOrder then takes it.
 */
import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import { nextStatus } from '@/features/orderRecord/rules/orderStatus'
import { advanceOrder } from '../advanceOrder'
import { moveOrder } from '../moveOrder'
import { isAtOwnPlace, type StoredOrder } from '../orders'
import { refundOrder } from '../refundOrder'
import { orderActions } from './orderActions'

const goesHome = (order: StoredOrder) => nextStatus(order) === status.IN_DELIVERY

export const vendorActions = orderActions('Drop-off vendor', [
  {
    label: 'Receive a parcel',
    from: [status.PENDING_DROPOFF],
    fits: (order) => !goesHome(order),
    step: ({ seller }) => `${seller} gets it ready for pick-up`,
    isSellers: isAtOwnPlace,
    run: advanceOrder,
  },
  {
    label: 'Hand a parcel over',
    from: [status.PENDING_PICKUP],
    fits: (order) => !goesHome(order),
    step: ({ buyer }) => `${buyer} picks it up`,
    run: advanceOrder,
  },
  {
    label: 'Set out with a home delivery',
    from: [status.PENDING_DROPOFF, status.PENDING_PICKUP],
    fits: goesHome,
    step: 'The shop sets out with it',
    run: advanceOrder,
  },
  {
    label: 'Deliver to the buyer’s home',
    from: [status.IN_DELIVERY],
    step: 'The shop delivers it',
    run: advanceOrder,
  },
  {
    label: 'Let the drop-off deadline pass',
    from: [status.PENDING_DROPOFF],
    // This deadline concerns the seller's part, so it passes for both roads and goesHome isn't
    // asked.
    run: (books, order) => refundOrder(books, order, { to: status.CANCELLED_DROPOFF_FAILED }),
  },
  {
    label: 'Let the pick-up deadline pass',
    from: [status.PENDING_PICKUP],
    fits: (order) => !goesHome(order),
    // This calls moveOrder directly, whereas a missed drop-off goes through refundOrder.
    run: (books, order) => moveOrder(books, order, { to: status.PICKUP_FAILED }),
  },
])
