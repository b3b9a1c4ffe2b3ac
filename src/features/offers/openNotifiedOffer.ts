import type { OpenNotified } from '@/features/notifications/openSubject'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { offerDetails } from './offerDetails'

/** Unlike `openOffer` it shows no loader: a push and a notification's row each have their own way to wait. */
export const openNotifiedOffer: OpenNotified = (offer_id, navigation, from) => async (dispatch) => {
  // What the push tells of may have changed the badges.
  if (from === 'push') void dispatch(getOrderBadgeCounts())
  if (await dispatch(offerDetails.load(offer_id))) navigation.navigate('OfferDetail', { offer_id, fromOffer: true })
}
