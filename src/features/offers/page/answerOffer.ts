/** What the two parties do with a pending offer. Each step tells its own failure, and the page follows the record. */
import { configVicinora } from '@/core/config'
import { getUserProfile } from '@/core/session/getUserProfile'
import { settingsOf } from '@/core/session/settingsOf'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader, underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { orderKind } from '@/features/orderRecord/orderDetails'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { shownCard } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { productDetails } from '@/features/product/productDetails'
import { productKind } from '@/features/product/productKind'
import { refusals } from '@/features/product/rules/refusals'
import { isForSale } from '@/features/product/rules/stock'
import { isGiven } from '@/toolkit/rules/presence'
import { offerDetails, offerKind } from '../offerDetails'
import { acceptOffer, cancelOffer, rejectOffer } from '../requests'
import { noShowFee, type SellersPart } from '../rules/acceptanceRules'
import { isAccepted, isInStock, isPending } from '../rules/offerState'
import { OFFER_STATUS_NAME } from '../rules/offerStatus'
import type { DeliveryAcceptance, Offer } from '../types'

const { ACCEPTED, CANCELLED, REJECTED } = OFFER_STATUS_NAME

export interface Acceptance extends SellersPart {
  means: PaymentMeans | undefined
}

/** The other party or the clock may have been quicker. */
export const isStillPending =
  ({ offer_id }: Offer): AppThunk<boolean> =>
  async (dispatch) => {
    const fresh = await readUnderLoader(() => dispatch(offerDetails.load(offer_id)))
    if (fresh && !isPending(fresh)) toast('Offer status changed. Please try again.')
    return !!fresh && isPending(fresh)
  }

/** Follows a request to give an offer this status. After a failure only the server knows which one it has. */
const settle =
  ({ offer_id }: Offer, offer_status: string, { ok, sent }: { ok: boolean; sent: boolean }): AppThunk<boolean> =>
  async (dispatch) => {
    if (!sent) return false
    if (ok) dispatch(offerKind.changed(offer_id, { offer_status }))
    const fresh = ok ? null : (await dispatch(offerDetails.ask(offer_id))).data
    void dispatch(getOrderBadgeCounts())
    return ok || fresh?.offer_status === offer_status
  }

const sendCancellation =
  (offer: Offer): AppThunk<boolean> =>
  async (dispatch) => {
    const { offer_id, product } = offer
    const outcome = await cancelOffer({ offer_id, offer_status: CANCELLED }, { phase: product.phase })
    return dispatch(settle(offer, CANCELLED, outcome))
  }

/** True once it is cancelled. */
export const cancel =
  (offer: Offer): AppThunk<boolean> =>
  async (dispatch) =>
    (await dispatch(isStillPending(offer))) &&
    (await askToConfirm('Cancel Offer', 'Do you agree to cancel this offer ? ', ['Yes', 'No'])) &&
    dispatch(sendCancellation(offer))

/** True once it is rejected. */
export const reject =
  (offer: Offer, reason: string): AppThunk<boolean> =>
  async (dispatch) => {
    const outcome = await rejectOffer(
      { offer_id: offer.offer_id, reject_message: reason, reject_message_seller: reason, offer_status: REJECTED },
      { phase: offer.product.phase || configVicinora.phase },
    )
    return dispatch(settle(offer, REJECTED, outcome))
  }

function deliveryFields(offer: Offer, acceptance: Acceptance, customer: string, no_show_fee: string) {
  const { time, agreesToHelpers, means, mobile } = acceptance
  return {
    order_type: offer.order_type,
    home_delivery: offer.home_delivery,
    seller_time: JSON.stringify(time),
    helper_request: agreesToHelpers ? '1' : '0',
    stripe_customer_id: means?.kind === 'saved' ? customer : '',
    stripe_token: means?.kind === 'new' ? means.card.id : '',
    ...shownCard(means),
    mobile_no: mobile,
    no_show_fee,
  } satisfies DeliveryAcceptance
}

const sendAcceptance =
  (offer: Offer, acceptance: Acceptance): AppThunk<'soldOut' | void> =>
  async (dispatch, getState) => {
    const { offer_id, product_id } = offer
    const [profile, product] = await Promise.all([getUserProfile(), dispatch(productDetails.load(product_id))])
    if (!profile.ok || !product) return
    if (!isInStock(offer, product)) return 'soldOut'

    const fee = noShowFee(offer, settingsOf(getState()))
    const delivery = hasDriver(offer) && deliveryFields(offer, acceptance, profile.data?.stripe_customer_id ?? '', fee)
    const { ok, data } = await acceptOffer({ offer_id, offer_status: ACCEPTED, ...delivery }, { phase: product.phase })
    // A good answer without data means that it wasn't accepted.
    const isTaken = ok && isGiven(data)
    if (isTaken) dispatch(offerKind.changed(offer_id, { offer_status: ACCEPTED }))
    void dispatch(getOrderBadgeCounts())

    // An acceptance whose answer was lost has counted all the same.
    const { data: fresh } = await dispatch(offerDetails.ask(offer_id))
    if (!isTaken && !(fresh && isAccepted(fresh)))
      return toast(isForSale(product) ? 'Offer not accepted.' : refusals.notForSale.text)
    dispatch(orderKind.created())
    dispatch(productKind.created())
  }

/** True if the offer was cancelled instead, for want of stock. */
export const acceptOrCancel =
  (offer: Offer, acceptance: Acceptance): AppThunk<boolean> =>
  async (dispatch) => {
    if (!(await dispatch(isStillPending(offer)))) return false
    if (!(await askToConfirm('Accept Offer', 'Are you sure you want to accept this offer ?', ['Yes', 'No'])))
      return false
    if ((await underLoader(dispatch(sendAcceptance(offer, acceptance)))) !== 'soldOut') return false

    const question = 'Item is sold out or quantity unavailable.\n Do you want to cancel the offer ?'
    return (
      (await askToConfirm('Cancel Offer', question, ['YES', 'NO'])) && underLoader(dispatch(sendCancellation(offer)))
    )
  }
