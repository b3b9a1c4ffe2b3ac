import { foundNothing } from '@/core/api/answer'
import { noReason } from '@/core/api/requestProblems'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { getDeliveryCharge } from '@/features/product/requests'
import { homeDeliveryPrice } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails } from '@/features/product/types'
import { twoDecimals } from '@/toolkit/rules/money'
import { homeDeliveryPriced } from './buyNowSlice'
import { chosenPrice } from './rules/choice'

/** Asks what it costs to bring the purchase home. False if that can't be found out. */
export const priceHomeDelivery =
  (product: ProductDetails): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const purchase = getState().buyNow
    const price = twoDecimals(Number(chosenPrice(product, purchase)) * purchase.quantity)
    const answer = await readUnderLoader(() => getDeliveryCharge(price))
    if (!answer) return false
    const { ok, data: charge } = answer
    if (charge === null) {
      // Without a word from the server, nothing has been told yet: a product's page only leaves the price out.
      if (ok || foundNothing(answer)) toast(noReason)
      return false
    }
    dispatch(homeDeliveryPriced(homeDeliveryPrice(product, charge)))
    return true
  }
