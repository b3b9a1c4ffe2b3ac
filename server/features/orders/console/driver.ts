/*
 * Builds the driver's console buttons. Going forward is left to advanceOrder, one status at a
 * time; a failed or cancelled trip goes through refundOrder, and extra charges and refunds have
 * functions of their own. The status lists decide which orders a button offers, and orderActions
 * reads the chosen order from the database again before it runs the action.
 */
import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import type { Role } from '@/features/orderRecord/types'
import { findDelivery } from '../../delivery/deliveries'
import { advanceOrder } from '../advanceOrder'
import { addExtraCharge, addExtraRefund } from '../extraCharges'
import type { Books } from '../moveOrder'
import type { StoredOrder } from '../orders'
import { refundOrder } from '../refundOrder'
import { orderActions } from './orderActions'

/**
 * These two lists also decide who pays a no-show fee: the seller while the driver is on the
 * pick-up side, the buyer on the drop-off side.
 */
const toPickUp = [status.DRIVER_ON_THE_WAY_TO_PICKUP, status.DRIVER_PICKUP_IN_PROGRESS]
const toDropOff = [status.DRIVER_ON_THE_WAY_TO_DROPOFF, status.DRIVER_DROPOFF_IN_PROGRESS]
/**
 * DRIVER_DELIVERY_COMPLETE is left out: a finished delivery can still get a charge or a refund,
 * but it can't be cancelled by the driver.
 */
const withDriver = [status.DRIVER_ASSIGNED, ...toPickUp, ...toDropOff]

/** The order goes back in full, and whoever was not at their door pays for the trip. */
const failAt = (door: Role, to: string) => (books: Books, order: StoredOrder) => {
  // The charge goes on the order that refundOrder returns, not on the one passed in, so the refund
  // has to come first.
  const failed = refundOrder(books, order, { to })
  // Without a delivery, or with a fee of 0 for this door, nothing is charged.
  const amount = findDelivery(books.db, order.delivery_id)?.noShowFee[door]
  if (amount) addExtraCharge(books, failed, door, { amount, reject_reason: 'No-show fee' })
}

/** What a driver does next. */
const steps: Record<string, string> = {
  [status.DRIVER_ASSIGNMENT_IN_PROGRESS]: 'A driver takes the job',
  [status.DRIVER_ASSIGNED]: 'The driver sets out',
  [status.DRIVER_ON_THE_WAY_TO_PICKUP]: 'The driver reaches the pick-up',
  [status.DRIVER_PICKUP_IN_PROGRESS]: 'The driver loads it',
  [status.DRIVER_ON_THE_WAY_TO_DROPOFF]: 'The driver reaches the drop-off',
  [status.DRIVER_DROPOFF_IN_PROGRESS]: 'The driver hands it over',
}

const isOpen = ({ lock_extracharge }: StoredOrder) => lock_extracharge !== '1'

export const driverActions = orderActions('Driver', [
  {
    label: 'Take the next step',
    from: Object.keys(steps),
    // The button's statuses are the keys of steps, so the lookup finds a sentence for each order
    // it offers.
    step: (_, { order_status }) => steps[order_status]!,
    run: advanceOrder,
  },
  { label: 'Find nobody at the pick-up', from: toPickUp, run: failAt('seller', status.DRIVER_PICKUP_FAILED) },
  { label: 'Find nobody at the drop-off', from: toDropOff, run: failAt('buyer', status.DRIVER_DROPOFF_FAILED) },
  {
    label: 'Cancel a delivery',
    from: withDriver,
    run: (books, order) => refundOrder(books, order, { to: status.DRIVER_CANCELLED }),
  },
  {
    label: 'Add an extra charge',
    from: [...withDriver, status.DRIVER_DELIVERY_COMPLETE],
    fits: isOpen,
    run: (books, order) =>
      addExtraCharge(books, order, 'buyer', {
        amount: 650,
        reject_reason: 'Waiting time',
        note_for_customer: 'The driver waited twenty minutes at the door.',
      }),
  },
  {
    label: 'Add a refund',
    // Until the driver sets out the order can be cancelled, and that refund counts on the whole payment.
    from: [...toPickUp, ...toDropOff, status.DRIVER_DELIVERY_COMPLETE],
    fits: isOpen,
    run: (books, order) => addExtraRefund(books, order, { amount: 300, reject_reason: 'Fewer stairs than booked' }),
  },
])
