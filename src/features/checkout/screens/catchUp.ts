import { refreshUser } from '@/core/session/refreshUser'
import type { AppDispatch } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orders } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import type { Placement } from '../placePurchase'

/** Reads again what the server's answer has made old. Nobody waits for it. */
export const catchUp = (placement: Placement, product_id: string) => (dispatch: AppDispatch) => {
  // Its stock has fallen, or it was refused for a price or a stock that the checkout doesn't know yet.
  if (placement === 'placed' || placement === 'refused') void dispatch(productDetails.ask(product_id))
  if (placement !== 'placed') return
  dispatch(orders.created())
  void dispatch(getOrderBadgeCounts())
  // The card and the address may be the remembered ones now.
  void dispatch(refreshUser())
}
