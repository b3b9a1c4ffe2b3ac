import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { lastPart } from '@/toolkit/rules/links'
import { openSubject, type Subject } from '../openSubject'
import { readPush, type PushPayload } from './pushTarget'

/** Screens that only need an id and are available to guests. */
const screens = new Map(
  Object.entries<(id: string, navigation: Opener) => void>({
    SELLER_FOLLOW: (store, navigation) => navigation.navigate('SellerProductsList', { sellerId: lastPart(store) }),
    EVENT_DETAILS: (event_id, navigation) => navigation.navigate('eventdetails', { event_id }),
    FEED_DETAILS: (feed_id, navigation) => navigation.navigate('FeedDetailScreen', { feed_id }),
    JOB_DETAILS: (job_id, navigation) => navigation.navigate('JobDetailScreen', { job_id }),
    DEALS_DETAILS: (deals_id, navigation) => navigation.navigate('DealsDetails', { deals_id }),
    PRODUCT_DETAILS: (product_id, navigation) => navigation.navigate('productDetail', { product_id }),
    INQUIRY: (_, navigation) => navigation.navigate('ContactUsFormList'),
    CHAT: (_, navigation) => navigation.navigate('chatScreen', { jumpTo: 0 }),
  }),
)

/** Records that only their owner can open. */
const ownRecords = new Map<string, Subject>([
  ['OPEN_VICINORA_DOOR_TO_DOOR', 'doorToDoorListing'],
  ['BUYER_OFFER_DETAILS', 'offer'],
  ['SELLER_OFFER_DETAILS', 'offer'],
  ['ORDER_DETAILS', 'order'],
  ['ON_DEMAND_DELIVERY', 'delivery'],
])

/** Opens what a push message is about. Does nothing if the kind is unknown. */
export const routePush =
  (payload: PushPayload, platform: string, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const { kind, id } = readPush(payload)
    screens.get(kind)?.(id, navigation)

    const subject = ownRecords.get(kind)
    if (!subject || !getState().user.userData) return
    const opening = dispatch(openSubject(subject, id, navigation, 'push'))
    await (platform === 'android' ? opening : underLoader(opening))
  }
