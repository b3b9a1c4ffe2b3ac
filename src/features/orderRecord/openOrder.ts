import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { orderDetails } from './orderDetails'

/**
 * Loads an order under the loader and opens its page, or returns to it. If it can't be loaded, nothing opens. `phase` is the
 * API version of the order's product.
 */
export const openOrder =
  (order_id: string, navigation: Opener, phase?: string): AppThunk =>
  async (dispatch) => {
    if (await underLoader(dispatch(orderDetails.load(order_id, phase))))
      navigation.navigate('BuyOrderDetail', { order_id })
  }
