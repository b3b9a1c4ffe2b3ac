import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { refuse } from '../../api/answers'
import { hour, timeOf } from '../../time'
import type { Delivery } from './deliveries'

const feeCents = 500
const shortNotice = 3 * hour

/** What it costs now to call a delivery off or to move it, in cents and before tax. */
export function cancelFee(delivery: Delivery, order_status: string) {
  const { isByCar, product_id, driver_id, chosen_time } = delivery
  const isFreshBooking = product_id === null && order_status === ORDER_STATUS_NAME.PENDING_IN_AIR
  if (isByCar || isFreshBooking) return 0
  const isSoon = !!chosen_time && timeOf(chosen_time.time_utc) - Date.now() < shortNotice
  return driver_id || isSoon ? feeCents : 0
}

/** For a fee that is higher by now than the one that the buyer was shown. */
export const cancelFeeHasChanged = () => refuse('The cancel fee has changed. Please check it and try again.')
