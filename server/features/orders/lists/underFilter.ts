/*
 * Turns a filter of the order lists into an SQL condition, followed by the values for its
 * placeholders. A filter with an entry in `statusesOfFilter` lists its statuses, and one without
 * gives the condition 1, which lets every row through.
 */
import { ORDER_FILTER_STATUS, ORDER_STATUS_NAME, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { endedStatuses, statusesOfFilter } from '@/features/orderRecord/rules/orderStatus'
import type { Condition } from '../../../storage/conditions'

const { DELIVERY_CANCELLED, CANCEL } = ORDER_STATUS_NAME

/** A cancelled delivery that has been refunded is over. */
const status = `iif(order_status = '${DELIVERY_CANCELLED}' AND refund_status <> '${REFUND_STATUS.NO_REFUND}',
  '${CANCEL}', order_status)`

const inStatus = (statuses: readonly string[]) =>
  [`${status} IN (${statuses.map(() => '?').join(', ')})`, ...statuses] as const

/** The orders that a filter of the lists shows. */
export function underFilter(filter: string): Condition {
  if (filter === ORDER_FILTER_STATUS.Pending) {
    // Pending is defined by exclusion: a status that is not among the ended ones counts as
    // pending, also one that is added later.
    const [hasEnded, ...values] = inStatus(endedStatuses)
    return [`NOT ${hasEnded}`, ...values]
  }
  const statuses = statusesOfFilter[filter]
  return statuses ? [...inStatus(statuses)] : ['1']
}
