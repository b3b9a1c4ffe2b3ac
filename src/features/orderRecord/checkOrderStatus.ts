import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { orderDetails } from './orderDetails'
import type { Order } from './types'

/**
 * Goes before every change that starts on an order's page, which may be old by now. Gives the order as it is, if it still
 * `allows` the change. Otherwise it says so and gives null, and the page shows the new state.
 */
export const checkOrderStatus =
  (order_id: string, allows: (order: Order) => boolean): AppThunk<Order | null> =>
  async (dispatch) => {
    const order = await readUnderLoader(() => dispatch(orderDetails.load(order_id)))
    if (!order || allows(order)) return order
    toast('Order status changed. Please try again.')
    return null
  }
