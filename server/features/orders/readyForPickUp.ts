import { OrdersApi } from '@/core/api/endpoints'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { id, unread } from '../../api/fields'
import { moveOrder, orderHasMoved } from './moveOrder'
import { isAtOwnPlace, ownProductOrder } from './orders'

const { PENDING_DROPOFF, PENDING_PICKUP } = ORDER_STATUS_NAME

const shape = { order_id: id, ...unread('order_status') }

export const readyForPickUpEndpoint = signedIn(OrdersApi.READY_FOR_PICKUP, shape, (context) => {
  const { order, role } = ownProductOrder(context, context.fields.order_id)
  if (role !== 'seller' || !isAtOwnPlace(context.db, order)) throw refuse('Only the drop-off point can do that.')
  if (order.order_status === PENDING_DROPOFF) moveOrder(context, order, { to: PENDING_PICKUP, by: role })
  // Whoever missed the answer asks again.
  else if (order.order_status !== PENDING_PICKUP) throw orderHasMoved()
  return done('The order is ready for pick-up.')
})
