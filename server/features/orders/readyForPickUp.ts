import { OrdersApi } from '@/core/api/endpoints'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { choice, id } from '../../api/fields'
import { handOver } from './cancelOrder'
import { moveOrder, orderHasMoved } from './moveOrder'
import { isAtOwnPlace, ownProductOrder } from './orders'

const { PENDING_DROPOFF, PENDING_PICKUP, DELIVERY_CANCELLED, ORDER_COMPLETE } = ORDER_STATUS_NAME

/** The status in which the seller has seen the order says what they mean. */
const shape = { order_id: id, order_status: choice(PENDING_DROPOFF, DELIVERY_CANCELLED).or(PENDING_DROPOFF) }

export const readyForPickUpEndpoint = signedIn(OrdersApi.READY_FOR_PICKUP, shape, (context) => {
  const { order, role } = ownProductOrder(context, context.fields.order_id)
  if (role === 'seller' && context.fields.order_status === DELIVERY_CANCELLED) {
    // Whoever missed the answer asks again.
    if (order.order_status !== ORDER_COMPLETE) handOver(context, order)
    return done('The order is complete.')
  }
  if (role !== 'seller' || !isAtOwnPlace(context.db, order)) throw refuse('Only the drop-off point can do that.')
  if (order.order_status === PENDING_DROPOFF) moveOrder(context, order, { to: PENDING_PICKUP, by: role })
  else if (order.order_status !== PENDING_PICKUP) throw orderHasMoved()
  return done('The order is ready for pick-up.')
})
