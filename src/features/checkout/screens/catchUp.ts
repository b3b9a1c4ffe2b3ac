import { refreshUser } from '@/core/session/refreshUser'
import { readSettings } from '@/core/session/rules'
import { fetchSettings } from '@/core/session/settingsSlice'
import type { AppDispatch, AppThunk } from '@/core/store/state'
import { chargesNow } from '@/features/delivery/chargesNow'
import { getD2DCancelCharge } from '@/features/delivery/requests'
import { changeD2DBuyer } from '@/features/doorToDoor/buyerSlice'
import { chargeFields } from '@/features/doorToDoor/rules/doorToDoorForm'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderDetails, orderKind } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import { productKind } from '@/features/product/productKind'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { fitPurchase } from '@/features/purchase/fitPurchase'
import { changeFeeOf } from '@/features/purchase/fromEarlier'
import { priceHomeDelivery } from '@/features/purchase/priceHomeDelivery'
import { nextStep } from '@/features/purchase/rules/nextStep'
import { renewShop } from '@/features/shipping/renewShop'
import type { Placement } from '../placePurchase'

/** A purchase may be refused for a price or a stock that its checkout doesn't know yet. */
const renewPrice =
  (product_id: string): AppThunk =>
  async (dispatch, getState) => {
    const [{ data: product }, { data: settings }] = await Promise.all([
      dispatch(productDetails.ask(product_id)),
      dispatch(fetchSettings()),
    ])
    if (!product || !settings || getState().buyNow.product_id !== product_id) return
    dispatch(fitPurchase(product))
    const { buyNow, D2DBuyer: draft } = getState()
    if (nextStep(product, readSettings(settings), buyNow.orderType) === 'homeDeliveryAddress') {
      if (buyNow.pickUpLocation.length) await dispatch(renewShop(product))
      await dispatch(priceHomeDelivery(product))
    }
    if (buyNow.editDeliverOrderData) {
      const { order_id, pay_amount } = buyNow.editDeliverOrderData
      const [{ data }] = await Promise.all([
        getD2DCancelCharge({ order_id, pay_amount }),
        dispatch(orderDetails.ask(order_id)),
      ])
      if (data) dispatch(changePurchase({ d2dCancelCharge: changeFeeOf(data.cancel_charges) }))
    }
    if (!draft.D2DCharges) return
    const D2DCharges = await chargesNow(product.d2d_address, draft.D2DAddress, chargeFields(draft, product))
    if (D2DCharges) dispatch(changeD2DBuyer({ D2DCharges }))
  }

/** Reads again what the server's answer has made old. Nobody waits for it. */
export const catchUp = (placement: Placement, product_id: string) => (dispatch: AppDispatch) => {
  if (placement === 'refused') void dispatch(renewPrice(product_id))
  if (placement !== 'placed') return
  // Its stock has fallen.
  dispatch(productKind.created())
  dispatch(orderKind.created())
  void dispatch(getOrderBadgeCounts())
  // The card and the address may be the remembered ones now.
  void dispatch(refreshUser())
}
