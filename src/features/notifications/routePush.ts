import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { openDoorToDoorListing } from '@/features/doorToDoor/openDoorToDoorListing'
import { openOffer } from '@/features/offers/openOffer'
import { openDelivery } from '@/features/onDemandDelivery/openDelivery'
import { getOrderBadgeCounts } from '@/features/orders/badgeCounts'
import { openOrder } from '@/features/orders/openOrder'
import type { Opener } from '@/navigation/routes'
import { readPush, type PushPayload } from './pushTarget'

/** Also updates the badges of orders and offers, which the event behind the push may have changed. */
const withBadges =
  (open: AppThunk): AppThunk =>
  (dispatch) => {
    void dispatch(getOrderBadgeCounts())
    return dispatch(open)
  }

const openOfferOfPush = (id: string, navigation: Opener) => withBadges(openOffer(id, navigation, true))

/** Screens that only need an id and are available to guests. */
const screens = new Map(
  Object.entries<(id: string, navigation: Opener) => void>({
    SELLER_FOLLOW: (profile, navigation) => navigation.navigate('SellerProductsList', { profile }),
    EVENT_DETAILS: (event_id, navigation) => navigation.navigate('eventdetails', { event_id }),
    FEED_DETAILS: (feed_id, navigation) => navigation.navigate('FeedDetailScreen', { feed_id }),
    JOB_DETAILS: (job_id, navigation) => navigation.navigate('JobDetailScreen', { job_id }),
    DEALS_DETAILS: (deals_id, navigation) => navigation.navigate('DealsDetails', { deals_id }),
    PRODUCT_DETAILS: (product_id, navigation) => navigation.navigate('productDetail', { product_id }),
    CHAT: (_, navigation) => navigation.navigate('chatScreen', { jumpTo: 0 }),
  }),
)

/** Records that only their owner can open. */
const ownRecords = new Map(
  Object.entries<(id: string, navigation: Opener) => AppThunk>({
    OPEN_VICINORA_DOOR_TO_DOOR: openDoorToDoorListing,
    BUYER_OFFER_DETAILS: openOfferOfPush,
    SELLER_OFFER_DETAILS: openOfferOfPush,
    ORDER_DETAILS: (id, navigation) => withBadges(openOrder(id, navigation, { needsProduct: true })),
    ON_DEMAND_DELIVERY: openDelivery,
  }),
)

/** Opens what a push message is about. Does nothing if the kind is unknown. */
export const routePush =
  (payload: PushPayload, platform: string, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const { kind, id } = readPush(payload)
    screens.get(kind)?.(id, navigation)

    const open = ownRecords.get(kind)
    if (!open || !getState().user.userData) return
    const opening = dispatch(open(id, navigation))
    await (platform === 'android' ? opening : underLoader(opening))
  }
