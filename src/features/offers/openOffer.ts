import { toast } from '@/core/signals/overlays'
import { detailRecords, noLongerAvailable } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { AppThunk } from '@/core/store/state'
import type { OpenNotified } from '@/features/notifications/openSubject'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { partyParams } from '@/features/orders/partyParams'
import type { Opener } from '@/navigation/routes'
import { getOfferDetails } from './requests'
import type { OfferRecord } from './types'

export const offers = recordKind<OfferRecord>('offer', { idOf: (offer) => offer.offer_id })

export const offerDetails = detailRecords(offers, (offer_id, options) => getOfferDetails({ offer_id }, options))

/** Loads an offer and opens its screen, unless its product no longer exists. */
export const openOffer =
  (offer_id: string, navigation: Opener, fromOffer = false): AppThunk =>
  async (dispatch, getState) => {
    const offer = await dispatch(offerDetails.load(offer_id))
    const user = getState().user.userData
    if (!offer || !user) return
    if (!offer.productDetail) return toast(noLongerAvailable)
    navigation.navigate('OfferDetail', { offer_id, fromOffer, ...partyParams(offer, user.user_id) })
  }

export const openNotifiedOffer: OpenNotified = (offer_id, navigation, from) => (dispatch) => {
  // What the push tells of may have changed the badges.
  if (from === 'push') void dispatch(getOrderBadgeCounts())
  return dispatch(openOffer(offer_id, navigation, true))
}
