import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import { asNews, asStart, type Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { getD2DCancelCharge } from '@/features/delivery/requests'
import { fromTiming } from '@/features/delivery/rules/timings'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { mayChangeDelivery } from '@/features/orderRecord/rules/mayCancel'
import type { Order } from '@/features/orderRecord/types'
import { findPendingOffer, refuseSecondOffer } from '@/features/product/ownOffers'
import { checkPromoCode } from '@/features/purchase/checkPromoCode'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { editDeliveryOrder } from '@/features/purchase/fromEarlier'
import { fillFlow } from '@/navigation/fillFlow'
import { twoDecimals } from '@/toolkit/rules/money'
import { changeD2DBuyer } from './buyerSlice'
import { loadDraft } from './earlier/loadDraft'
import { canStillChange, noLongerOffered, orderHasMovedOn } from './rules/isStillOffered'
import type { BuyerDraft } from './types'

/** The code held when the order was placed, so it may have expired since. */
const priceCode = ({ promocode, item_cost, quantity }: Order) =>
  checkPromoCode({ promocode, price: twoDecimals(Number(item_cost) * Number(quantity)), expiry_check: '0' })

const startChange =
  (order_id: string): AppThunk<boolean> =>
  async (dispatch) => {
    const order = await readUnderLoader(() => dispatch(orderDetails.load(order_id)))
    const delivery = order?.door_to_door_detail
    if (!delivery) return false
    if (!mayChangeDelivery(order)) {
      toast(orderHasMovedOn)
      return false
    }

    const answers = await readUnderLoader(() =>
      Promise.all([
        dispatch(findPendingOffer(order.product_id)),
        dispatch(loadDraft(order.product_id, delivery)),
        getD2DCancelCharge({ order_id, pay_amount: order.pay_amount }),
        order.promocode ? priceCode(order) : undefined,
      ]),
    )
    if (!answers) return false
    const [waiting, loaded, fee, promo] = answers
    // It may ask for this very change.
    if (waiting) {
      refuseSecondOffer(waiting)
      return false
    }
    // Without the code's answer its discount would be lost. The fee is seldom due, and the server insists on it if it is.
    if (!loaded || promo?.failure) return false
    if (!canStillChange(loaded.product, order)) {
      toast(noLongerOffered)
      return false
    }

    const promocodeDetails = promo?.ok ? promo.data : null
    const changed = { ...order, promocode: promocodeDetails ? order.promocode : '' }
    dispatch(asStart(editDeliveryOrder(changed, { ...loaded.buyer, ...fee.data, promocodeDetails })))
    dispatch(asStart(changeD2DBuyer({ ...loaded.draft, times: delivery.timings.map(fromTiming) })))
    return true
  }

/** Opens the steps of a door-to-door order again, filled with what its buyer has asked for. */
export const editDelivery =
  (order_id: string): AppThunk =>
  async (dispatch) => {
    const open = await dispatch(fillFlow('VicinoraD2DOfferAddress', undefined, startChange(order_id)))
    open?.()
  }

const grouping: Grouping<keyof BuyerDraft> = {
  together: [['D2DZipcode', 'D2DZipcodeVerified', 'D2DStateId', 'D2DAddress', 'D2DAddressPlaceId', 'D2DAppartment']],
  lists: { D2DSelectedOptions: 'option_id' },
}

/**
 * Does for the change of an order what `takeLatest` does for other edits, and right before it is sent, too. Null if it can't be
 * sent, which has been told.
 */
export const takeLatestDelivery =
  (order_id: string): AppThunk<BuyerDraft | null> =>
  async (dispatch, getState) => {
    const order = await dispatch(orderDetails.load(order_id))
    const delivery = order?.door_to_door_detail
    const latest = delivery && (await dispatch(loadDraft(order.product_id, delivery)))
    if (!latest) return null
    dispatch(asNews(changeD2DBuyer({ ...latest.draft, times: delivery.timings.map(fromTiming) }), grouping))
    const { D2DBuyer } = getState()
    if (D2DBuyer.D2DZipcode === latest.draft.D2DZipcode) dispatch(asStart(changePurchase({ tax: latest.buyer.tax })))
    return D2DBuyer
  }
