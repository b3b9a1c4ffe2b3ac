import { ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { endedStatuses, statusesOfFilter } from '@/features/orderRecord/rules/orderStatus'
import type { Condition } from '../../../storage/conditions'

const inStatus = (statuses: readonly string[]) =>
  [`order_status IN (${statuses.map(() => '?').join(', ')})`, ...statuses] as const

/** The orders that a filter of the lists shows. */
export function underFilter(filter: string): Condition {
  if (filter === ORDER_FILTER_STATUS.Pending) {
    const [hasEnded, ...values] = inStatus(endedStatuses)
    return [`NOT ${hasEnded}`, ...values]
  }
  const statuses = statusesOfFilter[filter]
  return statuses ? [...inStatus(statuses)] : ['1']
}
