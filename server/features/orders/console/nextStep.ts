/*
 * Tells in one sentence what has to happen for an order to move on. nextStatus gives the status it
 * would reach, steps gives the sentence for reaching it, and order_log gives the time of the
 * latest move. It only reads, so the order itself stays where it is.
 */
import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import { nextStatus } from '@/features/orderRecord/rules/orderStatus'
import type { NextStep } from '../../../console/consoleAction'
import type { Database } from '../../../storage/database'
import { firstNameOf } from '../../accounts/playedPeople'
import { nameOfOrder } from '../nameOfOrder'
import type { StoredOrder } from '../orders'

const confirmed = () => 'Vicinora confirms it'

/** By whom and how an order reaches each status of its road. */
const steps: Record<string, (seller: string, buyer: string) => string> = {
  [status.PENDING_DROPOFF]: confirmed,
  [status.PENDING_SHIPPING]: confirmed,
  [status.DRIVER_ASSIGNMENT_IN_PROGRESS]: confirmed,
  [status.PENDING_PICKUP]: (seller) => `${seller} drops it off`,
  [status.PICKUP_COMPLETE]: (_, buyer) => `${buyer} picks it up`,
  [status.IN_DELIVERY]: () => 'The shop sets out with it',
  [status.DELIVERED]: () => 'The shop delivers it',
  [status.SHIPPED]: () => 'The carrier takes it',
  [status.SHIPPING_COMPLETE]: () => 'The carrier delivers it',
  [status.DRIVER_ASSIGNED]: () => 'A driver accepts it',
  [status.DRIVER_ON_THE_WAY_TO_PICKUP]: () => 'The driver sets out',
  [status.DRIVER_PICKUP_IN_PROGRESS]: () => 'The driver reaches the pick-up',
  [status.DRIVER_ON_THE_WAY_TO_DROPOFF]: () => 'The driver loads it',
  [status.DRIVER_DROPOFF_IN_PROGRESS]: () => 'The driver reaches the drop-off',
  [status.DRIVER_DELIVERY_COMPLETE]: () => 'The driver hands it over',
}

/** What an order waits for on its road. */
export function nextStep(db: Database, order: StoredOrder): NextStep | undefined {
  const { order_id, buyer_id, seller_id } = order
  const buyer = firstNameOf(db, buyer_id)
  // The sentence is found by the status to come, not by the present one: an order whose next
  // status is SHIPPED waits with "The carrier takes it". When no status follows, or steps has no
  // sentence for it, step is undefined and so is the result.
  const step = steps[nextStatus(order) ?? '']?.(firstNameOf(db, seller_id), buyer)
  const moved = db.get<{ at: string }>('SELECT max(update_at) AS at FROM order_log WHERE order_id = ?', order_id)
  return step && moved ? { title: `${nameOfOrder(db, order)}, for ${buyer}`, step, at: moved.at } : undefined
}
