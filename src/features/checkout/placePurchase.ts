import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { takeLatestDelivery } from '@/features/doorToDoor/editDelivery'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { productKind } from '@/features/product/productKind'
import { clearBuyNow } from '@/features/purchase/buyNowSlice'
import { checkOrdering } from '@/features/purchase/checkOrdering'
import type { EndFlow } from '@/navigation/useEndFlow'
import { whenClosed } from '@/navigation/whenClosed'
import { requestFor } from './requestFor'
import type { Checkout } from './rules/checkout'

/**
 * How it has ended: it is placed, ordering is switched off, the listing or the server has said no, or something else has
 * failed. The buyer has been told in each case.
 */
export type Placement = 'placed' | 'closed' | 'refused' | 'failed'

/**
 * Sends a purchase that has passed `checkoutRules`, at the price that the buyer has seen. Once it is placed, it is cleared
 * and its page is open, as soon as the checkout is in front. In every other case it stays as it was.
 */
export const placePurchase =
  (
    checkout: Checkout,
    means: PaymentMeans | undefined,
    navigation: { endFlow: EndFlow },
    whenInFront = (step: () => void) => step(),
  ): AppThunk<Placement> =>
  async (dispatch, getState) => {
    const withoutSettings = `Can't Process ${checkout.fromOffer ? 'offer' : 'order'} currently.`
    const ordering = await dispatch(checkOrdering({ withoutSettings }))
    if (ordering !== 'open') return ordering

    const changed = checkout.purchase.editDeliverOrderData
    const doorToDoor = changed ? await dispatch(takeLatestDelivery(changed.order_id)) : checkout.doorToDoor
    if (!doorToDoor) return 'failed'
    const send = await requestFor({ ...checkout, doorToDoor }, getState().user)
    const payment = paymentFields(means, checkout.amounts.payAmount)
    const { window } = getState()
    const { failure, data: placed } = await send(payment, window)
    const isCheckout = ({ key }: { key: string }) => key === window.form
    // It may be placed all the same. An open checkout would take the pieces that it has bought for sold out.
    if (failure) whenClosed(isCheckout, () => dispatch(productKind.created()))
    if (!placed) return failure ? 'failed' : 'refused'

    // All screens of the purchase close with it, so that no Back leads to sending it again.
    whenInFront(() => {
      if (placed.open) placed.open(navigation)
      else navigation.endFlow('BottomTabs')
      dispatch(clearBuyNow())
    })
    toast(placed.message, { type: 'success' })
    return 'placed'
  }
