import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { Opener } from '@/navigation/routes'
import { orderDetails } from './orderDetails'

interface Options {
  /** The page takes the place of the screen on top, so that Back doesn't lead to a form that was sent. */
  replace?: boolean
  /** The API version of the order's product. */
  phase?: string
  /** Right after a purchase: Back leads to the marketplace. */
  fromConfirmOrder?: boolean
}

/** Loads an order under the loader and opens its page, or returns to it. If it can't be loaded, nothing opens. */
export const openOrder =
  (order_id: string, navigation: Opener, { replace, phase, fromConfirmOrder }: Options = {}): AppThunk =>
  async (dispatch) => {
    if (!(await underLoader(dispatch(orderDetails.load(order_id, phase))))) return
    const params = { order_id, ...(fromConfirmOrder && { fromConfirmOrder }) }
    if (replace) RootNavigation.replace('BuyOrderDetail', params)
    else navigation.navigate('BuyOrderDetail', params)
  }
